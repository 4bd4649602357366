import { expect } from "vitest";
import { ELobbyReqType } from "../../src/wire/kinds";
import {
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  ReqLobbyMsgSchema,
} from "../../src/wire/messages";
import { test as base } from "../testServer";

const test = base.override({ options: { hurries: true, seed: 7 } });

test("a whole deal, then the next", async ({ join }) => {
  const client = await join();
  const { userId } = client;
  client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eMatchingGame, zoneAdaptID: 101 });
  for (let n = 0; n < 2; n++) {
    const start = await client.next(GuandanGameStartMsgSchema);
    const { playId } = start;
    expect(start.players.map(({ cards }) => cards.length).sort()).toEqual([0, 0, 0, 27]);
    client.send(GuandanNoticeSchema, { playId, type: 1 });
    let next = start.nextPlayerUserId;
    while (next) {
      if (next === userId) client.send(GuandanPlayCardSchema, { playId });
      const turn = await client.next(GuandanPlayCardSchema);
      next = turn.nextPlayUseId;
    }
    const over = await client.next(GuandanGameOverMsgSchema);
    console.log(over.players.map((p) => [p.ranking, p.result!.fortune, p.result!.totalFortune]), over.upLevelNum);
    client.send(ReqLobbyMsgSchema, { reqType: ELobbyReqType.eContinueGame, zoneAdaptID: 101 });
  }
});
