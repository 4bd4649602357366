import { type DescField, type DescMessage, ScalarType } from "@bufbuild/protobuf";
import { expect, vi } from "vitest";
import { DECK } from "../src/rules";
import type { AnswerFrame } from "../src/wire/frame";
import { EMagicFid, WENT } from "../src/wire/items";
import {
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanTributeSchema,
  HandShakeSchema,
  NetMsgSchema,
  ReqLobbyMsgSchema,
  ReqLogoutSchema,
  ReqOtherBonusSchema,
  SysTimeSchema,
} from "../src/wire/messages";
import { seeded } from "./random";
import { test as base } from "./testServer";

const test = base.extend("options", { hurries: true, seed: 1 });

const random = seeded(1);
const pick = <T>(from: readonly T[]) => from[Math.floor(random() * from.length)]!;

/** Where there is gold to be won. */
const atTable = [
  ReqLobbyMsgSchema,
  ReqOtherBonusSchema,
  GuandanNoticeSchema,
  GuandanPlayCardSchema,
  GuandanTributeSchema,
];
const ending: readonly DescMessage[] = [HandShakeSchema, ReqLogoutSchema];
const records = NetMsgSchema.fields
  .flatMap(({ message }) => message?.fields ?? [])
  .map((field) => field.message!)
  .filter((record) => !ending.includes(record));

const NUMBERS = [0, 1, 1, 2, 3, 4, 5, 6, 9, 11, 12, 20, 21, 1001, 2 ** 31 - 1];
const TEXTS = ["", "4", "constructor", "张三"];

/** Values that may stand in these fields, if not together. `known` has those that nobody would hit upon. */
function anyFields(record: DescMessage, known: Record<string, number>): Record<string, unknown> {
  return Object.fromEntries(
    record.fields.map((field) => {
      const value = known[field.name] ?? anyValue(field, known);
      return [field.localName, field.fieldKind === "list" ? pick([[], [value]]) : value];
    }),
  );
}

function anyValue({ message, scalar }: DescField, known: Record<string, number>): unknown {
  if (message) return random() < 0.5 ? anyFields(message, known) : {};
  if (scalar === ScalarType.STRING) return pick(TEXTS);
  if (scalar === ScalarType.BOOL) return random() < 0.5;
  if (scalar === ScalarType.BYTES) return Uint8Array.of(pick(DECK));
  return pick(NUMBERS);
}

/** What has become of a player's gold, by all that he was told. */
function ledgerOf(userId: number, received: readonly AnswerFrame[]) {
  let [gold, tax, deals] = [0, 0, 0];
  for (const { message } of received) {
    const { gameStart, gameOver } = message.gameGuandanMsgBody ?? {};
    const { eventType, info } = message.magicMsgBody?.useMagicNotify ?? {};
    if (info?.magicInfo?.fid === EMagicFid.eFid_Gold) gold += eventType === WENT ? -info.count : info.count;
    if (gameStart?.type === 0) {
      // A deal that has no end was called off, and its tax given back.
      gold += tax - gameStart.gameZoneInfo!.tax;
      tax = gameStart.gameZoneInfo!.tax;
    }
    if (gameOver) {
      gold += gameOver.players.find((player) => player.userId === userId)!.result!.fortune;
      tax = 0;
      deals += 1;
    }
  }
  return { gold, tax, deals };
}

test("whatever a client sends, the server goes on, hears the others, and gives no gold for nothing", async ({
  server,
  join,
}) => {
  const complaints = vi.spyOn(console, "error");
  const [wild, calm] = [await join(), await join()];
  const player = server.players.get(wild.userId)!;
  const { gold: atFirst } = player.account;
  for (let sent = 0; sent < 5000; sent++) {
    const known = { playId: server.tables.find(player)?.table.playId ?? 1, zoneAdaptID: 101 };
    const record = pick(random() < 0.7 ? atTable : records);
    wild.send(record, anyFields(record, known));
    if (sent % 2) await calm.ask(SysTimeSchema, {}, SysTimeSchema);
  }

  await vi.waitFor(() => {
    const { gold, tax, deals } = ledgerOf(wild.userId, wild.received);
    expect(deals).toBeGreaterThan(0);
    expect([atFirst + gold, atFirst + gold + tax]).toContain(player.account.gold);
  });
  expect(complaints).not.toHaveBeenCalled();
});
