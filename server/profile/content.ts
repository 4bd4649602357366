/** The drawn heads in `art/heads`, numbered from 1 on. */
export const HEADS = 8;
