import { dim, outlined, TITLE } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { AwardItem } from "../../core/widgets/AwardItem";
import {
  button,
  type Children,
  DESIGN,
  digits,
  label,
  type Node,
  node,
  owned,
  type PictureName,
  type PlaceBox,
  richText,
  sprite,
  use,
} from "../../engine";
import { AniFrame } from "../effects/AniFrame";
import { FLAMES } from "../effects/flames";
import { OfferFrame } from "./OfferFrame";
import { RateTag } from "./RateTag";

interface Theme {
  frame: PictureName;
  hang?: PictureName;
  box?: PlaceBox;
}

/** What an offer's occasion changes: its frame, and what hangs at the upper corners. */
const THEMES: Record<"festive" | "season" | "windfall" | "comfort", Theme> = {
  festive: { frame: "offers/frame-red", hang: "offers/hang-lantern", box: [-142, -118, 138, 212] },
  season: { frame: "offers/frame-jade", hang: "offers/hang-blossom", box: [-126, -50, 240, 182] },
  windfall: { frame: "offers/frame-plum", hang: "offers/hang-cloud", box: [-134, -22, 220, 110] },
  comfort: { frame: "offers/frame-sky" },
};

export interface OfferOptions {
  theme: keyof typeof THEMES;
  /** The drawn word on the ribbon. Without it there is a label "title". */
  title?: PictureName;
  /** None leaves its room to the goods. */
  cat?: "offers/cat" | "offers/cat-sad" | "none";
  /** What the cat holds in its paws, in the sprite "prop". */
  prop?: PictureName;
  propWidth?: number;
  /** Over the table and the result, which shall stay in sight. */
  compact?: boolean;
  /** What the round button calls; `close` unless given, and "" for an offer that wants an answer. */
  close?: string;
}

const mirror = (node: Node) => {
  node.scaleX = -1;
};

const RIBBON = { width: 680, height: 128 };

/**
 * The base of all offers: "dim", and the panel "body" with its ribbon, the cat and "btn_close". It is 1304 x 536, a
 * compact one 1000 wide. Children are placed on it: from 330 to 34 before its right side and from 84 to 428 it is theirs,
 * and the button that buys stands over its lower edge at 442. What stands in "goods" comes piece by piece; what stands on
 * the panel's sides moves with them when code makes it narrower.
 */
export function offer(
  name: string,
  { theme, title, cat = "offers/cat", prop, propWidth = 160, compact, close = "close" }: OfferOptions,
  children: Children,
  inFront: Children = [],
): Node {
  const { frame, hang, box = [0, 0, 0, 0] } = THEMES[theme];
  const width = compact ? 1000 : 1304;
  const [left, above, wide, high] = box;
  return node(name, { fill: true, with: [use(OfferFrame)] }, [
    dim(194),
    sprite("shine", "offers/rays", { box: [62, -370, 1500, 1500], opacity: 110 }),
    sprite("body", frame, { box: [(DESIGN.width - width) / 2, 112, width, 536] }, [
      !!hang && sprite("hang_left", hang, { box, hold: "left" }),
      !!hang &&
        sprite("hang_right", hang, {
          box: [width - left - wide, above, wide, high],
          hold: "right",
          with: [mirror],
        }),
      ...(cat === "none" ? [] : catWith(cat, prop, propWidth)),
      ribbon((width - RIBBON.width) / 2, title),
      label("time", "", {
        box: [width - 332, 470, 284, 36],
        hold: "right",
        fontSize: 22,
        color: edition().palette.alert,
        align: "right",
        active: false,
      }),
      ...children,
      !!close &&
        button("btn_close", "buttons/close", { box: [width - 56, -24, 80, 80], hold: "right", click: close }),
    ]),
    ...inFront,
  ]);
}

const catWith = (cat: PictureName, prop: PictureName | undefined, propWidth: number) => [
  sprite("rays", "offers/rays", { box: [-50, 104, 440, 440], hold: "left", opacity: 204 }),
  sprite("cat", cat, { box: [22, 160, 296, 400], hold: "left" }),
  sprite("prop", prop, {
    box: [175 - propWidth / 2, 466 - propWidth / 2, propWidth, propWidth],
    hold: "left",
    fit: "contain",
  }),
  sprite("paws", "offers/cat-paws", { box: [22, 160, 296, 400], hold: "left" }),
];

function ribbon(left: number, title: OfferOptions["title"]) {
  return sprite("ribbon", "offers/ribbon", { box: [left, -62, RIBBON.width, RIBBON.height] }, [
    title
      ? sprite("title", title, { at: [RIBBON.width / 2, 57] })
      : label("title", "", { box: [120, 22, 440, 70], ...TITLE, fontSize: 50 }),
  ]);
}

/** Something that an offer brings, 296 x 322. */
export const offerCell = (name: string) => {
  const { ink, alert } = edition().palette;
  return owned(
    AwardItem,
    sprite(name, "offers/cell", { box: [0, 0, 296, 322] }, [
      sprite("rays", "offers/rays", { box: [8, 10, 280, 280] }),
      node("award", { box: [0, 0, 296, 322] }, [
        sprite("icon", undefined, { box: [68, 62, 160, 150], fit: "contain" }),
        label("lb_cnt", "", { box: [20, 258, 256, 48], fontSize: 36, color: alert }),
      ]),
      node("name", { box: [0, 216, 296, 44] }, [
        label("txt", "", { box: [20, 0, 256, 44], fontSize: 30, color: ink }),
      ]),
    ]),
  );
};

/** How much gold there is for the money, 118 x 54. A flame burns behind it. */
export function rateTag(name: string, left: number, top: number) {
  const burning = use(AniFrame, { frames: FLAMES, loop: true });
  return owned(
    RateTag,
    node(name, { box: [left, top, 118, 54] }, [
      sprite("fire", FLAMES[2], { box: [9, -42, 100, 55], with: [burning] }),
      sprite("plate", "offers/tag", { box: [0, 0, 118, 54] }),
      label("txt", "", {
        box: [10, 8, 98, 38],
        fontSize: 30,
        color: "#FFFFFF",
        ...outlined("red"),
      }),
    ]),
  );
}

interface DarkLineOptions {
  box: PlaceBox;
  fontSize?: number;
}

/** Words of several colours on a dark plate, in the rich text "txt". */
export function darkLine(name: string, { box, fontSize = 25 }: DarkLineOptions) {
  const [, , width, height] = box;
  return sprite(name, "panels/counter", { box }, [
    richText("txt", "", {
      at: [width / 2, height / 2],
      fontSize,
      color: edition().palette.cream,
      bold: true,
    }),
  ]);
}

/** One of the parts that an amount of gold is made of, 250 x 116. */
export function goldPart(name: string, text: string, left: number, top: number) {
  return sprite(name, "panels/tile", { box: [left, top, 250, 116] }, [
    label("txt", text, { box: [10, 10, 230, 36], fontSize: 23, color: edition().palette.faint }),
    digits("gold", "", { box: [10, 45, 230, 50], align: "center" }),
  ]);
}
