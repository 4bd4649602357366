import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { isDressUp } from "../../core/TypeDefs";
import { EItemResult, EMagicReqType, EUseMagicReq } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";

const WORDS = {
  [EUseMagicReq.eUse]: "使用",
  [EUseMagicReq.eUnload]: "卸下",
  [EUseMagicReq.eSubmitAddress]: "填写地址",
} as const;

/** What is used shows it as well. */
const TOAST_SECONDS = 2;

/** Uses one of what the player has, with what he has filled in for it. He is told how that went; so is the caller. */
export async function useItem(
  type: keyof typeof WORDS,
  item: UserMagicInfo,
  form?: object,
): Promise<boolean> {
  const { userMagicID } = item;
  const { answer, refusal } = await askToUse(type, item, form);
  const isDone = answer?.[0].result === EItemResult.eDone;
  if (answer || refusal)
    kl.POPLAYER_MGR?.showToast(`${WORDS[type]}${isDone ? "成功" : "失败"}`, TOAST_SECONDS);
  // What seems to have failed may have been done, and only its answer got lost.
  if (!isDressUp(item)) kl.NET.MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicInfo, userMagicID);
  return isDone;
}

/** The same without a word about how it went. */
export const askToUse = (type: keyof typeof WORDS, { userMagicID }: UserMagicInfo, form?: object) =>
  ask({
    send: () => kl.NET.MAGIC_PROXY.useMagicReq(type, userMagicID, 1, form && JSON.stringify(form)),
    answer: EventDefs.Magic.use_magic_result,
    fits: (used) => used.type === type && used.userMagicID === userMagicID,
    refused: "",
  });
