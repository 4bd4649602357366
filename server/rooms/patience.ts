import { EDismissType } from "../../src/wire/rooms";
import { DAY_MS } from "../days";
import { type Room, stageOf } from "./Room";

const MINUTE_MS = 60_000;
const IDLE_MS = 5 * MINUTE_MS;
/** Promised to a master who leaves his room. */
const WITHOUT_MASTER_MS = 60 * MINUTE_MS;
/** Where friends take all the time they want. */
const UNHURRIED_MS = DAY_MS;
/** Friends may look back at all that they have played before they go on together. */
const AFTERWARDS_MS = 60 * MINUTE_MS;

interface Patience {
  /** How long nothing may happen. */
  time: number;
  /** What the room then ends with. */
  end: EDismissType;
}

/** How long a room waits for its guests; for ever while the server plays for those who are late. */
export function patienceOf(room: Room): Patience | undefined {
  const { rule, guests, master } = room;
  const stage = stageOf(room);
  if (stage === "over") return { time: AFTERWARDS_MS, end: EDismissType.ePlayedOut };
  const time = rule.dismissTimeOut || isForsaken(room) ? IDLE_MS : UNHURRIED_MS;
  if (stage === "plays") {
    // For who has left a deal the server plays. Who was cut off finds his cards again.
    const isCutOff = guests.some(({ presence }) => presence === "cut off");
    return rule.mandateFlag
      ? undefined
      : { time, end: isCutOff ? EDismissType.ePlayerAway : EDismissType.eIdle };
  }
  const away = guests.filter(({ presence }) => presence !== "here");
  if (away.some(({ id }) => id === master)) return { time: WITHOUT_MASTER_MS, end: EDismissType.eMasterAway };
  return { time, end: away.length ? EDismissType.ePlayerAway : EDismissType.eIdle };
}

/** Nobody is there, and somebody has left, who is free for other games only when the room lets him go. */
const isForsaken = ({ guests }: Room) =>
  guests.some(({ presence }) => presence === "left") &&
  guests.every(({ robot, presence }) => robot || presence !== "here");
