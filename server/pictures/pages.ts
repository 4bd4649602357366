import { findItem } from "../goods/catalogue";
import { type Drawing, draw, hasDrawing } from "../http/drawings";
import { type Page, picture } from "../http/page";
import { offers } from "../matches/content";

const ITEM_PICTURES = "13002101";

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
  [/^\/tessel\/sys\/gd\/matchinfo\/(\d+)_[^/]+$/, ([id]) => show(ofMatch(Number(id)))],
  [/^\/tessel\/sys\/gd\/activity\/([\w-]+)$/, ([name]) => show(ofPoster(`sent/${name}`))],
  [/^\/tessel\/sys\/gd\/(\w+)\/[^/]+$/, ([folder = ""]) => show(folders.get(folder))],
  [
    /^\/vnbox\/getsrc_gd\.jsp$/,
    (_, { query }) => {
      const id = Number(query.get("picid"));
      return show(query.get("st") === ITEM_PICTURES ? ofItem(id) : ofMatch(id));
    },
  ],
  [/^\/vnbox\/images\/[^/]+$/, () => show({ art: "hall/logo" })],
];

const show = async (drawing: Drawing | undefined) => drawing && picture(await draw(drawing));

const ofPoster = (art: string): Drawing | undefined => (hasDrawing(art) ? { art } : folders.get("activity"));

function ofItem(id: number): Drawing {
  const item = findItem(id);
  return item?.art ? { art: item.art } : { art: "icons/gift", name: item?.name ?? "道具" };
}

function ofMatch(id: number): Drawing {
  return { art: "icons/trophy", name: offers.find(({ plan }) => plan.matchId === id)?.plan.name ?? "比赛" };
}
