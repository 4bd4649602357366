/*
 * Lays out the settings dialog with one panel for the hall and one for the table. Both start
 * inactive, and `Setting.updateUI` turns on the one that fits. `switches` serves both panels, so
 * the toggles have the same path below either. Node names and `click` names are a contract with
 * `Setting`, which finds nodes by path and offers the handlers.
 */
import { dangerButton, dialog, type Edition, quietButton } from "../core/kit";
import {
  button,
  Layout,
  label,
  node,
  type PictureName,
  screen,
  scrollView,
  sprite,
  template,
  toggle,
  use,
} from "../engine";
import { Setting } from "./Setting";
import { cardSuitItem, deskBgItem } from "./settingItems";

/**
 * The first string is both the label and the node's name. `Setting` looks up the SDK list by it,
 * so a new wording has to be changed there too.
 */
const TEXTS = [
  ["隐私政策", "clickBtnPrivacyPolicy"],
  ["儿童隐私保护指引", "clickBtnPrivacyPolicyChild"],
  ["服务协议", "clickBtnServiceAgreement"],
  ["游戏规则", "clickeQuestionRule"],
  ["关于我们", "clickAbout"],
  ["第三方信息共享清单", "clickBtnSdkList"],
] as const;

const SUITS: readonly PictureName[] = [
  "cards/suit-spade",
  "cards/suit-heart",
  "cards/suit-club",
  "cards/suit-diamond",
];
/**
 * Same order as `SUITS`; only the club and the diamond differ.
 */
const COLOURED: readonly PictureName[] = [
  "cards/suit-spade",
  "cards/suit-heart",
  "cards/suit-club-green",
  "cards/suit-diamond-blue",
];

export default (edition: Edition) =>
  screen(
    Setting,
    dialog("setting_node", { size: [912, 640], title: "设置" }, [hallPanel(edition), tablePanel(edition)]),
  );

function switches({ palette }: Edition, top: number) {
  // Rows are 256 wide and start 272 apart, which leaves gaps of 16 and ends the third at 544 + 256
  // = 800.
  const item = (name: string, icon: PictureName, text: string, click: string, left: number) =>
    sprite(name, "panels/row", { box: [left, 0, 256, 92] }, [
      sprite("icon", icon, { box: [14, 20, 48, 48], color: palette.paper.line }),
      label("txt", text, { box: [70, 22, 62, 44], fontSize: 28, align: "left" }),
      toggle("btn", { at: [188, 44], click }),
    ]);
  return node("normal", { box: [0, top, 800, 92] }, [
    item("bg_music", "icons/glyph-music", "音乐", "clickBtnMusic", 0),
    item("bg_sound", "icons/glyph-sound", "音效", "clickBtnSound", 272),
    item("bg_vibrate", "icons/glyph-vibrate", "震动", "clickBtnVibrate", 544),
  ]);
}

function hallPanel(edition: Edition) {
  const { faint } = edition.palette;
  const row = use(Layout, { spacingX: 60, resize: true });
  const size = { box: [0, 0, 270, 88], fontSize: 32 } as const;
  // The texts stand three to a row. For index 4, left is (4 % 3) * 272 = 272 and top is 124 + 1 *
  // 92 = 216.
  return node("hall", { box: [56, 120, 800, 500], active: false }, [
    switches(edition, 0),
    ...TEXTS.map(([text, click], i) =>
      button(text, "panels/inset", { box: [(i % 3) * 272, 124 + Math.floor(i / 3) * 92, 256, 76], click }, [
        label("txt", text, { box: [10, 18, 236, 40], fontSize: 26 }),
      ]),
    ),
    node("buttons", { box: [100, 332, 600, 88], with: [row] }, [
      quietButton("btn_logoff_account", "注销账号", { ...size, click: "clickBtnLogoffAccount" }),
      dangerButton("btn_exit_game", "退出游戏", { ...size, click: "clickBtnExitGame" }),
    ]),
    label("lb_currversion", "", { box: [200, 438, 400, 32], fontSize: 21, color: faint }),
  ]);
}

function tablePanel(edition: Edition) {
  const heading = (text: string, top: number) =>
    label(text, text, { box: [0, top, 400, 40], fontSize: 26, color: edition.palette.faint, align: "left" });
  // The content is 560 high in a view of 506, so it scrolls. The cloth section ends at 348 + 180 =
  // 528, inside the content.
  return node("game", { box: [56, 108, 800, 506], active: false }, [
    scrollView("sv_setting", { box: [0, 0, 800, 506], size: [800, 560] }, [
      heading("声音设置：", 4),
      switches(edition, 48),
      heading("牌花选择：", 156),
      node("card_suit", { box: [0, 200, 800, 132] }, [
        cardSuitItem("card_suit1", "牌花1", SUITS, { box: [0, 0, 392, 132] }),
        cardSuitItem("card_suit2", "牌花2", COLOURED, { box: [408, 0, 392, 132] }),
      ]),
      node("bg_desk", { box: [0, 348, 800, 180] }, [
        heading("桌布设置：", 0),
        scrollView(
          "list",
          { box: [0, 44, 800, 128], direction: "horizontal", layout: { type: "row", spacingX: 16 } },
          [template("bg_item", deskBgItem)],
        ),
      ]),
    ]),
  ]);
}
