import type { Point } from "../engine";
import { ECardNumber, ECardSuit } from "../rules";
import type { FigureKind } from "./rigs/loadFigure";
import { isNumber, isText, listOf, optional, recordOf } from "./utils/json";

interface Image {
  id: number;
  path: string;
}

interface Layer {
  name?: string;
  type: string;
  path: string;
  zOrder: number;
  position?: Point;
}

/** One thing to wear, as its category lists it. */
export interface DressUpResource {
  id: number;
  name: string;
  /** "png", "jpg", "dragonBones" or "spine" (figures that move), "multi-png" (one of `images`) or "mixed" (all `layers`). */
  type: string;
  path: string;
  images?: Image[];
  layers?: Layer[];
}

export interface CategoryConfig {
  category: string;
  resources: DressUpResource[];
}

export const isConfig = recordOf<CategoryConfig>({
  category: isText,
  resources: listOf(
    recordOf<DressUpResource>({
      id: isNumber,
      name: isText,
      type: isText,
      path: isText,
      images: optional(listOf(recordOf<Image>({ id: isNumber, path: isText }))),
      layers: optional(
        listOf(
          recordOf<Layer>({
            name: optional(isText),
            type: isText,
            path: isText,
            zOrder: isNumber,
            position: optional(recordOf({ x: isNumber, y: isNumber })),
          }),
        ),
      ),
    }),
  ),
});

/** A picture of an item, the child that shows it, and where. */
export interface DressUpPicture {
  name: string;
  path: string;
  position?: Point;
  /** It moves, and the path is what the names of its files begin with. */
  figure?: FigureKind;
}

type PicturesOf = (resource: DressUpResource, category: string, subId: number) => DressUpPicture[];

const single: PicturesOf = ({ id, path }) => [{ name: String(id), path }];

const moving =
  (figure: FigureKind): PicturesOf =>
  ({ id, name, path }, category, subId) =>
    isApart(category, subId) ? [] : [{ name: String(id), path: filesOf(path, name), figure }];

/** The folder and the name may both end in "/". */
const filesOf = (path: string, name = "") => `${path.replace(/\/$/, "")}/${name.replace(/\/$/, "")}`;

const { eRedJoker, eBlackJoker } = ECardNumber;
/** The sub id of a clock's second face. */
const ALERT = 2;

const STILL = ["png", "jpg"];
const isFigure = (type: string): type is FigureKind => type === "dragonBones" || type === "spine";

export const isComposed = ({ type }: DressUpResource) => type === "mixed" || isFigure(type);

/** The pictures of an item by its type; `subId` chooses among several. */
export const PICTURES: Partial<Record<string, PicturesOf>> = {
  png: single,
  jpg: single,
  dragonBones: moving("dragonBones"),
  spine: moving("spine"),
  "multi-png": ({ id, images = [] }, category, subId) =>
    images
      .filter((image) => image.id === IMAGE_IDS[category]?.(subId))
      .map(({ path }) => ({ name: String(id), path })),
  mixed: ({ layers = [] }, category, subId) =>
    layers
      .filter(() => !isApart(category, subId))
      .filter(({ type }) => STILL.includes(type) || isFigure(type))
      .sort((a, b) => a.zOrder - b.zOrder)
      .map(({ type, name, path, position }, i) => {
        const layer = { name: `layer-${i}`, position };
        return isFigure(type) ? { ...layer, path: filesOf(path, name), figure: type } : { ...layer, path };
      }),
};

/** What is known by a look of its own keeps that, if an item has but one: jokers, and the last seconds of a clock. */
const isApart = (category: string, subId: number) =>
  category === "card"
    ? subId === eRedJoker || subId === eBlackJoker
    : category === "clock" && subId === ALERT;

/** A card's face by its suit, a joker's by its rank. */
const CARD_IMAGES: Partial<Record<number, number>> = {
  [ECardSuit.eSpade]: 1,
  [ECardSuit.eHeart]: 2,
  [ECardSuit.eDiamond]: 3,
  [ECardSuit.eClub]: 4,
  [eRedJoker]: 5,
  [eBlackJoker]: 6,
};

/** All by which the pictures of an item are told apart. */
const SUB_IDS: Partial<Record<string, readonly number[]>> = {
  card: Object.keys(CARD_IMAGES).map(Number),
  clock: [1, ALERT],
};
export const subIdsOf = (category = "") => SUB_IDS[category] ?? [0];

/** Which of its images an item shows for a sub id. */
const IMAGE_IDS: Partial<Record<string, (subId: number) => number>> = {
  card: (subId) => CARD_IMAGES[subId] ?? 0,
  clock: (subId) => subId,
};
