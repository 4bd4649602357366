import { type AtlasName, atlases } from "../../../generated/pictures";
import { logError } from "../log";
import { Sheet } from "./Sheet";

/** The pictures of a subsystem. They stay loaded while they are held. */
export class Atlas {
  readonly sheets: readonly Sheet[];
  #holders = 0;
  #arrival: Promise<void> | undefined;

  constructor(private readonly name: AtlasName) {
    this.sheets = atlases[name].map((file) => new Sheet(file, () => this.#beMissed()));
  }

  /** Ends when the pictures can be drawn. If they cannot be had it fails, and nothing is held. */
  async hold(): Promise<void> {
    this.#holders++;
    this.#arrival ??= this.#fetch();
    try {
      await this.#arrival;
    } catch (error) {
      this.release();
      throw error;
    }
  }

  release(): void {
    this.#holders--;
    if (this.#holders > 0) return;
    this.#arrival = undefined;
    for (const sheet of this.sheets) sheet.show();
  }

  async #fetch(): Promise<void> {
    const images = await Promise.all(this.sheets.map((sheet) => sheet.fetch()));
    if (this.#holders === 0) return;
    for (const [index, sheet] of this.sheets.entries()) sheet.show(images[index]);
  }

  /** Something is drawn whose screen does not name this atlas: its pictures come late, but they come. */
  #beMissed(): void {
    if (this.#holders > 0) return;
    logError("pictures", new Error(`"${this.name}" is drawn, but no open screen names it`));
    this.hold().catch((error) => logError(`pictures "${this.name}"`, error));
  }
}
