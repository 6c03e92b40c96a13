/** How often Back can be pressed before a slow phone has gone forward again. */
const STEPS = 5;

/** Where the player is among the steps that `watchHistory` has added. */
let step = 0;
let leave: (() => void) | null = null;

/**
 * A phone's browser turns Back into a step back through its history. There are always some to take, numbered, and the
 * game goes forward again after each: at the table Back may do nothing, and is pressed once more. The browser honours
 * only steps added after a touch; whoever has not touched the game may walk out.
 */
export function watchHistory(goBack: () => void): void {
  const place = () => Number(history.state) || 0;
  const turn = document.getElementById('turn');
  step = place();
  addEventListener('pointerup', () => {
    while (!leave && step < STEPS) history.pushState(++step, '');
  });
  addEventListener('popstate', () => {
    const last = step;
    step = place();
    // Held upright, the phone shows nothing of the game: the second press leads out.
    if (leave || turn?.offsetWidth) return goOut();
    if (step < last) goBack();
    // Only after the pass that hears the key, which may end the game.
    requestAnimationFrame(() => {
      if (!leave && step < STEPS) history.forward();
    });
  });
}

/** Takes all steps back first, so that Back leads on from the farewell, and not into the game again. */
export function leaveHistory(andThen: () => void): void {
  leave = andThen;
  goOut();
}

/** Step by step: a longer one would begin wherever another press has led meanwhile, and end before the game. */
function goOut(): void {
  if (step > 0) history.back();
  else leave?.();
}
