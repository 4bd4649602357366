/*
 * Maps picture addresses to drawings. Each entry pairs a pattern with a handler that gets the
 * captured parts, picks a drawing and passes it to show. Matches and awards are looked up in the
 * offers by their id, other addresses by folder or fixed card. Some patterns overlap:
 * 7_award_1.png also fits the general matchinfo one further down, so the narrow ones stand first.
 * Handlers run on request, which lets them use helpers defined below the table.
 */
import { EMagicFid } from "../../src/wire/items";
import { EMatchIconType } from "../../src/wire/matches";
import { EPictureKind } from "../../src/wire/pictures";
import { drawingOf } from "../goods/drawingOf";
import { type Drawing, hasDrawing, show } from "../http/drawings";
import type { Page } from "../http/page";
import { iconOf, offers } from "../matches/content";
import { loginButton, shareCards } from "./cards";

/** Of what the winner of a match gets. */
const CUP = EPictureKind.eMatch + EMatchIconType.eMatchFirst;

/** Pictures that are asked by a name: the folder says what they are about. */
const folders = new Map<string, Drawing>([
  ["chargeinfo", { art: "icons/goods-gem-4" }],
  ["gamemagic", { art: "icons/gift" }],
  ["zoneinfo", { art: "hall/zone-friend" }],
  ["activity", { art: "icons/lantern", name: "活动" }],
  ["matchinfo", { art: "icons/trophy", name: "比赛" }],
]);

/** A drawn picture for every address that the client may ask. */
export const picturePages: Page[] = [
  [
    /^\/tessel\/sys\/gd\/matchinfo\/(\d+)_ma_\d+_match_(icon|room)\.png$/,
    ([id, size]) => show(ofMatch(Number(id), size === "icon" ? "match" : "poster")),
  ],
  [
    /^\/tessel\/sys\/gd\/matchinfo\/(\d+)_award_(\d)\.png$/,
    ([id, place]) => show(ofAward(Number(id), Number(place))),
  ],
  [/^\/tessel\/sys\/gd\/matchinfo\/\d+_ma_\d+_match_share\.png$/, () => show(shareCards.match)],
  [/^\/tessel\/sys\/gd\/matchinfo\/(\d+)_[^/]+$/, ([id]) => show(ofMatch(Number(id)))],
  [
    /^\/tessel\/sys\/gd\/matchinfo\/(\w+)$/,
    ([zone]) => show(sent(`match-${zone}`) ?? folders.get("matchinfo")),
  ],
  [/^\/tessel\/sys\/gd\/activity\/([\w-]+)$/, ([name]) => show(sent(name) ?? folders.get("activity"))],
  [/^\/tessel\/sys\/gd\/zoneinfo\/share_\w+\.png$/, () => show(shareCards.room)],
  [/^\/tessel\/sys\/gd\/(\w+)\/[^/]+$/, ([folder = ""]) => show(folders.get(folder))],
  [
    /^\/vnbox\/getsrc_gd\.jsp$/,
    (_, { query }) => {
      // A missing parameter becomes 0, and one that is no number becomes NaN, which equals no id
      // and no kind.
      const id = Number(query.get("picid"));
      const kind = Number(query.get("st"));
      // The cup is the same for all matches, so the id is ignored. It has to be checked before the
      // last line, which takes whatever is no item for a match.
      if (kind === CUP) return show({ art: "match/trophy-1" });
      return show(kind === EPictureKind.eItem ? drawingOf(id) : ofMatch(id));
    },
  ],
  [/^\/vnbox\/images\/loginBtn\w*\.\w+$/, () => show(loginButton)],
  [/^\/vnbox\/images\/wxshare\w*\.\w+$/, () => show(shareCards.game)],
  [/^\/vnbox\/images\/(?:share_buddyroom|invite)_\w+\.\w+$/, () => show(shareCards.room)],
];

/** What only the server shows, if there is such a drawing. */
const sent = (name = ""): Drawing | undefined =>
  hasDrawing(`sent/${name}`) ? { art: `sent/${name}` } : undefined;

function ofMatch(id: number, kind = ""): Drawing {
  // An id that is not among the offers still gets a picture, under the general name.
  const name = offers.find(({ plan }) => plan.matchId === id)?.plan.name ?? "比赛";
  // For the kind "poster" and an icon 3 this looks for sent/poster-3, and draws the trophy with
  // the match's name if there is none.
  return sent(`${kind}-${iconOf(id)}`) ?? { art: "icons/trophy", name };
}

/** Piles in their sizes, up to the largest. */
const PILES: Partial<Record<number, string>> = {
  [EMagicFid.eFid_Gold]: "icons/goods-gold",
  [EMagicFid.eFid_Diamond]: "icons/goods-gem",
};
const LARGEST_PILE = 5;

/** The higher the place, the larger the pile. */
function ofAward(matchId: number, place: number): Drawing {
  const awards = offers.find(({ plan }) => plan.matchId === matchId)?.plan.awards ?? [];
  // One award may cover several places, both ends included: first 2 and last 3 serve place 3 as
  // well.
  const award = awards.find(({ first, last }) => first <= place && place <= last);
  // Undefined for a place without an award and for prizes other than gold and diamonds; both end
  // as the gift.
  const pile = award && PILES[award.prize.magicInfo.magicID];
  // Place 1 gives pile 4 and place 3 gives pile 2.
  return { art: pile ? `${pile}-${LARGEST_PILE - place}` : "icons/gift" };
}
