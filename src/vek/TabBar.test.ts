/*
 * Builds a bar with three buttons, the last one nested a level deeper, and sends them touch
 * messages by hand. It compares which buttons look pressed with the indexes told.
 */
import { expect, test } from 'vitest';
import { Button, ChangeEvent, Sprite, TouchEvent } from '../kelo/gui/index.ts';
import { on, Parser, piece, thing } from '../kelo/index.ts';
import { freshStage, pass } from '../kelo/testing.ts';
import { TabBar } from './index.ts';

const tab = (name: string) => thing(name, [piece(Sprite), piece(Button)]);

class Tabs extends Parser {
  readonly root = thing('bar', [piece(TabBar)], [tab('a'), tab('b'), thing('group', [], [tab('c')])]);
}

test('one tab is pressed, and a change is told once', () => {
  freshStage();
  const bar = new Tabs().init().getComponent(TabBar) as TabBar;
  const told: number[] = [];
  on(ChangeEvent.CHANGE, bar, (index) => told.push(index));
  // `buttons` is empty until the bar has started.
  pass();
  const pressed = () => bar.buttons.filter(({ state }) => state === 'pressed').map(({ name }) => name);
  const touch = (index: number, ...messages: string[]) => {
    const target = bar.buttons[index].gameObject;
    for (const message of messages) target.sendMessage(message, { target });
  };
  expect(pressed()).toEqual(['a']);
  // The end of the touch first presses "a" again; the tap then selects 2 and tells it.
  touch(2, TouchEvent.TouchBegin, TouchEvent.TouchEnd, TouchEvent.TouchTab);
  touch(2, TouchEvent.TouchBegin, TouchEvent.TouchOut);
  expect([pressed(), told]).toEqual([['c'], [2]]);
  // Selecting from code is told like a tap.
  bar.selected = 0;
  expect([pressed(), told]).toEqual([['a'], [2, 0]]);
});
