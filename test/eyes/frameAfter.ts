/** Resolves after so long, and not before the game has moved on: a slow machine may draw later than that. */
export const frameAfter = (milliseconds: number) =>
  new Promise((resolve) => {
    setTimeout(() => requestAnimationFrame(() => requestAnimationFrame(resolve)), milliseconds);
  });
