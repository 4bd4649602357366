import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import type { Seat } from "./deal";

/** Through whose eyes a deal is told: a player knows his own hand, a spectator all four. */
export type Viewer = Seat | "spectator";

/** Who hears what happens at a table without sitting there. */
export interface Spectator {
  send<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>): void;
}
