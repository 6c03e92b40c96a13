import { Mesh, MeshGeometry } from 'pixi.js';
import type { ProgressType } from './enums.ts';
import { NOTHING } from './pictures.ts';
import { type Pictured, Sprite } from './Sprite.ts';

/** The middle, the point where the sector is cut, the corners clockwise, and twelve o'clock. */
const TRIANGLES = new Uint32Array([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6]);
const CORNERS = [0.125, 0.375, 0.625, 0.875];

/** A picture that shows only a share of itself: a clock that empties clockwise from twelve, or a bar. */
export class Progress extends Sprite {
  type: ProgressType = 'Sector';

  private _percent = 100;
  private _reverseDirection = true;
  /** In shares of the picture's width and height. */
  private readonly points = new Float32Array(14);

  /** 0 to 100. */
  get percent(): number {
    return this._percent;
  }
  set percent(value: number) {
    this._percent = value;
    this.changed();
  }

  /** Off: the clock empties the other way round. */
  get reverseDirection(): boolean {
    return this._reverseDirection;
  }
  set reverseDirection(value: boolean) {
    this._reverseDirection = value;
    this.changed();
  }

  protected override createNode(): Pictured {
    const { points } = this;
    const geometry = new MeshGeometry({ positions: points, uvs: points, indices: TRIANGLES });
    return new Mesh({ geometry, texture: NOTHING });
  }

  protected override validate(node: Pictured): void {
    super.validate(node);
    node.scale.set(this.width, this.height);
    const share = Math.max(0, Math.min(1, this._percent / 100)) || 0;
    if (this.type === 'Sector') this.cutSector(1 - share);
    else this.cutBar(share);
    const { geometry } = node as Mesh<MeshGeometry>;
    geometry.getBuffer('aPosition').update();
    geometry.getBuffer('aUV').update();
  }

  private cutSector(elapsed: number): void {
    this.set(0, 0.5, 0.5);
    this.set(1, ...onEdge(elapsed));
    for (const [i, corner] of CORNERS.entries()) this.set(i + 2, ...onEdge(Math.max(corner, elapsed)));
    this.set(6, 0.5, 0);
  }

  private cutBar(share: number): void {
    const corners = [0, 0, share, 0, share, 1, 0, 1];
    this.points.fill(0);
    this.points.set(corners);
  }

  private set(point: number, x: number, y: number): void {
    this.points[point * 2] = this._reverseDirection ? x : 1 - x;
    this.points[point * 2 + 1] = y;
  }
}

/** Where a hand that has gone this share of its round, clockwise from twelve, points on the edge of a square. */
function onEdge(share: number): [x: number, y: number] {
  const x = Math.sin(share * 2 * Math.PI);
  const y = -Math.cos(share * 2 * Math.PI);
  const reach = 2 * Math.max(Math.abs(x), Math.abs(y));
  return [0.5 + x / reach, 0.5 + y / reach];
}
