/*
 * Builds the bar at the foot of the hall: a row of entries, the play-anyway card and the quick
 * start. The entries are made from one table and spaced by a Layout, so their order there is their
 * order on the screen. The quick start is the shared prefab, given a node for the zone's name and
 * a raised place for its word.
 */
import { playAnyWayCard } from "../common/PlayAnyWayCard.prefab";
import type { Edition, Palette } from "../core/kit";
import { Layout, label, node, owned, type PictureName, sprite, use } from "../engine";
import { barEntry } from "./entry";
import { HallBottomMenu } from "./HallBottomMenu";
import { quickStart } from "./QuickStartBtn.prefab";

/**
 * The name is the path by which an entry is found, and the last word is the handler that a tap
 * calls. The two store entries differ in name alone.
 */
const entries: readonly [name: string, icon: PictureName, text: string, click: string][] = [
  ["btn_store", "icons/store", "商城", "clickBtnStore"],
  ["btn_store_ios", "icons/store", "商城", "clickBtnStore"],
  ["btn_mail", "icons/mail", "邮件", "clickBtnEmail"],
  ["btn_notice", "icons/notice", "公告", "clickBtnNotice"],
  ["btn_activity", "icons/lantern", "活动", "clickBtnActivity"],
  ["btn_box", "icons/bag", "背包", "clickBtnBox"],
  ["btn_exchange", "icons/exchange", "兑换", "clickBtnExchange"],
  ["btn_service", "icons/service", "客服", "clickBtnCustomService"],
  ["btn_setting", "icons/settings", "设置", "clickBtnSetting"],
];

export function hallBottomMenu({ palette }: Edition) {
  return owned(
    HallBottomMenu,
    node("hall_bottom_menu", { box: [0, 630, 1624, 120], anchor: [0.5, 0], hold: "bottom" }, [
      sprite("bar", "hall/bottom-bar", { box: [0, 28, 1624, 92], hold: "stretch" }),
      node(
        "entries",
        { box: [40, 0, 1136, 120], hold: "left", with: [use(Layout, { spacingX: 14 })] },
        entries.map(([name, icon, text, click]) => barEntry(name, { at: [0, 4], icon, text, click })),
      ),
      playAnyWayCard("play_anyway_card", { box: [1120, 62, 132, 44], hold: "right" }),
      quickStart({ box: [1262, -4, 320, 112], hold: "right" }, roomName(palette), RAISED),
    ]),
  );
}

/** The word of the quick start makes room for the zone's name below it. */
const RAISED = { box: [66, 12, 188, 52] } as const;

/**
 * Begins at 62 inside the button, just under the raised word, which ends at 12 + 52 = 64. It
 * starts hidden and empty.
 */
const roomName = ({ ink }: Palette) =>
  node("room", { box: [30, 62, 260, 32], active: false }, [
    label("room_name", "", { fontSize: 22, color: ink }),
  ]);
