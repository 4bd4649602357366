import type { Speaker } from "./Speaker";

/** A sound that takes longer to load no longer fits what is seen, and is dropped. */
const LATEST_SECONDS = 2;

/** Clips that play once, any number at a time. */
export class Sounds {
  #output: GainNode | undefined;

  constructor(private readonly speaker: Speaker) {}

  /** Dropped as long as the player has not touched the page. */
  async play(clip: string, volume = 1): Promise<void> {
    const { context, isAwake } = this.speaker;
    if (!context || !isAwake) return;
    const output = this.#output ?? new GainNode(context);
    if (output !== this.#output) output.connect(context.destination);
    this.#output = output;

    const wanted = context.currentTime;
    const buffer = await this.speaker.find(clip);
    if (!buffer || context.currentTime - wanted > LATEST_SECONDS) return;
    const source = new AudioBufferSourceNode(context, { buffer });
    source.connect(new GainNode(context, { gain: volume })).connect(output);
    source.start();
  }

  /** Silences also what is still on its way. */
  stopAll(): void {
    this.#output?.disconnect();
    this.#output = undefined;
  }
}
