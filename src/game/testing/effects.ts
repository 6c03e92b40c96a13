/*
 * Registers the classes from which the effects layer builds its objects, so that a test can show
 * effects.
 */
import { registerScreens } from '../../kelo/core/screens.ts';
import { AnimationUI } from '../../vek/ui/AnimationUI.ts';
import { CardUI } from '../effects/CardUI.ts';
import { DaShangUI } from '../effects/DaShangUI.ts';
import { GameOverFntItemUI } from '../effects/GameOverFntItemUI.ts';
import { GameOverFntUI } from '../effects/GameOverFntUI.ts';
import { PaopaoTextUI } from '../effects/PaopaoTextUI.ts';
import { ScoreUI } from '../effects/ScoreUI.ts';

/** What the effects layer makes its things from. */
export function registerEffects(): void {
  // The keys are the paths under which the prefabs are asked for. A changed path must be changed
  // here too, or the lookup no longer finds its class.
  registerScreens({
    'prefab/AnimationUI': AnimationUI,
    'prefab/gameScene/CardUI': CardUI,
    'prefab/gameScene/DaShangUI': DaShangUI,
    'prefab/gameScene/GameOverFntItemUI': GameOverFntItemUI,
    'prefab/gameScene/GameOverFntUI': GameOverFntUI,
    'prefab/gameScene/PaopaoTextUI': PaopaoTextUI,
    'prefab/gameScene/ScoreUI': ScoreUI,
  });
}
