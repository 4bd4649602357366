import type { DescMessage, MessageShape } from "@bufbuild/protobuf";
import { type Answered, type Handler, on } from "../answers/handler";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import type { Seat } from "./deal";
import type { Table } from "./Table";

/** Handles what a player does at his table. What comes too late for its deal is not answered. */
export function atTable<Desc extends DescMessage>(
  schema: Desc,
  handle: (
    table: Table,
    seat: Seat,
    request: MessageShape<Desc>,
    player: Player,
    services: Services,
  ) => Answered,
): Handler {
  return on(schema, (player, request, services) => {
    const place = services.tables.find(player, (request as { playId?: number }).playId);
    return place && handle(place.table, place.seat, request, player, services);
  });
}
