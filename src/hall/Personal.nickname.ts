/*
 * Shows the nickname in the personal file and takes a new one from the player. A tap on the pencil
 * swaps the name for an edit box, the written text comes back through onNicknameWritten, and a
 * confirmed change goes to the server by submitNickname. Where isNameGiven holds, the pencil stays
 * hidden.
 */
import { nameOnPaper } from "../common/players/nameOnPaper";
import { ask } from "../core/ask";
import { kl } from "../core/kl";
import { SystemMgr } from "../core/phone/SystemMgr";
import { CommonDialogBtnText } from "../core/popups/CommonDialogTexts";
import { HorizontalScrollLabel } from "../core/widgets/HorizontalScrollLabel";
import { EditBox, escapeRichText } from "../engine";
import type { GuandanUserInfo } from "../wire/messages";
import type { Personal } from "./Personal";

/** What the name's row has before it, and behind it the button or the word of the review. */
const BEFORE = 136;
const BUTTON = 118;
const REVIEW = 160;
const LETTERS = 32;
const ON_PAPER = "#59587D";

/** There the player's name comes from elsewhere. */
const isNameGiven = () => SystemMgr.isWechatGame || kl.CONFIG.isAndroidHonor;

/** Whoever is writing a new name goes on. */
export function showNickname(file: Personal, { userInfo, nicknameChecking }: GuandanUserInfo) {
  if (file.at("record/nickname/edit").active) return;
  const { width } = file.at("record/nickname");
  // In a row 1088 wide the button leaves 834, room for 26 letters of 32; the flag_checking label
  // leaves 792, room for 24.
  file.part("record/nickname/val", HorizontalScrollLabel).forceUpdateContent({
    content: userInfo?.nickname ?? "",
    fontSize: LETTERS,
    maskLength: Math.floor((width - BEFORE - (nicknameChecking ? REVIEW : BUTTON)) / LETTERS),
    ...nameOnPaper(ON_PAPER, file.vipGrade, file.userId),
  });
  file.at("record/nickname/val").active = true;
  file.at("record/nickname/flag_checking").active = nicknameChecking;
  file.at("record/nickname/btn_editname").active = file.isOwn && !nicknameChecking && !isNameGiven();
}

export function editNickname(file: Personal) {
  for (const name of ["val", "btn_editname"]) file.at(`record/nickname/${name}`).active = false;
  file.at("record/nickname/edit").active = true;
  const edit = file.part("record/nickname/edit", EditBox);
  edit.text = file.userInfo?.userInfo?.nickname ?? "";
  edit.focus();
}

export function onNicknameWritten(file: Personal, text: string) {
  // Has to come first, since showNickname returns at once while the edit box is active.
  file.at("record/nickname/edit").active = false;
  if (file.userInfo) showNickname(file, file.userInfo);
  const nickname = text.trim();
  if (!nickname || nickname === kl.DATACENTER.USER_DATA.nickname) return;
  const shown = `<color=#3068db>「${escapeRichText(nickname)}」</color>`;
  kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `是否确定使用${shown}\n作为新昵称？\n\n确定后，将提交进行审核。`,
    leftBtnText: CommonDialogBtnText.cancel,
    rightBtnText: CommonDialogBtnText.confirm,
    // Sends the trimmed name as it was written; only the question shows it escaped, so its signs
    // can't act as rich text.
    rightCallback: () => submitNickname(file, nickname),
  });
}

/** The new name shows once somebody has looked at it. */
export async function submitNickname(file: Personal, nickname: string) {
  // Without an answer no toast is shown here, but the file is refreshed in both cases.
  const { answer } = await ask({
    send: () => kl.NET.USER_PROXY.updateUserInfoReq(nickname),
  });
  file.refresh();
  if (answer) kl.POPLAYER_MGR?.showToast("昵称已提交审核，通过后自动更换");
}
