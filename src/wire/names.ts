/** Of a player's name, in characters. */
export const LONGEST_NAME = 12;

/** Without what can't be seen or would break a line. */
export const readable = (text: string) => text.replace(/[\p{C}\p{Z}]+/gu, " ").trim();

/** What a player is called elsewhere, as far as there is room for it here. */
export const shortened = (name: string) => [...readable(name)].slice(0, LONGEST_NAME).join("");
