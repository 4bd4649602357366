/** The table's times, in seconds. */
export const pace = {
  /** Of these the client gives its player 5, once it shows the table. */
  doubling: 15,
  tribute: 15,
  play: 20,
  /** A player's client counts down by itself and may be late. Only then the server decides for him. */
  grace: 2,
  /** How long a deal waits for clients that still show the beginning. */
  ready: 15,
} as const;

/** From the shortest to the longest, so that robots seem to think and matching to search. */
export interface Waits {
  thinking: readonly [number, number];
  matching: readonly [number, number];
}

export const likePeople: Waits = { thinking: [1, 3], matching: [1, 2.5] };
export const atOnce: Waits = { thinking: [0, 0], matching: [0, 0] };
