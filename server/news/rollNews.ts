import { RollMsgSchema } from "../../src/wire/messages";
import { inPortions } from "../inPortions";
import { forMany } from "../players/Player";
import type { Services } from "../Services";
import { NEWS_EVERY_MS, rollingLines } from "./content";

/** Tells everybody who is there a line now and then, and begins again after the last one. */
export function rollNews(services: Pick<Services, "clock" | "channels">, turn = 0) {
  const { clock, channels } = services;
  clock.after(NEWS_EVERY_MS, () => {
    rollNews(services, turn + 1);
    const line = forMany(RollMsgSchema, { content: rollingLines[turn % rollingLines.length] });
    inPortions(clock, channels.players(), (player) => player.tell(line));
  });
}
