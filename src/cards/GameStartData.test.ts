/*
 * Builds deals from start messages and checks them from the own player's seat: the order of the
 * players, the levels of the two sides, the doubled stake, and whose turn follows. A deal that the
 * player takes part in also updates his gold and zone in the session, while watched and replayed
 * ones must leave both alone. The number passed after the message fields is the user who looks at
 * the deal.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { PLAYERS, startDeal, startMessage } from "../../test/unit/deal";
import { newSession } from "../../test/unit/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { GameStartData } from "./GameStartData";

const { update_gold } = EventDefs.User;
const [first, second, third, fourth] = PLAYERS;
const idsOf = ({ userDatas }: GameStartData) => userDatas.map(({ userId }) => userId);

let session: ReturnType<typeof newSession>;
const heard = vi.fn();
beforeEach(() => {
  session = newSession();
  EventMgr.on(update_gold, heard);
});

test("the own seat comes first, the next player sits to its right", () => {
  // Seats 5 to 8 must give the same order as 1 to 4: the second player has seat 6, so the order is
  // 6, 7, 8, 5.
  const atSecondTable = PLAYERS.map((userId, i) => ({ userId, seatId: i + 5 }));
  expect(idsOf(startDeal({ players: atSecondTable }, second))).toEqual([second, third, fourth, first]);
  const start = startDeal({}, second);
  expect(idsOf(start)).toEqual([second, third, fourth, first]);
  expect(start.myUserData).toMatchObject({ isMe: true, nickname: "player 102", gold: 10_102 });
});

test("a deal brings the own gold and zone; one that is watched or replayed changes nothing", () => {
  const { GAME_DATA, USER_DATA } = session;
  startDeal();
  expect(USER_DATA.gold).toBe(10_101);
  expect(GAME_DATA.zoneInfo?.tax).toBe(50);
  expect(heard.mock.calls).toEqual([[10_101]]);
  // Emptied so that a watched or replayed deal which set the zone would show.
  GAME_DATA.zoneInfo = undefined;
  const replayed = new GameStartData(startMessage(), true);
  const watched = startDeal({}, 999);
  expect([replayed.isWatch, watched.isWatch]).toEqual([false, true]);
  // A viewer has no seat to start from, so the order begins with the first player.
  expect(idsOf(watched)).toEqual([...PLAYERS]);
  expect(GAME_DATA.zoneInfo).toBeUndefined();
  expect(heard).toHaveBeenCalledOnce();
});

test("the levels and tries belong to the sides", () => {
  // Seats 1 and 3 are at level 8, seats 2 and 4 at level 5. Seen from seat 2 the own level is 5,
  // which is also the deal's, and the own tries come from `level24ATry`.
  const players = PLAYERS.map((userId, i) => ({ userId, seatId: i + 1, playLevel: i % 2 ? 5 : 8 }));
  const start = startDeal({ level: 5, players, level13ATry: 1, level24ATry: 2 }, second);
  expect(start).toMatchObject({
    myLevel: 5,
    otherLevel: 8,
    isSelfLevel: true,
    playLevel13: 8,
    playLevel24: 5,
    selfLevelATry: 2,
    otherLevelATry: 1,
  });
});

test("the opponents' doubles and the own one make the stake, whoever they are; a choice stands", () => {
  const start = startDeal();
  const choose = (userId: number, type: number) => start.updateDoubleMultiple({ userId, type });
  choose(third, 3);
  // The third player is the partner, whose double does not raise the own stake.
  expect(start.doubleMultiple).toBe(1);
  choose(second, 4);
  // Comes after a choice of 4 and changes nothing: `doubleFlag` stays 2 and the stake gains
  // nothing from this player.
  choose(second, 3);
  choose(fourth, 3);
  choose(first, 3);
  expect(start.rightUserData.doubleFlag).toBe(2);
  // 1 for the stake, 1 for the fourth player's double and 1 for the own.
  expect(start.doubleMultiple).toBe(3);
  start.swapPlayerSeats(second, third);
  expect(start.faceUserData).toMatchObject({ userId: second, doubleFlag: 2 });
  // After the swap the third player is an opponent, so the double that did not count before makes
  // it 4.
  expect(start.doubleMultiple).toBe(4);
});

test("players who have finished are passed over", () => {
  const start = startDeal();
  start.rightUserData.currRanking = 1;
  expect(start.nextPlayUserData(0)).toBe(start.faceUserData);
  // Going back from position 2 skips position 1, which has finished, and reaches the own seat.
  expect(start.prevPlayUserData(2)).toBe(start.myUserData);
  start.faceUserData.currRanking = 2;
  start.leftUserData.currRanking = 3;
  // With the three others done there is no next player; the search does not come back to the one
  // it started from.
  expect(start.nextPlayUserData(0)).toBeUndefined();
  start.gameOver();
  expect(start.myUserData.currRanking).toBe(4);
});

test("the cards of a play that goes on belong to its deal, not to the one before", () => {
  startDeal({ level: 2 });
  // This deal is never put at the table, where level 2 still holds. Its heart nine is wild only if
  // the cards are made at the message's own level 9.
  const { lastPlayData } = new GameStartData(
    startMessage({ level: 9, lastPlayUserId: second, lastPlaySrcCard: Uint8Array.of(0x37) }),
  );
  expect(lastPlayData).toMatchObject({ userId: second, srcCards: [{ isLaizi: true }] });
});

test.each([
  ["", undefined],
  ["{broken", undefined],
  ['{"bomb4Mul":2,"name":"x"}', { bomb4Mul: 2 }],
])("a match's multiples %j", (gdMatchMulConf, expected) => {
  const complaint = vi.spyOn(console, "error").mockReturnValue();
  const { matchMulConf } = startDeal({ gdMatchMulConf });
  if (expected) expect(matchMulConf).toMatchObject(expected);
  else expect(matchMulConf).toBeUndefined();
  // Broken text is reported once and leaves no multiples; an empty string means none and is no
  // error.
  expect(complaint).toHaveBeenCalledTimes(gdMatchMulConf === "{broken" ? 1 : 0);
});
