/*
 * Chooses the icon for an entry in the hall's middle and supplies the layouts that draw these
 * icons. `iconPath` turns a module id or play type into a path, and `middleIcons` maps the same
 * paths to loaders. Both build their keys from the icon names in `ART` and `SMALL_ART`, so a new
 * icon needs an entry there and matching `iconBig_` or `iconSmall_` entries in `PrefabConf`.
 */
import { type Layouts, withPictures } from "../core/BundleMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { ERoomType } from "../core/TypeDefs";
import type { PictureName } from "../engine";
import { EHallModuleId } from "../wire/hall";

const { Hall } = PrefabConf;

/** The icons that are there big and small, with their pictures. */
const ART = {
  classic_play: "classic",
  no_shuffle: "noshuffle",
  turn_round: "turn",
  bomb_double: "bomb",
  friend_private: "friend",
  friend_private_pz: "friend",
  match_zone: "match",
  match_zone_pz: "match",
  match_zone_tesmo: "match",
  kov_vip_zone: "club",
} as const;
/**
 * `vip_zone` is the one icon without a big form.
 */
const SMALL_ART = { ...ART, vip_zone: "vip" } as const;
type BigIcon = keyof typeof ART;
type Icon = keyof typeof SMALL_ART;

const isBigIcon = (icon: Icon): icon is BigIcon => icon in ART;

/**
 * Both kinds of bomb room share one icon.
 */
const PLAY_TYPES: Partial<Record<number, Icon>> = {
  [ERoomType.eClassicRoom]: "classic_play",
  [ERoomType.eNoShuffle]: "no_shuffle",
  [ERoomType.eTuanTuan]: "turn_round",
  [ERoomType.eBombMultiple]: "bomb_double",
  [ERoomType.eBombSeq]: "bomb_double",
};

const { eKovVipZone, eMatch, eMatchNormal, eMatchPrize, eMatchSelfBuild, eRoomFriend, eVipZone } =
  EHallModuleId;
const MATCHES: readonly number[] = [eMatch, eMatchNormal, eMatchPrize, eMatchSelfBuild];

/** Some partners have icons of their own. */
function iconOfModule(moduleId: number): Icon | undefined {
  const { isPelora, isTesmoSP } = kl.CONFIG;
  if (moduleId === eRoomFriend) return isPelora ? "friend_private_pz" : "friend_private";
  if (moduleId === eKovVipZone) return "kov_vip_zone";
  if (moduleId === eVipZone) return "vip_zone";
  // From here on the module is some kind of match. When both partner flags are set, `isPelora`
  // wins.
  if (!MATCHES.includes(moduleId)) return undefined;
  if (isPelora) return "match_zone_pz";
  return isTesmoSP ? "match_zone_tesmo" : "match_zone";
}

/** Where the layout of an entry's icon lies; nothing for an entry that this version doesn't know. */
export function iconPath(isBig: boolean, moduleId: number, playType?: number): string | undefined {
  // A play type decides alone: one without an icon gives nothing, and the module id is not tried
  // instead.
  const icon = playType === undefined ? iconOfModule(moduleId) : PLAY_TYPES[playType];
  if (!icon) return undefined;
  if (!isBig) return Hall[`iconSmall_${icon}`].path;
  // A `vip_zone` in one of the big places therefore has no path.
  return isBigIcon(icon) ? Hall[`iconBig_${icon}`].path : undefined;
}

/** Where the server usually puts them. Their pictures come with the hall, the others when they are needed. */
const USUAL: readonly PictureName[] = [
  "hall/zone-classic",
  "hall/zone-match",
  "hall/zone-bomb-small",
  "hall/zone-friend-small",
  "hall/zone-noshuffle-small",
  "hall/zone-turn-small",
];

/**
 * "hall/zone-classic" is among the usual ones and needs just "hall" and "own"; "hall/zone-club"
 * also waits for "entries".
 */
const layout = (art: PictureName) =>
  withPictures(["hall", "own", ...(USUAL.includes(art) ? [] : (["entries"] as const))], async () => {
    // One module draws all the icons, so the picture is bound here and handed on in the shape of a
    // module with a default export.
    const { middleIcon } = await import("./HallMiddleIcon.prefab");
    return { default: () => middleIcon(art) };
  });

/**
 * Several paths may lead to one picture: `friend_private` and `friend_private_pz` both show
 * "hall/zone-friend".
 */
export const middleIcons: Layouts = Object.fromEntries([
  ...(Object.keys(ART) as BigIcon[]).map((icon) => [
    Hall[`iconBig_${icon}`].path,
    layout(`hall/zone-${ART[icon]}`),
  ]),
  ...(Object.keys(SMALL_ART) as Icon[]).map((icon) => [
    Hall[`iconSmall_${icon}`].path,
    layout(`hall/zone-${SMALL_ART[icon]}-small`),
  ]),
]);
