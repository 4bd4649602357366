/*
 * Stages what players do with each other at a table: quick phrases, the panel about a seat, and
 * props thrown from one seat to another. The first two are steps in `social`, for a page to merge
 * with its own, while `throwProp` is put on the window as soon as the module is imported. They
 * work on a table that is already open with its players seated.
 */
import { create } from "@bufbuild/protobuf";
import { goodsOf } from "../../server/goods/storeGoods";
import { phrases } from "../../server/social/content";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { clock, scenes } from "../../src/engine";
import { InteractAnim } from "../../src/table/talk/InteractAnim";
import { EMagicFid } from "../../src/wire/items";
import {
  GameZoneChatSchema,
  GDBuddyRoomPlayerSchema,
  InteracMagicMsgSchema,
  RespStoreMagicListSchema,
  UserMagicInfoSchema,
} from "../../src/wire/messages";
import { EStoreType } from "../../src/wire/shop";
import { PLAYERS } from "../unit/deal";
import { desk } from "./moments";

const storeType = EStoreType.eST_Magic;

/** Opens the panel of whom sits there. */
function look(pos: number, isRobot = false) {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  COMMON_DATA.saveStoreMagicList(
    create(RespStoreMagicListSchema, { storeType, magicItem: goodsOf(storeType) }),
  );
  USER_DATA.userMagicInfoList = [create(UserMagicInfoSchema, { fid: EMagicFid.eFid_Gd_Egg, magicCount: 3 })];
  kl.POPLAYER_MGR?.removeAllPopNode();
  const seat = desk().getPlayerByPos(pos)!;
  // Written on each call, so a seat once shown as a robot turns back into a player: `robot` and
  // `otherOpponent` both use seat 3.
  seat.roomPlayer = isRobot ? create(GDBuddyRoomPlayerSchema, { userType: 3 }) : undefined;
  Object.assign(seat.userData!.userInfo!, { rank1: 86, play: 655, victories: 0.524, brokenRate: 0.03 });
  seat.showPlayerInfoNode();
}

/** What players do with each other. */
export const social = {
  phrases() {
    kl.POPLAYER_MGR?.removeAllPopNode();
    kl.DATACENTER.GAME_DATA.gameChatList = Object.entries(phrases).map(([id, content]) =>
      create(GameZoneChatSchema, { msgType: 1, msgId: Number(id), content }),
    );
    desk().clickGameChat();
  },
  opponent: () => look(1),
  otherOpponent: () => look(3),
  partner: () => look(2),
  oneself: () => look(0),
  robot: () => look(3, true),
};

declare global {
  interface Window {
    /** Shows how something that one seat throws at another looks after so many seconds. */
    throwProp(fid: number, from: number, to: number, seconds: number): Promise<void>;
  }
}

window.throwProp = async (fid, from, to, seconds) => {
  const { node } = scenes.root.inChildren(InteractAnim)[0]!;
  // With the speed at 0 the throw stands still at the asked second, and the speed stays so
  // afterwards. Old props must go before the event, as the loop below takes any child for the new
  // one. That loop waits on browser frames, which don't depend on the game clock.
  clock.speed = 0;
  kl.POPLAYER_MGR?.removeAllPopNode();
  node.removeAllChildren();
  const notice = { fid, count: 1, fromUserId: PLAYERS[from], toUserId: PLAYERS[to] };
  EventMgr.emit(EventDefs.Guandan.interact_magic_use, create(InteracMagicMsgSchema, notice));
  while (node.children.length === 0) await new Promise(requestAnimationFrame);
  clock.advance(seconds);
};
