/** A price as it stands on every button: 990 fen are "9.9". */
export const yuan = (fen: number) => String(fen / 100);
