import type { Speaker } from "./Speaker";

/** One clip in the background. What is asked for before the player's first touch begins with it. */
export class Music {
  #clip: AudioBuffer | undefined;
  #source: AudioBufferSourceNode | undefined;
  #output: GainNode | undefined;
  #orders = 0;
  #loop = true;
  #paused = false;
  #volume = 1;
  /** Where the clip goes on, in seconds from its beginning. */
  #position = 0;
  #startedAt = 0;

  constructor(private readonly speaker: Speaker) {
    speaker.onAwake = () => this.#start();
  }

  get volume(): number {
    return this.#volume;
  }

  set volume(volume: number) {
    this.#volume = volume;
    if (this.#output) this.#output.gain.value = volume;
  }

  /** Begins the clip from its start, in the place of any other. */
  async play(clip: string, loop = true): Promise<void> {
    this.stop();
    const order = this.#orders;
    const loaded = await this.speaker.find(clip);
    if (order !== this.#orders) return;
    this.#clip = loaded;
    this.#loop = loop;
    this.#start();
  }

  /** Also ends what is still on its way. */
  stop(): void {
    this.#halt();
    this.#orders++;
    this.#clip = undefined;
    this.#paused = false;
    this.#position = 0;
  }

  pause(): void {
    this.#halt();
    this.#paused = true;
  }

  resume(): void {
    this.#paused = false;
    this.#start();
  }

  #start(): void {
    const { context, isAwake } = this.speaker;
    if (!context || !isAwake || !this.#clip || this.#source || this.#paused) return;
    if (!this.#output) {
      this.#output = context.createGain();
      this.#output.gain.value = this.#volume;
      this.#output.connect(context.destination);
    }
    const source = context.createBufferSource();
    source.buffer = this.#clip;
    source.loop = this.#loop;
    source.connect(this.#output);
    source.start(0, this.#position);
    this.#source = source;
    this.#startedAt = context.currentTime - this.#position;
  }

  #halt(): void {
    const { context } = this.speaker;
    if (!context || !this.#source || !this.#clip) return;
    this.#position = (context.currentTime - this.#startedAt) % this.#clip.duration;
    this.#source.stop();
    this.#source = undefined;
  }
}
