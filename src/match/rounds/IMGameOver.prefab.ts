import type { Edition } from "../../core/kit";
import { digits, label, richText, screen, sprite } from "../../engine";
import { matchScreen } from "../matchScreen.prefab";
import { IMGameOver } from "./IMGameOver";
import { ROUND_WAYS } from "./roundWays";

export default ({ palette: { faint, ink, paper } }: Edition) =>
  screen(
    IMGameOver,
    matchScreen("IMGameOver", ROUND_WAYS, [
      sprite("mascot", "hall/mascot", { box: [120, 226, 380, 420], fit: "contain" }),
      sprite("panel", "panels/sheet", { box: [580, 178, 860, 420] }, [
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
    ]),
  );
