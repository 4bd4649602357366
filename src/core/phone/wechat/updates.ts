import { type ModalOptions, wx } from "./WechatApi";

/** The platform's own dialog, which also shows where the game can't draw. */
export function showModal(options: ModalOptions, callback?: (answer: { confirm: boolean }) => void) {
  const texts = { title: "温馨提示", content: "提示的内容", cancelText: "取消", confirmText: "确定" };
  wx().showModal({ showCancel: true, ...texts, ...options, success: callback });
}

/** The platform fetches a new version while the old one runs. */
export function checkForUpdate() {
  const updates = wx().getUpdateManager?.();
  if (!updates) return;
  updates.onCheckForUpdate(({ hasUpdate }) => console.info(`KLCore : hasUpdate=${hasUpdate}`));
  updates.onUpdateReady(() => {
    const content = "新版本已经准备好，是否重启应用？";
    showModal({ title: "更新提示", content }, ({ confirm }) => confirm && updates.applyUpdate());
  });
  updates.onUpdateFailed(() => {
    const content = "新版本已经上线啦~，请您删除当前小游戏，重新打开哟~";
    showModal({ title: "已经有新版本了哟~", content });
  });
}
