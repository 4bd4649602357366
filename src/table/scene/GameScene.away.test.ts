/*
 * Plays deals between the client and a test server, takes the player away from them, and checks
 * that the table he comes back to agrees with the server's. A test sits down through sitDown,
 * leaves through one of the absences, and compares both sides with expectTruth. Server and client
 * have a clock each, which live, pass and the absences move on together. Some tests also change
 * the server's table directly, to reach a phase that ordinary play would rarely bring.
 */
import { describe, expect, vi } from "vitest";
import type { startServer } from "../../../server/start";
import type { TestClient } from "../../../server/TestClient";
import { test as online, until } from "../../../test/unit/online";
import { move } from "../../../test/unit/player";
import { isLoose } from "../../cards/arrangement";
import { CardSprite } from "../../cards/CardSprite";
import { bytesOf } from "../../cards/slots";
import { GameMgr } from "../../common/game/GameMgr";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { LifeCycleMgr } from "../../core/launch/LifeCycleMgr";
import { EPopNodeName } from "../../core/TypeDefs";
import { clock, scenes } from "../../engine";
import { DECK, ECardNumber, rankOf } from "../../rules";
import { EGameState } from "../../wire/table";
import type { MyPlayer } from "../hand/MyPlayer";
import { OtherPlayer } from "../seats/OtherPlayer";
import { GameScene } from "./GameScene";

type Server = Awaited<ReturnType<typeof startServer>>;

const test = online.extend("options", { seed: 8 });
/**
 * Vitest counts this in real milliseconds, whereas the seconds in the tests are those of the
 * game's clocks.
 */
const PATIENCE = { timeout: 60_000 };
const CLASSIC = 101;
const STEP_MS = 30;

/** Client and server live through the same time until it is so. */
const live = <T>(server: Server, holds: () => T) =>
  until(() => {
    // The condition is tested before the server's clock moves, so no time is skipped if it already
    // holds. The result is handed on, which lets callers wait for an object and use it.
    const result = holds();
    if (!result) server.clock.skip(STEP_MS);
    return result;
  });

function pass(server: Server, seconds: number) {
  // The end is measured on the client's clock, while live pushes the server on in steps of 30 ms.
  // For 0.5 seconds it waits until clock.now has gained 500.
  const end = clock.now + seconds * 1000;
  return live(server, () => clock.now >= end);
}

/** Ways to be away from a deal. */
const absences = {
  async "the page was hidden"(server: Server, seconds: number) {
    const lifeCycle = new LifeCycleMgr();
    lifeCycle.hide();
    // Time goes by second by second on both sides. With 0 seconds the loop is skipped, and the
    // page is just hidden and shown again.
    for (let second = 0; second < seconds; second++) {
      server.clock.skip(1000);
      clock.unseen(1);
      // Gives way to the event loop, so that what this second has set off can run before the next
      // one. Without it all the seconds would pass in one go.
      await new Promise(setImmediate);
    }
    await lifeCycle.show();
  },
  async "the line was cut"(server: Server, seconds: number) {
    // stayDown keeps the line cut until bringUp. The server goes on with the deal in the meantime.
    server.sockets.drop({ stayDown: true });
    await pass(server, seconds);
    server.sockets.bringUp();
  },
  async "the page was hidden and the line cut"(server: Server, seconds: number) {
    server.sockets.drop({ stayDown: true });
    // Not awaited yet, on purpose: the call runs until its first await, so the page is hidden and
    // the first second is over when the line comes back. Of 5 seconds, one passes without a line
    // and four with it, all of them hidden.
    const wayBack = absences["the page was hidden"](server, seconds);
    server.sockets.bringUp();
    await wayBack;
  },
} as const;
type Absence = keyof typeof absences;

/** Looks for a table, and waits until the deal is as far as the test wants it. */
async function sitDown(server: Server, zoneId: number, isSo: (scene: GameScene, own: MyPlayer) => unknown) {
  const { GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
  await scenes.load("FirstScene");
  // The zones can be searched only after the hall's data has come.
  await until(() => HALL_DATA.hasGameZoneInfoList && USER_DATA.gold > 0);
  const zones = [...HALL_DATA.gameZoneInfoMap.values()].flat();
  GAME_DATA.zoneInfo = zones.find(({ zoneAdaptID }) => zoneAdaptID === zoneId);
  // The client's gold and the server's account are set to the same sum, the least that the zone
  // asks for, so that the two sides agree.
  USER_DATA.gold = GAME_DATA.zoneInfo!.fortuneMin;
  server.accounts.get(USER_DATA.userID)!.gold = USER_DATA.gold;
  await kl.loadScene("GameScene");
  const scene = scenes.root.get(GameScene)!;
  const own = await live(server, () => scene.gameDesk?.getMyPlayer());
  // isSo is called again at each check until it is truthy, so a test may also act in it, as the
  // one about beating the table does.
  await live(server, () => isSo(scene, own));
  return { scene, own };
}

/** Until the player has heard how the deal stands. */
async function beAway(server: Server, how: Absence, seconds: number) {
  // The listener is set before the absence begins, so that a game_start which comes before the way
  // back is finished counts as well.
  const told = vi.fn();
  EventMgr.on(EventDefs.Guandan.game_start, told);
  await absences[how](server, seconds);
  await live(server, () => told.mock.calls.length);
}

const isOwnTurn = (_: GameScene, own: MyPlayer) => own.curState === EGameState.ePlayCard;

/**
 * Looked up anew at each call. The seat is an index into deal.hands, and the partner's is (seat +
 * 2) % 4.
 */
const tableOf = (server: Server) => server.tables.find(server.players.get(kl.DATACENTER.USER_DATA.userID)!)!;

/** The deal as the server plays it: whose turn it is, how many seconds he has, and what the player and the others hold. */
function dealOn(server: Server) {
  const { table, seat } = tableOf(server);
  const { deal } = table;
  const seconds = table.timekeeper.secondsLeft(seat);
  // Turns the hands so that the player's comes first. From seat 2 the order is 2, 3, 0, 1.
  const [hand, ...others] = [0, 1, 2, 3].map((steps) => deal.hands[(seat + steps) % 4]!);
  return { mover: table.idOf(deal.turn), seconds, hand: hand!, others };
}

/** The server leads for the player, and nobody can beat it. */
function playRound(server: Server) {
  const { table, seat } = tableOf(server);
  const [card] = table.deal.hands[seat]!;
  // Three empty plays are the others' passes. The turn is read again before each play, as the play
  // before has moved it on. It must be the player's when this is called.
  for (const cards of [[card!], [], [], []]) table.play(table.deal.turn, cards);
}

/** The player finishes with six cards of a rank, and his partner after him. */
function winByBomb(server: Server) {
  const { table, seat } = tableOf(server);
  // The bomb becomes the whole hand, so playing it finishes the player. After three passes the
  // lead falls to his partner, whose single card ends the deal.
  const bomb = DECK.filter((card) => rankOf(card) === ECardNumber.eR9).slice(0, 6);
  const last = DECK.slice(0, 1);
  table.deal.hands[seat] = bomb;
  table.deal.hands[(seat + 2) % 4] = last;
  for (const cards of [bomb, [], [], [], last]) table.play(table.deal.turn, cards);
}

/** The same players are dealt the next cards, after a deal that the own side has won, or lost. */
function beginWithTribute(server: Server, order = [0, 2, 1, 3]) {
  const { table, seat } = tableOf(server);
  // The order counts steps from the player's seat, first to finish first. From seat 1 the default
  // gives 1, 3, 2, 0: the player, his partner, then the opponents. It has to be set before the
  // deal, which takes the tribute from it.
  table.series = { ...table.series, finished: order.map((steps) => (seat + steps) % 4) };
  server.tables.deal(table, table.sitters);
}

/** What the player sees is what the server knows, once its last message has come. */
async function expectTruth(server: Server, { scene, own }: { scene: GameScene; own: MyPlayer }) {
  // The server's clock isn't pushed on here, so its deal doesn't run ahead while the client
  // catches up.
  await until(() => kl.DATACENTER.GAME_DATA.startData?.nextPlayUserId === dealOn(server).mover);
  const { hand, mover, others, seconds } = dealOn(server);
  // Both sides are sorted, because the player may have arranged his cards in another order than
  // the server holds them.
  expect(bytesOf(own.cardSpriteArray).sort()).toEqual([...hand].sort());
  // Leaves out the own seat. The counts are compared in order, so playerList must name the others
  // as dealOn does, starting from the seat after the player's.
  const counts = scene.gameDesk.playerList.flatMap((seat) =>
    seat instanceof OtherPlayer ? seat.curCardsCnt : [],
  );
  expect(counts).toEqual(others.map(({ length }) => length));
  // This is the clock at the mover's seat, and in this block it hides the engine's clock of the
  // same name.
  const { clock } = scene.getPlayerByUserID(mover)!;
  expect(clock.node.active).toBe(true);
  // Who can't beat the table has less time.
  if (!isOwnTurn(scene, own) || own.turn.canBeat) {
    // The two sides may differ by a second: 12 for 13 passes, 11 for 13 does not.
    expect(Math.abs(clock.secondsLeft - seconds), `${clock.secondsLeft} for ${seconds}`).toBeLessThanOrEqual(
      1,
    );
  }
}

describe("who comes back to a deal", PATIENCE, () => {
  test.for([
    ["the page was hidden", [5, 14, 70]],
    ["the line was cut", [5, 11]],
    ["the page was hidden and the line cut", [5, 14, 70]],
  ] as const)(
    "sees how it stands and hears one thing at most, after %s",
    async ([how, absences], { server, net: _ }) => {
      // The absences of a row follow each other within one deal. Naming net in the parameters is
      // what makes Vitest set up that fixture, though its value isn't used.
      const table = await sitDown(server, CLASSIC, isOwnTurn);
      const voices = vi.spyOn(kl.AUDIO_MGR, "outPoker");
      for (const seconds of absences) {
        await live(server, () => isOwnTurn(table.scene, table.own));
        // Cleared after the wait for the turn, so that plays heard before the absence don't count.
        voices.mockClear();
        await beAway(server, how, seconds);
        // Whatever is played from here on he hears as everybody does.
        expect(voices.mock.calls.length).toBeLessThanOrEqual(1);
        await expectTruth(server, table);
        // The turn may have passed on during the absence. If it hasn't, the player moves, so that
        // the next round begins with a new turn of his.
        if (isOwnTurn(table.scene, table.own)) move(table.own);
        await pass(server, 0.5);
      }
    },
  );

  test("finds his cards as he has arranged and selected them", async ({ server, net: _ }) => {
    const { own } = await sitDown(server, CLASSIC, isOwnTurn);
    // Keeps cards whose right neighbour has the same number, then the first of these. In 5, 7, 7,
    // 9 that is the left 7, so one card of a pair is selected. The last card has no neighbour and
    // never matches.
    const pair = own.cardSpriteArray
      .filter(({ cardNum }, i, hand) => hand[i + 1]?.cardNum === cardNum)
      .slice(0, 1);
    own.selectCard(pair);
    // A copy, since a change made within the hand's own array would otherwise be compared with
    // itself.
    const slots = [...own.cardSpriteArray];
    await beAway(server, "the page was hidden", 9);
    expect(own.cardSpriteArray).toEqual(slots);
    expect(own.getSelectedCardNodes()).toEqual(pair);
  });

  test("sees that his own play has beaten the table", async ({ server, net: _ }) => {
    const { scene, own } = await sitDown(server, CLASSIC, (scene, own) => {
      if (!isOwnTurn(scene, own)) return false;
      // Read before the move, which changes what there is to beat. If the player had to lead, he
      // plays all the same, and the wait goes on to his next turn.
      const beats = own.turn.canBeat && own.getLastPlayCards().length > 0;
      move(own);
      return beats;
    });
    await beAway(server, "the page was hidden", 0);
    // A seat counts as bright if at least one of its played cards is still enabled. Just the
    // player's own may be, as he has beaten the rest.
    const bright = scene.gameDesk.playerList.filter(({ played }) =>
      played.node.inChildren(CardSprite).some(({ isEnable }) => isEnable),
    );
    expect(bright).toEqual([own]);
  });

  test("holds what he holds when he leads again", async ({ server, net: _ }) => {
    const table = await sitDown(server, CLASSIC, isOwnTurn);
    // playRound needs a table without a play to beat, as it leads with whatever card comes first.
    expect(tableOf(server).table.deal.top).toBeUndefined();
    server.sockets.drop({ stayDown: true });
    // The client can't hear this round. When it comes back the same player is to move, as before,
    // but with one card fewer.
    playRound(server);
    await beAway(server, "the line was cut", 1);
    await expectTruth(server, table);
  });

  test("and has finished sees his partner's hand arranged as before", async ({ server, net: _ }) => {
    const { own } = await sitDown(server, CLASSIC, isOwnTurn);
    const { table, seat } = tableOf(server);
    const [last] = table.deal.hands[seat]!;
    // With a single card left, the next play finishes the player while the deal goes on.
    table.deal.hands[seat] = [last!];
    table.play(seat, [last!]);
    const arranged = () =>
      own.cardSpriteArray.map(({ cardValue, sortCardType }) => [cardValue, sortCardType]);
    // From here on the player's own sprites show his partner's hand. The wait lasts until some of
    // it is grouped, as a hand of loose cards would prove nothing.
    await live(server, () => own.cardSpriteArray.some((card) => !isLoose(card)));
    const before = arranged();
    await beAway(server, "the page was hidden", 1);
    await pass(server, 0.5);
    expect(arranged()).toEqual(before);
  });

  test("that has ended meanwhile sees what the bombs have made of it", async ({ server, net: _ }) => {
    const { own } = await sitDown(server, CLASSIC, isOwnTurn);
    server.sockets.drop({ stayDown: true });
    // The whole end is played while the line is down, so the client learns of it only on its way
    // back.
    winByBomb(server);
    server.sockets.bringUp();
    const { GAME_DATA } = kl.DATACENTER;
    const over = await live(server, () => GAME_DATA.overData);
    expect(GAME_DATA.startData?.bombMultiple).toBe(2);
    await live(server, () => own.curState === EGameState.eGameOver);
    expect(GameMgr.instance.multiple).toBe(over.myChangeMultiple);
  });

  test("in the tribute knows who holds which cards after it", async ({ server, net: _ }) => {
    const table = await sitDown(server, CLASSIC, isOwnTurn);
    beginWithTribute(server);
    // The player's side has finished first and second, so he receives a tribute and has to give a
    // card back.
    await live(server, () => table.own.curState === EGameState.eHuangong);
    await beAway(server, "the line was cut", 1);
    move(table.own);
    await live(server, () => kl.DATACENTER.GAME_DATA.startData?.status === EGameState.ePlayCard);
    // What he has returned is no play.
    expect(table.own.played.node.children).toEqual([]);
    await expectTruth(server, table);
  });

  test("sees the card that he has returned while his partner still looks for his", async ({
    server,
    net: _,
  }) => {
    const { own } = await sitDown(server, CLASSIC, isOwnTurn);
    beginWithTribute(server);
    await live(server, () => own.curState === EGameState.eHuangong);
    move(own);
    await live(server, () => own.played.node.children.length > 0);
    // With 0 seconds the partner gets no time to return his card, which the check of the phase
    // confirms.
    await beAway(server, "the page was hidden", 0);
    expect(tableOf(server).table.deal.phase).toBe("return");
    expect(own.played.node.children.length).toBe(1);
  });

  test("sees no tribute lie there that has changed hands", async ({ server, net: _ }) => {
    const { own } = await sitDown(server, CLASSIC, isOwnTurn);
    // Both red jokers would spare them the tribute.
    do beginWithTribute(server, [1, 3, 0, 2]);
    while (tableOf(server).table.deal.phase !== "tribute");
    await live(server, () => own.curState === EGameState.eTribute);
    move(own);
    await live(server, () => own.played.node.children.length > 0);
    // Makes sure that the tribute is still lying there when the player leaves. Otherwise the
    // change during the 3 seconds would go untested.
    expect(tableOf(server).table.deal.phase).toBe("tribute");
    await beAway(server, "the page was hidden", 3);
    expect(tableOf(server).table.deal.phase).not.toBe("tribute");
    expect(own.played.node.children).toEqual([]);
  });

  test.for([
    ["is heard if it is still the player's turn", 0, 2],
    ["is forgotten if the server has played for him", 13, 1],
  ] as const)("what was played without a line %s", async ([_, secondsBefore, times], { server, net: __ }) => {
    const table = await sitDown(server, CLASSIC, isOwnTurn);
    await pass(server, secondsBefore);
    // The spy lets the calls through, so both the play without a line and a repeated one are
    // counted.
    const playCardReq = vi.spyOn(kl.NET.GUANDAN_PROXY, "playCardReq");
    server.sockets.drop({ stayDown: true });
    move(table.own);
    // Taken now, because the pending play is gone once the client has caught up.
    const { srcCards } = table.own.currPlayTipInfo!;
    await pass(server, 10);
    server.sockets.bringUp();
    await live(server, () => !table.own.currPlayTipInfo);
    await expectTruth(server, table);
    expect(srcCards.length).toBeGreaterThan(0);
    // The move itself is the first call. After 10 seconds the turn is unchanged, and catchUp sends
    // the pending play again, which makes two. After 13 and 10 seconds the server has moved on,
    // and it stays at one.
    expect(playCardReq).toHaveBeenCalledTimes(times);
  });
});

/** Ways in which a deal ends for its player alone, and the dialog that says so. */
const losses: Record<string, [dialog: string, lose: (server: Server, other: TestClient) => unknown]> = {
  "goes on on another device": [EPopNodeName.NetErrorDialog, (_, other) => other.logIn()],
  "has no network any more": [
    EPopNodeName.NetErrorDialog,
    (server) => server.sockets.drop({ stayDown: true }),
  ],
  "has left for a hall that can't be had": [
    EPopNodeName.NoSceneDialog,
    () => {
      // Just the next load fails. It has to be set up before the event that leads to the hall.
      vi.spyOn(scenes, "load").mockResolvedValueOnce(false);
      EventMgr.emit(EventDefs.Guandan.exit_go_hall_scene);
    },
  ],
};

test.for(Object.entries(losses))(
  "who %s reads so, and is not called to his turn",
  PATIENCE,
  async ([, [dialog, lose]], { server, net: _, otherDevice }) => {
    await sitDown(server, CLASSIC, isOwnTurn);
    const layer = kl.POPLAYER_MGR!;
    // Set before the loss, so that a toast at any time in the 20 seconds after it would be
    // noticed.
    const showToast = vi.spyOn(layer, "showToast");
    await lose(server, await otherDevice());
    await live(server, () => layer.findPopNodeByName(dialog));
    await pass(server, 20);
    expect(showToast).not.toHaveBeenCalled();
  },
);
