import { Application } from '../kelo/index.ts';

/** Whether the player still has to log in. Until then the login itself tells what goes wrong. */
export const isBeforeGame = () => ['LoadSceneUI', 'LoginSceneUI'].includes(Application.loadedLevelName ?? '');
