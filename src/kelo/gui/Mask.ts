import { Behaviour } from '../core/Behaviour.ts';

/** Cuts its children to the shape of the first. */
export class Mask extends Behaviour {}
