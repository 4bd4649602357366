import { RESERVED } from "../profile/content";

/** Whether somebody would pass for one of the house by this name, whatever he puts between its letters. */
export const passesForHouse = (name: string) =>
  RESERVED.test(name.normalize("NFKC").replace(/[^\p{L}\p{N}]/gu, ""));
