/*
 * Lays out the customer service dialog with two panels, one with a button for a WeChat
 * conversation and one with a code to scan and a mail address. CustomService finds the panels by
 * name and decides which one is active. The code starts hidden and the icon visible, so the second
 * panel is complete even before a picture has loaded.
 */
import { dialog, type Edition, primaryButton } from "../core/kit";
import { settings } from "../core/settings";
import { label, node, screen, sprite } from "../engine";
import { CustomService } from "./CustomService";

/**
 * Both panels take this box, so they would overlap if both were active.
 */
const PANEL = [50, 120, 700, 330] as const;

export default ({ palette: { ink, faint } }: Edition) => {
  const line = (text: string, top: number, color: string) =>
    label("txt", text, { box: [0, top, 700, 40], fontSize: 26, color });
  return screen(
    CustomService,
    dialog("custom_service", { size: [800, 480], title: "客服" }, [
      node("nd_wechat", { box: PANEL }, [
        sprite("icon", "icons/service", { box: [285, 10, 130, 130] }),
        line("点击“联系客服”，跳转进入微信客服对话", 156, ink),
        primaryButton("btn_cs", "联系客服", {
          box: [210, 222, 280, 92],
          fontSize: 36,
          click: "clickBtnCs",
        }),
      ]),
      node("nd_other", { box: PANEL }, [
        sprite("icon", "icons/service", { box: [270, 30, 160, 160] }),
        node("code", { box: [0, 0, 700, 260], active: false }, [
          sprite("picture", undefined, { box: [245, 0, 210, 210] }),
          line("保存二维码，微信扫一扫加游戏客服", 216, ink),
        ]),
        line(`客服邮箱：${settings.serviceMail}`, 266, faint),
      ]),
    ]),
  );
};
