/*
 * Builds the cell that DressItem drives: a tap on it chooses the item, and a button puts it on or
 * takes it off.
 */
import { playerHead } from "../../common/players/PlayerHead.prefab";
import { edition, quietButton, secondaryButton } from "../../core/kit";
import { button, label, owned, sprite } from "../../engine";
import { DressItem } from "./DressItem";

/**
 * Both buttons share one place and one handler, which works because updateItem leaves just one of
 * them active.
 */
const dressing = { box: [57, 168, 192, 72], fontSize: 30, click: "clickBtnDressUp" } as const;

export const dressItem = () =>
  owned(
    DressItem,
    button("dress_item", "panels/row", { box: [0, 0, 306, 250], click: "onClickChecked" }, [
      playerHead("head", { box: [95, 13, 116, 116] }),
      sprite("icon", undefined, { box: [73, 16, 160, 108], fit: "contain" }),
      label("name", "", { box: [16, 130, 274, 36], fontSize: 25, color: edition().palette.ink }),
      secondaryButton("btn_use", "装扮", dressing),
      quietButton("btn_unload", "卸下", dressing),
      sprite("chosen", "activities/glow", { box: [-12, -12, 330, 274], active: false }),
    ]),
  );
