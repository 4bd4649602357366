import type { Speaker } from "./Speaker";

/** A sound that takes longer to load no longer fits what is seen, and is dropped. */
const LATEST_SECONDS = 2;

/** Clips that play once, any number at a time. */
export class Sounds {
  #output: GainNode | undefined;

  constructor(private readonly speaker: Speaker) {}

  /** Dropped as long as the player has not touched the game. */
  async play(clip: string, volume = 1): Promise<void> {
    const { context } = this.speaker;
    if (!context) return;
    const output = this.#output ?? context.createGain();
    if (output !== this.#output) output.connect(context.destination);
    this.#output = output;

    const wanted = context.currentTime;
    await this.speaker.waking;
    if (!this.speaker.isAwake) return;
    const buffer = await this.speaker.find(clip);
    if (!buffer || context.currentTime - wanted > LATEST_SECONDS) return;
    const loudness = context.createGain();
    loudness.gain.value = volume;
    loudness.connect(output);
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.connect(loudness);
    source.start();
  }

  /** Silences also what is still on its way. */
  stopAll(): void {
    this.#output?.disconnect();
    this.#output = undefined;
  }
}
