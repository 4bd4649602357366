/** What a player's head id stands for; all others are numbers of pictures that everybody can choose. */
export const EHeadId = {
  /** No picture. */
  eNone: 11,
  /** The player's own picture, which the resource server keeps. */
  eOwn: 101,
  /** A picture whose address comes with it, or is asked for. */
  eElsewhere: 102,
} as const;
