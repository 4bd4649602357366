/*
 * Checks that the schema's heads are unique, and that `wrap` and `unwrap` agree on where a record
 * lies. The first test reads the schema itself, the others send single records through the
 * envelope, among them ones that must yield nothing or throw.
 */
import { create, getOption } from "@bufbuild/protobuf";
import { describe, expect, it } from "vitest";
import { head } from "../../generated/klnet/rules_pb";
import { headOf, unwrap, wrap } from "./envelope";
import {
  GameZoneInfoSchema,
  GeneralMsgSchema,
  NetMsgSchema,
  ReqGameZoneSchema,
  ReqLobbyMsgSchema,
} from "./messages";
import * as tables from "./reserved";

describe("the envelope", () => {
  it("has a head of its own for every record", () => {
    const reserved = Object.entries(tables).flatMap(([name, table]) =>
      name.endsWith("MsgHead") ? Object.values<number>(table) : [],
    );
    const used = NetMsgSchema.fields
      .flatMap((body) => body.message?.fields ?? [])
      .map((record) => getOption(record, head));
    const heads = [...used, ...reserved];
    // `indexOf` finds the first occurrence, so just the repeats remain: [5, 7, 5] gives [5], and a
    // failure shows the heads that clash.
    expect(heads.filter((value, index) => heads.indexOf(value) !== index)).toEqual([]);
  });

  it("carries a record under its head, in its family's body", () => {
    const message = wrap(ReqLobbyMsgSchema, { reqType: 4 });
    expect(message.head).toBe(headOf(ReqLobbyMsgSchema));
    expect(message.gameLobbyMsgBody?.lobbyReq?.reqType).toBe(4);
    // `toBe` asks for the same object: `unwrap` hands out the record inside the message, not a
    // copy.
    expect(unwrap(message)).toBe(message.gameLobbyMsgBody?.lobbyReq);
  });

  it("knows the general result by its head of 0", () => {
    const message = wrap(GeneralMsgSchema, { result: 1 });
    // 0 is a valid head, so `unwrap` must test the place it found, not the head.
    expect(message.head).toBe(0);
    expect(unwrap(message)).toMatchObject({ result: 1 });
  });

  it("gives nothing when the record is not the one that the head names", () => {
    const message = wrap(ReqLobbyMsgSchema, {});
    // The body still holds the first record, so the head now names one that isn't set.
    message.head = headOf(ReqGameZoneSchema);
    expect(unwrap(message)).toBeUndefined();
    expect(unwrap(create(NetMsgSchema, { head: 0xffffff }))).toBeUndefined();
  });

  it("does not send what travels inside other records only", () => {
    expect(() => wrap(GameZoneInfoSchema, {})).toThrow("GameZoneInfo");
  });
});
