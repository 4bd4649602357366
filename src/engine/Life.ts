/*
 * Turns the state of a component and its node into callbacks, frame work and running schedules.
 * `follow` compares what should be with what is, so it may be called at every change and switches
 * only on a difference. It enables nothing before `load`, and `end` goes through it to disable the
 * component for good.
 */
import type { Component } from "./Component";
import { clock, type Ticking } from "./clock";
import { guard } from "./log";
import { Schedules } from "./schedules";

type Callback = "onLoad" | "onEnable" | "start" | "onDisable" | "onDestroy";

/** Leads a component through its life: load, enable, start, update ... disable, destroy. */
export class Life {
  readonly schedules = new Schedules();

  #loaded = false;
  #running = false;
  #started = false;
  #over = false;
  readonly #whenDisabled: (() => void)[] = [];
  readonly #whenDestroyed: (() => void)[] = [];
  readonly #start: Ticking = { tick: () => this.#runStart() };
  readonly #update: Ticking = { tick: (seconds) => this.component.update?.(seconds) };

  constructor(private readonly component: Component) {}

  get over(): boolean {
    return this.#over;
  }

  load(): void {
    if (this.#loaded || this.#over) return;
    this.#loaded = true;
    this.#call("onLoad");
  }

  /** Enables or disables the component as its own switch and its node say. */
  follow(): void {
    const { component } = this;
    const run = this.#loaded && !this.#over && component.enabled && component.node.activeInHierarchy;
    // Set before the early return, because a component that keeps time when hidden has running
    // schedules even while it isn't enabled.
    this.schedules.running = !this.#over && (run || component.keepsTimeWhenHidden);
    if (run === this.#running) return;
    // Noted before the callbacks: if onEnable switches the component off, the inner call sees it
    // running and disables it.
    this.#running = run;
    if (run) this.#joinFrames();
    else this.#leaveFrames();
    if (!run) this.#finish(this.#whenDisabled);
    this.#call(run ? "onEnable" : "onDisable");
  }

  /** Runs `end` when the component is disabled or, if it isn't enabled now, when it is destroyed. */
  atEnd(end: () => void): void {
    if (this.#over) end();
    else (this.#running ? this.#whenDisabled : this.#whenDestroyed).push(end);
  }

  end(): void {
    if (this.#over) return;
    // Comes first, so that `follow` disables the component and an end added from now on runs at
    // once.
    this.#over = true;
    this.follow();
    this.schedules.clear();
    this.#finish(this.#whenDestroyed);
    if (this.#loaded) this.#call("onDestroy");
  }

  #joinFrames(): void {
    const { component } = this;
    // Updates wait until start has run; a component disabled before that gets its start after the
    // next enabling.
    if (component.start && !this.#started) clock.join("start", this.#start);
    else if (component.update) clock.join("update", this.#update);
  }

  #leaveFrames(): void {
    clock.leave("start", this.#start);
    clock.leave("update", this.#update);
  }

  #runStart(): void {
    this.#started = true;
    clock.leave("start", this.#start);
    this.#call("start");
    // start may have disabled the component.
    if (this.#running) this.#joinFrames();
  }

  #finish(ends: (() => void)[]): void {
    // splice empties the list first, so no end runs twice.
    for (const end of ends.splice(0)) guard(`${this.component.constructor.name}'s end`, end);
  }

  #call(callback: Callback): void {
    const { component } = this;
    if (component[callback])
      guard(`${component.constructor.name}.${callback}`, () => component[callback]?.());
  }
}
