/*
 * Looks over the players at intervals of REST_MS and sends a notice to those who rest in the hall.
 * A flag kept per day in the account stops a second one.
 */
import { RespReferencePointSchema } from "../../src/wire/messages";
import { FIRST_DEALS } from "../greeting/content";
import { inPortions } from "../inPortions";
import { dailyPart } from "../players/dailyPart";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import { forResting, REST_MS } from "./content";

const today = dailyPart("resting", () => ({ isTold: false }));

/** Shows a notice to who has been there for a while without playing, once a day. */
export function tellResting(services: Pick<Services, "clock" | "channels" | "rooms" | "tables">) {
  const { clock, channels, rooms, tables } = services;
  const rests = (player: Player) => {
    const { lastLogin, played } = player.account;
    const isHere = played > FIRST_DEALS && clock.now() - lastLogin >= REST_MS;
    // Judged when his portion comes, so whoever has sat down since the round began is left out.
    return isHere && !today.of(player).isTold && !tables.find(player) && !rooms.of(player);
  };
  clock.after(REST_MS, () => {
    // Set again before anybody is told, so that an error below can't end the rounds.
    tellResting(services);
    inPortions(clock, channels.players(), (player) => {
      if (!rests(player)) return;
      today.of(player).isTold = true;
      // Without it the flag could be lost with the process, and he would be told twice.
      player.save();
      player.send(RespReferencePointSchema, forResting);
    });
  });
}
