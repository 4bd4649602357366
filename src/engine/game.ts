import { music, sounds } from "./audio";
import { clock } from "./clock";
import { clearCorner } from "./corner";
import { device } from "./device";
import { Emitter } from "./Emitter";
import { Painter } from "./Painter";
import { pointers } from "./pointer";
import { fitStage, stage } from "./stage";
import { setViewport, type Viewport, viewportIn } from "./viewport";

interface GameEvents {
  /** The game has come back into sight, or gone out of it. */
  shown: [];
  hidden: [];
  resized: [];
  orientation: [];
  fullscreen: [];
}

/** Without frames for so long, timers go on by themselves. */
const UNSEEN_MS = 250;

/** The game on its device: its canvas, its pulse, and what happens to the window. */
class Game extends Emitter<GameEvents> {
  readonly #painter = new Painter();
  #lastTime = 0;
  #unseen: ReturnType<typeof setInterval> | undefined;
  #stopWatching = () => {};
  #hasEnded = false;

  /**
   * Scenes may be loaded at once, since the stage has its size. Getting hold of the graphics card halts the page for
   * a moment, so that the caller's own work goes first.
   */
  async start(): Promise<void> {
    const canvas = device.openCanvas();
    const viewport = this.#fitStage();
    await new Promise<void>((next) => setTimeout(next));
    await this.#painter.init(canvas, viewport);
    this.#fitWindow();
    this.#stopWatching = device.watch((event) => {
      this.#catchUp();
      if (event === "resized") this.#fitWindow();
      else this.emit(event);
    });
    device.hearPointers(pointers);
    clock.join("draw", this.#painter);
    this.#beat();
  }

  /** Once there is more to see than what the device has shown until then. */
  unveil(): void {
    device.onFrame(() => device.unveil());
  }

  end(): void {
    this.#hasEnded = true;
    this.#stopWatching();
    clearInterval(this.#unseen);
    music.stop();
    sounds.stopAll();
    stage.removeAllChildren();
    clock.reset();
    this.#painter.destroy();
    device.end();
  }

  restart(): void {
    device.restart();
  }

  /** Draws the next frame in any case, for changes that PixiJS cannot see. */
  redraw(): void {
    this.#painter.redraw();
  }

  /** Frames carry the clock; a game that is out of sight has none, and its timers go on without. */
  #beat(): void {
    const frame = () => {
      if (this.#hasEnded) return;
      device.onFrame(frame);
      clock.frame(this.#passed());
    };
    this.#lastTime = device.now();
    device.onFrame(frame);
    this.#unseen = setInterval(() => this.#catchUp(), UNSEEN_MS);
  }

  /** Who begins to wait after a pause, as when the game comes back into sight, must not wait from before it. */
  #catchUp(): void {
    if (device.now() - this.#lastTime >= UNSEEN_MS) clock.unseen(this.#passed());
  }

  /** Seconds since it was last asked. A phone's clock may be set back. */
  #passed(): number {
    const before = this.#lastTime;
    this.#lastTime = device.now();
    return Math.max(0, this.#lastTime - before) / 1000;
  }

  #fitWindow(): void {
    this.#painter.resize(this.#fitStage());
    this.emit("resized");
  }

  #fitStage(): Viewport {
    const viewport = viewportIn(device.window, device.isHandheld);
    setViewport(viewport);
    device.place(viewport);
    fitStage(viewport, device.corner);
    clearCorner();
    return viewport;
  }
}

export const game = new Game();
