import { create } from "@bufbuild/protobuf";
import { planOf } from "../server/matches/building";
import { ReqCreateMatchSchema } from "../src/wire/messages";
import { test } from "./app";
import { see, tap } from "./eyes/hand";
import { enterHall, findTable, type GameServer, PLAYER, playOut } from "./seat";

const MINUTE_MS = 60_000;
const WISH = {
  matchName: "老街坊",
  pwd: "012345",
  signType: 1,
  maxPlayer: 8,
  round: 2,
  play: 1,
  roundRest: [10],
};

/** The player has built it himself, and robots come as well. */
function openMatch({ clock, matches }: GameServer) {
  const plan = planOf(create(ReqCreateMatchSchema, WISH), PLAYER, 299_999);
  return matches.open({ ...plan, robots: 8 }, clock.now() + MINUTE_MS);
}

test("a player plays a match from its sign-up to its end, and finds it again in a break", {
  timeout: 240_000,
}, async ({ page, server }) => {
  const playDeal = async () => {
    await findTable(server);
    await see(page, "gamedesk_ui");
    playOut(server);
  };
  await enterHall(page);
  const contest = openMatch(server);
  await tap(page, "icon_2/hall_icon");
  await tap(page, "IMZone/tabs/tab#5");
  await tap(page, "im_info_icon/btn_signup");
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "flag_signup_success");

  server.clock.skip(MINUTE_MS);
  await playDeal();
  await see(page, "IMRoundOver");
  await page.reload();
  await see(page, "IMRoundOver");

  server.clock.skip(contest.play!.nextRound! - server.clock.now());
  await playDeal();
  await tap(page, "IMOver/btn_sure");
  await see(page, "btn_quickstart/room_name");
});
