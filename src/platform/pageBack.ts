import type { Platform } from "./Platform";

/** So often a player can go back without a touch of the page in between. */
const ENTRIES = 10;

/**
 * The gesture goes back in the page's history, where entries of the page's own keep it. Browsers pass over those that are
 * made after one gesture without a touch of the page, so there are enough for several.
 */
export function pageBack(): Platform["holdBack"] {
  const answers: (() => boolean)[] = [];
  /** How deep the page was when it last looked: the browser tells in the same way that the player goes forward. */
  let last = depth();

  function fillHistory() {
    if (answers.length === 0) return;
    for (let entry = depth() + 1; entry <= ENTRIES; entry++) history.pushState(entry, "");
    last = depth();
  }

  /** Once nobody holds it, one gesture does nothing, as players make one too many, and the next leaves the page. */
  function onMove() {
    const isBack = depth() < last;
    last = depth();
    if (answers.length > 0) {
      if (isBack) answers.findLast((answer) => answer());
    } else if (last > 0) history.go(-last);
  }

  window.addEventListener("popstate", onMove);
  window.addEventListener("pointerup", fillHistory);

  return (answer) => {
    answers.push(answer);
    fillHistory();
    return () => void answers.splice(answers.indexOf(answer), 1);
  };
}

/** How many entries the page has behind it that are its own. */
const depth = () => Number(history.state) || 0;
