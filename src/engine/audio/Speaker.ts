import { inTime } from "../inTime";
import { logError } from "../log";

/** What browsers take for the player's consent. */
const CONSENTS = ["mousedown", "pointerup", "touchend", "keydown"] as const;

/** The device's sound. Browsers keep it silent until the player first touches the page. */
export class Speaker {
  /** Hears when sound begins to come out. */
  onAwake: (() => void) | undefined;

  #context: AudioContext | undefined;
  #waking = false;
  readonly #clips = new Map<string, Promise<AudioBuffer | undefined>>();

  /** Nothing where there is no sound, as in tests. */
  get context(): AudioContext | undefined {
    if (!this.#context && typeof AudioContext !== "undefined") this.#context = this.#open();
    return this.#context;
  }

  /** Whether what starts now is heard now. */
  get isAwake(): boolean {
    return this.#waking || this.context?.state === "running";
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
      const answer = await inTime(fetch(address));
      if (!answer.ok) throw new Error(`The server answers ${answer.status}`);
      return await this.context.decodeAudioData(await inTime(answer.arrayBuffer()));
    } catch (error) {
      this.#clips.delete(address);
      throw error;
    }
  }

  #open(): AudioContext {
    const context = new AudioContext();
    context.addEventListener("statechange", () => {
      this.#waking = false;
      if (context.state === "running") this.onAwake?.();
    });
    for (const consent of CONSENTS) document.addEventListener(consent, () => this.#wake(context), true);
    return context;
  }

  /** Also after a phone call, which silences the page again. */
  #wake(context: AudioContext): void {
    if (context.state === "running") return;
    this.#waking = true;
    context.resume();
  }
}
