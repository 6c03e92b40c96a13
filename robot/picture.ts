import { type TextField, UIBehaviour } from '../src/kelo/gui/index.ts';
import { stage, type Transform } from '../src/kelo/index.ts';
import { pathOf } from './phone.ts';

/** What is drawn, by its path, each piece with its text or picture. */
export type Picture = Map<string, string>;

/** Everything that can be seen, but for objects of these names and what hangs on them. */
export function takePicture(
  except: RegExp,
  transforms: readonly Transform[] = stage.roots,
  drawn: Picture = new Map(),
): Picture {
  for (const { gameObject, children } of transforms) {
    if (!gameObject.active || !gameObject.renderer.enabled || except.test(gameObject.name)) continue;
    for (const piece of gameObject.getComponents(UIBehaviour as never) as UIBehaviour[]) {
      const { text, source, alpha } = piece as TextField & { source?: string };
      const content = text?.replace(/\.+$/, '') ?? source;
      if (piece.visible) drawn.set(freeName(piece, drawn), `${content} ${alpha}`);
    }
    takePicture(except, children, drawn);
  }
  return drawn;
}

/** The rows of a list have one name. */
function freeName(piece: UIBehaviour, drawn: Picture): string {
  const name = `${pathOf(piece)} ${piece.constructor.name}`;
  let place = 1;
  while (drawn.has(`${name} ${place}`)) place++;
  return `${name} ${place}`;
}

export function differences(before: Picture, after: Picture): string[] {
  const paths = [...new Set([...before.keys(), ...after.keys()])];
  const changed = paths.filter((path) => before.get(path) !== after.get(path));
  return changed.map((path) => `${path}: ${before.get(path)}, then ${after.get(path)}`);
}
