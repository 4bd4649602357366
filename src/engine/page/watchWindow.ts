import type { WindowEvent } from "../device/Device";

export function watchWindow(heard: (event: WindowEvent) => void): () => void {
  const stop = new AbortController();
  const until = { signal: stop.signal };
  window.addEventListener("resize", () => heard("resized"), until);
  screen.orientation?.addEventListener("change", () => heard("orientation"), until);
  document.addEventListener("fullscreenchange", () => heard("fullscreen"), until);
  document.addEventListener("visibilitychange", () => heard(document.hidden ? "hidden" : "shown"), until);
  return () => stop.abort();
}
