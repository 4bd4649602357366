import { expect } from "vitest";
import { EMagicFid } from "../../src/wire/enums";
import { ELobbyReqType, EUseMagicReq } from "../../src/wire/kinds";
import {
  GuandanGameStartMsgSchema,
  ReqLobbyMsgSchema,
  ReqUseMagicSchema,
  RespUseMagicSchema,
} from "../../src/wire/messages";
import type { TestClient } from "../TestClient";
import { test as base } from "../testServer";

const test = base.override({ options: { hurries: true } });

const ask = (client: TestClient, reqType: number) =>
  client.ask(ReqLobbyMsgSchema, { reqType, zoneAdaptID: 101 }, GuandanGameStartMsgSchema);

test("a card recorder works until its deal is over, and one is enough", async ({ server, join }) => {
  const client = await join();
  const { items } = server.accounts.get(client.userId)!;
  const recorder = items.find(({ item }) => item === EMagicFid.eFid_Gd_JPQ_CNT)!;
  const request = { type: EUseMagicReq.eUse, userMagicID: recorder.id, useCount: 1 };
  const use = async (playId: number) => {
    const { result } = await client.ask(
      ReqUseMagicSchema,
      { ...request, exParam1: `${playId}` },
      RespUseMagicSchema,
    );
    return [result, recorder.count];
  };

  const { playId, recordCard } = await ask(client, ELobbyReqType.eMatchingGame);
  expect(recordCard).toBe(0);
  expect(await use(playId + 1)).toEqual([0, 3]);
  expect(await use(playId)).toEqual([1, 2]);
  expect(await use(playId)).toEqual([1, 2]);
  expect(await ask(client, ELobbyReqType.eResumeGame)).toMatchObject({ playId, recordCard: 1 });

  const player = server.players.get(client.userId)!;
  while (server.tables.find(player)) server.clock.skip(30_000);
  const next = await ask(client, ELobbyReqType.eContinueGame);
  expect(next.recordCard).toBe(0);
  recorder.count = 0;
  expect(await use(next.playId)).toEqual([0, 0]);
});
