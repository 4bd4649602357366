/*
 * Checks where a player ends up when his match isn't played and he had come to its sign-up from
 * another table. The test moves the server's clock: a dialog calls the player, its right button
 * opens the sign-up, and then the start passes.
 */
import { expect, vi } from "vitest";
import { openFor, SECOND_MS } from "../../../server/matches/play/match.fixture";
import { logIn, test, until } from "../../../test/unit/online";
import { kl } from "../../core/kl";
import { CommonDialog1 } from "../../core/popups/CommonDialog1";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { press, scenes } from "../../engine";

test("who has left his table for a match that isn't played finds himself in the hall", async ({
  net: _,
  server: { accounts, clock, matches },
  server,
}) => {
  await renewPopLayer();
  await logIn();
  await scenes.load("GameScene");
  const builder = { id: accounts.register({}).account.id, password: "012345", rests: [], tributeLimit: 0 };
  const contest = openFor(server, [kl.DATACENTER.USER_DATA.userID], { builder, robots: 0 });
  // The two skips add up to 62 seconds: the first leaves 59 before the start, the second goes one
  // past it.
  contest.begins = clock.now() + 61 * SECOND_MS;
  matches.changed(contest);
  clock.skip(2 * SECOND_MS);
  const call = await until(() => kl.POPLAYER_MGR!.node.inChildren(CommonDialog1)[0]);
  press(call.node.find("body/btn_right")!);
  const signUp = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMSignup"));
  // Cleared so that earlier scene loads can't satisfy the last check.
  const loadScene = vi.mocked(kl.loadScene).mockClear();
  clock.skip(60 * SECOND_MS);
  await until(() => !signUp.isValid);
  expect(loadScene).toHaveBeenCalledWith("HallScene");
});
