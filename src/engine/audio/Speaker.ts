import { clock } from "../clock";
import { device } from "../device";
import { logError } from "../log";

/** During a phone call nothing wakes the sound, and what is asked for then must not pile up. */
const WAKING_MS = 500;

/** The device's sound, which may be silent until the player first touches the game. */
export class Speaker {
  /** Hears when sound begins to come out. */
  onAwake: (() => void) | undefined;

  /** Ends when the player's touch has woken the sound, or could not. */
  waking: Promise<unknown> = Promise.resolve();

  #context: AudioContext | undefined;
  readonly #clips = new Map<string, Promise<AudioBuffer | undefined>>();

  /** Nothing where there is no sound, as in tests. */
  get context(): AudioContext | undefined {
    this.#context ??= this.#open();
    return this.#context;
  }

  /** Whether what starts now is heard now. */
  get isAwake(): boolean {
    return this.context?.state === "running";
  }

  /** Makes a clip ready to be played, and fails when it cannot be had. Without sound there is none. */
  load(address: string): Promise<AudioBuffer | undefined> {
    const clip = this.#clips.get(address) ?? this.#fetch(address);
    this.#clips.set(address, clip);
    return clip;
  }

  /** Like `load`, but a failure is only logged. */
  async find(address: string): Promise<AudioBuffer | undefined> {
    try {
      return await this.load(address);
    } catch (error) {
      logError(`sound ${address}`, error);
      return undefined;
    }
  }

  async #fetch(address: string): Promise<AudioBuffer | undefined> {
    if (!this.context) return undefined;
    try {
      return await device.loadClip(address, this.context);
    } catch (error) {
      this.#clips.delete(address);
      throw error;
    }
  }

  #open(): AudioContext | undefined {
    const context = device.openSound(() => this.#wake());
    if (!context) return undefined;
    context.onstatechange = () => {
      if (this.isAwake) this.onAwake?.();
    };
    return context;
  }

  /** Also after a phone call, which silences the game again. */
  #wake(): void {
    if (!this.#context || this.isAwake) return;
    const woken = Promise.race([this.#context.resume(), clock.wait(WAKING_MS)]);
    // Some phones refuse it during a call.
    this.waking = woken.catch(() => {});
  }
}
