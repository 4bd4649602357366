/*
 * Lays out the wheel with its lights and prizes at the left, and the odds, the turns left and the
 * button at the right. Places count from 0 at the top and go clockwise, while node names count
 * from 1. LuckyDraw pairs prizes and rows with its data by their order among the children, so the
 * order of PRIZES matters. The six rows of odds are 56 apart and end at 382, just where the line
 * of turns begins.
 */
import { adCardTip } from "../../common/videos/adCard.prefab";
import { edition, primaryButton } from "../../core/kit";
import { Layout, label, node, owned, sprite, use } from "../../engine";
import { LuckyDraw } from "./LuckyDraw";
import { LuckyDrawPrize } from "./LuckyDrawPrize";
import { oddsRow } from "./LuckydrawOdds.prefab";
import { WheelLights } from "./WheelLights";

const PRIZES = [0, 1, 2, 3, 4, 5];
const MIDDLE = { x: 274, y: 264 };
/** Of the prizes around it. */
const RADIUS = 138;

/** 1118 x 530 */
export function luckyDraw(name: string) {
  const { ink, alert } = edition().palette;
  return owned(
    LuckyDraw,
    node(name, [
      sprite("wheel", "activities/wheel", { box: [20, 10, 508, 519] }),
      node("ndWinLight", { at: [MIDDLE.x, MIDDLE.y], with: [use(WheelLights)] }, PRIZES.map(light)),
      node("ndAward", PRIZES.map(prize)),
      sprite("hub", "activities/wheel-hub", { at: [MIDDLE.x, MIDDLE.y] }),
      label("caption", "概率公布", { box: [700, 8, 248, 40], fontSize: 28, color: ink }),
      node(
        "ndLuckydrawOdds",
        PRIZES.map((place) =>
          oddsRow(`odds${place + 1}`, { box: [560, 50 + 56 * place, 528, 52], active: false }),
        ),
      ),
      node("turns", { box: [824, 382, 0, 50], with: [use(Layout, { spacingX: 12, resize: true })] }, [
        label("lbLuckyCount", "", { fontSize: 25, color: alert }),
        node("video_ad_card_tip", { box: [0, 0, 332, 50], active: false }, [
          adCardTip("tip", { box: [0, 0, 332, 50] }),
        ]),
      ]),
      primaryButton("btn_luckdraw", "点击抽奖", {
        box: [644, 430, 360, 92],
        fontSize: 38,
        icon: "icons/video",
        click: "clickBtnGo",
      }),
    ]),
  );
}

/** Turns around the middle of the wheel. */
function light(place: number) {
  // Lights turn by a negative angle to go clockwise like the prizes: place 1 is at -60, a sixth of
  // the circle to the right of the top.
  return node(`light${place + 1}`, { at: [0, 0], angle: -60 * place }, [
    sprite("lit", "activities/wheel-light", { box: [-115.6, -204.7, 231.2, 208.5], active: false }),
    sprite("arrow", "activities/wheel-arrow", { box: [-17, -266, 34, 46] }),
  ]);
}

function prize(place: number) {
  // Taking off 90 degrees puts place 0 straight above the middle, at 274, 126, as y grows
  // downwards. Place 1 is at -30 degrees, about 393.5, 195.
  const angle = ((60 * place - 90) * Math.PI) / 180;
  const x = MIDDLE.x + RADIUS * Math.cos(angle);
  const y = MIDDLE.y + RADIUS * Math.sin(angle);
  return owned(
    LuckyDrawPrize,
    node(`prize${place + 1}`, { box: [x - 64, y - 50, 128, 104] }, [
      sprite("icon", undefined, { box: [30, 2, 68, 68], fit: "contain" }),
      label("name", "", { box: [4, 72, 120, 30], fontSize: 20, color: edition().palette.ink }),
    ]),
  );
}
