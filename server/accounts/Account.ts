/** What the server keeps of a player. A feature keeps its own in an `accountPart`. */
export interface Account {
  readonly id: number;
  /** Of the password, which itself is kept nowhere. */
  digest: string;
  readonly registered: number;
  nickname: string;
  gender: number;
  /** When he comes of age, or 0 for who has proved that he is. */
  adultFrom?: number;
  icon: number;
  /** When the picture last changed. */
  iconChanged: number;
  gold: number;
  diamonds: number;
  /** Everything but gold and diamonds. */
  items: HeldItem[];
  lastLogin: number;
  /** Games: all, won, finished first, left before the end. */
  played: number;
  won: number;
  first: number;
  left: number;
}

export interface HeldItem {
  /** Of this piece, among all that the player ever had. */
  id: number;
  item: number;
  count: number;
  /** When it runs out, if it does. */
  until?: number;
  isWorn?: boolean;
  /** It has been used for good, with this form: where it is to be sent, or who comes to a match. */
  form?: string;
}

export const emptyAccount = (): Account => ({
  id: 0,
  digest: "",
  registered: 0,
  nickname: "",
  gender: 1,
  icon: 1,
  iconChanged: 0,
  gold: 0,
  diamonds: 0,
  items: [],
  lastLogin: 0,
  played: 0,
  won: 0,
  first: 0,
  left: 0,
});
