import { BaseBehaviour } from '../vek/index.ts';

/** What the pupil is shown: the table, the best five cards, the call, all choices, what else there is. */
export type Pointed = 'table' | 'fullHouse' | 'call' | 'actions' | 'functions';

/** Shows while the pupil is told of what lies beside it. */
export class Pointer extends BaseBehaviour {
  at: Pointed = 'table';
}
