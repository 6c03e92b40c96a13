import { type Container, Rectangle } from 'pixi.js';
import { isFontComing } from './fonts.ts';
import { log } from './log.ts';
import { root, screen, toPage } from './screen.ts';

interface Described {
  text?: string;
  source?: string;
}

/** A drawn piece may tell what it shows; PixiJS' own texts and sprites need not. */
type Piece = Container & { describe?(): Described; text?: string; texture?: { label?: string } };

export interface Found extends Described {
  x: number;
  y: number;
  width: number;
  height: number;
  visible: boolean;
}

export interface Inspect {
  scene(): string;
  /** The object with this tail of names, such as "按钮组/返回按钮": the first to be seen, else the first. */
  find(names: string): Found | null;
  findAll(names: string): Found[];
  errors(): readonly string[];
  /** Whether a text still waits for its characters. */
  isFontComing(): boolean;
}

/** Lets tests and tools see the page as a player does: `?inspect` puts it there as `inspect`. */
export function openInspect(sceneName: () => string): void {
  const findAll = (names: string) => nodes(names.split('/')).map(look);
  const inspect: Inspect = {
    scene: sceneName,
    find(names) {
      const all = findAll(names);
      return all.find(({ visible }) => visible) ?? all[0] ?? null;
    },
    findAll,
    errors: log.errors,
    isFontComing,
  };
  Object.assign(globalThis, { inspect });
}

function nodes(tail: string[]): Container[] {
  const found: Container[] = [];
  const walk = (node: Container, path: string[]) => {
    // Nodes without a name only hold others.
    const here = node.label ? [...path, node.label] : path;
    if (node.label && tail.every((name, i) => name === here[here.length - tail.length + i])) found.push(node);
    for (const child of node.children) walk(child, here);
  };
  walk(root, []);
  return found;
}

function look(node: Container): Found {
  const box = node.getBounds().rectangle;
  const seen = new Rectangle(0, 0, screen.width, screen.height).fit(box);
  let shown = true;
  for (let above: Container | null = node; above; above = above.parent) {
    if (!above.visible || above.alpha < 0.01) shown = false;
    // The mask itself has no bounds; those of what it cuts end at its edges.
    if (above.mask) seen.fit(above.getBounds().rectangle);
  }
  return { ...toPage(box), visible: shown && seen.width > 0 && seen.height > 0, ...describe(node) };
}

function describe(piece: Piece): Described {
  const own = piece.describe?.() ?? { text: piece.text, source: piece.texture?.label };
  const parts = piece.children.filter(({ label }) => !label).map(describe);
  return {
    text: own.text ?? parts.find(({ text }) => text !== undefined)?.text,
    source: own.source ?? parts.find(({ source }) => source !== undefined)?.source,
  };
}
