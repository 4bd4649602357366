import type { WindowEvent } from "../device/Device";

export function watchWindow(heard: (event: WindowEvent) => void): () => void {
  const stop = new AbortController();
  const until = { signal: stop.signal };
  let [width, height] = [innerWidth, innerHeight];
  const onResize = () => {
    const field = fieldOfKeyboard();
    // Some browsers take the keyboard's place from the page. The game keeps its size, and the field comes into sight.
    if (field && innerWidth === width && innerHeight < height)
      return field.scrollIntoView({ block: "center" });
    [width, height] = [innerWidth, innerHeight];
    return heard("resized");
  };
  window.addEventListener("resize", onResize, until);
  screen.orientation?.addEventListener("change", () => heard("orientation"), until);
  document.addEventListener("fullscreenchange", () => heard("fullscreen"), until);
  document.addEventListener("visibilitychange", () => heard(document.hidden ? "hidden" : "shown"), until);
  return () => stop.abort();
}

/** Where the player writes, if he does so on the screen. */
function fieldOfKeyboard(): Element | null {
  return matchMedia("(pointer: coarse)").matches
    ? document.querySelector("input:focus, textarea:focus")
    : null;
}
