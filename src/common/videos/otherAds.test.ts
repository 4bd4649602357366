/*
 * Runs interstitials and banners against two fake networks registered with AdFactory. The ads are
 * listed through updateAdInfoData, so the choice of an advertiser and the daily counting are the
 * real ones. Player, day and clock are moved by hand to see when counts start afresh and banners
 * close.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { hear } from "../../core/listen";
import { EADShowType } from "../../core/phone/SdkConstants";
import { AdFactory } from "../../core/phone/SdkFactory";
import { DAY_MS } from "../../core/utils/dates";
import { clock } from "../../engine";
import { updateAdInfoData } from "./adverts";
import { showBannerAd, showInterstitialAd } from "./otherAds";

/**
 * The fakes are registered under these numbers, and an advertiser has to carry the same one for a
 * call to reach its fake.
 */
const [FIRST, SECOND] = [901, 902];
const [GAME_END, HALL] = [105, 106];

/**
 * Accepts or refuses at once and records its calls. The interstitial's callbacks are declared so
 * that a test can call the third argument, the failure, later on.
 */
const network = (accepts = true) => ({
  showVideoAd: vi.fn(),
  showInterstitialAd: vi.fn((_id: string, _succeed: () => void, _fail: () => void) => accepts),
  showBannerAd: vi.fn(() => accepts),
  closeBannerAd: vi.fn(),
});

let session: ReturnType<typeof newSession>;
beforeEach(() => {
  session = newSession();
  session.USER_DATA.userID = 7;
});

/**
 * advertisers(2, 1) gives FIRST two shows a day and SECOND one, with 1 and 2 as the ids they are
 * counted by.
 */
const advertisers = (...shows: number[]) =>
  shows.map((maxShow, i) => ({ advertiser: [FIRST, SECOND][i]!, advertiserID: i + 1, maxShow }));

test("an interstitial comes so often a day, for each player of the phone", () => {
  const services = [network(), network()];
  for (const [i, service] of services.entries()) AdFactory.register([FIRST, SECOND][i]!, service);
  const advertType = EADShowType.eInter;
  updateAdInfoData([
    { advertType, advertiserInfos: advertisers(2, 1), scenes: `${GAME_END},107`, param1: 0 },
  ]);
  const show = () => showInterstitialAd(GAME_END, "unit");
  expect(showInterstitialAd(HALL, "unit")).toBe(false);
  // FIRST takes the first two, SECOND the third, and then both have reached their limit.
  expect([show(), show(), show(), show()]).toEqual([true, true, true, false]);
  expect(services.map((service) => service.showInterstitialAd.mock.calls.length)).toEqual([2, 1]);
  // Counts are stored under the player's id, so this one begins at 0.
  session.USER_DATA.userID = 8;
  expect(show()).toBe(true);
  session.USER_DATA.userID = 7;
  // Player 7 had used up his day; on the next one the stored day no longer matches and his counts
  // are dropped.
  session.COMMON_DATA.nowTime = Date.now() + DAY_MS;
  expect(show()).toBe(true);

  const failed = vi.fn();
  const stop = hear({ [EventDefs.Ad.interad_failed]: failed });
  showInterstitialAd(GAME_END, "unit", "over");
  // FIRST has shown only one ad on the new day, so this call was his as well. His failure has to
  // come out with the tag given above.
  services[0]!.showInterstitialAd.mock.lastCall![2]();
  stop();
  expect(failed.mock.calls).toEqual([["over"]]);
});

test("a banner goes by itself, or when another network's comes", () => {
  const services = [network(), network()];
  for (const [i, service] of services.entries()) AdFactory.register([FIRST, SECOND][i]!, service);
  const advertType = EADShowType.eBanner;
  // With param1 at 100 chance is never against the banner, so the test doesn't depend on luck.
  updateAdInfoData([{ advertType, advertiserInfos: advertisers(2, 9), scenes: `${HALL}`, param1: 100 }]);
  const closed = () => services.map((service) => service.closeBannerAd.mock.calls.length);
  const show = (seconds?: number) => showBannerAd({ scene: HALL, adId: "unit", posY: 0, seconds });
  show(3);
  clock.advance(2);
  expect(closed()).toEqual([0, 0]);
  // Four seconds have passed in all, more than the three asked for.
  clock.advance(2);
  expect(closed()).toEqual([1, 0]);
  // FIRST has one of his two shows left and takes this one. The next goes to SECOND, whose arrival
  // closes the banner of FIRST.
  show();
  show();
  expect(closed()).toEqual([2, 0]);
  // Longer than the default of five seconds. Only SECOND closes, as the timer of FIRST was
  // cancelled with his banner.
  clock.advance(6);
  expect(closed()).toEqual([2, 1]);
});
