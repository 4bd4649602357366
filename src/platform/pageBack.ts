/** Who keeps the gesture from leaving the page. The last of them hears of it. */
const holders: (() => void)[] = [];

/**
 * The gesture goes back in the page's history. There each holder has an entry, which may stay when he lets go: the next
 * holder takes it over.
 */
export function holdBack(heard: () => void): () => void {
  holders.push(heard);
  fillHistory();
  window.onpopstate = onBack;
  return () => void holders.splice(holders.indexOf(heard), 1);
}

/** How many entries the page has behind it that are its own. */
const depth = () => Number(history.state) || 0;

function fillHistory() {
  while (depth() < holders.length) history.pushState(depth() + 1, "");
}

/** Once nobody holds it any more, the next gesture leaves the page. */
function onBack() {
  holders.at(-1)?.();
  if (holders.length > 0) fillHistory();
  else if (depth() > 0) history.go(-depth());
}
