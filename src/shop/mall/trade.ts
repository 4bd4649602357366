import { ownCountOf } from "../../common/items/ownCountOf";
import { kl } from "../../core/kl";
import { CommonDialogBtnText } from "../../core/popups/CommonDialogTexts";
import { buyMagic } from "../../net/items/buyMagic";
import { EMagicType } from "../../wire/items";
import type { MagicStoreDept, RespStoreMagicList, StoreMagicItem } from "../../wire/messages";
import { EBuyResult, EStoreType } from "../../wire/shop";
import { isOwned, isSoldOut } from "./stock";

/** Something of the mall, and where it stands. */
export interface MallOffer {
  storeMagic: StoreMagicItem;
  storeDept: MagicStoreDept;
}

interface Terms {
  /** Whether a daily limit of 0 is none. */
  mayBeUnlimited?: boolean;
  /** The player has too little to pay with. */
  onLack: () => void;
  onDone: () => void;
}

/** The goods themselves are about to show. */
const TOAST_SECONDS = 2;

const { cancel, confirm, exchange, ok } = CommonDialogBtnText;

/** Lets the player say that he means it, unless something stands against it. */
export function offerExchange(offer: MallOffer, terms: Terms) {
  const { count = 0, magicInfo: currency } = offer.storeMagic.exchMagicInfo ?? {};
  const obstacle = obstacleTo(offer, terms);
  if (obstacle) return kl.POPLAYER_MGR?.showCommonDialog1(obstacle);
  if (!currency) return undefined;
  if (count > ownCountOf(currency)) return terms.onLack();
  return kl.POPLAYER_MGR?.showCommonDialog1({
    contentText: `是否消耗<color=#3068db>${count}<b>${currency.magicName}</b></color>进行兑换？`,
    leftBtnText: cancel,
    rightBtnText: exchange,
    rightCallback: () => trade(offer, terms),
  });
}

/** The same offer as a new list tells of it; nothing when that has another department's goods. */
export function renewed(
  { storeMagic, storeDept }: MallOffer,
  list: RespStoreMagicList,
): MallOffer | undefined {
  const { storeID, storeMagicID } = storeMagic;
  if (list.deptId !== storeDept.deptID) return undefined;
  const item = list.magicItem.find((each) => each.storeID === storeID && each.storeMagicID === storeMagicID);
  return item && { storeMagic: item, storeDept };
}

/** What the player reads in place of the question. */
function obstacleTo({ storeMagic, storeDept }: MallOffer, { mayBeUnlimited }: Terms) {
  const shelf = kl.DATACENTER.COMMON_DATA.getStoreMagicList(EStoreType.eST_Point, storeDept.deptID);
  const isLimited = shelf && (shelf.dayBuyLimit > 0 || !mayBeUnlimited);
  if (isLimited && shelf.buyCount >= shelf.dayBuyLimit) {
    return { contentText: "今天已达到兑换上限了，请明天再来~", rightBtnText: ok };
  }
  if (isOwned(storeMagic)) return { contentText: "您已经拥有这件装扮了~", rightBtnText: confirm };
  if (storeMagic.userDaylimitStatus) return { contentText: "超出日限不能购买~", rightBtnText: confirm };
  return isSoldOut(storeMagic) ? { contentText: "库存剩余量不足~", rightBtnText: confirm } : undefined;
}

async function trade({ storeMagic, storeDept }: MallOffer, { onDone }: Terms) {
  const { answer } = await buyMagic(storeMagic, 1);
  kl.NET.MAGIC_PROXY.deptMagicListReq(storeDept.deptID);
  if (!answer) return;
  const [{ result, userMagicId }] = answer;
  kl.POPLAYER_MGR?.showToast(wordsFor(result, storeMagic), TOAST_SECONDS);
  if (result !== EBuyResult.eDone) return;
  const isReal = storeMagic.magicInfo?.magicType === EMagicType.eMaterial;
  if (isReal) kl.DATACENTER.USER_DATA.buyUserMagicId = userMagicId;
  onDone();
}

function wordsFor(result: number, { magicInfo, exchMagicInfo }: StoreMagicItem): string {
  if (result === EBuyResult.eTooLittle) return `${exchMagicInfo?.magicInfo?.magicName}不足`;
  if (result === EBuyResult.eDailyLimit) return "超出当日兑换上限";
  if (result === EBuyResult.eTooOften) return "兑换太过频繁";
  return `兑换"${magicInfo?.magicName}"${result === EBuyResult.eDone ? "成功" : "失败"}！`;
}
