/*
 * Lets matches run on a test server while the player's connection is stopped, brings him back into
 * the hall, and checks which popups about waits and endings meet him there. Most tests log in to
 * learn `userID`, stop the line, let the server play on, and then call `enterHall`, which logs in
 * again. `testLeaving` follows the same order up to a half-left match from which two tests begin.
 * The last test enters the hall first, as its requests need a live line.
 */
import { expect } from "vitest";
import { offers } from "../../../server/matches/content";
import { openFor, passUntil, playAhead, playToTheEnd } from "../../../server/matches/play/match.fixture";
import { line, logIn, newStart, test as online, pass, until } from "../../../test/unit/online";
import { kl } from "../../core/kl";
import { CommonDialog1 } from "../../core/popups/CommonDialog1";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { type Component, type ComponentType, Label, type Node, press, RichText, scenes } from "../../engine";
import { ELobbyReqType } from "../../wire/hall";
import { IMRoundOver } from "../rounds/IMRoundOver";

const test = online.extend("options", { hurries: true });

const MINUTE_MS = 60_000;

/**
 * Looks popups up by component type instead of node name. Without a popup layer the list is empty,
 * so `opened(...)[0]` is undefined and `until` can go on waiting.
 */
const opened = <T extends Component>(type: ComponentType<T>) => kl.POPLAYER_MGR?.node.inChildren(type) ?? [];

/** The match's name, and the place. */
const textsIn = (end: Node) =>
  ["lb_match_name", "outcome/wreath/lbCurRank"].map((path) => end.find(`body/${path}`)!.get(Label)!.text);

/** Opens the app, and waits until the hall has nothing more to say. */
async function enterHall() {
  await newStart();
  await renewPopLayer();
  await logIn();
  await scenes.load("HallScene");
  await pass(3);
}

test("who was away when his matches ended hears of each in the hall, once", async ({ server, net }) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  // Both matches are played out while he is away. The first contender is taken for him, as he is
  // the one user entered; place 3 gives `[name, "第3名"]`.
  const places = offers.slice(0, 2).map(({ plan: { matchId, name } }) => {
    const contest = openFor(server, [userID], { matchId, rounds: 1 });
    playToTheEnd(server, contest);
    return [name, `第${contest.play!.contenders[0]!.place}名`];
  });

  await enterHall();
  for (const place of places) {
    const end = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMOver"));
    // Both arrays turn into comma-joined strings, such as "name,第3名". This waits instead of
    // expecting, because the name stays empty until the match's detail has come.
    await until(() => `${textsIn(end)}` === `${place}`);
    press(end.find("body/buttons/btn_sure")!);
    // The result asks a question before it goes. Both results carry the node name IMOver, so the
    // pause after this press gives the first one time to close before the loop looks again.
    press((await until(() => opened(CommonDialog1)[0])).node.find("body/btn_left")!);
    await pass(2);
  }
  // A second visit must not bring back results he has already confirmed.
  await enterHall();
  expect(kl.POPLAYER_MGR!.findPopNodeByName("IMOver")).toBeUndefined();
});

test("who waits in one match hears how another has ended as soon as he goes from there", async ({
  server,
  net,
}) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  // The callback yields 1 for the first match and 1 + 60 × 1 = 61 for the second.
  const [first, second] = offers
    .slice(0, 2)
    .map(
      ({ plan: { matchId } }, at) =>
        playAhead(server, [userID], { matchId, deals: 1 }, () => 1 + 60 * at).contest,
    );
  await enterHall();
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMRoundOver"));
  // Ends the other match while the wait is on screen. If the news closed the wait,
  // `opened(IMRoundOver)[0]!` below would have no node to give.
  playToTheEnd(server, first!);
  await pass(3);
  const { node } = opened(IMRoundOver)[0]!;
  // The match he waits in still runs, so the result that shows up after the back button belongs to
  // the first one.
  expect(second!.stage).toBe("plays");
  press(node.find("im_topmenu/btn_back")!);
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMOver"));
});

test("who comes back to his match reads how long he will probably wait", async ({ server, net }) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  playAhead(server, [userID], { matchId: offers[0]!.plan.matchId }, () => 60);
  await enterHall();
  const wait = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMRoundOver"));
  // Checks the fixed words of the tip and leaves the estimate itself open.
  expect(wait.find("body/panel/tip")!.get(RichText)!.text).toContain("预估需要等待");
});

test("who goes from his wait isn't led back to it by news that were on their way", async ({
  server,
  net,
}) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  const { matchId } = offers[0]!.plan;
  // Tables get 1, 61, 121 and so on, by their index.
  const { contest, others } = playAhead(server, [userID], { matchId, robots: 11 }, (at) => 1 + 60 * at);
  await enterHall();
  const wait = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMRoundOver"));

  // Slowed once the wait is open, so that what the server sends from here on is still under way
  // when he presses back.
  line.ms = 500;
  passUntil(server, () => others[0]!.deals === 1);
  server.clock.skip(3000);
  // No await stands between the server's steps and this press, so the app gets no turn to handle
  // the news first.
  press(wait.find("im_topmenu/btn_back")!);
  await pass(3);
  // The stage shows that the match still runs: he has gone from the wait, and its absence isn't
  // due to an ended match.
  expect([contest.stage, kl.POPLAYER_MGR!.findPopNodeByName("IMRoundOver")]).toEqual(["plays", undefined]);
});

/** The player has played a deal of his match, and is asked whether he really wants to leave before the next. */
const testLeaving = test.extend("match", async ({ server, net }) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  const { matchId } = offers[0]!.plan;
  const { contest, own } = playAhead(server, [userID], { matchId, deals: 2 }, () => 0);
  // Adds 10 × 60,000 = 600,000 ms, so the next deal doesn't begin while the hall opens and the
  // dialog comes up. The tests bring it about with `dealNext`.
  own.due! += 10 * MINUTE_MS;
  await enterHall();
  const wait = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMGameOver"));
  press(wait.find("im_topmenu/btn_back")!);
  const dialog = await until(() => opened(CommonDialog1)[0]);
  await pass(1);
  // Leaving and dealing are handed out as functions, because their order is what the tests vary.
  return {
    contest,
    leave: () => press(dialog.node.find("body/btn_left")!),
    dealNext: () => passUntil(server, () => !!server.tables.find(server.players.get(userID)!)),
  };
});

testLeaving("who leaves his match while the next cards are dealt doesn't see them", async ({ match }) => {
  line.ms = 500;
  // The cards are sent before he confirms, and the slow line keeps them under way while he leaves.
  match.dealNext();
  match.leave();
  // The server has heard of his leaving by now; the pause that follows gives the late cards time
  // to arrive and be ignored.
  await until(() => match.contest.stage === "over");
  await pass(3);
  expect(kl.DATACENTER.GAME_DATA.startData).toBeUndefined();
});

testLeaving(
  "who has left it over a dead line, and logs in anew, gets the next cards",
  async ({ match, net }) => {
    // The line is cut before he confirms, so the server doesn't learn of it and still counts him
    // in.
    net.stopNetWork();
    match.leave();
    kl.NET.endSession();
    await logIn();
    await scenes.load("HallScene");
    await pass(2);
    match.dealNext();
    await until(() => kl.DATACENTER.GAME_DATA.startData);
  },
);

test("who is called to his next match reads how the last one has ended once he has time for it", async ({
  server,
  net,
}) => {
  await logIn();
  const { userID } = kl.DATACENTER.USER_DATA;
  net.stopNetWork();
  const [last, next] = offers.slice(0, 2).map(({ plan }) => plan);
  const { contest, others } = playAhead(server, [userID], { matchId: last!.matchId }, () => 60);
  await enterHall();
  press((await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMRoundOver"))).find("im_topmenu/btn_back")!);

  const following = openFor(server, [userID], { matchId: next!.matchId, rounds: 1 });
  passUntil(server, () => !!following.play);
  await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMStart"));
  // Makes the remaining tables due at once, so that the old match can end while he is called to
  // the next.
  for (const table of others) table.due = 0;
  server.matches.takeUp();
  passUntil(server, () => contest.stage === "over");
  await pass(1);
  // The result is held back while the call to the next match is up.
  expect(kl.POPLAYER_MGR!.findPopNodeByName("IMOver")).toBeUndefined();

  net.stopNetWork();
  playToTheEnd(server, following);
  await enterHall();
  const end = await until(() => kl.POPLAYER_MGR!.findPopNodeByName("IMOver"));
  // Two matches have ended by now, and the first result shown has to be that of the earlier one.
  await until(() => textsIn(end)[0] === last!.name);
});

test("who leaves his match while he is told how the deal stands isn't led back to it", async ({
  server,
  net: _,
}) => {
  await enterHall();
  const { userID } = kl.DATACENTER.USER_DATA;
  const contest = openFor(server, [userID], { matchId: offers[0]!.plan.matchId, rounds: 1 });
  passUntil(server, () => !!server.tables.find(server.players.get(userID)!));
  await until(() => kl.DATACENTER.GAME_DATA.startData);
  line.ms = 500;
  kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eResumeGame);
  // Long enough to send the request, but too short for its answer to come back over the slow line
  // before he quits.
  await pass(0.1);
  kl.NET.GUANDAN_MATCH_PROXY.quitMatch(contest.plan.matchId, contest.id);
  // Emptied by hand, so that anything found here at the end can only have come with the late
  // answer.
  kl.DATACENTER.GAME_DATA.startData = undefined;
  await pass(3);
  expect([contest.stage, kl.DATACENTER.GAME_DATA.startData]).toEqual(["over", undefined]);
});
