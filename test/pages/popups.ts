/*
 * Puts a still scene on the screen and opens one popup over it at a time. After the start,
 * `window.show` looks a name up in a table of functions, which all work on the one pop layer taken
 * at that point. Before each of them but `nextAward` the layer is emptied, so that states don't
 * pile up; the hall icons are added to that same layer and go the same way.
 */
import { create } from "@bufbuild/protobuf";
import { bundleMgr } from "../../src/core/BundleMgr";
import { kl } from "../../src/core/kl";
import { PrefabConf } from "../../src/core/PrefabConf";
import { SystemMgr } from "../../src/core/phone/SystemMgr";
import { EReddotType } from "../../src/core/TypeDefs";
import { Component, node, scenes, screen, sprite, visibleSize } from "../../src/engine";
import { EMagicFid, EMagicType } from "../../src/wire/items";
import { MagicCountInfoSchema, UseMagicNotifySchema } from "../../src/wire/messages";
import { startGame } from "./startGame";

class PlainScene extends Component {}

await startGame("cards", "start", "hall", "table", "hall/background");
scenes.show(
  screen(
    PlainScene,
    node("PlainScene", [
      sprite("background", "hall/background", { fill: true, fit: "cover" }),
      sprite("mascot", "hall/mascot", { at: [320, 460], hold: "left" }),
      sprite("mail", "icons/mail", { at: [1180, 640], hold: "right" }),
      sprite("bag", "icons/bag", { at: [1320, 640], hold: "right" }),
    ]),
  ),
);

/**
 * Taken once, after the awaited `startGame`, whose last act is to renew the pop layer.
 */
const layer = kl.POPLAYER_MGR!;
const gold = (count: number) =>
  create(MagicCountInfoSchema, { count, magicInfo: { fid: EMagicFid.eFid_Gold, magicName: "金币" } });

const AGREEMENT = `一、总则
本协议是您与掼蛋游戏之间关于使用游戏服务所订立的协议。请您仔细阅读，确认理解全部条款后再开始游戏。

二、账号
您应妥善保管自己的账号与密码，不得转让、出借或出售。因保管不善造成的损失由您自行承担。

三、文明游戏
游戏中的金币、钻石和道具仅限在游戏内使用，不得兑换现金。请勿使用外挂、与他人串通或以其他方式破坏公平。
`;

const popups: Record<string, () => unknown> = {
  question: () =>
    layer.showCommonDialog1({
      title: "温馨提示",
      contentText: "金币不足，无法进入“高级房”\n是否前往领取<color=#C4301F>3000</color>金币？",
      leftBtnText: "取消",
      rightBtnText: "前往领取",
    }),
  notice: () =>
    layer.showCommonDialog1({
      contentText: "网络连接异常，请检查网络是否正常",
      rightBtnText: "确定",
      hideBtnClose: 1,
    }),
  agreement: () =>
    layer.showBigTextDialog({
      title: "服务协议",
      contentText: AGREEMENT.repeat(12),
      leftBtnText: "不同意",
      rightBtnText: "同意",
    }),
  about: () => layer.showAboutDialog(),
  async toasts() {
    await layer.showToast("金币不足，无法进入房间");
    await layer.showToast("获取订单失败");
  },
  loading: () => layer.showLoadingLayer({ text: "正在加入房间" }),
  matching: () => layer.showLoadingLayer({ matching: true }),
  progress: () => layer.showLoadingLayer({ progressBar: true, text: "玩命加载中，请稍后……" }),
  spinner: () => layer.showFlashLoading(),
  async redDots() {
    await layer.addRedDot2Node(scenes.root.child("mail"), EReddotType.eMail, undefined, 12);
    await layer.addRedDot2Node(scenes.root.child("bag"), EReddotType.eGoodsBox);
  },
  /** All that the middle of the hall may show, two rows of them. */
  async icons() {
    const all = (await bundleMgr.getPrefabBundle())?.paths ?? [];
    const paths = all.filter((path) => path.includes("/hallicon/"));
    // Paths fill the columns two by two. With 12 paths and a visible width of 1600 there are 6
    // columns and a step of 1360 / 5 = 272; icons 0 and 1 both stand at x = 272 × (0 − 2.5) =
    // −680, the even one at y −150 and the odd one at 150.
    const columns = Math.ceil(paths.length / 2);
    const step = (visibleSize().width - 240) / (columns - 1);
    for (const [i, path] of paths.entries()) {
      const icon = layer.node.addChild(await bundleMgr.loadAndInstantiatePrefab(path));
      icon.scale = step / 310;
      icon.setPosition(step * (Math.floor(i / 2) - (columns - 1) / 2), i % 2 ? 150 : -150);
    }
  },
  awards() {
    for (const magics of [[gold(3000), gold(280000)], [gold(5_000_000)]]) {
      layer.onShowAwardResultDialog({ magics, msg: create(UseMagicNotifySchema) });
    }
  },
  realAward() {
    const magicInfo = { magicID: 5002, magicType: EMagicType.eMaterial, magicName: "掼蛋专用扑克" };
    const magics = [create(MagicCountInfoSchema, { count: 1, magicInfo })];
    layer.onShowAwardResultDialog({ magics, msg: create(UseMagicNotifySchema) });
  },
  service: () => layer.open(PrefabConf.Hall.custom_service),
  // The override isn't put back, so a `service` shown later opens with it too, until the page is
  // loaded anew.
  serviceOnWechat() {
    Object.defineProperty(SystemMgr, "isWechatGame", { value: true });
    return layer.open(PrefabConf.Hall.custom_service);
  },
  nextAward: () => layer.removeCurPopNode(),
};

// `nextAward` acts on a popup that `awards` or `realAward` left open, so the layer must keep its
// children for it.
window.show = async (name) => {
  if (name !== "nextAward") layer.node.removeAllChildren();
  await popups[name]!();
};
