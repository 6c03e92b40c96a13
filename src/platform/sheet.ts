/*
 * Turns a packer's property list into cuts of one picture, and a cut into a Pixi texture.
 * `readSheet` has `read` make plain values of the XML, then `cut` brings the field names of both
 * formats to one shape in design pixels. `cutOut` is a step of its own, since it needs the
 * picture's source as well.
 */
import { DOMAdapter, Rectangle, Texture, type TextureSource } from 'pixi.js';

type Value = string | number | boolean | Dict;
interface Dict {
  [key: string]: Value;
}

export interface Sheet {
  /** File name of the picture beside the list. */
  picture: string;
  /** Pixels of the picture per design pixel. */
  scale: number;
  frames: [name: string, cut: Cut][];
}

/** All measures in design pixels. */
interface Cut {
  place: Rectangle;
  whole: Rectangle;
  trim: Rectangle;
  rotated: boolean;
}

/** Reads the property list that sheet packers write, in its second and third format. */
export function readSheet(text: string): Sheet {
  const list = DOMAdapter.get().parseXML(text).getElementsByTagName('dict')[0];
  const { frames, metadata } = read(list) as { frames: Dict; metadata: Dict };
  const scale = Number(metadata.scale ?? 1);
  return {
    picture: String(metadata.textureFileName ?? metadata.realTextureFileName),
    scale,
    frames: Object.entries(frames).map(([name, frame]) => [name, cut(frame as Dict, scale)]),
  };
}

export function cutOut(source: TextureSource, { place, whole, trim, rotated }: Cut, label: string): Texture {
  return new Texture({ source, frame: place, orig: whole, trim, rotate: rotated ? 2 : 0, label });
}

function cut(frame: Dict, scale: number): Cut {
  // Braces and commas are skipped: at scale 2, "{{2,4},{60,40}}" gives 1, 2, 30 and 20.
  const numbers = (value: Value) =>
    (String(value).match(/-?[\d.]+/g) ?? []).map((part) => Number(part) / scale);
  const [x, y, width, height] = numbers(frame.frame ?? frame.textureRect);
  const [wholeWidth, wholeHeight] = numbers(frame.sourceSize ?? frame.spriteSourceSize);
  // From middle to middle, upwards.
  const [right, up] = numbers(frame.offset ?? frame.spriteOffset);
  const rotated = Boolean(frame.rotated ?? frame.textureRotated);
  // Only `place` has its sides swapped when rotated; `whole` and `trim` stay upright. At scale 1,
  // a cut of 60 by 40 in a whole of 100 by 80 with offset {5,10} has its trim at x 20 + 5 = 25 and
  // y 20 - 10 = 10, as y runs downwards here.
  return {
    place: rotated ? new Rectangle(x, y, height, width) : new Rectangle(x, y, width, height),
    whole: new Rectangle(0, 0, wholeWidth, wholeHeight),
    trim: new Rectangle((wholeWidth - width) / 2 + right, (wholeHeight - height) / 2 - up, width, height),
    rotated,
  };
}

function read(element: Element): Value {
  const text = element.textContent ?? '';
  switch (element.tagName) {
    case 'true':
      return true;
    case 'false':
      return false;
    case 'integer':
    case 'real':
      return Number(text);
    case 'dict': {
      // Blank text between the tags is a node too, and would upset the pairs of key and value
      // below.
      const parts = Array.from(element.childNodes).filter((node): node is Element => node.nodeType === 1);
      const entries: [string, Value][] = [];
      for (let i = 0; i + 1 < parts.length; i += 2)
        entries.push([parts[i].textContent ?? '', read(parts[i + 1])]);
      return Object.fromEntries(entries);
    }
    default:
      return text;
  }
}
