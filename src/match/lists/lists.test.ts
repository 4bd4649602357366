/*
 * Tests what a match row tells the player and where a tap on it leads. The row is built from its
 * real prefab, and the texts are read off its nodes as a player would see them. Popups are caught
 * by a spy on the layer and requests by the ask mock, so the first call caught tells which way
 * enterMatch took. The expected texts rest on a clock that stands at noon when a test begins.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { Button, Label, type Node, press, RichText, scenes } from "../../engine";
import { EMagicFid } from "../../wire/items";
import {
  EMatchBeginType,
  EMatchSignType,
  EMatchStatus,
  EMatchType,
  Sign_VideoAD_ID,
} from "../../wire/matches";
import { GDZVMatchInfoSchema, RspGDZVTeamInfoSchema, RspInstMatchDetailSchema } from "../../wire/messages";
import { keepTeam } from "../keepSignUps";
import { enterMatch } from "./enterMatch";
import { IMInfoIcon } from "./IMInfoIcon";
import { matchRow } from "./IMInfoIcon.prefab";
import { beginSilence, wait } from "./silence.fixture";

const { Hall } = PrefabConf;
const ME = 7;
const MATCH = 5;
const HOUR = 3600;

const opened = vi.fn();

let silence: Awaited<ReturnType<typeof beginSilence>>;

beforeEach(async () => {
  silence = await beginSilence();
  silence.USER_DATA.userID = ME;
});

type Fields = MessageInitShape<typeof GDZVMatchInfoSchema>;

/** A match that begins in so many seconds and lasts an hour. */
const matchIn = (seconds: number, fields: Fields = {}) =>
  create(GDZVMatchInfoSchema, {
    ...{ matchId: MATCH, matchName: "每日赛", awardName: "2万金币", maxPlayerCount: 16, signTeamCount: 6 },
    ...{ signType: EMatchSignType.eSingle, matchType: EMatchType.eInstMatch },
    ...{ beginType: EMatchBeginType.eSpecifyTime, beginTime: Date.now() + 1000 * seconds },
    endTime: Date.now() + 1000 * (seconds + HOUR),
    ...fields,
  });

function show(match: ReturnType<typeof matchIn>) {
  const cell = matchRow();
  scenes.show(cell);
  cell.get(IMInfoIcon)!.updateIcon(match);
  return cell;
}

/** What the player reads about the start and the way in; in brackets when he can't tap it. */
function read(cell: Node) {
  // A hidden node hides all below it, so its children aren't read either. Tags are cut out of rich
  // text, leaving the bare words.
  const textsIn = (node: Node): string[] => {
    const text = node.get(Label)?.text ?? node.get(RichText)?.text.replace(/<[^>]*>/g, "");
    return node.active ? [...(text ? [text] : []), ...node.children.flatMap(textsIn)] : [];
  };
  const way = ["btn_signup", "btn_teamtop"].flatMap((name) => textsIn(cell.child(name)!)).join(" ");
  const marks = {
    票: cell.find("btn_signup/txt/icon")!.activeInHierarchy,
    免费: cell.child("lb_free")!.active,
  };
  const shown = Object.entries(marks).flatMap(([mark, isShown]) => (isShown ? mark : []));
  const isOpen = cell.get(Button)!.interactable;
  return [...textsIn(cell.child("start")!), "|", isOpen ? way : `(${way})`, ...shown].join(" ");
}

/**
 * These fields are spread last in matchIn and so replace its timed start.
 */
const FULL = { beginType: EMatchBeginType.eSpecifyNum, beginTime: 0 };
/**
 * The creator is not ME, so such a match is locked for the player unless he has signed up.
 */
const BUILT = { matchType: EMatchType.eSelfBuild, creator: 8 };
const RUNNING = { ...BUILT, matchStatus: EMatchStatus.eRunning };
const FINISHED = { ...BUILT, matchStatus: EMatchStatus.eFinished };
const TICKET = { ticketId: EMagicFid.eFid_Gd_Ticket, ticketCount: 1 };

// The first two cases stand on either side of CLOCK_SECONDS: 1801 seconds before the start the
// date is shown, at 1800 the clock. As a match lasts an hour, a start two hours ago means that it
// ended one hour ago, while a start 60 seconds ago leaves it running.
test.for<[state: string, seconds: number, match: Fields, reads: string]>([
  ["this evening", 1801, {}, "01月01日 12:30 | 参赛 免费"],
  ["in half an hour", 1800, TICKET, "距开赛 30 : 00 | 参赛 票"],
  ["for a video", 59, { ticketId: Sign_VideoAD_ID }, "距开赛 00 : 59 | 参赛 免费"],
  ["with the player in it", 61, { ...TICKET, mySign: 1 }, "距开赛 01 : 01 | 已报名"],
  ["that begins when it is full", 0, FULL, "满16人开赛 已报6人 | 参赛 免费"],
  ["in whose break the player is", -60, { inRoundBreak: 1 }, "01月01日 11:59 | 回到比赛"],
  ["that has just begun", 0, {}, "距开赛 00 : 00 | 参赛 免费"],
  ["that is over", -2 * HOUR, {}, "| 参赛 免费"],
  ["of players, tomorrow", 24 * HOUR, BUILT, "01月02日 12:00 | 参赛 免费"],
  ["of players that runs", -60, RUNNING, "已开赛 01月01日 11:59 | (参赛)"],
  ["of players that should run", -60, BUILT, "未参赛 | 查看 总排名"],
  ["of players that is over", -2 * HOUR, { ...FINISHED, rankNo: 5 }, "第5名 | 查看 总排名"],
  ["of players that went on without him", -2 * HOUR, FINISHED, "未参赛 | 查看 总排名"],
])("a match %s", ([_, seconds, match, reads]) => {
  expect(read(show(matchIn(seconds, match)))).toBe(reads);
});

test("a cell goes from the date to the clock, and tells once that the match begins", async () => {
  // Two seconds before the clock takes over. The waits then lead to 1800 seconds left, to 1 left,
  // and to 2 past the start, by when onBegin must have been called exactly once.
  const cell = show(matchIn(1802, BUILT));
  const begun = vi.fn();
  cell.get(IMInfoIcon)!.onBegin = begun;
  expect(read(cell)).toMatch(/^01月01日/);
  await wait(2);
  expect(read(cell)).toBe("距开赛 30 : 00 | 参赛 免费");
  await wait(1799);
  expect([read(cell), begun.mock.calls.length]).toEqual(["距开赛 00 : 01 | 参赛 免费", 0]);
  await wait(3);
  expect([read(cell), begun.mock.calls.length]).toEqual(["已开赛 01月01日 12:30 | (参赛)", 1]);
});

const TEAM = { signType: EMatchSignType.eTeam };

// Each case takes another branch of enterMatch. A locked single match has no team to look up and
// goes straight to the password; having signed up or having built it skips that. The last case
// opens no popup but sends a request, written as its name, the match id 5 and the instance id 9.
test.for<[match: string, fields: Fields, seconds: number, leads: string]>([
  ["an open match", {}, HOUR, Hall.im_signup.path],
  ["a match of two", TEAM, HOUR, Hall.im_signup_team.path],
  ["a locked match", BUILT, HOUR, Hall.input_password.path],
  ["a locked match that the player is in", { ...BUILT, mySign: 1 }, HOUR, Hall.im_signup_single.path],
  ["his own locked match", { ...BUILT, creator: ME }, HOUR, Hall.im_signup_single.path],
  ["a match that is over", FINISHED, -HOUR, Hall.im_usertop.path],
  ["a match in whose break he is", { inRoundBreak: 1, instMatchId: 9 }, -60, "returnInRoundOver,5,9"],
])("a tap on %s", async ([_, fields, seconds, leads]) => {
  // Only the path is recorded; no popup is really opened.
  vi.spyOn(silence.layer, "open").mockImplementation(async ({ path }) => void opened(path));
  // The finished match is the one case here with a status, and its row offers the ranking button
  // instead of the sign-up button.
  press(show(matchIn(seconds, fields)).child(fields.matchStatus ? "btn_teamtop" : "btn_signup")!);
  // For a locked match enterMatch awaits findTeam before it asks for the password, so its
  // continuation has to run first.
  await Promise.resolve();
  // Popups are looked at before requests, so a request counts only when nothing was opened.
  const [led] = [...opened.mock.calls, ...silence.ask.mock.calls];
  expect(String(led)).toBe(leads);
});

test("a locked match asks only those for its password who have no partner in it", async () => {
  vi.spyOn(silence.layer, "open").mockImplementation(async ({ path }) => void opened(path));
  const match = matchIn(HOUR, { ...BUILT, ...TEAM });
  // With the detail already known, findTeam takes the team number from it and sends no request.
  kl.DATACENTER.GAME_DATA.putInstMatchDetail(create(RspInstMatchDetailSchema, { matchInfo: match }));
  // The same team is kept twice, first with a partner and then without. With one the player goes
  // to the team's sign-up; once the partner is gone he is asked for the password.
  for (const player2 of [{ userId: 8 }, undefined]) {
    const teamInfo = { teamNo: 386_205, player1: { userId: ME }, player2 };
    keepTeam(kl.DATACENTER, create(RspGDZVTeamInfoSchema, { matchId: MATCH, teamInfo }));
    await enterMatch(match);
  }
  expect(opened.mock.calls).toEqual([[Hall.im_signup_team.path], [Hall.input_password.path]]);
});
