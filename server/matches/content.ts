import { EMagicFid } from "../../src/wire/enums";
import { EMatchType } from "../../src/wire/matches";

const ALONE = 1;
const WHEN_FULL = 1;
const AT_A_TIME = 2;
const DAY = 24 * 60 * 60 * 1000;

interface Match {
  id: number;
  type: number;
  name: string;
  players: number;
  rounds: number;
  tickets: number;
  award: string;
  rule: string;
  /** The hour at which it begins every day. Without one it begins when it is full. */
  hour?: number;
}

export const matches: Match[] = [
  {
    id: 101,
    type: EMatchType.eInstMatch,
    name: "新手快赛",
    players: 16,
    rounds: 2,
    tickets: 0,
    award: "2万金币",
    rule: "满16人开赛，每轮一局，积分前4名晋级决赛。",
  },
  {
    id: 102,
    type: EMatchType.eInstMatch,
    name: "金币大奖赛",
    players: 32,
    rounds: 3,
    tickets: 1,
    award: "10万金币",
    rule: "满32人开赛，每轮一局，逐轮淘汰一半选手。",
  },
  {
    id: 201,
    type: EMatchType.eESport,
    name: "每晚冠军赛",
    players: 64,
    rounds: 4,
    tickets: 2,
    award: "500钻石",
    rule: "每晚八点开赛，四轮积分决出冠军。",
    hour: 20,
  },
];

/** The matches of a type as the messages tell of them. */
export function matchesOf(type: number, now: number) {
  return matches
    .filter((match) => match.type === type)
    .map((match) => ({
      matchId: match.id,
      matchName: match.name,
      matchType: match.type,
      matchAdaptId: 1,
      matchRule: match.rule,
      awardName: match.award,
      signType: ALONE,
      beginType: match.hour === undefined ? WHEN_FULL : AT_A_TIME,
      beginTime: match.hour === undefined ? 0 : nextTime(match.hour, now),
      ticketId: match.tickets ? EMagicFid.eFid_Gd_Ticket : 0,
      ticketCount: match.tickets,
      teamCount: match.players,
      maxPlayerCount: match.players,
      roundCount: match.rounds,
      playCount: 1,
      individual: 1,
    }));
}

function nextTime(hour: number, now: number): number {
  const today = new Date(now).setHours(hour, 0, 0, 0);
  return today > now ? today : today + DAY;
}
