/*
 * Draws the consent dialog: the text, links to the five documents and a button for each answer.
 * The links and buttons name their handlers as strings, which YybPravicy has to offer under the
 * same names.
 */
import { dialog, type Edition, primaryButton, quietButton } from "../core/kit";
import { kl } from "../core/kl";
import { Layout, label, type Node, node, screen, use } from "../engine";
import { LINK_HEIGHT, subjectLinks } from "./subjects";
import { YybPravicy } from "./YybPravicy";

const TEXT =
  "欢迎您使用本游戏，为了更好地保护您的权益，开始游戏前，请您充分阅读并理解" +
  "《服务协议》《隐私政策》《个人信息收集清单》《第三方信息共享清单》《儿童隐私保护指引》";

export default ({ palette }: Edition) => {
  const links = subjectLinks(26, palette.sky.shade);
  // All five links in one row would take 1018 at font size 26, gaps included, but the row has 840.
  // Split after the third they take 496 and 482, and the second row ends at 464, above the buttons
  // at 478.
  const row = (name: string, top: number, children: Node[]) =>
    node(name, { box: [70, top, 840, LINK_HEIGHT], with: [use(Layout, { spacingX: 40 })] }, children);
  const title = kl.CONFIG.isNoctar ? kl.CONFIG.GAME_NAME : "服务协议及隐私政策";
  return screen(
    YybPravicy,
    dialog("dialog_privacy", { size: [980, 600], title, close: "" }, [
      label("content", TEXT, {
        box: [70, 120, 840, 160],
        fontSize: 28,
        color: palette.ink,
        align: "left",
        valign: "top",
        lineHeight: 46,
        bold: false,
      }),
      label("hint", "点击查看", {
        box: [70, 288, 840, 36],
        fontSize: 24,
        color: palette.faint,
        align: "left",
      }),
      row("links", 320, links.slice(0, 3)),
      row("more_links", 320 + LINK_HEIGHT, links.slice(3)),
      quietButton("btn_left", "不同意", { box: [186, 478, 272, 92], fontSize: 36, click: "clickDisagree" }),
      primaryButton("btn_right", "同意", { box: [522, 478, 272, 92], fontSize: 36, click: "clickAgree" }),
    ]),
  );
};
