import { expect } from "vitest";
import { RollMsgSchema } from "../../src/wire/messages";
import { test } from "../testServer";
import { NEWS_EVERY_MS, rollingLines } from "./content";

test("everybody hears the same line now and then", async ({ server, join }) => {
  const clients = [await join(), await join()];
  for (const content of rollingLines.slice(0, 2)) {
    server.clock.skip(NEWS_EVERY_MS);
    for (const client of clients) {
      expect(await client.next(RollMsgSchema)).toMatchObject({ content });
      await client.resume();
    }
  }
});
