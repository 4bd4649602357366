/*
 * Checks that a purchase is paid for once, however the connection, the server or the game breaks
 * off in between. The tests buy gold for ten diamonds at a time, cut the line at a chosen moment
 * and compare the player's counters with the server's account. `buy` tells what the player has
 * learned, `timesBought` what has really happened, and the two may differ.
 */
import { describe, expect, vi } from "vitest";
import { emptyFolder } from "../../test/folder";
import { line, logIn, newStart, test as online, pass, until } from "../../test/unit/online";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { ELobbyReqType } from "../wire/hall";
import { EBuyResult, EStoreType } from "../wire/shop";
import { NetMgr } from "./NetMgr";

/**
 * The server keeps its data in a folder that is empty at first, and greets nobody with gifts
 * unless a group of tests overrides `greets`.
 */
const test = online
  .extend("folder", emptyFolder)
  .extend("greets", false)
  .extend("options", ({ folder, greets }) => ({ dataFolder: folder, greets }))
  /** A player with 100 diamonds, as the server knows him. */
  .extend("player", async ({ server, net: _ }) => {
    await logIn();
    await pass(1);
    const player = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
    player.account.diamonds = 100;
    player.save();
    // The counters are read again after the account was changed, or they would not show the 100
    // diamonds.
    await lookAtGoods();
    return player;
  });

const { eST_Gold } = EStoreType;

/** As the hall does. */
const lookAtGoods = () =>
  end(ask({ send: () => kl.NET.USER_PROXY.guandanUserInfoReq(), answer: EventDefs.User.user_info_guandan }));

/** Changes ten diamonds into gold, and says whether the player was told how that has ended. */
async function buy(options = {}) {
  const { answer } = await ask({
    ...options,
    send: () => kl.NET.MAGIC_PROXY.buyMagicReq(eST_Gold * 100 + 1, eST_Gold),
    answer: EventDefs.Magic.buy_magic_result,
  });
  // False covers both a refusal and no answer at all, so it does not prove that nothing was
  // bought.
  return answer?.[0].result === EBuyResult.eDone;
}

/** Lets the game run until it is so. */
async function end<T>(promise: Promise<T>): Promise<T> {
  let isOver = false;
  promise.finally(() => {
    isOver = true;
  });
  // `until` lets the game run on while the promise is open; merely awaiting it would not do that.
  await until(() => isOver);
  return promise;
}

/** How often he has bought, if the counters show what he has. */
function timesBought({ account }: { account: { gold: number; diamonds: number } }) {
  const { gold, diamond } = kl.DATACENTER.USER_DATA;
  // The count below is worth something only if the client shows what the server has. With 90
  // diamonds left it is (100 - 90) / 10 = 1.
  expect([gold, diamond]).toEqual([account.gold, account.diamonds]);
  return (100 - diamond) / 10;
}

test("what was given up before it could leave is not bought", async ({ server, player }) => {
  server.sockets.drop({ stayDown: true });
  await pass(0.1);
  expect(await end(buy())).toBe(false);
  server.sockets.bringUp();
  await until(() => NetMgr.instance.isReady);
  // Leaves time for a request that might still go out late, which would make the count 1.
  await pass(2);
  expect(timesBought(player)).toBe(0);
  expect(await end(buy())).toBe(true);
  expect(timesBought(player)).toBe(1);
});

test("what was earned comes all the same", async ({ server, player }) => {
  server.sockets.drop({ stayDown: true });
  await pass(0.1);
  // The player hears of no success here, but an earned request outlives the giving up and is
  // carried out after the reconnection.
  expect(await end(buy({ isEarned: true }))).toBe(false);
  server.sockets.bringUp();
  await until(() => player.account.diamonds < 100);
});

test("who tries again before he knows how the first try has ended buys once", async ({ server, player }) => {
  // The slow line opens a gap between the purchase on the server and its answer.
  line.ms = 300;
  const first = buy();
  // Fewer than 100 diamonds means the server has carried it out; cutting the line now loses only
  // the answer.
  await until(() => player.account.diamonds < 100);
  server.sockets.drop({ stayDown: true });
  expect(await end(first)).toBe(false);
  const second = buy();
  await pass(1);
  server.sockets.bringUp();
  expect(await end(second)).toBe(true);
  await pass(2);
  // The second try was told of success, though the diamonds were taken once. After that a further
  // purchase is a new one and the count goes to 2.
  expect(timesBought(player)).toBe(1);
  expect(await end(buy())).toBe(true);
  await pass(1);
  expect(timesBought(player)).toBe(2);
});

test.for([
  ["the server", "restarts"],
  ["the game", "starts anew"],
] as const)("nor does he pay twice when %s %s in between", async ([who], { player, server, restart }) => {
  line.ms = 300;
  const first = buy();
  await until(() => player.account.diamonds < 100);
  if (who === "the server") await restart();
  else server.sockets.drop({ stayDown: true });
  expect(await end(first)).toBe(false);
  server.sockets.bringUp();
  if (who === "the game") {
    await newStart();
    await logIn();
  }
  // Waits until a login has filled the user id, which the next line needs.
  await until(() => kl.DATACENTER.USER_DATA.userID);
  // Looked up again, as the record from before the break need not be the one in use.
  const back = server.players.get(kl.DATACENTER.USER_DATA.userID)!;
  await lookAtGoods();
  expect(timesBought(back)).toBe(1);
  // Success without a new payment: this try stands for the first, whose end he never heard. The
  // next one pays again.
  expect(await end(buy())).toBe(true);
  await pass(2);
  expect(timesBought(back)).toBe(1);
  expect(await end(buy())).toBe(true);
  expect(timesBought(back)).toBe(2);
});

test("nor when the line breaks again before he could hear how the first try has ended", async ({
  player,
  server,
  net,
}) => {
  line.ms = 300;
  const first = buy();
  await until(() => player.account.diamonds < 100);
  server.sockets.drop({ stayDown: true });
  expect(await end(first)).toBe(false);
  // The server is there, and what it has said meanwhile would come next.
  const greeted = vi.spyOn(net, "repairSendMsgQueue").mockImplementation(() => net.stopNetWork());
  server.sockets.bringUp();
  // The line has now been cut a second time, just when the queue was to be repaired.
  await until(() => greeted.mock.calls.length);
  await newStart();
  await logIn();
  await lookAtGoods();
  expect(await end(buy())).toBe(true);
  await pass(1);
  // Two tries, one payment: 100 - 10 = 90.
  expect(player.account.diamonds).toBe(90);
});

describe("where the hall has gifts", () => {
  test.override({ greets: true });

  test("nor when one greets him before he tries again", async ({ player, server }) => {
    line.ms = 300;
    const first = buy();
    await until(() => player.account.diamonds < 100);
    player.account.played = 1;
    player.save();
    server.sockets.drop({ stayDown: true });
    expect(await end(first)).toBe(false);
    server.sockets.bringUp();
    await newStart();
    await logIn();
    // Taken before the hall is asked, so that a longer list shows the gift has come.
    const { length } = player.account.items;
    kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eGamePlayTypeMsg);
    await until(() => player.account.items.length > length);
    // The gift came between the two tries and must not make the second one count as a new
    // purchase.
    expect(await end(buy())).toBe(true);
    await pass(1);
    expect(player.account.diamonds).toBe(90);
  });
});
