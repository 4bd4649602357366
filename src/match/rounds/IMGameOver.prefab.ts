/*
 * Lays out the wait between two deals: a panel with the waiting text, the player's place and a
 * tip, and the mascot beside it. The texts start empty and are filled by `IMGameOver`, which finds
 * them by paths such as "body/panel/tip", so names here and there must agree.
 */
import type { Edition } from "../../core/kit";
import { widthBetween } from "../../core/utils/screen";
import { digits, label, richText, screen, sprite } from "../../engine";
import { roundScreen } from "../matchScreen.prefab";
import { IMGameOver } from "./IMGameOver";

const PANEL = 860;

/** On narrow screens the cat stands before the panel, where nothing is written. */
export default ({ palette: { faint, ink, paper } }: Edition) => {
  // The panel keeps to the right edge. At 1090 it starts at 230 and the 380 wide mascot overlaps
  // it by 150; at 1320 it starts at 460, which leaves 80 between them.
  const width = widthBetween(PANEL + 230, PANEL + 460);
  return screen(
    IMGameOver,
    roundScreen("IMGameOver", width, [
      sprite("panel", "panels/sheet", { box: [width - PANEL, 178, PANEL, 420] }, [
        label("lbWaitingTip", "", { box: [60, 34, 740, 70], fontSize: 46, color: ink, tracking: 4 }),
        sprite("line", "panels/plain", { box: [60, 124, 740, 2], color: paper.shade }),
        label("title", "当前排名：", {
          box: [200, 184, 210, 56],
          fontSize: 34,
          color: faint,
          align: "right",
        }),
        digits("lbCurRank", "", { box: [410, 156, 330, 108], align: "left" }),
        sprite("line", "panels/plain", { box: [60, 296, 740, 2], color: paper.shade }),
        richText("tip", "", {
          box: [60, 330, 740, 44],
          fontSize: 29,
          bold: true,
          color: ink,
          align: "center",
        }),
      ]),
      sprite("mascot", "hall/mascot", { box: [0, 226, 380, 420], fit: "contain" }),
    ]),
  );
};
