import type { UIBehaviour } from './UIBehaviour.ts';

/** The one component that holds the input focus, if any. */
export const focus: { holder: UIBehaviour | null } = { holder: null };
