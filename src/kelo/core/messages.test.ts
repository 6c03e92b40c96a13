/*
 * Checks how messages travel between objects, and how listeners set with `on` are called and taken
 * off. Before each test a grandmother, a mother and her two children are built anew, the son
 * inactive. Each Ear writes its object's name into a shared list when it hears onCall, which shows
 * whom a message has reached and in what order.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Behaviour, Event, type GameObject, off, on, Parser, piece, thing } from '../index.ts';
import { freshStage, pass } from '../testing.ts';

class Ear extends Behaviour {
  onCall() {
    heard.push(this.name);
  }
}

class Family extends Parser {
  readonly root = thing(
    'grandmother',
    [piece(Ear)],
    [
      thing(
        'mother',
        [piece(Ear)],
        [thing('daughter', [piece(Ear)]), thing('son', { active: false }, [piece(Ear)])],
      ),
    ],
  );
}

let heard: string[];
let mother: GameObject;
let son: GameObject;

beforeEach(() => {
  freshStage();
  heard = [];
  mother = new Family().init().transform.children[0].gameObject;
  son = mother.transform.children[1].gameObject;
});

test.each([
  ['sendMessage', ['mother']],
  ['sendMessageUpwards', ['mother', 'grandmother']],
  ['broadcastMessage', ['mother', 'daughter']],
] as const)('%s reaches active objects, and disabled behaviours', (send, names) => {
  (mother.getComponent(Ear) as Ear).enabled = false;
  mother[send]('onCall');
  expect(heard).toEqual(names);
});

test('a message that nobody hears is an error, unless it may be', () => {
  // The son has an Ear, but while he is inactive it does not count as hearing.
  expect(() => son.sendMessage('onCall')).toThrow('onCall');
  expect(() => mother.broadcastMessage('onNothing')).toThrow('onNothing');
  son.sendMessage('onCall', null, 0);
});

test('a listener hears until it is taken off, its own object sleeps, or its owner is gone', () => {
  const owner = son.getComponent(Ear) as Ear;
  const listener = vi.fn();
  // Listens to the mother but belongs to the Ear of the inactive son, and stays silent until he is
  // switched on.
  const event = on('onCall', mother, listener, owner);
  const call = () => {
    listener.mockClear();
    mother.sendMessage('onCall', 7);
    return listener.mock.calls.length;
  };
  expect(call()).toBe(0);
  son.active = true;
  expect(call()).toBe(1);
  expect(listener).toHaveBeenCalledWith(7);
  off(event);
  expect(call()).toBe(0);
});

test('a listener hears as many messages as it is given', () => {
  // The son is inactive here too, yet given as the object itself he does not silence the listener.
  const listener = Event.on('onCall', mother, () => heard.push('called'), son);
  expect(Event.on('onCry', listener, () => heard.push('cried'))).toBe(listener);
  mother.sendMessage('onCall');
  mother.sendMessage('onCry');
  Event.off(listener);
  mother.sendMessage('onCry', null, 0);
  expect(heard).toEqual(['mother', 'called', 'cried']);
});

test('listeners may come and go while a message goes round, and a broken one stops no other', () => {
  const last = vi.fn();
  vi.spyOn(console, 'error').mockImplementationOnce(() => {});
  const once: Event = on('start', mother, () => {
    off(once);
    on('start', mother, last);
  });
  on('start', mother, () => {
    throw new Error('broken');
  });
  on('start', mother, last);
  pass();
  // One call is for the listener set before the pass, the other for the one that `once` adds
  // during it; the error between them stops neither.
  expect(last).toHaveBeenCalledTimes(2);
});

test('a listener that begins anew in answer to a message waits for the next one', () => {
  let count = 0;
  const answer = () => {
    off(event);
    // With the limit, a listener called again in the same round would end at 5 and fail the test
    // instead of looping on.
    if (++count < 5) event = on('onCall', mother, answer);
  };
  let event = on('onCall', mother, answer);
  mother.sendMessage('onCall');
  expect(count).toBe(1);
  mother.sendMessage('onCall');
  expect(count).toBe(2);
});
