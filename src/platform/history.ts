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
    while (step < STEPS) history.pushState(++step, '');
  });
  addEventListener('popstate', () => {
    const last = step;
    step = place();
    if (leave) return leaveHistory(leave);
    // Held upright, the phone shows nothing of the game: the second press leads out.
    if (turn?.offsetWidth) {
      if (step > 0) history.back();
      return;
    }
    if (step < last) goBack();
    if (step < STEPS) history.forward();
  });
}

/** Takes all steps back first, so that Back leads on from the farewell, and not into the game again. */
export function leaveHistory(andThen: () => void): void {
  leave = andThen;
  if (step > 0) history.go(-step);
  else leave();
}
