/*
 * Lays out the dialog for one more gift: a festive offer with a caption, a picture in a cell, a
 * name and a button. Icon and name start empty, and NewUserAssignedAward fills them by their paths
 * under "body", so renaming a node here breaks it there.
 */
import { offer } from "../../common/offers/offer.prefab";
import { edition, primaryButton } from "../../core/kit";
import { label, screen, sprite } from "../../engine";
import { cheer } from "../cheer";
import { NewUserAssignedAward } from "./NewUserAssignedAward";

/**
 * The close button and btn_take share clickBtnX, so both ways out report the gift.
 */
export default () => {
  const { ink, alert } = edition().palette;
  return screen(
    NewUserAssignedAward,
    offer(
      "newuser_assigned_award",
      {
        theme: "festive",
        title: "offers/title-more",
        prop: "goods/pack-1",
        propWidth: 150,
        close: "clickBtnX",
      },
      [
        ...cheer(),
        label("caption", "恭喜获得", { box: [600, 78, 400, 48], fontSize: 34, color: ink }),
        sprite("cell", "offers/cell", { box: [650, 142, 300, 300] }, [
          sprite("rays", "offers/rays", { box: [10, 0, 280, 280] }),
          sprite("icon", undefined, { box: [76, 42, 148, 148], fit: "contain" }),
        ]),
        label("labPrizeName", "", { box: [670, 362, 260, 50], fontSize: 38, color: alert }),
        primaryButton("btn_take", "收下", { box: [640, 456, 320, 94], fontSize: 38, click: "clickBtnX" }),
      ],
    ),
  );
};
