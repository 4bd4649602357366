/*
 * Builds three pieces for the match screens: the start time, the way in and the strip for the last
 * seconds. Each function lays out its nodes and attaches the component that runs them. What
 * depends on the match's state starts inactive or with an empty text, so the component has to fill
 * and show it, finding the nodes by the names given here.
 */
import { adCardTip } from "../../common/videos/adCard.prefab";
import { primaryButton } from "../../core/kit";
import { edition } from "../../core/kit/Edition";
import { layoutSize } from "../../core/utils/screen";
import { label, node, type Place, sprite, use } from "../../engine";
import { downTime } from "../matchScreen.prefab";
import { SignupEntry } from "./SignupEntry";
import { SoonStrip } from "./SoonStrip";
import { StartTime } from "./StartTime";

/**
 * The box is required because signupEntry works out the places of its children from it.
 */
type Box = Place & Required<Pick<Place, "box">>;

/** When the match begins, 360 x 92. */
export function startTime(
  name: string,
  { color, hidesDate = false, ...place }: Box & { color: string; hidesDate?: boolean },
) {
  const { cream } = edition().palette;
  // Cream letters alone get a dark outline; other colours stay plain.
  const letters = { color, ...(color === cream && { outline: { color: "#2A1409", width: 5 } }) };
  return node(name, { ...place, with: [use(StartTime, { hidesDate })] }, [
    label("start_time", "", { box: [0, 24, 360, 48], fontSize: 32, ...letters }),
    node("down_time", { box: [0, 0, 360, 92], active: false }, [
      label("title", "距开赛还剩：", { box: [0, 0, 360, 32], fontSize: 25, ...letters }),
      downTime("clock", { box: [7, 36, 346, 62], color }),
    ]),
  ]);
}

/** As wide as its box, which is 104 high. */
export function signupEntry(name: string, place: Box) {
  const { alert, cream } = edition().palette;
  // Width and height centre the marks: in a box of 400 x 104 the 240 x 72 "over" sits at 80 and
  // 16.
  const [, , width, height] = place.box;
  return node(name, { ...place, with: [use(SignupEntry)] }, [
    primaryButton(
      "btn_signup",
      "报名",
      { box: [0, 0, width, height], fontSize: 38, active: false, click: "onClickSignup", guard: 1 },
      [
        label("text", "", { box: [20, 52, width - 40, 32], fontSize: 22, color: "#8A4A10" }),
        sprite("nd_videoad", "icons/video", { box: [width / 2 - 110, 22, 52, 52], active: false }),
      ],
    ),
    sprite("over", "panels/toast", { box: [width / 2 - 120, height / 2 - 36, 240, 72], active: false }, [
      label("txt", "报名已截止", { box: [16, 10, 208, 52], fontSize: 30, color: cream }),
    ]),
    node("spared", { box: [-348, 68, 332, 50], active: false }, [adCardTip("tip", { box: [0, 0, 332, 50] })]),
    sprite(
      "flag_signup_success",
      "table/seal",
      {
        box: [width / 2 - 72, height / 2 - 41, 144, 82],
        angle: 10,
        active: false,
      },
      [label("txt", "已报名", { box: [10, 14, 124, 50], fontSize: 34, color: alert, tracking: 3 })],
    ),
  ]);
}

/** The last seconds, over everything else. */
export function soonStrip(name: string) {
  const { cream, dim, money } = edition().palette;
  // The band is 150 high and an edge 3, so tops of 6 and 141 leave 6 free on either side.
  const edge = (side: string, top: number) =>
    sprite(side, "panels/plain", { box: [0, top, 1724, 3], hold: "stretch", color: money });
  // Both arrows start at the middle of the strip, 1724 / 2 and 150 / 2. One picture serves for
  // both, mirrored for the right.
  const arrow = (side: "left" | "right") => {
    const made = sprite(`arrow_${side}`, "match/arrow", { at: [862, 75] });
    if (side === "right") made.scaleX = -1;
    return made;
  };
  const { width, height } = layoutSize();
  // Centred on the screen. On one narrower than 1724 the left becomes negative, and the strip
  // sticks out equally on both sides: at 1334 it starts at -195.
  const box = [(width - 1724) / 2, height / 2 - 75, 1724, 150] as const;
  return node(name, { box, active: false, with: [use(SoonStrip)] }, [
    sprite("band", "panels/plain", { fill: true, color: dim, opacity: 244 }),
    edge("upper", 6),
    edge("lower", 141),
    arrow("left"),
    arrow("right"),
    label("txt", "即将开赛", { box: [704, 34, 250, 76], fontSize: 54, color: cream, tracking: 6 }),
    label("lb_sec", "", { box: [958, 24, 100, 96], fontSize: 80, color: money }),
  ]);
}
