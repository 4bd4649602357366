/** Without what can't be seen or would break a line. */
export const readable = (text: string) => text.replace(/[\p{C}\p{Z}]+/gu, " ").trim();
