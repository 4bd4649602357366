/*
 * Logs in against a test server and checks that two offers, AdRewardDaily and LimitedTimeDiscount,
 * open in turn over the zone list. The hall's request is sent twice before that, so the test fails
 * if asking again loses what was waiting for the zones.
 */
import { expect } from "vitest";
import { FIRST_DEALS } from "../../server/greeting/content";
import { logIn, test as online, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { EPopUpScene } from "../core/TypeDefs";
import { ELobbyReqType } from "../wire/hall";

const test = online.extend("options", { greets: true });

/** What the hall asks each time that it opens. */
const openHall = () => kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg);

test("what waits at the zones opens there, however often the hall was opened before", async ({
  server,
  net: _,
}) => {
  await logIn();
  const { USER_DATA } = kl.DATACENTER;
  // Needs the login above, for the record is found by the user's ID. One above FIRST_DEALS puts
  // the account past that count.
  server.players.get(USER_DATA.userID)!.account.played = FIRST_DEALS + 1;
  Object.assign(kl.CONFIG, { USE_PAY: true, USE_VIDEO_AD: true });
  const lookAtZones = async (screen: string) => {
    await renewPopLayer();
    const layer = kl.POPLAYER_MGR!;
    layer.open(PrefabConf.Hall.gamezone_list, 1);
    expect(await until(() => layer.findPopNodeByName(screen))).toBeTruthy();
  };

  openHall();
  // The first answer has to be in before the hall asks again, or the second request would repeat
  // nothing.
  await until(() => USER_DATA.popUpIdsMap[EPopUpScene.eEnterGameZone].length);
  openHall();
  USER_DATA.isExitGameAndReturnGameZoneList = true;
  await lookAtZones("AdRewardDaily");
  await lookAtZones("LimitedTimeDiscount");
});
