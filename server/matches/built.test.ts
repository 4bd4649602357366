/*
 * Plays through the life of matches that players build for each other: building, listing,
 * searching, counting, closing and dismissing them. The tests talk to a test server through
 * clients, mostly with `build`, which sends a valid wish with some changes, and `ask`, which
 * fetches a list. Where time matters, the server's clock is moved on by hand. Some tests also look
 * into the server's matches, accounts and mail to see what the messages don't tell.
 */
import type { MessageInitShape } from "@bufbuild/protobuf";
import { expect } from "vitest";
import { EInstMatchReqType, EMatchNoticeType, EMatchType } from "../../src/wire/matches";
import {
  ReqCreateMatchSchema,
  ReqInstMatchDataSchema,
  RspGDMatchNoticeSchema,
  RspGDZVMatchListSchema,
  RspInstMatchDetailSchema,
  RspInstMatchSignCountSchema,
} from "../../src/wire/messages";
import { tooOften } from "../answers/outcome";
import { lettersOf } from "../players/mailBox";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";

const { eSBMatchList, eMySBMatchList, eSBSearchMatchList, eMySBSearchMatchList } = EInstMatchReqType;
const { eSBMatchDismiss, eSBMatchStopSignUp, eSBMatchResumeSignUp } = EInstMatchReqType;
const HOUR_MS = 60 * 60_000;

type Wish = MessageInitShape<typeof ReqCreateMatchSchema>;

/**
 * Valid as it stands, so that a test names just what it changes. The begin time is taken anew at
 * each call, so two wishes made one after the other may differ.
 */
const wish = (changes: Wish = {}): Wish => ({
  matchName: "老街坊掼蛋赛",
  beginTime: Date.now() + HOUR_MS,
  signType: 1,
  maxPlayer: 8,
  pwd: "123456",
  round: 3,
  play: 3,
  roundRest: [0, 10, 0],
  individual: 1,
  ...changes,
});

/**
 * Waits for the details of the match, so a refused wish can't pass for a built one.
 */
async function build(client: TestClient, changes?: Wish) {
  const detail = await client.ask(ReqCreateMatchSchema, wish(changes), RspInstMatchDetailSchema);
  return detail.matchInfo!;
}

const ask = (
  client: TestClient,
  type: number,
  details: MessageInitShape<typeof ReqInstMatchDataSchema> = {},
) => client.ask(ReqInstMatchDataSchema, { type, ...details }, RspGDZVMatchListSchema);

test("players find each other's matches, but not their passwords", async ({ join }) => {
  const [creator, other] = [await join(), await join()];
  const late = await build(creator, { matchName: " Late\nNight", beginTime: Date.now() + 5 * HOUR_MS });
  const soon = await build(creator);
  const theirs = await build(other, { beginTime: Date.now() + 2 * HOUR_MS });
  expect(soon).toMatchObject({ creator: creator.userId, matchPwd: "123456" });
  // The name is tidied before it is kept: the outer space goes and the line break becomes a space.
  expect(late.matchName).toBe("Late Night");

  const all = await ask(other, eSBMatchList);
  // Sorted by when they begin, in one, two and five hours, and not by when they were built.
  expect(all.matchInfo.map(({ matchId }) => matchId)).toEqual(
    [soon, theirs, late].map((match) => match.matchId),
  );
  // The one who asks has built the second match, so he reads that password and finds the others
  // blank.
  expect(all.matchInfo.map(({ matchPwd }) => matchPwd)).toEqual(["", "123456", ""]);
  // `startNo` counts from 1, so the second page of two starts at 3 and holds the one match that is
  // left.
  const pages = [await ask(other, eSBMatchList, { startNo: 1, count: 2 })];
  pages.push(await ask(other, eSBMatchList, { startNo: 3, count: 2 }));
  expect(pages.map(({ matchInfo }) => matchInfo.length)).toEqual([2, 1]);

  // A number has to be the whole id, so "20" finds nothing although the ids begin with it, while a
  // part of a name is enough in any case of letters. In his own list "掼蛋" leaves out the match of
  // the creator, which has the same name.
  const searches: [type: number, text: string, found: number[]][] = [
    [eSBSearchMatchList, "late n", [late.matchId]],
    [eSBSearchMatchList, String(soon.matchId), [soon.matchId]],
    [eSBSearchMatchList, "20", []],
    [eMySBSearchMatchList, "掼蛋", [theirs.matchId]],
    [eMySBMatchList, "", [theirs.matchId]],
  ];
  for (const [type, Param1, found] of searches) {
    const list = await ask(other, type, { Param1 });
    expect([list.Param1, list.matchInfo.map(({ matchId }) => matchId)]).toEqual([Param1, found]);
  }
});

test("who asks again for a match whose number he hasn't heard has built one", async ({ join }) => {
  const creator = await join();
  // The begin time is fixed here because it is compared too; a second wish with a later time would
  // be a new match.
  const again = { beginTime: Date.now() + HOUR_MS };
  const { matchId } = await build(creator, again);
  expect(await build(creator, again)).toMatchObject({ matchId });
  expect((await ask(creator, eMySBMatchList)).matchInfo).toHaveLength(1);
  // One changed field, 16 players instead of 8, makes it another wish and so another match.
  expect((await build(creator, { ...again, maxPlayer: 16 })).matchId).not.toBe(matchId);
});

test("only those are counted that the player has listed last, and that there still are", async ({ join }) => {
  const [creator, other] = [await join(), await join()];
  const [first, second, third] = [
    await build(creator, { matchName: "甲" }),
    await build(creator, { matchName: "乙" }),
    await build(creator, { matchName: "丙" }),
  ];
  const count = async () => {
    const request = { type: EInstMatchReqType.eRefreshSignCnt, Param1: String(EMatchType.eSelfBuild) };
    const { matchSignCount } = await other.ask(ReqInstMatchDataSchema, request, RspInstMatchSignCountSchema);
    return matchSignCount.map(({ matchId }) => matchId);
  };
  // Nothing has been listed to this player yet, so there is nothing to count.
  expect(await count()).toEqual([]);
  // A later page adds to what the first has shown, so both matches are counted afterwards.
  for (const startNo of [1, 2]) await ask(other, eSBMatchList, { startNo, count: 1 });
  expect(await count()).toEqual([first.matchId, second.matchId]);
  creator.send(ReqInstMatchDataSchema, { type: eSBMatchDismiss, matchId: first.matchId });
  // The notice shows that the dismissal is done; counting before it could still find the match.
  await creator.next(RspGDMatchNoticeSchema);
  expect(await count()).toEqual([second.matchId]);
  await ask(other, eSBSearchMatchList, { Param1: String(third.matchId) });
  // A new list from its start replaces what was shown before, so the second match is no longer
  // counted though it still stands.
  expect(await count()).toEqual([third.matchId]);
});

// Each row spoils one field of a valid wish and names the reason expected. "十七" nine times has 18
// characters, two too many; the space within "官 方" doesn't hide the word; 800 hours are more than
// 33 days.
test.for<[string, Wish]>([
  ["请输入比赛名称~", { matchName: "  " }],
  ["比赛名称长度不能超过16个字符", { matchName: "十七".repeat(9) }],
  ["比赛名称包含不可用的词，请换一个", { matchName: "官 方冠军赛" }],
  ["请输入6位数字密码", { pwd: "12345a" }],
  ["开赛时间已过，请重新选择", { beginTime: Date.now() - 1 }],
  ["只能创建30天内的比赛", { beginTime: Date.now() + 800 * HOUR_MS }],
  ["没有这样的比赛", { maxPlayer: 4096 }],
  ["没有这样的比赛", { round: 6 }],
  ["没有这样的比赛", { roundRest: [15] }],
])("a match is refused: %s", async ([reason, changes], { join }) => {
  const client = await join();
  expect(await client.resultOf(ReqCreateMatchSchema, wish(changes))).toMatchObject({ result: 1, reason });
});

test("who builds a match reads how many it needs, and if too few have come is told, also in the mail", async ({
  join,
  server,
}) => {
  const creator = await join();
  const { matchId, matchRule } = await build(creator, { beginTime: server.clock.now() + 60_000 });
  expect(matchRule).toContain("至少4人报名");
  // Moves the clock right to the begin time, with nobody signed up and four needed.
  server.clock.skip(60_000);
  expect(await creator.next(RspGDMatchNoticeSchema)).toMatchObject({
    type: EMatchNoticeType.eIM_Dismiss_SelfMatch,
    matchId,
    content: "比赛“老街坊掼蛋赛”报名人数不足，已取消",
  });
  const letters = lettersOf(server.players.get(creator.userId)!).map(({ content }) => content);
  expect(letters.join()).toContain("“老街坊掼蛋赛”报名人数不足");
});

test("only who has built a match closes its sign-up and dismisses it, and all who are in it hear of that", async ({
  join,
  server,
}) => {
  const [creator, other] = [await join(), await join()];
  const { matchId, signEndTime } = await build(creator);
  const act = (client: TestClient, type: number) =>
    client.resultOf(ReqInstMatchDataSchema, { type, matchId });
  for (const type of [eSBMatchDismiss, eSBMatchStopSignUp, eSBMatchResumeSignUp]) {
    // A refusal names the request it belongs to in `reasonType`.
    expect(await act(other, type)).toMatchObject({ result: 1, reasonType: type });
  }

  const closes = () => server.matches.find(matchId)?.closes;
  expect(await act(creator, eSBMatchStopSignUp)).toMatchObject({ result: 0 });
  // Stopping sets the closing time to now, which lies before the end announced when the match was
  // built; resuming takes it away again.
  expect(closes()).toBeLessThan(signEndTime);
  expect(await act(creator, eSBMatchResumeSignUp)).toMatchObject({ result: 0 });
  expect(closes()).toBeUndefined();

  // The other player joins with the password, so that the dismissal has somebody besides the
  // creator to reach.
  const signUp = { type: EInstMatchReqType.eSignUp, matchId, Param1: "123456" };
  await other.ask(ReqInstMatchDataSchema, signUp, RspGDMatchNoticeSchema);
  creator.send(ReqInstMatchDataSchema, { type: eSBMatchDismiss, matchId });
  for (const client of [creator, other]) {
    const type = EMatchNoticeType.eIM_Dismiss_SelfMatch;
    expect(await client.next(RspGDMatchNoticeSchema)).toMatchObject({ type, matchId });
  }
  expect(server.matches.find(matchId)).toBeUndefined();
});

test("guests of one home can't fill the list with matches, and keep no regular from building his", async ({
  server,
  join,
}) => {
  const regular = await join();
  // One match played is enough here to set this account apart from the guests, who have none.
  server.accounts.get(regular.userId)!.played = 1;
  const guests = await Promise.all(Array.from({ length: 24 }, join));
  const beginTime = Date.now() + HOUR_MS;
  // Five is the most that one player may have waiting, so 24 guests reach 120 matches without
  // meeting that limit. The begin times of each guest differ by a millisecond, since equal wishes
  // would lead to the same match again.
  const fives = guests.flatMap((guest) => [0, 1, 2, 3, 4].map((more) => ({ guest, more })));
  await Promise.all(fives.map(({ guest, more }) => build(guest, { beginTime: beginTime + more })));
  // This guest has built nothing himself, so what stops him is the limit that the guests share.
  expect(await (await join()).resultOf(ReqCreateMatchSchema, wish())).toMatchObject(tooOften);
  await build(regular);
});
