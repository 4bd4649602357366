/*
 * Walks the lobby's match zones tab by tab, then the list of player-built matches as it fills. The
 * stops must run in order, since each goes on from the screen the last one left. Matches are
 * opened straight on the game server with `build`, and `comeBack` then enters the list anew.
 */
import { create } from "@bufbuild/protobuf";
import type { Page } from "playwright-core";
import { planOf } from "../../server/matches/building";
import { ReqCreateMatchSchema } from "../../src/wire/messages";
import { see, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

const MINUTE_MS = 60_000;
const NAMES = ["老街坊掼蛋赛", "周五公司联谊赛", "茶馆午场", "江淮十六字长名字的掼蛋邀请赛啊"];

/** Players build matches, one every few minutes. The first is the player's own. */
function build({ clock, matches }: GameServer, count: number) {
  for (let i = 0; i < count; i++) {
    // Counted anew on each turn from the matches the server holds, so a later call goes on where
    // the last one ended. Index 0 belongs to PLAYER, and each later one to the next id.
    const index = matches.all().filter(({ plan }) => plan.builder).length;
    // The remainders vary the matches: index 5, for example, takes the second name, mode 1, sign
    // type 1 and 8 << 1 = 16 players.
    const wish = create(ReqCreateMatchSchema, {
      matchName: NAMES[index % NAMES.length],
      matchMode: index % 2,
      signType: 1 + (index % 3 === 1 ? 1 : 0),
      maxPlayer: 8 << (index % 4),
      round: 3,
      play: 2,
      individual: 1,
    });
    // Index 0 begins 12 minutes from now, index 1 after 21, index 299 after 2703.
    const begins = clock.now() + (12 + 9 * index) * MINUTE_MS;
    matches.open(planOf(wish, PLAYER + index, 200_000 + index), begins);
  }
}

/**
 * Needs the list to be open, as it leaves by the list's own back button.
 */
const comeBack = async (page: Page) => {
  await tap(page, "IMSelfMatchList/btn_back");
  await tap(page, "IMZone/tabs/tab#5");
  await see(page, "IMSelfMatchList");
};

/** The zones, and the lists of matches that players build: with none, one, and three hundred. */
export const stops: Stop[] = [
  {
    name: "hot",
    async go(page) {
      await enterHall(page);
      await tap(page, "icon_2/hall_icon");
      await see(page, "im_zone_icon");
    },
  },
  ...[2, 3, 4].map((tab) => ({
    name: `zone${tab}`,
    async go(page: Page) {
      await tap(page, `IMZone/tabs/tab#${tab}`);
      await see(page, "im_info_icon");
    },
  })),
  {
    name: "none",
    async go(page) {
      await tap(page, "IMZone/tabs/tab#5");
      await see(page, "IMSelfMatchList/empty");
    },
  },
  {
    name: "one",
    async go(page, server) {
      build(server, 1);
      await comeBack(page);
    },
  },
  {
    name: "threeHundred",
    async go(page, server) {
      // With the one from the stop before, this makes 300.
      build(server, 299);
      await comeBack(page);
    },
  },
  {
    name: "own",
    go: (page) => tap(page, "IMSelfMatchList/tabs/tab#2"),
  },
];
