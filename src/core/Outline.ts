/** Stands in the place of a service that is not built yet; `src/outlines.ts` lists them all. */
export abstract class Outline {
  declare protected readonly isOutline: true;
}

/** What the methods of an outline do. */
export const nothing = () => undefined;
