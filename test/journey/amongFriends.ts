/*
 * Widens the shared table of happenings for a day in friends' rooms: the spread comes first, so
 * the `taps` given here replaces the inherited one and the other names are added. Some happenings
 * act on the server directly, as when robots are seated or a match is opened, while others go
 * through the client's own handlers, as a player's tap would. Each `can` guards what its `happen`
 * takes for granted, such as a friend who has a room.
 */
import { offers } from "../../server/matches/content";
import { freeSeats } from "../../server/rooms/Room";
import { GameMgr } from "../../src/common/game/GameMgr";
import { joinRoom } from "../../src/common/game/joinRoom";
import { kl } from "../../src/core/kl";
import { scenes } from "../../src/engine";
import { HallScene } from "../../src/hall/HallScene";
import { EHallMiddleIconType } from "../../src/wire/hall";
import { EInviteRoomAction as Wants } from "../../src/wire/rooms";
import { EMandateType } from "../../src/wire/table";
import { type Happening, happenings, isInHall } from "./happenings";
import type { World } from "./World";

const MOMENT_MS = 1000;

/**
 * His own room comes first. The friend's is taken where he has none or is not known to the server,
 * and may be missing too.
 */
const roomOf = ({ friend, player, server }: World) =>
  (player && server.rooms.of(player)?.room) ?? friend.room;

/** Robots take the free seats, and every player is ready. */
function letAllBegin(world: World) {
  const { players, rooms, store } = world.server;
  const room = roomOf(world);
  if (!room) return;
  const act = (id: number, wish: Wants, data = "") => rooms.act(players.get(id)!, room.no, wish, data);
  store.transaction("friends", () => {
    // Seats are counted from 0 here and from 1 in the request, so free seat 2 is sent as "3". The
    // master does the inviting.
    for (const seat of freeSeats(room)) act(room.master, Wants.eInviteAi, `${seat + 1}`);
    for (const { id, robot } of room.guests) if (!robot) act(id, Wants.eReady);
  });
}

/** He has signed up for one long ago. */
function beginMatch({ player, server }: World) {
  const { clock, matches } = server;
  const now = clock.now();
  let matchId = 900;
  // With 900 and 901 taken, the new match gets 902.
  while (matches.find(matchId)) matchId++;
  // Later keys win over the first offer's plan. As many robots are allowed as there are places.
  const plan = { ...offers[0]!.plan, matchId, least: 4, robots: 8, most: 8, rounds: 1, deals: 1 };
  const contest = matches.open(plan, now + MOMENT_MS);
  // The entry goes in before `changed` and `show` are called, so both are given a contest that he
  // is already in.
  contest.entries.push({ players: [player!.id], payer: player!.id, signed: now });
  matches.changed(contest);
  matches.show(contest, [player!]);
}

/** What can happen to a player who spends his day in friends' rooms. */
export const amongFriends: Record<string, Happening> = {
  ...happenings,
  taps: { weight: 40, can: () => !isInHall(), happen: (world) => world.tapAny() },
  "all want to play": { weight: 15, can: ({ player }) => !!player, happen: letAllBegin },
  "a match of his begins": { weight: 1, can: ({ player }) => !!player, happen: beginMatch },
  "lets the server play": {
    weight: 40,
    can: () => kl.DATACENTER.GAME_DATA.isInviteRoom && scenes.current === "GameScene",
    async happen(world) {
      kl.NET.LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
      await world.live(20);
    },
  },
  "has enough of gold": {
    weight: 100,
    can: () => kl.DATACENTER.GAME_DATA.isGold && scenes.current === "GameScene",
    happen: () => GameMgr.instance.onClickBtnExitGame(),
  },
  "joins the friend": {
    weight: 200,
    can: ({ friend }) => isInHall() && !!friend.room,
    happen: ({ friend }) => void joinRoom(friend.room!.no),
  },
  "goes back to his room, or opens one": {
    weight: 200,
    can: isInHall,
    happen: () => scenes.root.get(HallScene)!.hallMiddleIconClick(EHallMiddleIconType.eInviteIcon),
  },
};
