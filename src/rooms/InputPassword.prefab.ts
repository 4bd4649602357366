/*
 * Lays out the keypad on which six digits are typed: a row of six cells above a grid of twelve
 * buttons, three to a row. A tap reaches InputPassword by the name given as click, and a digit
 * button brings its own digit along as data. InputPassword finds the cells and their texts by the
 * node names given here, so both must change together.
 */
import { dialog, type Edition, quietButton } from "../core/kit";
import { label, node, screen, sprite } from "../engine";
import { InputPassword } from "./InputPassword";

export default ({ palette: { paper } }: Edition) => {
  const place = (index: number) => {
    const [column, row] = [index % 3, Math.floor(index / 3)];
    // The zero has index 10: column 1, row 3, so its box starts at 247, 518, below the 8.
    return { box: [48 + 199 * column, 230 + 96 * row, 186, 86] } as const;
  };
  const digit = (text: string, index: number) =>
    quietButton(text, text, { ...place(index), fontSize: 44, click: "onClickInputNum", data: text });
  return screen(
    InputPassword,
    dialog("input_password", { size: [680, 640], title: "" }, [
      node(
        "cells",
        { box: [48, 118, 584, 88] },
        [0, 1, 2, 3, 4, 5].map((index) =>
          sprite("cell", "panels/input", { box: [99 * index, 0, 88, 88] }, [
            label("txt", "", { box: [8, 10, 72, 68], fontSize: 52 }),
          ]),
        ),
      ),
      ...[..."123456789"].map(digit),
      quietButton("btn_clear", "清空", { ...place(9), click: "onClickClear" }),
      digit("0", 10),
      quietButton("btn_delete", "", { ...place(11), click: "onClickDelete" }, [
        sprite("icon", "rooms/glyph-delete", { box: [66, 12, 54, 54], color: paper.line }),
      ]),
    ]),
  );
};
