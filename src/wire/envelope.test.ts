import { create, getOption } from "@bufbuild/protobuf";
import { describe, expect, it } from "vitest";
import { head } from "../../generated/klnet/rules_pb";
import { unwrap, wrap } from "./envelope";
import * as heads from "./heads";
import { GameZoneInfoSchema, GeneralMsgSchema, NetMsgSchema, ReqLobbyMsgSchema } from "./messages";

describe("the envelope", () => {
  it("has a head of its own, which the tables list, for every record", () => {
    const listed = new Set<number>(Object.values(heads).flatMap((table) => Object.values(table)));
    const used = NetMsgSchema.fields
      .flatMap((body) => body.message?.fields ?? [])
      .map((record) => getOption(record, head));
    expect(used.filter((value) => !listed.has(value))).toEqual([]);
    expect(new Set(used).size).toBe(used.length);
  });

  it("carries a record under its head, in its family's body", () => {
    const message = wrap(ReqLobbyMsgSchema, { reqType: 4 });
    expect(message.head).toBe(heads.EGameLobbyMsgHead.eReqLobby);
    expect(message.gameLobbyMsgBody?.lobbyReq?.reqType).toBe(4);
    expect(unwrap(message)).toBe(message.gameLobbyMsgBody?.lobbyReq);
  });

  it("knows the general result by its head of 0", () => {
    const message = wrap(GeneralMsgSchema, { result: 1 });
    expect(message.head).toBe(0);
    expect(unwrap(message)).toMatchObject({ result: 1 });
  });

  it("gives nothing when the record is not the one that the head names", () => {
    const message = wrap(ReqLobbyMsgSchema, {});
    message.head = heads.EGameLobbyMsgHead.eReqGameZone;
    expect(unwrap(message)).toBeUndefined();
    expect(unwrap(create(NetMsgSchema, { head: 0xffffff }))).toBeUndefined();
  });

  it("does not send what travels inside other records only", () => {
    expect(() => wrap(GameZoneInfoSchema, {})).toThrow("GameZoneInfo");
  });
});
