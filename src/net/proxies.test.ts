/*
 * Runs the proxies against the test server and checks what arrives in the client's records. One
 * test sends the hall's requests together, one breaks the connection while a gift is made, and one
 * has the server refuse several kinds of request. Each logs in first, since the requests need a
 * session.
 */
import type { DescMessage } from "@bufbuild/protobuf";
import { expect } from "vitest";
import { free, gold } from "../../server/goods/catalogue";
import { exchange } from "../../server/goods/exchange";
import { logIn, pass, test, until } from "../../test/unit/online";
import { replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { ERoomType } from "../core/TypeDefs";
import { ELobbyReqType } from "../wire/hall";
import { EMagicReqType } from "../wire/items";
import { EInstMatchReqType } from "../wire/matches";
import {
  EditUserInfoMsgSchema,
  ReqBuyMagicSchema,
  ReqLobbyMsgSchema,
  ReqMagicInfoSchema,
  ReqMOMsgSchema,
  ReqStoreMagicListSchema,
} from "../wire/messages";
import type { RequestName } from "../wire/requests";
import { EStoreType } from "../wire/shop";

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
  // Own matches are asked for twice, once for the whole list and once for the player's.
  GUANDAN_MATCH_PROXY.selfBuildMatchList(EInstMatchReqType.eSBMatchList, 0);
  GUANDAN_MATCH_PROXY.selfBuildMatchList(EInstMatchReqType.eMySBMatchList, 0);
  // The match lists come in several answers; this flag stands for all of them.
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
  // Collects every change of gold that is announced, so a gift told twice would leave two entries.
  EventMgr.on(EventDefs.User.update_gold, (gold) => amounts.push(gold));
  kl.NET.USER_PROXY.guandanUserInfoReq();
  // `until` hands back the value it has waited for, here the first gold that is not zero.
  const before = await until(() => USER_DATA.gold);
  server.sockets.drop();
  await until(() => !net.isConnected);
  // Given while the client is offline, so news of it can reach him only after the reconnection.
  exchange(server.players.get(USER_DATA.userID)!, free, [gold(500)]);
  await until(() => net.isConnected);
  await pass(1);
  // With 1000 before, the list has to be [1500]. Neither the reading before the break nor the
  // reconnection may add an entry.
  expect(amounts).toEqual([before + 500]);
});

test("a refusal reaches who has asked, by whatever the record tells its kind", async ({ server, net }) => {
  await logIn();
  // What follows each login has gone.
  await pass(1);
  const { CA_PROXY, LOBBY_PROXY, MAGIC_PROXY, USER_PROXY } = kl.NET;
  // Pairs the schema the server shall refuse with a call that sends it. The messages name their
  // kind in different fields, and the refusal has to be matched for each.
  const requests: [DescMessage, () => RequestName | undefined][] = [
    [ReqLobbyMsgSchema, () => LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg)],
    [ReqMagicInfoSchema, () => MAGIC_PROXY.magicInfoReq(EMagicReqType.eUserMagicList)],
    [ReqBuyMagicSchema, () => MAGIC_PROXY.buyMagicReq(5, EStoreType.eST_Gold)],
    [ReqStoreMagicListSchema, () => MAGIC_PROXY.storeMagicListReq(EStoreType.eST_Gold)],
    [EditUserInfoMsgSchema, () => USER_PROXY.updateUserInfoReq("老李")],
    [ReqMOMsgSchema, () => CA_PROXY.moMsgReq("13812345678", 1)],
  ];
  const refusals: (string | undefined)[] = [];
  for (const [schema, send] of requests) {
    // Set before the request goes out, so that the server already refuses when it arrives.
    server.refusals.add(schema);
    // Not awaited, so all the requests are open together and a refusal could reach the wrong one.
    replyTo({ send }).then(({ refusal }) => refusals.push(refusal?.reason));
  }
  await pass(2);
  // One reason for each request; an unmatched refusal would leave a gap or an undefined entry.
  expect(refusals).toEqual(requests.map(() => "测试"));

  net.stopNetWork();
  // Without a connection the reply is settled at once as empty, with neither an answer nor a
  // refusal, rather than left open.
  expect(await replyTo({ send: () => CA_PROXY.moMsgReq("13812345678", 1) })).toEqual({});
});
