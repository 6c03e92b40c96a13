import { type Container, NineSliceSprite, Sprite as PixiSprite, type Texture } from 'pixi.js';
import { frame } from '../../platform/loader.ts';
import { Photo } from '../../platform/photos.ts';
import { screen } from '../../platform/screen.ts';
import { Debug } from '../core/Debug.ts';
import { on } from '../core/Event.ts';
import type { Rect } from '../core/Rect.ts';
import { fetchMissing, isAddress, NOTHING } from './pictures.ts';
import { cutToShape, partOf } from './shape.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** Any node that shows a texture. */
export type Pictured = Container & { texture: Texture };

/** A picture. It tells its object "complete" when the picture stands, and "error" when there is none. */
export class Sprite extends UIBehaviour<Pictured> {
  private _source = '';
  private _scale9Rect: Rect | null = null;
  private _scrollRect: Rect | null = null;
  private _stencil: Sprite | null = null;
  private isNew = false;
  private picture: Texture = NOTHING;
  private part: Texture | null = null;
  /** Where the picture comes from, when it has an address. */
  private photo: Photo | null = null;
  /** The picture cut to the stencil, and what it was made of. */
  private cut: Texture | null = null;
  private cutFrom = '';
  /** The game's own picture that was asked for last: it stands in for one from an address. */
  private standIn = '';

  /**
   * A frame of a sheet ("public.plist/btn1.png"), a file ("res/resource/gameBg.png") or an address
   * ("https://..."). An empty text leaves what is shown.
   */
  get source(): string {
    return this._source;
  }
  set source(value: string) {
    this._source = value;
    if (value && !isAddress(value)) this.standIn = value;
    this.isNew = true;
    this.changed();
  }

  /** The part of the picture that stretches; what lies around it keeps its size. To be set before it wakes. */
  get scale9Rect(): Rect | null {
    return this._scale9Rect;
  }
  set scale9Rect(value: Rect | null) {
    this._scale9Rect = value;
    this.changed();
  }

  /** The part of the picture that is shown; all of it when left out. */
  get scrollRect(): Rect | null {
    return this._scrollRect;
  }
  set scrollRect(value: Rect | null) {
    this._scrollRect = value;
    this.changed();
  }

  /** A sprite on a sibling of this object, to whose shape this one is cut. */
  get stencil(): Sprite | null {
    return this._stencil;
  }
  set stencil(value: Sprite | null) {
    this._stencil = value;
    this.changed();
    if (value) on('complete', value, this.changed, this);
  }

  /** The picture's own size, whatever size it is shown at; with `scale9Rect` the size that it is stretched to. */
  get contentWidth(): number {
    return this._scale9Rect && this.picture !== NOTHING ? this.width : this.naturalWidth;
  }
  get contentHeight(): number {
    return this._scale9Rect && this.picture !== NOTHING ? this.height : this.naturalHeight;
  }

  protected override get naturalWidth(): number {
    return this.picture === NOTHING ? 0 : this.picture.width;
  }
  protected override get naturalHeight(): number {
    return this.picture === NOTHING ? 0 : this.picture.height;
  }

  protected createNode(): Pictured {
    return this._scale9Rect ? new NineSliceSprite(NOTHING) : new PixiSprite(NOTHING);
  }

  protected override validate(node: Pictured): void {
    const { photo } = this;
    if (this.isNew) {
      this.isNew = false;
      if (this._source) this.find(this._source);
    }
    super.validate(node);
    if (this._stencil) this.cutTo(this._stencil);
    const { part } = this;
    this.part = this._scrollRect && this.picture !== NOTHING ? partOf(this.picture, this._scrollRect) : null;
    node.texture = this.cut ?? this.part ?? this.picture;
    part?.destroy();
    if (photo !== this.photo) photo?.letGo(this);
    if (node instanceof NineSliceSprite && this._scale9Rect) this.stretch(node, this._scale9Rect);
    else
      node.scale.set(
        atLeastAPixel(this.width) / node.texture.width,
        atLeastAPixel(this.height) / node.texture.height,
      );
  }

  private find(source: string): void {
    this.photo = isAddress(source) ? Photo.hold(source, this) : null;
    const texture = this.photo ? this.photo.texture : frame(source);
    if (texture) {
      this.show(texture);
    } else {
      this.picture = (this.photo && frame(this.standIn)) || NOTHING;
      this.waitFor(this.photo?.arrival ?? fetchMissing(source), source);
    }
  }

  private async waitFor(arrival: Promise<Texture>, source: string): Promise<void> {
    // By then something else may be wanted.
    const isWanted = () => this._source === source && !this.isDestroyed;
    try {
      const texture = await arrival;
      if (!isWanted()) return;
      this.show(texture);
      this.changed();
    } catch (error) {
      if (!isWanted()) return;
      Debug.logWarning(error);
      this.tell('error', this);
    }
  }

  private show(texture: Texture): void {
    this.picture = texture;
    this.tell('complete', this);
  }

  /** A sheet leaves out the empty edges of a picture; the slices are counted from the whole. */
  private stretch(node: NineSliceSprite, middle: Rect): void {
    const { width, height } = this.picture;
    const drawn = this.picture.trim ?? { x: 0, y: 0, width, height };
    node.x += drawn.x;
    node.y += drawn.y;
    node.leftWidth = middle.x - drawn.x;
    node.topHeight = middle.y - drawn.y;
    node.rightWidth = drawn.x + drawn.width - middle.x - middle.width;
    node.bottomHeight = drawn.y + drawn.height - middle.y - middle.height;
    node.setSize(Math.abs(this.width) - width + drawn.width, Math.abs(this.height) - height + drawn.height);
    node.scale.set(Math.sign(this.width), Math.sign(this.height));
  }

  private cutTo(stencil: Sprite): void {
    const parts = [this.placed(), stencil.placed()] as const;
    const cutFrom = parts.map(({ picture, ...place }) => [picture.uid, ...Object.values(place)]).join();
    if (cutFrom === this.cutFrom) return;
    this.cutFrom = cutFrom;
    this.cut?.destroy(true);
    this.cut = parts.every(({ picture }) => picture !== NOTHING) ? cutToShape(...parts) : null;
  }

  private placed() {
    const { x, y, scaleX, scaleY } = this.transform;
    return {
      picture: this.picture,
      x: x + this.position.x * scaleX,
      y: y + this.position.y * scaleY,
      width: this.width * scaleX,
      height: this.height * scaleY,
    };
  }

  override onReadyDestroy(): void {
    super.onReadyDestroy();
    this.cut?.destroy(true);
    this.part?.destroy();
    this.photo?.letGo(this);
  }
}

/** Of a line thinner than a pixel, a small window would show every other one. */
function atLeastAPixel(length: number): number {
  return length > 0 ? Math.max(length, screen.pixel) : length;
}
