/*
 * Plays a private match with three pages on one server: the first player has built it, and two
 * friends sign up. The match is opened on the server's own objects, and its clock is moved by
 * hand, so that neither an hour's wait nor two days take real time. Steps alternate between pages
 * and server, and each see makes sure that a page has caught up before the next step relies on it.
 */
import { create } from "@bufbuild/protobuf";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { planOf } from "../server/matches/building";
import { ReqCreateMatchSchema } from "../src/wire/messages";
import { test as app, openGame } from "./app";
import { see, tap } from "./eyes/hand";
import { enterHall, type GameServer, PLAYER } from "./seat";

const SECOND_MS = 1000;
const HOUR_MS = 3600 * SECOND_MS;
const PASSWORD = "012345";

const test = app
  .extend("options", { hurries: true, seed: 5 })
  .extend("friend", ({ browser, server }, { onCleanup }) => openGame(browser, server.address, onCleanup))
  .extend("other", ({ browser, server }, { onCleanup }) => openGame(browser, server.address, onCleanup));

/** The first player has built it. */
function openMatch({ clock, matches }: GameServer, matchName: string, matchId: number) {
  // Eight places less six robots leave two, just enough for the two friends.
  const wish = { matchName, pwd: PASSWORD, signType: 1, maxPlayer: 8, round: 1, play: 1, individual: 1 };
  const plan = planOf(create(ReqCreateMatchSchema, wish), PLAYER, matchId);
  return matches.open({ ...plan, robots: 6 }, clock.now() + HOUR_MS);
}

/**
 * The rows which lookAt counts are on this tab, so it has to be opened first.
 */
async function openMatches(page: Page) {
  await tap(page, "icon_2/hall_icon");
  await tap(page, "IMZone/tabs/tab#5");
}

/**
 * Needs the list of matches on the screen. The password is asked for at each match, and its digits
 * are tapped one by one on the game's own keypad.
 */
async function lookAt(page: Page, row: number) {
  await tap(page, `im_info_icon/btn_signup#${row}`);
  for (const digit of PASSWORD) await tap(page, `InputPassword/${digit}`);
  await see(page, "IMSingleSignup/entry");
}

test("friends come to a match that one of them has built, and find its ranking days later", {
  timeout: 400_000,
}, async ({ page, friend, other, server }) => {
  for (const player of [page, friend, other]) await enterHall(player);
  const match = openMatch(server, "老街坊", 299_998);
  const clash = openMatch(server, "新街坊", 299_999);
  for (const player of [page, friend, other]) await openMatches(player);
  // The builder comes to his match without a password, so lookAt would wait in vain for the
  // keypad.
  await tap(page, "im_info_icon/btn_signup#1");
  for (const player of [friend, other]) await lookAt(player, 1);

  // The first tap ends the signing up, the second opens it again; only then can the friends sign
  // up.
  await tap(page, "btn_stop_signup");
  for (const player of [friend, other]) await see(player, "IMSingleSignup/over");
  await tap(page, "btn_stop_signup");
  for (const player of [friend, other]) {
    await tap(player, "IMSingleSignup/btn_signup");
    await see(player, "flag_signup_success");
  }
  await tap(friend, "IMSingleSignup/btn_back");
  // Both matches begin an hour from now, so whoever has signed up for the first is turned away
  // from the second with a toast.
  await lookAt(friend, 2);
  await tap(friend, "IMSingleSignup/btn_signup");
  await see(friend, "Toast");
  expect([match.entries.length, clash.entries]).toEqual([2, []]);

  // Moves the beginning to the present; the server has to be told, as the match was planned for an
  // hour later.
  match.begins = server.clock.now();
  server.matches.changed(match);
  for (const player of [friend, other]) await see(player, "gamedesk_ui");
  await tap(page, "IMSingleSignup/btn_back");
  await see(page, "im_info_icon/nd_started");

  for (const player of [page, other]) await player.goto("about:blank");
  // Nothing is awaited in this loop, so no page's message is handled until the match is over.
  while (match.stage !== "over") server.clock.skip(SECOND_MS);
  server.clock.skip(48 * HOUR_MS);
  await friend.reload();
  await tap(friend, "IMOver/btn_sure");
  await tap(friend, "icon_2/hall_icon");
  await tap(friend, "IMZone/btn_standings");
  await tap(friend, "IMStandings/list/row");
  await see(friend, "IMUserTop/myRankItem");
});
