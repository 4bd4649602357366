/** Of a player's name, in characters. */
export const LONGEST_NAME = 12;

/** Without what can't be seen or would break a line. */
export const readable = (text: string) => text.replace(/[\p{C}\p{Z}]+/gu, " ").trim();
