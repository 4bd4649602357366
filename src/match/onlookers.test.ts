/*
 * Runs the client against a test server and checks what a player sees when a match changes while
 * he looks at it, when a link leads him to one, and when it begins just as he signs up. Changes
 * are made on the server's side, by a second client or directly in `matches`, and the tests then
 * wait with `until` for them to reach the screen. An `until` without an `expect` after it is a
 * check too, as the test can't end before its condition holds.
 */
import { create } from "@bufbuild/protobuf";
import { expect, vi } from "vitest";
import { planOf } from "../../server/matches/building";
import type { TestClient } from "../../server/TestClient";
import { logIn, pass, test, until } from "../../test/unit/online";
import { findShown } from "../../test/unit/player";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { press, scenes } from "../engine";
import { EInstMatchReqType } from "../wire/matches";
import { ReqCreateMatchSchema, ReqInstMatchDataSchema, RspInstMatchDetailSchema } from "../wire/messages";

const { eSBMatchDismiss, eSBMatchResumeSignUp, eSBMatchStopSignUp } = EInstMatchReqType;
const HOUR_MS = 60 * 60_000;
const WISH = { matchName: "老街坊", pwd: "012345", maxPlayer: 8, round: 1, play: 1 };

/** Somebody builds a match, and the player looks at its sign-up. */
async function lookAt(builder: TestClient, signType: number) {
  // An hour ahead, so the match doesn't begin by itself during the test.
  const beginTime = Date.now() + HOUR_MS;
  const wish = { ...WISH, signType, beginTime };
  const { matchInfo } = await builder.ask(ReqCreateMatchSchema, wish, RspInstMatchDetailSchema);
  const { matchId } = matchInfo!;
  // The reply above went to the builder. The player has to request the details himself, and the
  // dialog gets the match as his own `GAME_DATA` knows it.
  kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId);
  const known = await until(() => kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId));
  const screen = (await kl.POPLAYER_MGR!.showMatchSignupDialog({ matchInfo: known }))!;
  return { matchId, screen };
}

// The number is the `signType`, so both kinds of sign-up screen go through the same steps. `net`
// is taken but not used, because vitest sets up a fixture only for tests that name it.
test.for([
  ["alone", 1],
  ["in teams", 2],
] as const)(
  "who looks at a match that is played %s sees its sign-up close and open, and the match go",
  async ([, signType], { net: _, join }) => {
    const builder = await join();
    await logIn();
    await renewPopLayer();
    const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
    const { matchId, screen } = await lookAt(builder, signType);
    const act = (type: number) => builder.send(ReqInstMatchDataSchema, { type, matchId });
    const isClosed = () => screen.find("body/entry/over")!.active;
    act(eSBMatchStopSignUp);
    // Each change has to be seen before the next is sent; otherwise closing and opening again
    // could pass unnoticed.
    await until(isClosed);
    act(eSBMatchResumeSignUp);
    await until(() => !isClosed());
    act(eSBMatchDismiss);
    await until(() => !screen.isValid);
    // Exactly one toast in the whole course: closing and opening again say nothing, only the end
    // does.
    expect(toast.mock.calls).toEqual([["比赛已解散或已经结束"]]);
  },
);

test("a friend's link leads to his match, however many others begin before it", async ({
  net: _,
  server: { clock, matches },
}) => {
  await renewPopLayer();
  await logIn();
  // The matches begin 1 to 12 hours from now. The link is for the last, so eleven others begin
  // before it.
  const ids = Array.from({ length: 12 }, (_, i) => {
    const wish = create(ReqCreateMatchSchema, { ...WISH, signType: 1 });
    return matches.open(planOf(wish, 1, 200_900 + i), clock.now() + (i + 1) * HOUR_MS).plan.matchId;
  });
  const query = { matchId: `${ids.at(-1)}`, matchPwd: WISH.pwd };
  // The options have to be stored before the hall is loaded, since nothing after that tells the
  // client which match is meant.
  LocalStorageMgr.setItem(StorageKeys.Global.enter_options, JSON.stringify({ scene: 1007, query }));
  await scenes.load("HallScene");
  const signUp = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMSingleSignup"));
  press(await until(() => findShown(signUp, "btn_signup")));
  // The tap has worked once the server itself has an entry for the match.
  await until(() => matches.find(ids.at(-1)!)!.entries.length);
});

test("who signs up in the moment when a match begins reads how long he waits for the next", async ({
  net: _,
  server: { clock, matches },
}) => {
  await logIn();
  await renewPopLayer();
  const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
  const [FREQUENT, DAY_MS] = [102, 24 * HOUR_MS];
  // `Object.assign` changes the server's own match and returns it, so `changed` is told of that
  // same object.
  const beginAt = (begins: number) => matches.changed(Object.assign(matches.find(FREQUENT)!, { begins }));
  beginAt(clock.now() + 30_000);
  kl.NET.GUANDAN_MATCH_PROXY.infoDetail(FREQUENT);
  const matchInfo = await until(() => kl.DATACENTER.GAME_DATA.getZVMatchInfo(FREQUENT));
  const screen = (await kl.POPLAYER_MGR!.showMatchSignupDialog({ matchInfo }))!;
  const button = await until(() => findShown(screen, "btn_signup"));
  await pass(1);

  // These 30 seconds are all that was left when the player opened the screen. The next beginning
  // is then set 24 hours after the new time, which is the number in the toast.
  clock.skip(30_000);
  beginAt(clock.now() + DAY_MS);
  // The client's time is set to the server's by hand; without this the wait would be reckoned from
  // an older moment.
  kl.DATACENTER.COMMON_DATA.nowTime = clock.now();
  press(button);
  const [text] = await until(() => toast.mock.calls[0]);
  expect(text).toContain("距离比赛开始还有24小时");
});
