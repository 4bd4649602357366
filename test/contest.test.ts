/*
 * Plays a match of two rounds, with two deals in each, through the real page, while the server's
 * clock is moved by hand. The player signs up on screen, and a skipped minute brings the start. A
 * round then goes back and forth between a lost deal, a look at the page and a skip to the next
 * table or round. Reloads during the waits show that the page finds its way back.
 */
import { create } from "@bufbuild/protobuf";
import { planOf } from "../server/matches/building";
import { ReqCreateMatchSchema } from "../src/wire/messages";
import { test } from "./app";
import { see, tap } from "./eyes/hand";
import { enterHall, findTable, type GameServer, loseDeal, PLAYER } from "./seat";

const SECOND_MS = 1000;
const MINUTE_MS = 60_000;
const WISH = {
  matchName: "老街坊",
  pwd: "012345",
  signType: 1,
  maxPlayer: 8,
  round: 2,
  play: 2,
  roundRest: [10],
};

/** The player has built it himself, and robots come as well. All tables wait for each other after each deal. */
function openMatch({ clock, matches }: GameServer) {
  const plan = planOf(create(ReqCreateMatchSchema, WISH), PLAYER, 299_999);
  return matches.open({ ...plan, robots: 8, dealsTogether: true, basePoint: 10 }, clock.now() + MINUTE_MS);
}

test("a player plays a match from its sign-up to its end, and finds it again between deals and rounds", {
  timeout: 240_000,
}, async ({ page, server }) => {
  const playDeal = async () => {
    await findTable(server);
    // The others take their time.
    for (const table of contest.play!.tables) table.due! += 60 * MINUTE_MS;
    await loseDeal(server);
  };
  const playRound = async () => {
    await playDeal();
    await see(page, "IMRoundStatics/stake/lb_multiple");
    await see(page, "IMGameOver");
    await page.reload();
    await see(page, "IMGameOver");
    passUntil(() => !!server.tables.find(server.players.get(PLAYER)!));
    await playDeal();
    // The first round ends with a time for the next one; the last has none, and there the stage
    // tells.
    passUntil(() => !!contest.play!.nextRound || contest.stage === "over");
  };
  const passUntil = (isSo: () => boolean) => {
    // Nothing is awaited here, so the condition has to come true through what the skip itself sets
    // off.
    while (!isSo()) server.clock.skip(SECOND_MS);
  };
  await enterHall(page);
  const contest = openMatch(server);
  await tap(page, "icon_2/hall_icon");
  await tap(page, "IMZone/tabs/tab#5");
  await tap(page, "im_info_icon/btn_signup");
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "flag_signup_success");

  server.clock.skip(MINUTE_MS);
  await playRound();
  await see(page, "IMRoundOver");
  await page.reload();
  await see(page, "IMRoundOver");

  server.clock.skip(contest.play!.nextRound! - server.clock.now());
  await playRound();
  await tap(page, "IMOver/btn_sure");
  await see(page, "btn_quickstart/room_name");
});
