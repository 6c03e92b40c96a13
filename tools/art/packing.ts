export interface Size {
  width: number;
  height: number;
}

export interface Packing extends Size {
  /** Top left corner of each box, in the order they were given. */
  corners: { x: number; y: number }[];
}

const TRIES = 24;

/** Finds a small rectangle that holds all boxes, none of its sides longer than `longest`. */
export function pack(boxes: Size[], longest: number): Packing {
  const widest = Math.max(...boxes.map((box) => box.width));
  const middle = Math.sqrt(boxes.reduce((area, { width, height }) => area + width * height, 0));
  const packings = Array.from({ length: TRIES }, (_, i) => {
    return stack(boxes, Math.min(longest, Math.max(widest, middle * (0.7 + i / TRIES))));
  }).filter(({ width, height }) => Math.max(width, height) <= longest);
  if (!packings.length)
    throw new Error(`${boxes.length} pictures do not fit into ${longest} × ${longest} pixels`);
  return packings.reduce((best, next) => (next.width * next.height < best.width * best.height ? next : best));
}

interface Placed {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

/** Puts the boxes, tallest first, as far up and then as far left as they go. */
function stack(boxes: Size[], limit: number): Packing {
  const corners: Packing['corners'] = [];
  const placed: Placed[] = [];
  const tallestFirst = [...boxes.keys()].sort((a, b) => boxes[b].height - boxes[a].height);
  for (const i of tallestFirst) {
    const { width, height } = boxes[i];
    const [{ x, y }] = [0, ...placed.map((box) => box.right)]
      .filter((x) => x + width <= limit)
      .map((x) => ({ x, y: highest(x, boxes[i], placed) }))
      .sort((a, b) => a.y - b.y || a.x - b.x);
    corners[i] = { x, y };
    placed.push({ left: x, top: y, right: x + width, bottom: y + height });
  }
  const width = Math.max(...placed.map((box) => box.right));
  const height = Math.max(...placed.map((box) => box.bottom));
  return { width, height, corners };
}

/** The highest place for a box whose left side is at `x`. */
function highest(x: number, { width, height }: Size, placed: Placed[]): number {
  const column = placed.filter((box) => box.left < x + width && box.right > x);
  let y = 0;
  for (;;) {
    const inTheWay = column.find((box) => box.top < y + height && box.bottom > y);
    if (!inTheWay) return y;
    y = inTheWay.bottom;
  }
}
