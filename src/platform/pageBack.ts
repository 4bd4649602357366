const HELD = "held";

/** The gesture goes back in the page's history. An entry more keeps it from leaving the page, and may stay there. */
export function holdBack(heard: () => void): () => void {
  const hold = () => {
    if (history.state !== HELD) history.pushState(HELD, "");
  };
  const onBack = () => {
    hold();
    heard();
  };
  hold();
  addEventListener("popstate", onBack);
  return () => removeEventListener("popstate", onBack);
}
