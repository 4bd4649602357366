/*
 * Guards against searches that slow down as matches and rooms pile up. For each kind it fills a
 * server with a few, times many searches for one player, adds thousands and times them again. Only
 * the ratio counts, so the machine's speed hardly matters.
 */
import { create } from "@bufbuild/protobuf";
import { expect } from "vitest";
import { ReqCreateMatchSchema } from "../src/wire/messages";
import { planOf } from "./matches/building";
import { offers } from "./matches/content";
import type { Player } from "./players/Player";
import { rule } from "./rooms/rooms.fixture";
import type { startServer } from "./start";
import { test } from "./testServer";

type Server = Awaited<ReturnType<typeof startServer>>;

const HOUR_MS = 60 * 60_000;
/** What the machine may do beside. */
const NOISE_US = 50_000;
const wish = create(ReqCreateMatchSchema, { signType: 1, maxPlayer: 8, round: 3, play: 2 });

/** What there is more and more of, and how a player finds his own. */
const kinds: [
  what: string,
  add: (server: Server, no: number) => void,
  find: (server: Server, player: Player) => void,
][] = [
  [
    "match",
    ({ matches, clock }, no) => matches.open(planOf(wish, no, 200_000 + no), clock.now() + HOUR_MS + no),
    ({ matches, clock }, player) => {
      matches.find(offers[0]!.plan.matchId, player);
      matches.concerning([player.id]);
      matches.findBuilt((list) => list.page({ startNo: 1, count: 10 }, clock.now()));
    },
  ],
  [
    "room",
    ({ accounts, players, rooms, tables }) => {
      // Two new accounts for each room, so that both owners and onlookers grow in number with the
      // rooms.
      const [owner, onlooker] = [accounts.register({}), accounts.register({})];
      rooms.open(players.of(owner.account), rule);
      tables.audience.join(players.of(onlooker.account), rooms.of(players.of(owner.account))!.houses[0]!);
    },
    ({ rooms }, player) => rooms.seenBy(player),
  ],
];

test.for(kinds)(
  "a player finds his %s as quickly among thousands",
  async ([, add, find], { server, join }) => {
    const player = server.players.get((await join()).userId)!;
    const fill = (from: number, to: number) => {
      for (let no = from; no < to; no++) add(server, no);
    };
    const timeToFind = () => {
      // Processor time in microseconds, not time on the clock: waiting isn't counted.
      const began = process.cpuUsage();
      for (let times = 0; times < 20_000; times++) find(server, player);
      return process.cpuUsage(began).user;
    };
    fill(0, 10);
    // A first round whose time is thrown away, so that the one compared doesn't include warming
    // up.
    timeToFind();
    const before = timeToFind();
    fill(10, 2000);
    // There are now 200 times as many. A search through all of them would take far more than the
    // tenfold that is allowed here.
    expect(timeToFind()).toBeLessThan(10 * before + NOISE_US);
  },
);
