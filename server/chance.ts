/*
 * Draws one entry of a list, each equally likely.
 */
import type { World } from './contract.ts';

/**
 * The list must not be empty.
 */
export const oneOf = <Value>(values: readonly Value[], { random }: Pick<World, 'random'>): Value =>
  values[Math.floor(random() * values.length)];
