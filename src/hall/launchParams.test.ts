/*
 * Feeds `readLaunch` link queries and partner data, well formed and broken, and compares what the
 * hall is asked to do.
 */
import { expect, test } from "vitest";
import { settings } from "../core/settings";
import { readLaunch } from "./launchParams";

/**
 * Must not be 0: without a scene `readLaunch` returns its defaults and reads nothing else.
 */
const scene = 1001;

// In the third row "1e3x" is not a number, "-4" not positive, "2.5" not whole and the twenty nines
// beyond the safe integers, so each becomes 0.
test.each([
  ["an invitation", { query: { roomNo: "123456", shareUserId: "7" } }, { roomNo: 123456, inviteUserId: 7 }],
  [
    "a query in a query",
    { query: { query: '{"matchId":8,"matchPwd":"abc"}' } },
    { matchId: 8, matchPwd: "abc" },
  ],
  [
    "what is no id",
    {
      query: {
        roomNo: "1e3x",
        matchId: "-4",
        teamNo: "2.5",
        reward: "99999999999999999999",
        toScene: undefined,
      },
    },
    { roomNo: 0, matchId: 0, teamNo: 0, reward: 0, toScene: "" },
  ],
  [
    "a partner's wish, which comes before the link's",
    {
      query: { toScene: "QuickStart", roomNo: "5" },
      referrerInfo: { extraData: '{\\"menuData\\":\\"12\\"}' },
    },
    { toScene: "", launchMatchId: 12, roomNo: 5 },
  ],
  [
    "a partner's sign",
    { referrerInfo: { extraData: { from: settings.partnerId, sign: "ticket" } } },
    { launchSign: "ticket" },
  ],
  [
    "a partner's nonsense",
    { query: { toScene: "MatchList" }, referrerInfo: { extraData: "{" } },
    { toScene: "MatchList" },
  ],
])("%s", (_, options, expected) => {
  // Fields that a row doesn't name are not compared.
  expect(readLaunch({ scene, ...options })).toMatchObject(expected);
});
