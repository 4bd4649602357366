import type { Point } from "../engine";
import { ECardNumber, ECardSuit } from "../rules";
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
  /** "png", "jpg", "dragonBones" (a figure that moves), "multi-png" (one of `images`) or "mixed" (all `layers`). */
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
  /** The path is what the names of a figure's files begin with. */
  moves?: boolean;
}

type PicturesOf = (resource: DressUpResource, category: string, subId: number) => DressUpPicture[];

const single: PicturesOf = ({ id, path }) => [{ name: String(id), path }];

const STILL = ["png", "jpg"];
const MOVING = "dragonBones";

/** The pictures of an item by its type; `subId` chooses among several. */
export const PICTURES: Partial<Record<string, PicturesOf>> = {
  png: single,
  jpg: single,
  [MOVING]: ({ id, name, path }) => [{ name: String(id), path: `${path}/${name}`, moves: true }],
  "multi-png": ({ id, images = [] }, category, subId) =>
    images
      .filter((image) => image.id === IMAGE_IDS[category]?.(subId))
      .map(({ path }) => ({ name: String(id), path })),
  mixed: ({ layers = [] }) =>
    layers
      .filter(({ type }) => STILL.includes(type) || type === MOVING)
      .sort((a, b) => a.zOrder - b.zOrder)
      .map(({ type, name, path, position }, i) => {
        const moves = type === MOVING;
        return { name: `layer-${i}`, path: moves ? `${path}/${name}` : path, position, moves };
      }),
};

/** A card's face by its suit, a joker's by its rank. */
const CARD_IMAGES: Partial<Record<number, number>> = {
  [ECardSuit.eSpade]: 1,
  [ECardSuit.eHeart]: 2,
  [ECardSuit.eDiamond]: 3,
  [ECardSuit.eClub]: 4,
  [ECardNumber.eRedJoker]: 5,
  [ECardNumber.eBlackJoker]: 6,
};

/** Which of its images an item shows for a sub id. */
const IMAGE_IDS: Partial<Record<string, (subId: number) => number>> = {
  card: (subId) => CARD_IMAGES[subId] ?? 0,
  clock: (subId) => subId,
};
