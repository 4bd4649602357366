import { EDismissType } from "../../src/wire/rooms";
import type { Room } from "./Room";

const MINUTE = 60_000;
const IDLE = 5 * MINUTE;
/** Promised to a master who leaves his room. */
const WITHOUT_MASTER = 60 * MINUTE;
/** Where friends take all the time they want. */
const DAY = 24 * 60 * MINUTE;

interface Patience {
  /** How long nothing may happen. */
  time: number;
  /** What the room then ends with. */
  end: EDismissType;
}

/** How long a room waits for its guests; for ever while the server plays for those who are late. */
export function patienceOf({ stage, rule, guests, master }: Room): Patience | undefined {
  if (stage === "over") return { time: IDLE, end: EDismissType.ePlayedOut };
  if (stage === "plays" && rule.mandateFlag) return undefined;
  const away = guests.filter(({ presence }) => presence !== "here");
  if (away.some(({ id }) => id === master)) return { time: WITHOUT_MASTER, end: EDismissType.eMasterAway };
  const end = away.length ? EDismissType.ePlayerAway : EDismissType.eIdle;
  return { time: rule.dismissTimeOut ? IDLE : DAY, end };
}
