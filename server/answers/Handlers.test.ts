/*
 * Checks how requests are matched with handlers: the closest kind wins, two features can't share a
 * request, and `on` rejects more kinds than a record can name. The handlers do nothing, since only
 * their identity and their `request` matter here.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import {
  HeartSchema,
  ReqLobbyMsgSchema,
  ReqOtherBonusSchema,
  ReqUserInfoSchema,
} from "../../src/wire/messages";
import { Handlers } from "./Handlers";
import { on, onAnybody } from "./handler";

const bonus = (...kinds: number[]) => on(ReqOtherBonusSchema, ...kinds, () => undefined);

test("a request finds who knows it most closely, in whatever folder", () => {
  const [any, video, help] = [bonus(), bonus(20), bonus(20, 21)];
  const handlers = new Handlers({ shop: { answers: [any, help] }, pages: {}, videos: { answers: [video] } });
  const find = (reqType: number, param1: number) =>
    handlers.find(create(ReqOtherBonusSchema, { reqType, param1 }));
  // 5 has no handler, so the one without kinds gets it. For 20 and 1 the 1 is dropped and 20
  // matches, while 20 and 21 match in full.
  expect([find(5, 0), find(20, 1), find(20, 21)]).toEqual([any, video, help]);
  // The record's name is part of the key, so the same reqType in another record finds nothing.
  expect(handlers.find(create(ReqLobbyMsgSchema, { reqType: 20 }))).toBeUndefined();
});

test.for([
  ["klnet.Heart", () => onAnybody(HeartSchema, () => undefined)],
  ["klnet.ReqOtherBonus 20 21", () => bonus(20, 21)],
] as const)("%s that two features handle stops the start", ([request, handler]) => {
  // The factory runs twice, which gives two separate handlers that ask for the same request.
  const features = { shop: { answers: [handler()] }, videos: { answers: [handler()] } };
  expect(() => new Handlers(features)).toThrow(`${request} is handled twice: in shop and in videos`);
});

test("a handler for a kind that its record can't name stops the start", () => {
  expect(() => on(HeartSchema, 1, () => undefined)).toThrow("Heart has no such kinds");
  expect(() => on(ReqUserInfoSchema, 1, 2, () => undefined)).toThrow("ReqUserInfo has no such kinds");
});
