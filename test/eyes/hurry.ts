/** So much faster than real time the tour's pages run, and their servers with them. */
export const HURRY = 2;
