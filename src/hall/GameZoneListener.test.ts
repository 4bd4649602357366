/*
 * Plays the way of a player who is short of gold but has help left, against the test server and
 * with the hall scene loaded. The first tap on a zone brings the award, and the second leads to
 * the table.
 */
import { expect, vi } from "vitest";
import { giveTimesCard } from "../../server/players/boughtHelp";
import { leastGold } from "../../server/zones/content";
import { logIn, test, until } from "../../test/unit/online";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { ERoomType } from "../core/TypeDefs";
import { scenes } from "../engine";

test("who has paid for help gets it in the hall, and is offered nothing", async ({ server, net: _ }) => {
  await renewPopLayer();
  await logIn();
  const { HALL_DATA, USER_DATA } = kl.DATACENTER;
  const player = server.players.get(USER_DATA.userID)!;
  giveTimesCard(player, { days: 3, times: 3, gold: 60_000 });
  player.account.gold = 300;
  // The client's copy is set along with the server's account, so that both start from 300.
  USER_DATA.gold = 300;
  await scenes.load("HallScene");
  await until(() => HALL_DATA.hasGameZoneInfoList);
  const screens = vi.spyOn(kl.POPLAYER_MGR!, "showPopup");
  const zone = HALL_DATA.getGameZoneInfoList(ERoomType.eClassicRoom).find(
    ({ fortuneMin }) => fortuneMin === leastGold,
  )!;
  EventMgr.emit(EventDefs.Lobby.click_game_zone, zone);
  const award = await until(() => kl.POPLAYER_MGR?.findPopNodeByName("AwardResult"));
  // 300 and the 60000 of the card make 60300, on both sides.
  expect([player.account.gold, USER_DATA.gold]).toEqual([60_300, 60_300]);
  award.destroy();
  // Replaced so that the call for the table can be seen without a scene being loaded.
  const table = vi.spyOn(kl, "loadScene").mockResolvedValue();
  EventMgr.emit(EventDefs.Lobby.click_game_zone, zone);
  await until(() => table.mock.calls.length);
  // Looks back over both taps, as the spy was set before the first.
  expect(screens.mock.calls.map(([{ path }]) => path)).not.toContain(PrefabConf.Hall.gold_notenough.path);
});
