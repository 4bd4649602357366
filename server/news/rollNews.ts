import { RollMsgSchema } from "../../src/wire/messages";
import type { Services } from "../Services";
import { NEWS_EVERY_MS, rollingLines } from "./content";
import { forEverybody } from "./forEverybody";

/** Tells everybody who is there a line now and then, and begins again after the last one. */
export function rollNews(services: Pick<Services, "clock" | "channels">, turn = 0) {
  services.clock.after(NEWS_EVERY_MS, () => {
    rollNews(services, turn + 1);
    const content = rollingLines[turn % rollingLines.length];
    forEverybody(services, (player) => player.send(RollMsgSchema, { content }));
  });
}
