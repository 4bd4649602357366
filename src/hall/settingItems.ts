/*
 * Builds the tappable tiles for choosing a suit style or a table background, each owned by the
 * component that goes with it.
 */
import { button, label, type Node, owned, type PictureName, type Place, sprite } from "../engine";
import { CardSuitModeItem } from "./CardSuitModeItem";
import { GameDeskBgItem } from "./GameDeskBgItem";

/**
 * The tick starts hidden, so a fresh tile looks unchosen.
 */
const chosen = (at: readonly [number, number]) =>
  sprite("flag_on", "buttons/check-on", { at, active: false });

/** Four cards in a style of suits: 392 x 132. */
export function cardSuitItem(name: string, text: string, suits: readonly PictureName[], place: Place): Node {
  // Cards are 72 wide and start 50 apart, so they overlap by 22. The fourth ends at 20 + 3 * 50 +
  // 72 = 242, just before the text at 250; a fifth would run into it.
  return owned(
    CardSuitModeItem,
    button(name, "panels/row", { click: "clickBtnCardSuit", ...place }, [
      ...suits.map((suit, i) =>
        sprite(`card${i}`, "cards/face", { box: [20 + i * 50, 16, 72, 96] }, [
          sprite("suit", suit, { box: [12, 28, 44, 44] }),
        ]),
      ),
      label("txt", text, { box: [250, 42, 74, 40], fontSize: 26 }),
      chosen([352, 62]),
    ]),
  );
}

/** 236 x 120. The picture is the caller's to give, and covers its place when it comes. */
export function deskBgItem(): Node {
  // Number and picture both start empty.
  return owned(
    GameDeskBgItem,
    button("bg_item", undefined, { box: [0, 0, 236, 120], click: "clickBtnGameBg" }, [
      sprite("place", "panels/inset", { box: [4, 4, 228, 105] }),
      sprite("icon", undefined, { box: [4, 4, 228, 105] }),
      sprite("no", "panels/badge", { box: [10, 10, 48, 34] }, [
        label("num", "", { box: [4, 2, 40, 30], fontSize: 21, color: "#FFFFFF" }),
      ]),
      chosen([206, 88]),
    ]),
  );
}
