import { music, sounds } from "./audio";
import { clock } from "./clock";
import { Emitter } from "./Emitter";
import { Painter } from "./Painter";
import { hearPointers } from "./pointer";
import { fitStage, stage } from "./stage";
import { fromPage, setViewport, styleOf, type Viewport, viewportIn } from "./viewport";

interface GameEvents {
  ready: [];
  /** The page has come back into sight, or gone out of it. */
  shown: [];
  hidden: [];
  resized: [];
  orientation: [];
  fullscreen: [];
}

/** Without frames for so long, timers go on by themselves. */
const UNSEEN_MS = 250;

/** The game in its page: its canvas, its pulse, and what happens to the window. */
class Game extends Emitter<GameEvents> {
  #canvas: HTMLCanvasElement | undefined;
  readonly #painter = new Painter();
  #lastTime = 0;
  readonly #stopWatching = new AbortController();

  /** Holds the canvas, and the page elements that lie over it. */
  get frame(): HTMLElement | undefined {
    return this.#canvas?.parentElement ?? undefined;
  }

  /**
   * Scenes may be loaded at once, since the stage has its size. Getting hold of the graphics card halts the page for
   * a moment, so that the caller's own work goes first.
   */
  async start(canvas = addCanvas()): Promise<void> {
    this.#canvas = canvas;
    const viewport = this.#fitStage();
    await new Promise<void>((next) => setTimeout(next));
    await this.#painter.init(canvas, viewport);
    this.#fitWindow();
    this.#watchWindow();
    hearPointers(canvas, fromPage);
    clock.join("draw", this.#painter);
    this.#beat();
    this.emit("ready");
  }

  /** Stops for good and leaves an empty, silent page, where the browser does not close it. */
  end(): void {
    this.#stopWatching.abort();
    music.stop();
    sounds.stopAll();
    stage.removeAllChildren();
    clock.reset();
    this.#painter.destroy();
    this.frame?.remove();
    window.close();
  }

  restart(): void {
    window.location.reload();
  }

  /** Draws the next frame in any case, for changes that PixiJS cannot see. */
  redraw(): void {
    this.#painter.redraw();
  }

  /** Frames carry the clock; a page that is out of sight has none, and its timers go on without. */
  #beat(): void {
    const ended = this.#stopWatching.signal;
    const passed = () => {
      const seconds = (performance.now() - this.#lastTime) / 1000;
      this.#lastTime += seconds * 1000;
      return seconds;
    };
    const frame = () => {
      if (ended.aborted) return;
      requestAnimationFrame(frame);
      clock.frame(passed());
    };
    this.#lastTime = performance.now();
    requestAnimationFrame(frame);
    const unseen = setInterval(() => {
      if (performance.now() - this.#lastTime >= UNSEEN_MS) clock.unseen(passed());
    }, UNSEEN_MS);
    ended.addEventListener("abort", () => clearInterval(unseen));
  }

  #watchWindow(): void {
    const until = { signal: this.#stopWatching.signal };
    window.addEventListener("resize", () => this.#fitWindow(), until);
    screen.orientation?.addEventListener("change", () => this.emit("orientation"), until);
    document.addEventListener("fullscreenchange", () => this.emit("fullscreen"), until);
    document.addEventListener(
      "visibilitychange",
      () => this.emit(document.hidden ? "hidden" : "shown"),
      until,
    );
  }

  #fitWindow(): void {
    this.#painter.resize(this.#fitStage());
    this.emit("resized");
  }

  #fitStage(): Viewport {
    const handheld = matchMedia("(pointer: coarse)").matches;
    const viewport = viewportIn({ width: innerWidth, height: innerHeight }, handheld);
    setViewport(viewport);
    if (this.frame) Object.assign(this.frame.style, styleOf(viewport));
    fitStage(viewport);
    return viewport;
  }
}

function addCanvas(): HTMLCanvasElement {
  const frame = document.body.appendChild(document.createElement("div"));
  return frame.appendChild(document.createElement("canvas"));
}

export const game = new Game();
