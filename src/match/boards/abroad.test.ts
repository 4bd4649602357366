/*
 * Checks that the client goes by the server's days and not by those of the place where it runs.
 * The first test logs in to a server and looks for the player on the board of the day; the second
 * feeds in times directly and compares the dates.
 */
import { expect } from "vitest";
import { dateOf, calendar as serverCalendar } from "../../../server/days";
import type { Contest } from "../../../server/matches/Contest";
import { offers } from "../../../server/matches/content";
import { newPlay } from "../../../server/matches/play/Play";
import { logIn, test, until } from "../../../test/unit/online";
import { receive } from "../../../test/unit/receive";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { EMatchListType } from "../../wire/matches";
import { SysTimeSchema } from "../../wire/messages";
import { IMRankScoreItem } from "./IMRankScoreItem";

// China is eight hours ahead of UTC: at 00:30 and 07:59 the UTC date is still that of the day
// before, at 23:59 it is the same.
test.for(["00:30", "07:59", "23:59"])(
  "at %s in China a player abroad finds himself on the board of that day",
  async (time, { server, net: _ }) => {
    const { clock, matches } = server;
    clock.skip(serverCalendar.timeOn(clock.now(), time, 1) - clock.now());
    await renewPopLayer();
    await logIn();
    const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
    // The date is compared once the difference to the server's time is known.
    await until(() => COMMON_DATA.theDifTime);
    expect(COMMON_DATA.serverTimeFormatDate).toBe(dateOf(clock.now()));

    const { plan } = offers[0]!;
    const play = newPlay([{ players: [USER_DATA.userID] }], [], clock.now());
    play.contenders[0]!.score = { points: 6, levels: 1, against: 0 };
    // Entered before the screen opens, so that the ranking it asks for can hold the player.
    matches.boards.enter({ plan, play, ended: clock.now() } as Contest);
    const listType = EMatchListType.eInstMatchList;
    const screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.im_rank, { listType }))!;
    await until(() =>
      screen.inChildren(IMRankScoreItem).some(({ node }) => node.name === "row" && node.active),
    );
  },
);

test("players of a server elsewhere have its days", ({ net: _ }) => {
  const systime = Date.parse("2027-01-01T04:59Z");
  const dayAt = (minutesAhead?: number) => {
    receive(SysTimeSchema, { systime, minutesAhead });
    return kl.DATACENTER.COMMON_DATA.serverTimeFormatDate;
  };
  // Five hours behind UTC, 04:59 is 23:59 of the evening before.
  expect([dayAt(), dayAt(0), dayAt(-300)]).toEqual(["2027-01-01", "2027-01-01", "2026-12-31"]);
});
