import { logError } from "../engine";

/** Modules by name, each with the import that fetches it. */
export type Extensions = Readonly<Record<string, () => Promise<unknown>>>;

/** Fetches what no screen waits for, while the player still looks at the logo. */
export class ExtModuleLoader {
  constructor(private readonly extensions: Extensions) {}

  async loadBundle() {
    for (const [name, load] of Object.entries(this.extensions)) {
      await load().catch((error) => logError(`extension ${name}`, error));
    }
  }
}
