import { readable } from "../../src/wire/names";
import {
  EDismissType,
  EInviteRoomAction,
  ERoomPlayerActionType,
  LONGEST_TEAM_NAME,
} from "../../src/wire/rooms";
import type { Account } from "../accounts/Account";
import { passesForHouse } from "../players/passesForHouse";
import { beginAgain, type Seat } from "../table/deal";
import {
  freeSeats,
  type Guest,
  guestAt,
  guestOf,
  guestsAt,
  isDuplicate,
  newGuest,
  newRobotGuest,
  type Room,
  type RoomTable,
  remove,
  stageOf,
  tableNoOf,
  tableOf,
} from "./Room";
import { teamOf } from "./teams";

const Done = ERoomPlayerActionType;

/** What a guest has done, for all to hear or for one. */
export interface News {
  action: ERoomPlayerActionType;
  guest: Guest;
  to?: Guest;
}

/** Why a request is refused, as the player is told. */
type Refusal = string;

/** What came of one that isn't. */
export interface Change {
  news: readonly News[];
  /** The room has ended with it. */
  end?: EDismissType;
  /** At this table the cards are dealt, whoever is ready. */
  deals?: number;
}

type NewRobot = () => Account;

interface Right {
  /** Others may not. */
  isMasters?: true;
  /** At any other time it is too early at the guest's table, or too late. */
  stage?: RoomTable["stage"];
  act(room: Room, guest: Guest, data: string, newRobot: NewRobot): Change | Refusal;
}

/** All that guests can do in their room, and which of them when. */
export const rights: Partial<Record<EInviteRoomAction, Right>> = {
  [EInviteRoomAction.eLeaveRoom]: { act: leave },
  [EInviteRoomAction.eDismissRoom]: {
    isMasters: true,
    act: () => ({ news: [], end: EDismissType.eByMaster }),
  },
  [EInviteRoomAction.eKickPlayer]: { isMasters: true, act: kick },
  [EInviteRoomAction.eInviteAi]: { isMasters: true, act: inviteRobot },
  [EInviteRoomAction.eEditTeamName]: { act: nameTeam },

  [EInviteRoomAction.eReady]: { stage: "gathers", act: (_, guest) => getReady(guest, true) },
  [EInviteRoomAction.eCancelReady]: { stage: "gathers", act: (_, guest) => getReady(guest, false) },
  [EInviteRoomAction.eChangeSeatId]: { stage: "gathers", act: changeSeat },
  [EInviteRoomAction.eSwitchSeatAgree]: { stage: "gathers", act: agreeToSwap },
  [EInviteRoomAction.eTrainModeStartGame]: { stage: "gathers", act: practise },

  [EInviteRoomAction.eContinueGame]: { stage: "over", isMasters: true, act: goOn },
};

const WRONG_TIME: Record<RoomTable["stage"], string> = {
  gathers: "房间还没有打完",
  plays: "牌局进行中，请在本局结束后操作",
  over: "房间已经打完",
};

const PLAYED_FOR = "已打过牌，不能换座";

/** A player wants something of a room. */
export function act(
  room: Room,
  id: number,
  action: EInviteRoomAction,
  data: string,
  newRobot: NewRobot,
): Change | Refusal {
  const guest = guestOf(room, id);
  const right = rights[action];
  if (!guest || !right) return "您不在这个房间里";
  if (right.isMasters && id !== room.master) return "只有房主可以操作";
  const { stage } = tableOf(room, guest);
  if (right.stage && right.stage !== stage) return WRONG_TIME[stage];
  return right.act(room, guest, data, newRobot);
}

/** A player takes the first free seat. */
export function enter(room: Room, id: number): Change | Refusal {
  if (!freeSeats(room).length) return "房间已满";
  const open = openSeats(room);
  if (!open.length) return WRONG_TIME.over;
  const seat = open.find((seat) => maySit(room, id, seat));
  if (seat === undefined) return "您已经看过这些牌了";
  const newcomer = { ...newGuest(id, seat), ...wonBefore(room, id) };
  room.guests.push(newcomer);
  return tell(Done.eEnterRoom, newcomer);
}

/** Whoever has played here and left goes on from where he was. */
function wonBefore({ tables }: Room, id: number) {
  const deals = tables.flatMap(({ deals }) => deals);
  const played = deals.flatMap(({ players }) => players.filter((player) => player.id === id));
  return {
    points: played.reduce((sum, { won }) => sum + won, 0),
    wins: played.filter(({ won }) => won > 0).length,
    firsts: played.filter(({ place }) => place === 1).length,
  };
}

/** Those at a table that has still deals to play. */
const openSeats = (room: Room) =>
  freeSeats(room).filter((seat) => room.tables[tableNoOf(seat)]!.stage === "gathers");

const hasPlayedAt = ({ deals }: RoomTable, id: number) =>
  deals.some(({ players }) => players.some((player) => player.id === id));

/** Whoever has played at one of two tables, or watched, would know the cards at the other. */
const maySit = ({ tables, dealt, witnesses }: Room, id: number, seat: Seat) =>
  !(dealt.length && witnesses.includes(id)) &&
  tables.every((table, no) => no === tableNoOf(seat) || !hasPlayedAt(table, id));

/** Whoever has played at one of two tables would know the cards at the other. */
export const mayWatch = (room: Room, id: number) =>
  !!room.rule.spectator &&
  stageOf(room) !== "over" &&
  !guestOf(room, id) &&
  !(isDuplicate(room) && room.tables.some((table) => hasPlayedAt(table, id)));

export function comeBack(guest: Guest): Change {
  if (guest.presence === "here") return { news: [] };
  guest.presence = "here";
  return tell(Done.eReturnRoom, guest);
}

/** The line of a guest who is in the room breaks, or holds again. */
export function setOnline(guest: Guest, isOnline: boolean): Change {
  const presence = isOnline ? "here" : "cut off";
  if (guest.presence === "left" || guest.presence === presence) return { news: [] };
  guest.presence = presence;
  return tell(isOnline ? Done.eOnline : Done.eOffline, guest);
}

/**
 * After a deal those go who have left it, and whom the master has thrown out meanwhile. He himself keeps his seat until
 * all is played, and then everybody does with whom the same room may be played again.
 */
export function dropGone(room: Room): Change {
  const isGone = (guest: Guest) => {
    const { stage } = tableOf(room, guest);
    if (stage === "plays") return false;
    const keepsSeat = stage === "over" ? !isDuplicate(room) : guest.id === room.master;
    return guest.isKicked || (guest.presence === "left" && !keepsSeat);
  };
  const gone = room.guests.filter(isGone);
  for (const guest of gone) giveUpSeat(room, guest);
  return {
    news: gone.map((guest) => ({ action: guest.isKicked ? Done.eKickPlayer : Done.eLeaveRoom, guest })),
  };
}

/** A table that all players have left is played on by robots: the other one has begun to compare itself with it. */
export function replaceLeavers(room: Room, newRobot: NewRobot): Change {
  const isLeft = (tableNo: number) =>
    room.tables[tableNo]!.stage === "gathers" && guestsAt(room, tableNo).every(({ robot }) => robot);
  const seats = room.dealt.length && room.rule.allowAI ? freeSeats(room) : [];
  return {
    news: seats
      .filter((seat) => isLeft(tableNoOf(seat)))
      .flatMap((seat) => seatRobot(room, seat, newRobot).news),
  };
}

const areAllHere = (guests: readonly Guest[]) => guests.every(({ presence }) => presence === "here");

const tell = (action: ERoomPlayerActionType, guest: Guest): Change => ({ news: [{ action, guest }] });

/** During a deal everybody keeps his seat, and the master until all is played. */
function leave(room: Room, guest: Guest): Change {
  const hadLeft = guest.presence === "left";
  guest.presence = "left";
  if (tableOf(room, guest).stage === "plays")
    return hadLeft ? { news: [] } : tell(Done.eLeaveRoomInGame, guest);
  guest.isReady = false;
  if (guest.id !== room.master || tableOf(room, guest).stage === "over") giveUpSeat(room, guest);
  return tell(Done.eLeaveRoom, guest);
}

/** At the other table they may still need a master. */
function giveUpSeat(room: Room, guest: Guest) {
  remove(room, guest);
  if (!guestOf(room, room.master)) room.master = heirOf(room)?.id ?? room.master;
}

/** Who is there comes before who has only kept his seat. */
export function heirOf({ guests, master }: Room): Guest | undefined {
  const players = guests.filter(({ id, robot }) => !robot && id !== master);
  return players.find(({ presence }) => presence === "here") ?? players[0];
}

function kick(room: Room, master: Guest, data: string): Change | Refusal {
  const guest = guestOf(room, Number(data));
  if (!guest || guest === master) return "该玩家不在房间里";
  if (tableOf(room, guest).stage === "plays") guest.isKicked = true;
  else remove(room, guest);
  return tell(Done.eKickPlayer, guest);
}

function nameTeam({ teamNames }: Room, guest: Guest, data: string): Change | Refusal {
  const name = readable(data);
  if (!name || name.length > LONGEST_TEAM_NAME) return `队名请用1到${LONGEST_TEAM_NAME}个字`;
  if (passesForHouse(name)) return "队名包含不可用的词，请换一个";
  teamNames[teamOf(guest.seat)] = name;
  return tell(Done.eEditTeamName, guest);
}

function getReady(guest: Guest, isReady: boolean): Change {
  guest.isReady = isReady;
  return tell(isReady ? Done.eReady : Done.eCancelReady, guest);
}

/** Who sits there is asked. At two tables those who have begun to play keep their seats. */
function changeSeat(room: Room, guest: Guest, data: string): Change | Refusal {
  const seat = Number(data) - 1;
  const holder = guestAt(room, seat);
  const isFree = openSeats(room).includes(seat);
  if (!(holder || isFree) || holder === guest || holder?.robot) return "不能换到这个座位";
  if ([guest, holder].some((moved) => moved && keepsSeat(room, moved))) return PLAYED_FOR;
  if (holder) {
    guest.wants = seat;
    return { news: [{ action: Done.eSwitchSeatReq, guest, to: holder }] };
  }
  guest.seat = seat;
  return tell(Done.eChangeSeatId, guest);
}

function keepsSeat(room: Room, guest: Guest): boolean {
  const table = tableOf(room, guest);
  return isDuplicate(room) && (table.stage !== "gathers" || hasPlayedAt(table, guest.id));
}

function agreeToSwap(room: Room, guest: Guest, data: string): Change | Refusal {
  const asker = guestAt(room, Number(data) - 1);
  if (!asker || asker.wants !== guest.seat) return "对方已不想换座";
  if ([asker, guest].some((moved) => keepsSeat(room, moved))) return PLAYED_FOR;
  [asker.seat, guest.seat] = [guest.seat, asker.seat];
  for (const moved of [asker, guest]) moved.wants = undefined;
  return { news: [asker, guest].map((moved) => ({ action: Done.eSwitchSeat, guest: moved })) };
}

function inviteRobot(room: Room, _: Guest, data: string, newRobot: NewRobot): Change | Refusal {
  const seat = Number(data) - 1;
  if (!room.rule.allowAI) return "本房间不能加入AI";
  const { stage } = room.tables[tableNoOf(seat)] ?? {};
  if (stage && stage !== "gathers") return WRONG_TIME[stage];
  if (!freeSeats(room).includes(seat)) return "这个座位已经有人了";
  return seatRobot(room, seat, newRobot);
}

/** As players see it, a robot here has done nothing before: at the table, too, it is of the first grade. */
function seatRobot(room: Room, seat: number, newRobot: NewRobot): Change {
  const guest = newRobotGuest({ ...newRobot(), nickname: "机器人", won: 0 }, seat);
  room.guests.push(guest);
  return tell(Done.eEnterRoom, guest);
}

/** Nobody has to get ready, and robots play for those who are missing. */
function practise(room: Room, guest: Guest, _: string, newRobot: NewRobot): Change | Refusal {
  if (!room.rule.trainMode) return "只有练习房可以直接开局";
  const tableNo = tableNoOf(guest.seat);
  if (!areAllHere(guestsAt(room, tableNo))) return "有玩家离开了，请等他回来";
  const news = openSeats(room).flatMap((seat) => seatRobot(room, seat, newRobot).news);
  return { news, deals: tableNo };
}

/** The same friends play the same room again, from the beginning. */
function goOn(room: Room, master: Guest): Change | Refusal {
  if (stageOf(room) !== "over") return "另一桌还没有打完";
  if (freeSeats(room).length || !areAllHere(room.guests)) return "有玩家已离开，无法继续";
  for (const table of room.tables) {
    const series = beginAgain(table.series);
    Object.assign(table, { stage: "gathers", series, levels: series.levels, deals: [] });
  }
  room.dealt = [];
  room.witnesses = [];
  room.logNo = undefined;
  for (const guest of room.guests) Object.assign(guest, { points: 0, wins: 0, firsts: 0 });
  return tell(Done.eContinueGame, master);
}
