/*
 * Asks the server about items and turns its answers into records and events. Plain answers go
 * through the `answers` table, where `tell` lets the records keep them before each is emitted
 * under its key. The user's item list and the notice about items have methods instead, since one
 * ignores lists of other types and the other sets off several steps in a fixed order. A request
 * returns only what `send` gives; the reply comes later as an event.
 */
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { CAME, EMagicReqType, type EUseMagicReq } from "../wire/items";
import {
  type ReqBuyMagic,
  ReqBuyMagicSchema,
  ReqMagicInfoSchema,
  ReqStoreMagicListSchema,
  ReqUseMagicSchema,
  RespBuyMagicSchema,
  RespMagicInfoSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
  RespUseMagicSchema,
  RespUserMagicInfoSchema,
  type RespUserMagicList,
  RespUserMagicListSchema,
  type UseMagicNotify,
  UseMagicNotifySchema,
} from "../wire/messages";
import { EStoreType } from "../wire/shop";
import { answer, type NewsOf } from "./answers";
import { showAward } from "./items/award";
import { enterCards } from "./items/cards";
import { itemsIn, takeItems } from "./items/notice";
import { endPurchase } from "./items/purchase";
import { type Fields, MessageProxy } from "./MessageProxy";

const { Magic } = EventDefs;

/**
 * The types of `EventArgs` are derived from this table, so a new entry also types its event. An
 * entry without a function, such as `buy_magic_result`, is stored nowhere and only emitted.
 */
const answers = {
  [Magic.user_magic_info]: answer(RespUserMagicInfoSchema, (data, info) =>
    data.USER_DATA.updateUserMagicInfo(info),
  ),
  [Magic.magic_info]: answer(RespMagicInfoSchema, (data, info) => data.COMMON_DATA.setMagicInfo(info)),
  [Magic.store_magic_list]: answer(RespStoreMagicListSchema, (data, list) =>
    data.COMMON_DATA.saveStoreMagicList(list),
  ),
  [Magic.store_dept_list]: answer(RespMagicStoreDeptListSchema, (data, list) =>
    data.COMMON_DATA.setStoreDept(list),
  ),
  [Magic.use_magic_result]: answer(RespUseMagicSchema, (data, use) => data.USER_DATA.changeClothes(use)),
  [Magic.buy_magic_result]: answer(RespBuyMagicSchema),
};

declare module "../core/EventDefs" {
  interface EventArgs extends NewsOf<typeof answers> {
    "Magic.user_magic_info_list": [answer: RespUserMagicList];
    /** Items came or went, whatever the way: also the only word of a purchase's success. */
    "Magic.magic_notify": [notice: UseMagicNotify];
  }
}

/** The messages about items, which the protocol calls magic. */
export class MagicProxy extends MessageProxy {
  readonly getMagicsFromMagicNotify = itemsIn;

  constructor() {
    super();
    this.tell(answers);
    // Both methods can be passed unbound, because `hear` calls them with this proxy as `this`.
    this.hear(RespUserMagicListSchema, this.onUserMagicListRsp);
    this.hear(UseMagicNotifySchema, this.onUseMagicNotify);
  }

  magicInfoReq(type: EMagicReqType, param1 = 0) {
    return this.send(ReqMagicInfoSchema, { type, param1 });
  }

  useMagicReq(type: EUseMagicReq, userMagicID: number, useCount: number, exParam1 = "") {
    return this.send(ReqUseMagicSchema, { type, userMagicID, useCount, exParam1 });
  }

  storeMagicListReq(storeType: EStoreType, deptId = 0) {
    return this.send(ReqStoreMagicListSchema, { storeType, gameId: kl.CONFIG.GAME_ID, deptId });
  }

  /** What one department of the points exchange offers. */
  deptMagicListReq(deptId: number) {
    return this.storeMagicListReq(EStoreType.eST_Point, deptId);
  }

  /** What is thrown at somebody goes to him, at his table. */
  buyMagicReq(storeMagicID: number, storeID: number, count = 1, target: Fields<ReqBuyMagic> = {}) {
    // `target` is spread first so that the named arguments win: a `count` of 5 inside it still
    // goes out as 1 if `count` is left at its default.
    return this.send(ReqBuyMagicSchema, { ...target, storeMagicID, storeID, count });
  }

  private onUserMagicListRsp(answer: RespUserMagicList) {
    // A list of another type is dropped here, neither stored nor emitted.
    if (answer.type !== EMagicReqType.eUserMagicList) return;
    // Stored before the event, so that a screen that hears it can already read the new list.
    kl.DATACENTER.USER_DATA.putUserMagicList(answer.magicList);
    EventMgr.emit(Magic.user_magic_info_list, answer);
  }

  /** Everything bought, won or given arrives here. */
  private onUseMagicNotify(notice: UseMagicNotify) {
    console.info("tabo-h5 : onUseMagicNotify", notice);
    const magics = itemsIn(notice);
    // These two steps come before the event, so whoever hears it acts after them; if one throws,
    // nothing below it runs.
    takeItems(notice, magics);
    enterCards(notice);
    EventMgr.emit(Magic.magic_notify, notice);
    // Has to stand above the return, or a notice of items that went would leave the loading layer
    // up.
    kl.POPLAYER_MGR?.hideLoadingLayer();
    // A notice that says items came but lists none also stops here, so no purchase is ended and no
    // award shown.
    if (notice.eventType !== CAME || magics.length === 0) return;
    endPurchase(notice);
    showAward({ magics, msg: notice });
  }
}
