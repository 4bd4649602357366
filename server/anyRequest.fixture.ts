import { type DescField, type DescMessage, ScalarType } from "@bufbuild/protobuf";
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
} from "../src/wire/messages";
import { pick, type Random } from "./random";
import type { TestClient } from "./TestClient";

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

/** Values that nobody would hit upon, by the names of their fields. */
type Known = Record<string, number>;

/** Sends anything that a client could, if it makes sense or not. */
export function sendAny(client: TestClient, known: Known, random: Random) {
  const record = pick(random() < 0.7 ? atTable : records, random);
  client.send(record, anyFields(record, known, random));
}

/** Values that may stand in these fields, if not together. */
function anyFields(record: DescMessage, known: Known, random: Random): Record<string, unknown> {
  return Object.fromEntries(
    record.fields.map((field) => {
      const value = known[field.name] ?? anyValue(field, known, random);
      return [field.localName, field.fieldKind === "list" ? pick([[], [value]], random) : value];
    }),
  );
}

function anyValue({ message, scalar }: DescField, known: Known, random: Random): unknown {
  if (message) return random() < 0.5 ? anyFields(message, known, random) : {};
  if (scalar === ScalarType.STRING) return pick(TEXTS, random);
  if (scalar === ScalarType.BOOL) return random() < 0.5;
  if (scalar === ScalarType.BYTES) return Uint8Array.of(pick(DECK, random));
  return pick(NUMBERS, random);
}

/** What has become of a player's gold, by all that he was told. */
export class Ledger {
  /** How many deals he has heard the end of. */
  deals = 0;
  private gold = 0;
  /** What he has paid for the others, by their play ids. */
  private readonly taxes = new Map<number, number>();

  constructor(private readonly userId: number) {}

  enter({ message }: AnswerFrame) {
    const { gameStart, gameOver } = message.gameGuandanMsgBody ?? {};
    const { eventType, info, subInfo = [] } = message.magicMsgBody?.useMagicNotify ?? {};
    for (const item of [info, ...subInfo]) {
      if (item?.magicInfo?.fid !== EMagicFid.eFid_Gold) continue;
      this.gold += eventType === WENT ? -item.count : item.count;
    }
    if (gameStart?.type === 0) this.taxes.set(gameStart.playId, gameStart.gameZoneInfo!.tax);
    const own = gameOver?.players.find(({ userId }) => userId === this.userId);
    if (gameOver && own) {
      this.gold += own.result!.fortune - (this.taxes.get(gameOver.playId) ?? 0);
      this.taxes.delete(gameOver.playId);
      this.deals += 1;
    }
  }

  /** A deal that ends without a word was called off, and its tax given back. */
  balance(goesOn: (playId: number) => boolean): number {
    const open = [...this.taxes].filter(([playId]) => goesOn(playId));
    return open.reduce((gold, [, tax]) => gold - tax, this.gold);
  }
}
