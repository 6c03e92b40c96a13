import { registerPrefab } from '../../kelo/core/screens.ts';
import { AnimationUI } from '../../prefab/AnimationUI.ts';
import { CardUI } from '../../prefab/gameScene/CardUI.ts';
import { DaShangUI } from '../../prefab/gameScene/DaShangUI.ts';
import { GameOverFntItemUI } from '../../prefab/gameScene/GameOverFntItemUI.ts';
import { GameOverFntUI } from '../../prefab/gameScene/GameOverFntUI.ts';
import { PaopaoTextUI } from '../../prefab/gameScene/PaopaoTextUI.ts';
import { ScoreUI } from '../../prefab/gameScene/ScoreUI.ts';

const screens = { CardUI, DaShangUI, GameOverFntItemUI, GameOverFntUI, PaopaoTextUI, ScoreUI };

/** What the effects layer makes its things from. */
export function registerEffects(): void {
  registerPrefab('prefab/AnimationUI', AnimationUI);
  for (const [name, screen] of Object.entries(screens)) registerPrefab(`prefab/gameScene/${name}`, screen);
}
