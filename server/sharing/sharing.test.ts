/*
 * Checks what sharers, their friends and players who mark the game as a favourite are paid, by
 * sending the claims as clients and reading the gold from the server's accounts. Gold is set to 0
 * first, so that the balance at the end is the reward alone.
 */
import { describe, expect } from "vitest";
import { EBonusReqType } from "../../src/wire/bonuses";
import { ReqOtherBonusSchema, UseMagicNotifySchema } from "../../src/wire/messages";
import { DealPlayer } from "../DealPlayer";
import { test } from "../testServer";
import { FRIENDS_A_DAY, forFavourite, forFriend } from "./content";

const { eShareAward, eCollectonAward } = EBonusReqType;

test("friends who follow a link pay its sharer, each once and only some a day", async ({ server, join }) => {
  const sharer = await join();
  const { account } = server.players.get(sharer.userId)!;
  account.gold = 0;
  const follow = { reqType: eShareAward, strParam1: `${sharer.userId}` };
  // Nobody can be his own friend: a claim with one's own link is refused.
  expect(await sharer.resultOf(ReqOtherBonusSchema, follow)).toMatchObject({ result: 1 });
  // Runs once more than the limit: with 5 a day six friends come, and the sixth brings nothing,
  // which leaves 5 * 3000 = 15,000.
  for (let friend = 0; friend <= FRIENDS_A_DAY; friend++) {
    const client = await join();
    // With a finished deal the friend's thanks are paid at once instead of waiting.
    server.accounts.get(client.userId)!.played = 1;
    client.send(ReqOtherBonusSchema, follow);
    // The first claim has entered the sharer, so the second is refused.
    expect(await client.resultOf(ReqOtherBonusSchema, follow)).toMatchObject({ result: 1 });
  }
  expect(account.gold).toBe(FRIENDS_A_DAY * forFriend.count);
});

describe("a friend who is new", () => {
  test.override({ options: { hurries: true } });

  test("pays the sharer once he has played", async ({ server, join }) => {
    const [sharer, friend] = [await join(), await join()];
    const { account } = server.players.get(sharer.userId)!;
    account.gold = 0;
    const follow = { reqType: eShareAward, strParam1: `${sharer.userId}` };
    friend.send(ReqOtherBonusSchema, follow);
    // This refusal also shows that the first claim has been handled, so the 0 below isn't just
    // read too early.
    expect(await friend.resultOf(ReqOtherBonusSchema, follow)).toMatchObject({ result: 1 });
    expect(account.gold).toBe(0);
    const atTable = new DealPlayer(friend, 101);
    atTable.play(server.address);
    await sharer.next(UseMagicNotifySchema);
    expect(account.gold).toBe(forFriend.count);
    atTable.cutOff();
  });
});

test("a favourite is paid for once", async ({ server, join }) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  account.gold = 0;
  await client.ask(ReqOtherBonusSchema, { reqType: eCollectonAward }, UseMagicNotifySchema);
  client.send(ReqOtherBonusSchema, { reqType: eCollectonAward });
  // A claim that names no sharer is refused with 1. Its answer comes after the second favourite
  // claim, so the gold is final by then.
  expect(await client.resultOf(ReqOtherBonusSchema, { reqType: eShareAward })).toMatchObject({ result: 1 });
  expect(account.gold).toBe(forFavourite.count);
});
