/** Of a player's name, in characters. */
export const LONGEST_NAME = 12;
