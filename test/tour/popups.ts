import type { Page } from "playwright-core";
import type { PopLayerMgr } from "../../src/core/PopLayerMgr";
import type { Stop } from "./Stop";

/** Opens something on an empty layer, and waits until it stands still. */
function stop(name: string, open: (layer: PopLayerMgr) => unknown): Stop {
  return {
    name,
    async go(page: Page) {
      if (!page.url().includes("popups.html")) await page.goto("test/pages/popups.html");
      await page.waitForFunction(() => "kl" in window);
      await page.evaluate(`kl.POPLAYER_MGR.node.removeAllChildren(); (${open})(kl.POPLAYER_MGR)`);
      await page.waitForTimeout(600);
    },
  };
}

export const stops: Stop[] = [
  stop("question", (layer) =>
    layer.showCommonDialog1({
      title: "温馨提示",
      contentText: "金币不足，无法进入“高级房”\n是否领取<color=#C4301F>3000</color>金币？",
      leftBtnText: "取消",
      rightBtnText: "前往领取",
    }),
  ),
  stop("notice", (layer) =>
    layer.showCommonDialog1({
      contentText: "网络连接异常，请检查网络是否正常",
      rightBtnText: "确定",
      hideBtnClose: 1,
    }),
  ),
  stop("agreement", (layer) =>
    layer.showBigTextDialog({
      title: "服务协议",
      contentText: `一、总则
本协议是您与掼蛋游戏之间关于使用游戏服务所订立的协议。请您仔细阅读，确认理解全部条款后再开始游戏。

二、账号
您应妥善保管自己的账号与密码，不得转让、出借或出售。因保管不善造成的损失由您自行承担。

三、文明游戏
游戏中的金币、钻石和道具仅限在游戏内使用，不得兑换现金。请勿使用外挂、与他人串通或以其他方式破坏公平。
`.repeat(12),
      leftBtnText: "不同意",
      rightBtnText: "同意",
    }),
  ),
  stop("about", (layer) => layer.showAboutDialog()),
  stop("toasts", async (layer) => {
    await layer.showToast("金币不足，无法进入房间");
    await layer.showToast("获取订单失败");
  }),
  stop("loading", (layer) => layer.showLoadingLayer({ text: "正在加入房间" })),
  stop("matching", (layer) => layer.showLoadingLayer({ matching: true })),
  stop("progress", (layer) => layer.showLoadingLayer({ progressBar: true, text: "玩命加载中，请稍后……" })),
  stop("spinner", (layer) => layer.showFlashLoading()),
];
