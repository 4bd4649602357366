import { CommonDialogBtnText } from "../../core/CommonDialogTexts";
import { kl } from "../../core/kl";
import { EBuyResult, EStoreType } from "../../wire/enums";
import type { MagicStoreDept, StoreMagicItem } from "../../wire/messages";
import { buy } from "../exchange";
import { ownCountOf } from "./currency";
import { isOwned, isSoldOut } from "./stock";

/** Something of the mall, and where it stands. */
export interface MallOffer {
  storeMagic: StoreMagicItem;
  storeDept: MagicStoreDept;
}

interface Ends {
  /** The player has too little to pay with. */
  onLack: () => void;
  onDone: () => void;
}

/** The goods themselves are about to show. */
const TOAST_SECONDS = 2;

const { cancel, confirm, exchange, ok } = CommonDialogBtnText;

/** Lets the player say that he means it, unless something stands against it. */
export function offerExchange(offer: MallOffer, ends: Ends) {
  const { count = 0, magicInfo: currency } = offer.storeMagic.exchMagicInfo ?? {};
  const obstacle = obstacleTo(offer);
  if (obstacle) return kl.POPLAYER_MGR?.showCommonDialog1(obstacle);
  if (!currency) return undefined;
  if (count > ownCountOf(currency)) return ends.onLack();
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `是否消耗<color=#3068db>${count}<b>${currency.magicName}</b></color>进行兑换？`,
    leftBtnText: cancel,
    rightBtnText: exchange,
    rightCallback: () => trade(offer, ends),
  });
}

/** What the player reads in place of the question. */
function obstacleTo({ storeMagic, storeDept }: MallOffer) {
  const shelf = kl.DATACENTER.COMMON_DATA.getStoreMagicList(EStoreType.eST_Point, storeDept.deptID);
  if (shelf && shelf.buyCount >= shelf.dayBuyLimit) {
    return { contentText: "今天已达到兑换上限了，请明天再来~", rightBtnText: ok };
  }
  if (isOwned(storeMagic)) return { contentText: "您已经拥有这件装扮了~", rightBtnText: confirm };
  if (storeMagic.userDaylimitStatus) return { contentText: "超出日限不能购买~", rightBtnText: confirm };
  return isSoldOut(storeMagic) ? { contentText: "库存剩余量不足~", rightBtnText: confirm } : undefined;
}

async function trade({ storeMagic, storeDept }: MallOffer, { onDone }: Ends) {
  const { answer, refusal } = await buy(storeMagic, 1);
  kl.NET.MAGIC_PROXY.deptMagicListReq(storeDept.deptID);
  if (refusal) kl.POPLAYER_MGR?.showToast(refusal.reason);
  if (!answer) return;
  const [{ result, userMagicId }] = answer;
  kl.POPLAYER_MGR?.showToast(wordsFor(result, storeMagic), TOAST_SECONDS);
  if (result !== EBuyResult.eDone) return;
  kl.DATACENTER.USER_DATA.buyUserMagicId = userMagicId;
  onDone();
}

function wordsFor(result: number, { magicInfo, exchMagicInfo }: StoreMagicItem): string {
  if (result === EBuyResult.eTooLittle) return `${exchMagicInfo?.magicInfo?.magicName}不足`;
  if (result === EBuyResult.eDailyLimit) return "超出当日兑换上限";
  if (result === EBuyResult.eTooOften) return "兑换太过频繁";
  return `兑换"${magicInfo?.magicName}"${result === EBuyResult.eDone ? "成功" : "失败"}！`;
}
