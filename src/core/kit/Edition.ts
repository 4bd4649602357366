import type { AtlasName, PictureName } from "../../engine";
import { kl } from "../kl";
import { type Palette, palette } from "./palette";

/** Each is an atlas of its own. */
type FullScreenPicture = PictureName & AtlasName;

/** How an edition of the game looks. Every layout is given the one that is being played. */
export interface Edition {
  readonly palette: Palette;
  /** Fills the screen behind pages. */
  readonly backdrop: FullScreenPicture;
  /** Covers the table. */
  readonly felt: FullScreenPicture;
}

const classic: Edition = { palette, backdrop: "hall/background", felt: "table/felt-jade" };
export const noctar: Edition = {
  palette: { ...palette, dim: "#0B0A1E" },
  backdrop: "table/felt-blue",
  felt: "table/felt-blue",
};

/** May change with the channel, so that nothing may ask for it while a module loads. */
export function edition(): Edition {
  return kl.CONFIG.isNoctar ? noctar : classic;
}
