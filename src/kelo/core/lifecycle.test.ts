/*
 * Checks which hooks a behaviour hears, and in what order, as objects are built, switched, moved
 * and destroyed, and when the application quits. Each row of the table names steps that run one
 * after another on a small family of objects. Witness behaviours write what they hear into one
 * shared list, which is emptied before each step, so a row is compared with its last step alone.
 * The steps also share the current parent and child, so a row has to begin with a build.
 */
import { beforeEach, expect, test } from 'vitest';
import { Application, Behaviour, destroyImmediate, type GameObject, Parser, piece, thing } from '../index.ts';
import { freshStage, pass } from '../testing.ts';
import { registerScreens } from './screens.ts';

/**
 * Both hooks reach the child before the parent hears its first, and neither is told onDisable on
 * the way.
 */
const END_OF_FAMILY = 'child onReadyDestroy, child onDestroy, parent onReadyDestroy, parent onDestroy';

let heard: string[] = [];

class Witness extends Behaviour {
  awake() {
    this.tell('awake');
  }
  start() {
    this.tell('start');
  }
  update() {
    this.tell('update');
  }
  onEnable() {
    this.tell('onEnable');
  }
  onDisable() {
    this.tell('onDisable');
  }
  onParentChange() {
    this.tell('onParentChange');
  }
  onReadyDestroy() {
    this.tell('onReadyDestroy');
  }
  onDestroy() {
    this.tell('onDestroy');
  }
  /**
   * Calls the quit off from within the hook, and the row for quitting still expects the child to
   * be asked after the parent has done so. A disabled Witness is asked as well, one on an inactive
   * object is not.
   */
  onApplicationQuit() {
    this.tell('onApplicationQuit');
    Application.cancelQuit();
  }
  private tell(hook: string) {
    heard.push(`${this.name} ${hook}`);
  }
}

/**
 * Acts in the parent's awake, before the child's turn: the child then hears onDisable and awake
 * but no onEnable, and its start waits until it is switched on.
 */
class Strict extends Behaviour {
  awake() {
    for (const { gameObject } of this.transform.children) gameObject.active = false;
  }
}

/**
 * Stands before the Witness on the same object, which therefore hears onDisable ahead of its own
 * start. That start still comes, but the update of the same pass does not.
 */
class Shy extends Behaviour {
  start() {
    this.gameObject.active = false;
  }
}

/**
 * Ends its object before the Witness listed after it is told onEnable or awake, so that one hears
 * the destroy hooks alone.
 */
class Mayfly extends Behaviour {
  awake() {
    destroyImmediate(this.gameObject);
  }
}

class Family extends Parser {
  readonly root = thing('parent', [piece(Witness)], [thing('child', [piece(Witness)])]);
}
class Nursery extends Parser {
  readonly root = thing('parent', [piece(Witness)], [thing('child', { active: false }, [piece(Witness)])]);
}
/** The first to wake switches the next one off. */
class Curfew extends Parser {
  readonly root = thing('parent', [piece(Witness), piece(Strict)], [thing('child', [piece(Witness)])]);
}
/** The first to start hides the object of them all. */
class HideAndSeek extends Parser {
  readonly root = thing('parent', [piece(Witness)], [thing('child', [piece(Shy), piece(Witness)])]);
}
/** The first to wake ends them all. */
class Pond extends Parser {
  readonly root = thing('parent', [piece(Mayfly), piece(Witness)], [thing('child', [piece(Witness)])]);
}
/**
 * Nothing on the child wakes during the build, so Mayfly strikes only when the child is switched
 * on.
 */
class WinterPond extends Parser {
  readonly root = thing('parent', [], [thing('child', { active: false }, [piece(Mayfly), piece(Witness)])]);
}
class Street extends Parser {
  readonly root = thing('neighbour', [piece(Witness)]);
}
registerScreens({ Street });

let parent: GameObject;
let child: GameObject;

function build(screen: new () => Parser) {
  parent = new screen().init();
  // Pond destroys the family while it is being built, so the child must still be found under a
  // destroyed parent, or this line throws.
  child = parent.transform.children[0].gameObject;
}
/**
 * Looked up afresh at each use, since every build replaces the child.
 */
const witness = () => child.getComponent(Witness) as Witness;

const steps: Record<string, () => unknown> = {
  build: () => build(Family),
  'build with inactive child': () => build(Nursery),
  'build with child sent to bed': () => build(Curfew),
  'build with hiding child': () => build(HideAndSeek),
  'build short-lived parent': () => build(Pond),
  'build with short-lived inactive child': () => build(WinterPond),
  pass: () => pass(),
  'activate child': () => {
    child.active = true;
  },
  'deactivate child': () => {
    child.active = false;
  },
  enable: () => {
    witness().enabled = true;
  },
  // On an inactive child this still brings onDisable, whereas enabling it again brings no hook.
  disable: () => {
    witness().enabled = false;
  },
  'add another': () => child.addComponent(Witness),
  'add one made before': () => child.addComponent(new Witness()),
  'move child': () => {
    child.transform.parent = null;
  },
  'destroy behaviour': () => destroyImmediate(witness()),
  'destroy parent': () => destroyImmediate(parent),
  'change scene': () => Application.loadLevel('Street'),
  quit: () => Application.quit(),
};

beforeEach(freshStage);

// Each line tells what the last of its steps brings about.
test.each([
  ['build', 'parent onEnable, parent awake, child onEnable, child awake'],
  ['build, pass', 'parent start, parent update, child start, child update'],
  ['build, pass, pass', 'parent update, child update'],
  ['build, pass, deactivate child', 'child onDisable'],
  ['build, pass, deactivate child, pass', 'parent update'],
  ['build, pass, deactivate child, activate child', 'child onEnable'],
  ['build, deactivate child, pass, activate child', 'child start, child onEnable'],

  ['build with inactive child', 'parent onEnable, parent awake'],
  ['build with inactive child, pass', 'parent start, parent update'],
  ['build with inactive child, pass, activate child', 'child awake, child start, child onEnable'],

  ['build with child sent to bed', 'parent onEnable, parent awake, child onDisable, child awake'],
  ['build with child sent to bed, pass, activate child', 'child start, child onEnable'],

  ['build with hiding child, pass', 'parent start, parent update, child onDisable, child start'],
  ['build with hiding child, pass, activate child', 'child onEnable'],

  ['build short-lived parent', END_OF_FAMILY],
  ['build with short-lived inactive child, activate child', 'child onReadyDestroy, child onDestroy'],

  ['build, pass, disable', 'child onDisable'],
  ['build, pass, disable, pass', 'parent update'],
  ['build, pass, disable, enable', 'child onEnable'],
  ['build, disable, pass, enable, pass', 'parent update, child update'],
  ['build with inactive child, disable', 'child onDisable'],
  ['build with inactive child, disable, enable', ''],

  ['build, pass, add another', 'child onEnable, child onEnable, child awake'],
  ['build with inactive child, pass, add another', 'child awake'],
  ['build with inactive child, pass, add one made before', 'child awake'],

  ['build, pass, move child', 'child onParentChange'],
  ['build with inactive child, pass, move child', ''],

  ['build, destroy behaviour', 'child onReadyDestroy, child onDestroy'],
  ['build, destroy parent', END_OF_FAMILY],
  ['build with inactive child, disable, destroy parent', END_OF_FAMILY],
  ['build, destroy parent, pass', ''],
  ['build, pass, change scene', `${END_OF_FAMILY}, neighbour onEnable, neighbour awake`],

  ['build, disable, quit', 'parent onApplicationQuit, child onApplicationQuit'],
  ['build with inactive child, quit', 'parent onApplicationQuit'],
])('%s', async (names, hooks) => {
  for (const name of names.split(', ')) {
    // For 'build, pass, disable' the hooks of the first two steps are dropped here, and 'child
    // onDisable' is what remains.
    heard = [];
    await steps[name]();
  }
  expect(heard.join(', ')).toBe(hooks);
});
