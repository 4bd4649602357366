import { expect, vi } from "vitest";
import type { TestClient } from "../../server/TestClient";
import { logIn, test, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { EInstMatchReqType } from "../wire/matches";
import { ReqCreateMatchSchema, ReqInstMatchDataSchema, RspInstMatchDetailSchema } from "../wire/messages";

const { eSBMatchDismiss, eSBMatchResumeSignUp, eSBMatchStopSignUp } = EInstMatchReqType;
const HOUR_MS = 60 * 60_000;

/** Somebody builds a match, and the player looks at its sign-up. */
async function lookAt(builder: TestClient, signType: number) {
  const beginTime = Date.now() + HOUR_MS;
  const wish = { matchName: "老街坊", pwd: "012345", signType, maxPlayer: 8, round: 1, play: 1, beginTime };
  const { matchInfo } = await builder.ask(ReqCreateMatchSchema, wish, RspInstMatchDetailSchema);
  const { matchId } = matchInfo!;
  kl.NET.GUANDAN_MATCH_PROXY.infoDetail(matchId);
  const known = await until(() => kl.DATACENTER.GAME_DATA.getZVMatchInfo(matchId));
  const screen = (await kl.POPLAYER_MGR!.showMatchSignupDialog({ matchInfo: known }))!;
  return { matchId, screen };
}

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
    await until(isClosed);
    act(eSBMatchResumeSignUp);
    await until(() => !isClosed());
    act(eSBMatchDismiss);
    await until(() => !screen.isValid);
    expect(toast.mock.calls).toEqual([["比赛已解散或已经结束"]]);
  },
);
