/*
 * Checks the dialog that calls a player to his next match, and what becomes of the match he is
 * still in. Both tests run client and server together: they open matches on the server, skip its
 * clock, and wait until the client has caught up. The waits matter, since a pop-up or a departure
 * has to arrive before the clock goes on.
 */
import { expect } from "vitest";
import { entryOf } from "../../../server/matches/Contest";
import { offers } from "../../../server/matches/content";
import { openFor, playToTheEnd, SECOND_MS } from "../../../server/matches/play/match.fixture";
import { logIn, test as online, until } from "../../../test/unit/online";
import { kl } from "../../core/kl";
import { CommonDialog1 } from "../../core/popups/CommonDialog1";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { press, RichText, scenes } from "../../engine";

/** Here deals last for minutes. */
const test = online.extend("options", { seed: 1 });

// With 0 the dialog names the match he is giving up, and he loses his place in it. With 1 the
// dialog leaves that out, and he stays in both.
test.for([
  ["who has deals left gives his match up for the next, and is told so", 0],
  ["who has played all of his match keeps his place, and his next match him", 1],
] as const)("%s", async ([, deals], { net: _, server }) => {
  await renewPopLayer();
  await logIn();
  await scenes.load("HallScene");
  await until(() => kl.DATACENTER.GAME_DATA.isGetAllMatchList);
  const { userID } = kl.DATACENTER.USER_DATA;
  const { clock, matches } = server;

  const [first, second] = offers.slice(1).map(({ plan: { matchId, name } }) => ({ matchId, name }));
  const running = openFor(server, [userID], { ...first, rounds: 1 });
  clock.skip(2 * SECOND_MS);
  const { contenders, tables } = running.play!;
  // Put off by an hour, what is due at the tables cannot come while the clock skips 63 seconds
  // below.
  for (const table of tables) table.due! += 60 * 60 * SECOND_MS;
  Object.assign(tables.find(({ sides }) => sides.flat().includes(0))!, { deals });
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMStart"));

  const next = openFor(server, [userID], { ...second });
  // After the skip of 2 seconds 59 are left, so he is called to a match that has not begun yet.
  next.begins = clock.now() + 61 * SECOND_MS;
  matches.changed(next);
  clock.skip(2 * SECOND_MS);
  const dialog = await until(() => kl.POPLAYER_MGR!.node.inChildren(CommonDialog1)[0]);
  expect(dialog.node.inChildren(RichText)[0]!.text.includes(`退出还未打完的“${first!.name}”`)).toBe(!deals);
  press(dialog.node.find("body/btn_right")!);
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMSignup"));
  expect(kl.POPLAYER_MGR!.findPopNodeByName("IMStart")).toBeUndefined();
  // Without a final place he is still in the contest; giving up is what sets one here.
  const keepsPlace = () => contenders[0]!.place === undefined;
  // The server has to hear of it before the next begins.
  await until(() => keepsPlace() === !!deals);
  clock.skip(61 * SECOND_MS);
  expect([keepsPlace(), !!entryOf(next, userID), next.stage]).toEqual([!!deals, true, "plays"]);
});

test("who comes back to the table of another match isn't told to give up the one that has ended meanwhile", async ({
  net,
  server,
}) => {
  await renewPopLayer();
  await logIn();
  await scenes.load("HallScene");
  await until(() => kl.DATACENTER.GAME_DATA.isGetAllMatchList);
  const { userID } = kl.DATACENTER.USER_DATA;
  const { clock } = server;
  const [first, second, third] = offers.slice(1).map(({ plan: { matchId, name } }) => ({ matchId, name }));
  const ended = openFor(server, [userID], { ...first, rounds: 1 });
  clock.skip(2 * SECOND_MS);
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMStart"));
  // The client must know the first match as running before it goes offline, or there would be
  // nothing outdated for the dialog to name.
  kl.NET.GUANDAN_MATCH_PROXY.infoDetail(ended.plan.matchId);
  await until(() => kl.DATACENTER.GAME_DATA.findRunningMatch(0));

  // The first match ends and the second opens while he is cut off, so the client hears of neither
  // as it happens.
  net.stopNetWork();
  await until(() => !server.players.get(userID)!.channel?.isConnected);
  clock.skip(10 * 60 * SECOND_MS);
  playToTheEnd(server, ended);
  openFor(server, [userID], { ...second });
  clock.skip(10 * SECOND_MS);
  expect(await logIn()).toBe("GameScene");
  await scenes.load("GameScene");
  // The dialog takes its warning from this same lookup, so the running match has to be there
  // before the third one calls.
  await until(() => kl.DATACENTER.GAME_DATA.findRunningMatch(0));
  const next = openFor(server, [userID], { ...third });
  next.begins = clock.now() + 61 * SECOND_MS;
  server.matches.changed(next);
  clock.skip(2 * SECOND_MS);
  const dialog = await until(() => kl.POPLAYER_MGR!.node.inChildren(CommonDialog1)[0]);
  expect(dialog.node.inChildren(RichText)[0]!.text).toContain(`退出还未打完的“${second!.name}”`);
});
