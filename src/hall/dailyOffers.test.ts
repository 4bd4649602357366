/*
 * Checks that asking for the video awards while their data is still absent fetches it first and
 * then opens the popup.
 */
import { expect } from "vitest";
import { logIn, test, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { openVideoAwards } from "./dailyOffers";

test("who asks for videos before the server has told of them is shown them when it has", async ({
  net: _,
}) => {
  await logIn();
  await renewPopLayer();
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
  kl.DATACENTER.HALL_DATA.hallVideoBonusInfo = undefined;
  // Not awaited: the popup follows the server's answer, so the test polls for it.
  openVideoAwards();
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("AdRewardDaily"));
  expect(kl.DATACENTER.HALL_DATA.hallVideoBonusInfo).toBeDefined();
});
