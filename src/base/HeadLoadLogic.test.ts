/*
 * Sends avatar requests and photo replies through the head logic and checks which address each
 * bare sprite object ends up with. `photo` plays the server's reply, and `game.sent` counts the
 * requests that went out.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { Sprite } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { HeadLoadLogic } from './HeadLoadLogic.ts';
import { openGlobals } from './testing/game.ts';

/**
 * The flag is shared state, so its first value is kept and put back after each test.
 */
const { isWebPlayer } = Application;
let game: ReturnType<typeof openGlobals>;
let heads: HeadLoadLogic;

beforeEach(() => {
  game = openGlobals();
  heads = HeadLoadLogic.getInstance();
  Application.isWebPlayer = false;
});
afterEach(() => {
  Application.isWebPlayer = isWebPlayer;
});

const sprite = () => ({ source: '', isDestroyed: false }) as Sprite;
const photo = (userid: number, Data?: string) => game.receive('204,102', { userid, Data });

test('asks once for the photos of a user, and fills all that wait', () => {
  const [first, second, gone, later] = [sprite(), sprite(), sprite(), sprite()];
  for (const one of [first, second, gone]) heads.onSetAvater(one, 7, 'head');
  gone.isDestroyed = true;
  photo(7, 'photo');
  heads.onSetAvater(later, 7, 'head');
  expect([first, second, gone, later].map(({ source }) => source)).toEqual([
    'photo',
    'photo',
    'head',
    'photo',
  ]);
  // `first`, `second` and `gone` each send a request, as no address is stored before the reply;
  // `later` finds it and sends none.
  expect(game.sent).toHaveLength(3);
});

test('a photo that has changed reaches all that show its user', () => {
  const [lobby, profile] = [sprite(), sprite()];
  for (const one of [lobby, profile]) {
    heads.onSetAvater(one, 7, 'head');
    photo(7, 'old');
  }
  // A refresh leaves the old picture up; the reply reaches `profile` too, as both sprites are in
  // the set of user 7.
  heads.onSetAvater(lobby, 7, 'head', HeadLoadLogic.CustomFaceID, true);
  photo(7, 'new');
  expect([lobby.source, profile.source]).toEqual(['new', 'new']);
});

test('leaves a seat alone that shows somebody else by now', () => {
  const seat = sprite();
  heads.onSetAvater(seat, 7, 'head of 7');
  heads.onSetAvater(seat, 8, 'head of 8');
  photo(7, 'photo of 7');
  expect(seat.source).toBe('head of 8');
  photo(8, 'photo of 8');
  // Face 3 is not the custom one, so the seat leaves the set of user 8 and joins no other.
  heads.onSetAvater(seat, 9, 'head of 9', 3);
  photo(8, 'new photo of 8');
  expect(seat.source).toBe('head of 9');
});

test('shows the system head of those without a photo, and to a browser', () => {
  const [one, other] = [sprite(), sprite()];
  heads.onSetAvater(one, 7, 'head');
  photo(7);
  Application.isWebPlayer = true;
  heads.onSetAvater(other, 8, 'other head');
  expect([one.source, other.source]).toEqual(['head', 'other head']);
  expect(game.sent).toHaveLength(1);
});
