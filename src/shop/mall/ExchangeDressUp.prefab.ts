/*
 * Lays out the pop-up that sells a set of three pieces: one cell each for head frame, chat bubble
 * and clock, then a tip and the exchange button. It is a function of the edition, whose palette
 * colours the texts. Tip and button start empty because `ExchangeDressUp` writes the price into
 * both.
 */
import { offer } from "../../common/offers/offer.prefab";
import { type Edition, primaryButton } from "../../core/kit";
import { type Children, label, node, screen, sprite } from "../../engine";
import { ExchangeDressUp } from "./ExchangeDressUp";

/**
 * A step of 310 leaves a gap of 10 between cells; three of them span 2 * 310 + 300 = 920.
 */
const CELL = { width: 300, step: 310 };

export default ({ palette: { ink, alert } }: Edition) => {
  // Cells stand at 0, 310 and 620. The name's `txt` is a direct child of the cell, while a piece's
  // own `txt` sits one level deeper.
  const cell = (index: number, name: string, piece: Children) =>
    sprite(`piece${index}`, "offers/cell", { box: [CELL.step * index, 0, CELL.width, 276] }, [
      sprite("rays", "offers/rays", { box: [20, 10, 260, 260] }),
      ...piece,
      label("txt", name, { box: [20, 208, 260, 44], fontSize: 29, color: ink }),
    ]);
  return screen(
    ExchangeDressUp,
    offer("exchange_dressup", { theme: "festive", title: "offers/title-horse", compact: true, cat: "none" }, [
      node("goods", { box: [40, 92, 2 * CELL.step + CELL.width, 276] }, [
        cell(0, "头像框", [
          sprite("head", "heads/5", { box: [85, 45, 130, 130] }),
          sprite("frame", "dress/frame-horse", { box: [75, 35, 150, 150] }),
        ]),
        cell(1, "聊天框", [
          sprite("bubble", "dress/bubble-horse", { box: [53, 56, 194, 120] }, [
            label("txt", "马到成功", { box: [20, 22, 154, 52], fontSize: 32, color: alert }),
          ]),
        ]),
        cell(2, "闹钟", [
          sprite("clock", "dress/clock-horse", { box: [82, 34, 136, 147], fit: "contain" }, [
            label("txt", "12", { box: [38, 48, 60, 60], fontSize: 46, color: "#7A2A08" }),
          ]),
        ]),
      ]),
      label("tip", "", { box: [100, 384, 800, 48], fontSize: 30, color: alert }),
      primaryButton("btn_exchange", "", {
        box: [330, 442, 340, 94],
        fontSize: 38,
        click: "onClickBtnExchange",
      }),
    ]),
  );
};
