import { dim, TITLE } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { AwardItem } from "../../core/widgets/AwardItem";
import {
  button,
  type Children,
  DESIGN,
  label,
  type Node,
  node,
  owned,
  type PictureName,
  sprite,
} from "../../engine";

interface Theme {
  frame: PictureName;
  hang?: PictureName;
  box?: readonly [left: number, top: number, width: number, height: number];
  cat?: PictureName;
}

/** What an offer's occasion changes: its frame, and what hangs at the upper corners. */
const THEMES: Record<"festive" | "windfall" | "comfort", Theme> = {
  festive: { frame: "offers/frame-red", hang: "offers/hang-lantern", box: [-142, -118, 138, 212] },
  windfall: { frame: "offers/frame-plum", hang: "offers/hang-cloud", box: [-134, -22, 220, 110] },
  comfort: { frame: "offers/frame-sky", cat: "offers/cat-sad" },
};

interface OfferOptions {
  theme: keyof typeof THEMES;
  /** On the ribbon, in the label "title". */
  title?: string;
  /** What the cat holds in its paws, in the sprite "prop". */
  prop?: PictureName;
  propWidth?: number;
  /** What the round button calls; `close` unless given. */
  close?: string;
}

const mirror = (node: Node) => {
  node.scaleX = -1;
};

const FRAME = { width: 1304, height: 536, top: 112 };

/**
 * The base of all offers: "dim", and the panel "body" with its ribbon, the cat and "btn_close".
 * Children are placed on the panel: from 330 to 1270 and from 84 to 428 it is theirs, and the button that buys stands
 * over its lower edge at 440. What stands on the panel's sides moves with them when code makes it narrower.
 */
export function offer(
  name: string,
  { theme, title = "", prop, propWidth = 160, close = "close" }: OfferOptions,
  children: Children,
): Node {
  const { frame, hang, box = [0, 0, 0, 0], cat = "offers/cat" } = THEMES[theme];
  const { width, height, top } = FRAME;
  const [left, above, wide, high] = box;
  return node(name, [
    dim(194),
    sprite("shine", "offers/rays", { box: [62, -370, 1500, 1500], opacity: 110 }),
    sprite("body", frame, { box: [(DESIGN.width - width) / 2, top, width, height] }, [
      !!hang && sprite("hang_left", hang, { box, hold: "left" }),
      !!hang &&
        sprite("hang_right", hang, {
          box: [width - left - wide, above, wide, high],
          hold: "right",
          with: [mirror],
        }),
      sprite("rays", "offers/rays", { box: [-50, 104, 440, 440], hold: "left", opacity: 204 }),
      sprite("cat", cat, { box: [22, 160, 296, 400], hold: "left" }),
      sprite("prop", prop, {
        box: [175 - propWidth / 2, 466 - propWidth / 2, propWidth, propWidth],
        hold: "left",
        fit: "contain",
      }),
      sprite("paws", "offers/cat-paws", { box: [22, 160, 296, 400], hold: "left" }),
      sprite("ribbon", "offers/ribbon", { box: [312, -62, 680, 128] }, [
        label("title", title, { box: [120, 22, 440, 70], ...TITLE, fontSize: 50 }),
      ]),
      ...children,
      button("btn_close", "buttons/close", {
        box: [width - 56, -24, 80, 80],
        hold: "right",
        click: close,
      }),
    ]),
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
