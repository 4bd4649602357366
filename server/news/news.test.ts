/*
 * Moves the server's clock forward by hand and checks what news reaches the clients. One test
 * follows the rolling lines; the others turn greetings on and look at the notice board and at the
 * notice for resting players. Where a test counts messages, it first waits for a heartbeat's
 * answer, so that the server has had its turn.
 */
import { describe, expect } from "vitest";
import { ELobbyReqType } from "../../src/wire/hall";
import {
  HeartSchema,
  ReqLobbyMsgSchema,
  RollMsgSchema,
  RspNoticeMsgListSchema,
} from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { FIRST_DEALS } from "../greeting/content";
import { test } from "../testServer";
import { NEWS_EVERY_MS, notices, REST_MS, rollingLines } from "./content";

test("everybody hears the same line now and then", async ({ server, join }) => {
  const clients = [await join(), await join()];
  for (const content of rollingLines.slice(0, 2)) {
    // One period brings one line: the first skip gives rollingLines[0], the second
    // rollingLines[1].
    server.clock.skip(NEWS_EVERY_MS);
    for (const client of clients) {
      expect(await client.next(RollMsgSchema)).toMatchObject({ content });
      await client.resume();
    }
  }
});

describe("to who is greeted", () => {
  test.override({ options: { greets: true } });

  test("the notice board comes with the hall, but not on his first day", async ({
    server,
    join,
    comeBack,
  }) => {
    const hall = { reqType: ELobbyReqType.eGamePlayTypeMsg };
    const newcomer = await join();
    newcomer.send(ReqLobbyMsgSchema, hall);
    // Nothing can be awaited for a board that must not come, so the answer to a heartbeat marks
    // the moment to look.
    await newcomer.ask(HeartSchema, {}, HeartSchema);
    expect(newcomer.received.some(({ message }) => message.msgboxMsgBody)).toBe(false);
    server.clock.skip(DAY_MS);
    const client = await comeBack(newcomer);
    const { noticeList, transmit } = await client.ask(ReqLobbyMsgSchema, hall, RspNoticeMsgListSchema);
    expect([noticeList.length, transmit]).toEqual([notices.length, ""]);
  });

  test("something is shown when he rests in the hall, once a day", async ({ server, join }) => {
    const client = await join();
    // The notice needs more than FIRST_DEALS deals, so this is the smallest count that gets it.
    server.players.get(client.userId)!.account.played = FIRST_DEALS + 1;
    const rest = async () => {
      // Twice REST_MS, since the server looks at its own intervals: a round may come just before
      // he has been there long enough, and the next one finds him.
      for (let waited = 0; waited <= 2 * REST_MS; waited += 60_000) {
        server.clock.skip(60_000);
        await client.ask(HeartSchema, {}, HeartSchema);
      }
      const shown = client.received.filter(({ message }) => message.systemMsgBody?.rspReferencePoint);
      // Emptied so that the second rest counts its own notices and not the first one's.
      client.received.length = 0;
      return shown.length;
    };
    expect([await rest(), await rest()]).toEqual([1, 0]);
  });
});
