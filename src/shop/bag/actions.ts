/*
 * Decides what the button for an item says and does. actionFor picks one of the fixed actions
 * below by the item's state and kind, and the caller runs it with the same item; without an action
 * there is no button.
 */
import { claimByService } from "../../common/items/claimByService";
import { HallMgr } from "../../common/zones/HallMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { EPopUpScene, isPoints } from "../../core/TypeDefs";
import { EMagicFid, EMagicType, IN_USE, OfflineTeamTickets, OfflineTickets } from "../../wire/items";
import type { UserMagicInfo } from "../../wire/messages";

const { address_check, address_enter, ticket_check1, ticket_check2, ticket_use1, ticket_use2 } =
  PrefabConf.Hall;

/** What a player can do with an item: what the button says, and what it does. */
interface Action {
  text: string;
  run: (item: UserMagicInfo) => unknown;
}

/** How real goods are asked for, by their `setAddrON`. */
const BY_ADDRESS = 1;
/**
 * Counts only inside the WeChat game; elsewhere such goods ask for an address like the others.
 */
const BY_SERVICE = 2;

const enterAddress: Action = {
  text: "填写地址",
  run: (item) => kl.POPLAYER_MGR?.open(address_enter, item),
};
const askService: Action = { text: "前往领取", run: claimByService };
const register: Action = {
  text: "使用",
  run: (item) => kl.POPLAYER_MGR?.open(OfflineTeamTickets.has(item.fid) ? ticket_use2 : ticket_use1, item),
};
const play: Action = {
  text: "使用",
  run(item) {
    // Put down before the event goes out, so that whoever starts the game can find it. The
    // recorder of the other fid starts a game without this.
    if (item.fid === EMagicFid.eFid_Gd_JPQ_CNT) kl.DATACENTER.GAME_DATA.cardRecodMagicInfo = item;
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
  },
};
const goShopping: Action = {
  text: "使用",
  run: ({ fid }) => HallMgr.instance.showExchangeDialog({ from: EPopUpScene.eUserClick, fid }),
};
const viewAddress: Action = {
  text: "查看",
  run: (magicInfo) => kl.POPLAYER_MGR?.open(address_check, { magicInfo }),
};
const viewRegistration: Action = {
  text: "查看",
  run: (item) =>
    kl.POPLAYER_MGR?.open(OfflineTeamTickets.has(item.fid) ? ticket_check2 : ticket_check1, item),
};

const RECORDERS: readonly number[] = [EMagicFid.eFid_Gd_JPQ_CNT, EMagicFid.eFid_Gd_JPQ_DUR];

export const isRealGoods = ({ magicType }: UserMagicInfo) => magicType === EMagicType.eMaterial;

/** Nothing for what is used where it is needed, such as flowers. */
export function actionFor(item: UserMagicInfo): Action | undefined {
  const { fid, status, setAddrON } = item;
  const isTicket = OfflineTickets.has(fid);
  // What is in use comes first, since from then on it can only be viewed. Real goods in use with
  // setAddrON 2 match neither case and get no button.
  if (status === IN_USE) {
    if (isTicket) return viewRegistration;
    return setAddrON === BY_ADDRESS ? viewAddress : undefined;
  }
  if (isRealGoods(item)) {
    return setAddrON === BY_SERVICE && SystemMgr.isWechatGame ? askService : enterAddress;
  }
  // Real goods have returned by now, so a ticket whose magicType is eMaterial asks for an address
  // instead.
  if (isTicket) return register;
  if (RECORDERS.includes(fid)) return play;
  return isPoints(fid) ? goShopping : undefined;
}
