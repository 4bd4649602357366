import type { DescMessage, MessageInitShape } from "@bufbuild/protobuf";
import type { Player } from "../players/Player";
import type { Services } from "../Services";
import type { Table } from "../table/Table";

/** Those at whom a player may throw things, and who see them fly. */
export interface Company {
  at: { playId: number } | { roomNo: number };
  has(userId: number): boolean;
  tell<Desc extends DescMessage>(schema: Desc, fields: MessageInitShape<Desc>): void;
}

export const companyAt = (table: Table): Company => ({
  at: { playId: table.playId },
  has: (userId) => table.sitters.some(({ account }) => account.id === userId),
  tell: (schema, fields) => table.tellAll(schema, () => fields),
});

/** Who plays with a player, or waits with him in their room for the next deal; never himself. */
export function companyOf(
  player: Player,
  { playId, roomNo }: { playId: number; roomNo: number },
  { rooms, tables }: Services,
): Company | undefined {
  const table = tables.find(player, playId)?.table;
  const open = rooms.of(player);
  const company = table ? companyAt(table) : open?.room.no === roomNo ? open.companyOf(player) : undefined;
  return company && { ...company, has: (userId) => userId !== player.id && company.has(userId) };
}
