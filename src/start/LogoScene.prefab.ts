/*
 * Builds the logo screen: the title picture and, in builds with a login page, the start buttons
 * and the consent row. Which buttons there are depends on the platform, and each hands its account
 * type to LogoScene.clickBtnStartGame. LogoScene finds these parts by node path, so the names must
 * stay in step.
 */
import type { Edition } from "../core/kit";
import { primaryButton } from "../core/kit";
import { kl } from "../core/kl";
import { SystemMgr } from "../core/phone/SystemMgr";
import { FittedPanel } from "../core/widgets/FittedPanel";
import { Layout, label, node, screen, sprite, toggle, use } from "../engine";
import { hasLoginPage } from "../net/login/hasLoginPage";
import { ELoginType } from "../wire/accounts";
import { LogoScene } from "./LogoScene";
import { LINK_HEIGHT, subjectLinks } from "./subjects";
import { titlePicture } from "./TitlePicture.prefab";

/** The ways to start that a build offers, each with its kind of account. */
function startButtons(): [name: string, text: string, type: ELoginType][] {
  if (SystemMgr.isNativeIOS) {
    return [
      ["btn_login_weixin", "微信登录", ELoginType.eWXSDK],
      ["btn_login_apple", "Apple登录", ELoginType.eAppleLT],
    ];
  }
  if (kl.CONFIG.isAndroidWeiXin) return [["btn_login_wx", "微信登录", ELoginType.eAccount]];
  return [["btn_login", "开始游戏", ELoginType.eAccount]];
}

/**
 * Hidden at first: LogoScene turns it on when the player has to press, and off again once he has.
 */
const start = () =>
  node(
    "start",
    { at: [940, 530], active: false, with: [use(Layout, { spacingX: 44, resize: true })] },
    startButtons().map(([name, text, type]) =>
      primaryButton(name, text, {
        box: [0, 0, 320, 100],
        fontSize: 42,
        click: "clickBtnStartGame",
        data: String(type),
      }),
    ),
  );

/**
 * The comma goes before every link but the first, so three links read a、b、c.
 */
function agreement({ palette }: Edition) {
  const letters = { fontSize: 22, color: palette.cream } as const;
  return sprite(
    "nd_proticol",
    "hall/label",
    { box: [240, 672, 1144, 56], hold: "bottom", with: [use(FittedPanel, { margin: 16 })] },
    [
      toggle("toggle_agree", { box: [10, 4, 48, 48], on: "buttons/check-on", off: "buttons/check-off" }),
      node("row", { box: [72, (56 - LINK_HEIGHT) / 2, 1060, LINK_HEIGHT], with: [use(Layout)] }, [
        label("txt", "我已详细阅读并同意 ", letters),
        ...subjectLinks(letters.fontSize, palette.money).flatMap((link, i) =>
          i ? [label("comma", "、", letters), link] : [link],
        ),
      ]),
    ],
  );
}

export default (edition: Edition) => {
  // Asked once for both parts: LogoScene looks for the buttons and the tick box only where
  // hasLoginPage is true.
  const asks = hasLoginPage();
  return screen(
    LogoScene,
    node("LogoScene", [...titlePicture(edition, asks ? [start()] : []), asks && agreement(edition)]),
  );
};
