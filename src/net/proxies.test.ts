import { expect } from "vitest";
import { give } from "../../server/goods/exchange";
import { logIn, pass, test, until } from "../../test/online";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { ELobbyReqType, ERoomType } from "../core/TypeDefs";
import { EMagicFid, EStoreType } from "../wire/enums";
import { EInstMatchReqType } from "../wire/matches";

test("what the hall asks for fills the records", async ({ net: _ }) => {
  await logIn();
  const { COMMON_DATA, GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  const { GUANDAN_MATCH_PROXY, LOBBY_PROXY, MAGIC_PROXY, MSGBOX_PROXY, USER_PROXY } = kl.NET;
  USER_PROXY.guandanUserInfoReq();
  USER_PROXY.vipInfoReq();
  LOBBY_PROXY.allGameZoneListReq();
  LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg);
  LOBBY_PROXY.moduleEntryInfoReq(1);
  MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Gold);
  MSGBOX_PROXY.noticeListReq();
  GUANDAN_MATCH_PROXY.normalMatchList();
  GUANDAN_MATCH_PROXY.prizeMatchList();
  GUANDAN_MATCH_PROXY.selfBuildMatchList(EInstMatchReqType.eSBMatchList, 0);
  GUANDAN_MATCH_PROXY.selfBuildMatchList(EInstMatchReqType.eMySBMatchList, 0);
  await until(() => GAME_DATA.isGetAllMatchList);
  expect(USER_DATA).toMatchObject({ gold: expect.any(Number), userVipInfo: { userId: USER_DATA.userID } });
  expect(USER_DATA.gold).toBeGreaterThan(0);
  expect(HALL_DATA.getGameZoneInfoList(ERoomType.eClassicRoom).length).toBeGreaterThan(2);
  expect(HALL_DATA.playTypeMsgList.length).toBeGreaterThan(1);
  expect(HALL_DATA.hasPrizeMatchEntry).toBe(true);
  expect(COMMON_DATA.getStoreMagicItem(EStoreType.eST_Gold).length).toBeGreaterThan(0);
  expect(COMMON_DATA.noticeMsgList?.noticeList.length).toBeGreaterThan(0);
});

test("a gift is there once, though the connection breaks", async ({ server, net }) => {
  await logIn();
  const { USER_DATA } = kl.DATACENTER;
  const amounts: number[] = [];
  EventMgr.on(EventDefs.User.update_gold, (gold) => amounts.push(gold));
  kl.NET.USER_PROXY.guandanUserInfoReq();
  const before = await until(() => USER_DATA.gold);
  server.sockets.drop();
  await until(() => !net.isConnected);
  give(server.players.get(USER_DATA.userID)!, EMagicFid.eFid_Gold, 500);
  await until(() => net.isConnected);
  await pass(1);
  expect(amounts).toEqual([before + 500]);
});
