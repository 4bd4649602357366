/*
 * Feeds wrapped messages to `findFault` and compares its answer: nothing for numbers in range, one
 * exact line for the first wrong one. Two helpers build the messages, so that a case states just
 * the field it is about.
 */
import { describe, expect, it } from "vitest";
import { findFault } from "./check";
import { wrap } from "./envelope";
import {
  GameZoneChatMsgSchema,
  GuandanGameOverMsgSchema,
  InteracMagicMsgSchema,
  ReqBuyMagicSchema,
  ReqChargeMoneyInfoSchema,
} from "./messages";

/**
 * The count starts at 1 because 0 is itself a fault; `fields` comes last, so a case can overwrite
 * it.
 */
const buy = (fields: object) => wrap(ReqBuyMagicSchema, { storeID: 1, count: 1, ...fields });
/**
 * The first player is empty, so the check must get past an unset result to reach the second.
 */
const result = (fields: object) => wrap(GuandanGameOverMsgSchema, { players: [{}, { result: fields }] });

describe("the check of a received message", () => {
  it.each([
    ["the largest whole number", buy({ storeMagicID: 2 ** 53 - 1 })],
    ["gold that was lost", result({ fortune: -5000 })],
    ["seconds with a fraction", wrap(GameZoneChatMsgSchema, { timestamp: 1700000000.25 })],
    ["a kind below zero, where there is one", wrap(ReqChargeMoneyInfoSchema, { bankID: -1 })],
  ])("passes %s", (_, message) => {
    expect(findFault(message)).toBeUndefined();
  });

  // 2 ** 53 is one above the largest safe integer. A count that was never set reads as 0 and is
  // checked like any other.
  it.each([
    ["no number", buy({ playId: Number.NaN }), "ReqBuyMagic.playId is NaN"],
    ["a number without end", buy({ playId: Number.POSITIVE_INFINITY }), "ReqBuyMagic.playId is Infinity"],
    ["a fraction", buy({ playId: 1.5 }), "ReqBuyMagic.playId is 1.5"],
    ["too large a number", buy({ playId: 2 ** 53 }), "ReqBuyMagic.playId is 9007199254740992"],
    ["an id below zero", buy({ playId: -1 }), "ReqBuyMagic.playId is -1"],
    ["a purchase of nothing", buy({ count: 0 }), "ReqBuyMagic.count is 0"],
    ["a throw without a count", wrap(InteracMagicMsgSchema, {}), "InteracMagicMsg.count is 0"],
    ["a fault deep inside", result({ totalFortune: -1 }), "GuandanOverResult.totalFortune is -1"],
    [
      "an endless moment",
      wrap(GameZoneChatMsgSchema, { timestamp: 1e300 }),
      "GameZoneChatMsg.timestamp is 1e+300",
    ],
  ])("names %s", (_, message, fault) => {
    expect(findFault(message)).toBe(fault);
  });
});
