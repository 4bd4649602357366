/** By which number the resource server knows what a picture is of. */
export const EPictureKind = {
  /** The first of those of matches: `EMatchIconType` counts from it. */
  eMatch: 13001100,
  eItem: 13002101,
} as const;
