import type { AtlasName, PictureName } from "../../engine";
import { kl } from "../kl";
import { type Palette, palette } from "./palette";

/** Each is an atlas of its own. */
type FullScreenPicture = PictureName & AtlasName;

/** How an edition of the game looks. Every layout is given the one that is being played. */
export interface Edition {
  readonly palette: Palette;
  readonly logo: PictureName;
  /** Atlases that no other edition has. */
  readonly own: readonly AtlasName[];
  /** Fills the screen while the game starts. */
  readonly title: FullScreenPicture;
  /** Fills the screen behind pages. */
  readonly backdrop: FullScreenPicture;
  /** Covers the table. */
  readonly felt: FullScreenPicture;
}

const classic: Edition = {
  palette,
  logo: "hall/logo",
  own: [],
  title: "hall/background",
  backdrop: "hall/background",
  felt: "table/felt-jade",
};
const lumo: Edition = { ...classic, logo: "lumo/logo", own: ["lumo"] };
const pelora: Edition = { ...classic, title: "match/arena" };
export const noctar: Edition = {
  palette: { ...palette, dim: "#0B0A1E" },
  logo: "hall/logo",
  own: ["noctar"],
  title: "table/felt-blue",
  backdrop: "table/felt-blue",
  felt: "table/felt-blue",
};

/** May change with the channel, so that nothing may ask for it while a module loads. */
export function edition(): Edition {
  const { isLumoGuandan, isNoctar, isPelora } = kl.CONFIG;
  if (isNoctar) return noctar;
  if (isPelora) return pelora;
  return isLumoGuandan ? lumo : classic;
}
