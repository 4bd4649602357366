/**
 * Stands in the place of a service that is not built yet; `src/outlines.ts` lists them all. One that does part of its
 * work already has a base of its own and declares `isOutline` itself.
 */
export abstract class Outline {
  declare readonly isOutline: true;
}

/** What the methods of an outline do. */
export const nothing = () => undefined;
