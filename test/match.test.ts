/*
 * Takes players through matches from three sides: signing up and off, playing one to its end, and
 * building one and calling it off. The browser does the tapping, while the tests read the server's
 * contests and accounts directly and move its clock instead of waiting. `stateOf` puts tickets,
 * gold and entry side by side, so that one comparison shows both what was paid and what it was
 * paid for.
 */
import { create } from "@bufbuild/protobuf";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { amountOf, free } from "../server/goods/catalogue";
import { exchange } from "../server/goods/exchange";
import { heldOf } from "../server/goods/holdings";
import { planOf } from "../server/matches/building";
import { entryOf } from "../server/matches/Contest";
import { EMagicFid } from "../src/wire/items";
import { ReqCreateMatchSchema } from "../src/wire/messages";
import { test } from "./app";
import { see, seeOff, tap } from "./eyes/hand";
import { enterHall, type GameServer, loseDeal, PLAYER, winDeal } from "./seat";

/** Nobody waits for them to think. */
const withRobotsAtOnce = test.extend("options", { hurries: true, seed: 9 });

const TICKET = EMagicFid.eFid_Gd_Ticket;
const MINUTE_MS = 60_000;
const HOUR_MS = 60 * 60_000;
const PRIZES = "IMZone/tabs/tab#3";
const BUILT = "IMZone/tabs/tab#5";

/** The match of every evening, for two tickets. */
const EVENING = 201;
/** Begins when it is full, and robots see to that. */
const QUICK = 101;
const UNTIL_FULL_MS = 14_000;
/** Of a match that somebody else has built. */
const OTHERS = { matchId: 299_999, password: "012345" };

/** The player's tickets, his gold, and whether he takes part in a match. */
function stateOf({ accounts, matches }: GameServer, matchId: number) {
  const account = accounts.get(PLAYER)!;
  // A match that can't be found counts as one he takes no part in.
  const contest = matches.find(matchId);
  return [heldOf(account, TICKET), account.gold, !!contest && !!entryOf(contest, PLAYER)];
}

function buildForOthers({ clock, matches }: GameServer) {
  const wish = { matchName: "老街坊", pwd: OTHERS.password, signType: 1, maxPlayer: 8, round: 1, play: 1 };
  // The builder's id is PLAYER + 1, so the match is somebody else's and the player needs its
  // password.
  const plan = planOf(create(ReqCreateMatchSchema, wish), PLAYER + 1, OTHERS.matchId);
  matches.open(plan, clock.now() + HOUR_MS);
}

async function quit(page: Page) {
  await tap(page, "btn_quit_signup");
  await tap(page, "CommonDialog1/btn_left");
  // Waits until signing up is offered again, so that the state compared next is the one after
  // quitting.
  await see(page, "btn_signup/txt");
}

async function typePassword(page: Page, digits: string) {
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "InputPassword");
  // Goes through the text digit by digit, so the leading zero of "012345" is tapped as well.
  for (const digit of digits) await tap(page, `InputPassword/${digit}`);
  // The pad has to be gone before the next tap, which is meant for the screen behind it.
  await seeOff(page, "InputPassword");
}

test("a player signs up and off, by tickets and by password, and pays once for what he does", {
  timeout: 240_000,
}, async ({ page, server }) => {
  await enterHall(page);
  server.accounts.get(PLAYER)!.played = 1;
  // Three tickets for a match that takes two: one is left after signing up, and three again after
  // quitting. A second charge or refund would show.
  exchange(server.players.get(PLAYER)!, free, [amountOf(TICKET, 3)]);
  await tap(page, "AwardResult/btn_ok");
  const { gold } = server.accounts.get(PLAYER)!;

  await tap(page, "icon_2/hall_icon");
  await tap(page, PRIZES);
  await tap(page, "im_info_icon/btn_signup#1");
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "flag_signup_success");
  expect(stateOf(server, EVENING)).toEqual([1, gold, true]);
  await quit(page);
  expect(stateOf(server, EVENING)).toEqual([3, gold, false]);
  await tap(page, "IMSingleSignup/btn_back");

  buildForOthers(server);
  await tap(page, BUILT);
  await tap(page, "im_info_icon/btn_signup");
  // Wrong digits still lead to the match's own screen. Signing up there brings a toast, and
  // tickets, gold and entries stay as they were.
  for (const digit of "111111") await tap(page, `InputPassword/${digit}`);
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "Toast");
  await seeOff(page, "Toast");
  expect(stateOf(server, OTHERS.matchId)).toEqual([3, gold, false]);
  await typePassword(page, OTHERS.password);
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "flag_signup_success");
  // This match is free of tickets and gold, so the entry is all that changes.
  expect(stateOf(server, OTHERS.matchId)).toEqual([3, gold, true]);
});

withRobotsAtOnce(
  "a player is called to his match, finds it again after a reload in a break, and finds his place on the boards",
  { timeout: 240_000 },
  async ({ page, server }) => {
    await enterHall(page);
    const contest = server.matches.find(QUICK)!;
    // The entry is written straight into the contest, past the screens, so `changed` has to be
    // called by hand once it is in.
    contest.entries.push({ players: [PLAYER], payer: PLAYER, signed: server.clock.now() });
    server.matches.changed(contest);
    // Moves the server's clock on rather than waiting for the robots to fill the match.
    server.clock.skip(UNTIL_FULL_MS);
    await see(page, "IMStart");
    await loseDeal(server);
    // Makes the break a minute longer, so that it still lasts when the page has reloaded.
    contest.play!.nextRound! += MINUTE_MS;
    await see(page, "IMRoundOver");
    await page.reload();
    await see(page, "IMRoundOver");

    // Skips just what is left of the break, the added minute included: with 65 seconds to go, it
    // skips 65.
    server.clock.skip(contest.play!.nextRound! - server.clock.now());
    await winDeal(server);
    await see(page, "IMOver");
    expect(contest.play!.contenders[0]!.place).toBeGreaterThan(0);
    await tap(page, "IMOver/btn_sure");
    await tap(page, "CommonDialog1/btn_left");
    await see(page, "btn_quickstart/room_name");

    // The boards are opened from the hall, after the match is over, and have to know him there as
    // well.
    await tap(page, "icon_2/hall_icon");
    await tap(page, "IMZone/btn_rank");
    await see(page, "IMRank/list/row");
    await tap(page, "IMRank/btn_back");
    await tap(page, "IMZone/btn_standings");
    await tap(page, "IMStandings/list/row");
    await see(page, "IMUserTop/myRankItem");
  },
);

test("a player builds a match, signs up for it, and calls it off", { timeout: 240_000 }, async ({
  page,
  server,
}) => {
  await enterHall(page);
  await tap(page, "icon_2/hall_icon");
  await tap(page, "IMZone/btn_create_match");
  await tap(page, "editMatchName");
  await page.keyboard.type("老街坊");
  await tap(page, "editPassword");
  await page.keyboard.type("012345");
  await tap(page, "maxPlayer/32");
  await tap(page, "btn_create");
  await tap(page, "IMSingleSignup/btn_signup");
  await see(page, "flag_signup_success");
  // A function, because the list is asked twice: once with the match in it and once after it was
  // called off. Matches without a builder are left out.
  const built = () => server.matches.all().filter(({ plan }) => plan.builder);
  const [contest] = built();
  expect(contest?.plan).toMatchObject({
    name: "老街坊",
    most: 32,
    builder: { id: PLAYER, password: "012345" },
  });
  expect(contest?.entries).toMatchObject([{ players: [PLAYER] }]);

  await tap(page, "btn_dissmatch");
  // Here the right button agrees, whereas in `quit` it is the left one.
  await tap(page, "CommonDialog1/btn_right");
  await seeOff(page, "IMSingleSignup");
  expect(built()).toEqual([]);
});
