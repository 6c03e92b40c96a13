/** How often Back can be pressed before a slow phone has gone forward again. */
const STEPS = 5;
/** Milliseconds until every step that is under way has arrived. */
const SETTLED_AFTER = 20;

/** Where the player is among the steps that `watchHistory` has added. */
let step = 0;
let leave: (() => void) | null = null;
let nextStep: ReturnType<typeof setTimeout> | undefined;

/**
 * A phone's browser turns Back into a step back through its history. There are always some to take, numbered, and the
 * game goes forward again after each: at the table Back may do nothing, and is pressed once more. The browser honours
 * only steps added after a touch; whoever has not touched the game may walk out.
 */
export function watchHistory(goBack: () => void): void {
  const place = () => Number(history.state) || 0;
  const turn = document.getElementById('turn');
  let wasUpright = false;
  step = place();
  addEventListener('pointerup', () => {
    while (!leave && step < STEPS) history.pushState(++step, '');
  });
  addEventListener('popstate', () => {
    const last = step;
    step = place();
    // Held upright, the phone shows nothing of the game: the second press leads out.
    wasUpright = Boolean(turn?.offsetWidth);
    if (leave || wasUpright) return goOut();
    if (step < last) goBack();
    if (step < STEPS) history.forward();
  });
  // Turned again, it shows the game: the next press must not lead out of a hand.
  addEventListener('resize', () => {
    if (leave || !wasUpright || turn?.offsetWidth) return;
    wasUpright = false;
    history.forward();
  });
}

/** Takes all steps back first, so that Back leads on from the farewell, and not into the game again. */
export function leaveHistory(andThen: () => void): void {
  leave = andThen;
  if (step > 0) goOut();
  else leave();
}

/** Step by step, each alone: otherwise one could begin wherever another has led meanwhile, and end before the game. */
function goOut(): void {
  clearTimeout(nextStep);
  nextStep = setTimeout(() => {
    if (step > 0) history.back();
    else leave?.();
  }, SETTLED_AFTER);
}
