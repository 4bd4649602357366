import { kl } from "../core/kl";
import { platformSdk } from "../core/phone/platformSdk";
import { SystemMgr } from "../core/phone/SystemMgr";
import { coverWhile } from "../core/popups/coverWhile";
import type { HttpAnswer } from "../core/utils/http";
import { clock, Layout } from "../engine";
import type { GuandanUserInfo } from "../wire/messages";
import { shortened } from "../wire/names";
import type { Personal } from "./Personal";
import { submitNickname } from "./Personal.nickname";

const PATIENCE_MS = 10_000;
const DONE = 200;
const LATE: HttpAnswer = [0, ""];
/** By then the server knows of the new picture. */
const REFRESH_SECONDS = 1;

/** On the mini game a player takes over what his account there has. */
export function showHeadButtons(file: Personal, { iconChecking }: GuandanUserInfo) {
  const { isWechatGame } = SystemMgr;
  const isHonor = kl.CONFIG.isAndroidHonor;
  file.at("who/buttons/btn_change_head").active = file.isOwn && !iconChecking && !isWechatGame && !isHonor;
  file.at("who/buttons/btn_update_header").active = file.isOwn && isWechatGame;
  file.part("who/buttons", Layout).apply();
  removeProfileButton(file);
  offerWechatProfile(file);
}

/** Only the platform's own button gets the profile. It lies over ours, and would lie over every other screen, too. */
export function offerWechatProfile(file: Personal) {
  if (!file.isOwn || !file.userInfo || !SystemMgr.isWechatGame) return;
  if (kl.POPLAYER_MGR?.isOver(file.node)) return removeProfileButton(file);
  const { worldBox } = file.at("who/buttons/btn_update_header");
  file.removePlatformButton ??= platformSdk()?.layProfileButton(worldBox, (profile) => {
    kl.NET.CA_PROXY.reportTencentHeadImg(file.userId, profile);
    submitNickname(file, shortened(profile.nickName));
  });
}

export function removeProfileButton(file: Personal) {
  file.removePlatformButton?.();
  file.removePlatformButton = undefined;
}

/** Lets the player pick a picture of himself. Others see it once somebody has looked at it. */
export function changeHead(file: Personal) {
  kl.PHONE_TOOL.chooseImageFromPhone(async (picture) => {
    if (!picture) return;
    if (picture.data && (await upload(picture.data))) onHeadUploaded(file);
    else kl.POPLAYER_MGR?.showToast("头像上传失败,请重试");
  });
}

/** Says whether the server has it. */
async function upload(picture: Uint8Array<ArrayBuffer> | string): Promise<boolean> {
  const answered = new Promise<HttpAnswer>((answer) => {
    kl.WAP_TOOLS.uploadHeadImg(picture, (...reply) => answer(reply));
  });
  const late = clock.wait(PATIENCE_MS).then(() => LATE);
  const [status] = await coverWhile(Promise.race([answered, late]), "头像上传中......");
  return status === DONE;
}

function onHeadUploaded(file: Personal) {
  kl.NET.USER_PROXY.updateUserIconReq();
  const isCropped = SystemMgr.isNativeHarmony || SystemMgr.isWechatGame;
  const then = isCropped ? "将保留中心区域并裁剪为正方形" : "通过后自动更换";
  kl.POPLAYER_MGR?.showToast(`头像已提交审核，${then}`);
  if (file.isValid) file.scheduleOnce(() => file.refresh(), REFRESH_SECONDS);
}
