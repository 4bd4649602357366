/*
 * Plays the sign-up screen without a server: a test opens the dialog in a fresh session, feeds it
 * messages through EventMgr, and checks what a player would read and which requests went out. The
 * open helper shows the screen and sends the first detail, read turns the visible nodes into one
 * line of text, and requests looks into the mocked ask. Screen and session are shared variables,
 * so open has to run before read.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { clock, EditBox, Label, Node, press } from "../../engine";
import { headOf } from "../../wire/envelope";
import { EMagicFid } from "../../wire/items";
import {
  EInstMatchReqType,
  EMatchBeginType,
  EMatchNoticeType,
  EMatchSignType,
  EMatchType,
  Sign_VideoAD_ID,
  WRONG_PASSWORD,
} from "../../wire/matches";
import {
  GDZVMatchInfoSchema,
  type GDZVTeamPlayerSchema,
  GeneralMsgSchema,
  ReqInstMatchDataSchema,
  RspGDMatchNoticeSchema,
  RspGDZVTeamInfoSchema,
  RspInstMatchDetailSchema,
} from "../../wire/messages";
import { beginSilence, wait } from "../lists/silence.fixture";

const { Global, Match } = EventDefs;
const { Hall } = PrefabConf;
const ME = 7;
const PARTNER = 8;
const HOUR = 3600;
/**
 * Message type and reason type tie this refusal to a sign-up request. A test adds the reason text
 * where it matters.
 */
const REFUSAL = {
  requestMsgType: headOf(ReqInstMatchDataSchema),
  reasonType: EInstMatchReqType.eSignUp,
  result: 1,
};

/**
 * Set by open, so the helpers below look at the dialog that was opened last.
 */
let screen: Node;
let session: Awaited<ReturnType<typeof beginSilence>>;

beforeEach(async () => {
  session = await beginSilence();
  Object.assign(session.USER_DATA, { userID: ME, nickname: "江淮小王子" });
  Object.assign(kl, { REPORT_MGR: { report: vi.fn() } });
});

/**
 * The name is also that of the events taken from EventDefs above; TypeScript keeps types and
 * values apart.
 */
type Match = MessageInitShape<typeof GDZVMatchInfoSchema>;

/** A match that begins in so many seconds, as the server tells of it. */
const matchIn = (seconds: number, fields: Match) =>
  create(GDZVMatchInfoSchema, {
    ...{ matchId: 5, matchName: "每日赛", signType: EMatchSignType.eSingle, individual: 1 },
    ...{ beginType: EMatchBeginType.eSpecifyTime, beginTime: Date.now() + 1000 * seconds },
    ...{ signEndTime: Date.now() + 1000 * seconds, matchType: EMatchType.eInstMatch },
    ...fields,
  });

/**
 * A teamNo other than 0 is that of the team the player was invited to.
 */
async function open(seconds: number, fields: Match = {}, teamNo = 0) {
  const matchInfo = matchIn(seconds, fields);
  screen = (await session.layer.showMatchSignupDialog({ matchInfo, teamNo }))!;
  // The dialog gets the match twice, as its argument and in the server's detail. This detail
  // carries no whyNotYet, so nothing keeps the player out.
  EventMgr.emit(Match.match_detail, create(RspInstMatchDetailSchema, { matchInfo }));
  return matchInfo;
}

const isShown = (path: string) => !!screen.find(path)?.activeInHierarchy;
/**
 * A hidden label counts as empty, so a text left over in an inactive node doesn't show up in read.
 */
const textOf = (path: string) => (isShown(path) ? screen.find(path)!.get(Label)!.text : "");

/** What the player reads about the way in, the start and the way out. */
function read() {
  const entry = "body/entry/btn_signup";
  const boards = screen.find("body/time_node/down_time/clock")!.children;
  const time = isShown("body/time_node/down_time")
    ? boards.map((board) => board.child("lb_time")!.get(Label)!.text).join("")
    : textOf("body/time_node/start_time");
  // The keys are the very words that read prints, in this order, for each node that is shown.
  const marks = {
    "▶": isShown(`${entry}/nd_videoad`),
    报名已截止: isShown("body/entry/over"),
    已报名: isShown("body/entry/flag_signup_success"),
    退赛: isShown("im_topmenu/ways/btn_quit_signup"),
    即将开赛: isShown("body/nd_start"),
  };
  const words = Object.entries(marks).flatMap(([word, shows]) => (shows ? word : []));
  // Empty texts drop out, so a state without button, mark or fee leaves no double blanks in the
  // line.
  return [textOf(`${entry}/txt`), textOf(`${entry}/text`), ...words, time].filter(Boolean).join(" ");
}

const TICKET = { ticketId: EMagicFid.eFid_Gd_Ticket, ticketCount: 2 };
const VIDEO = { ticketId: Sign_VideoAD_ID };
const FULL = { beginType: EMatchBeginType.eSpecifyNum, beginTime: 0 };
const PRIZE = { matchType: EMatchType.eESport };
const BUILT = { matchType: EMatchType.eSelfBuild };

// Neighbouring rows pin the limits: a video is offered at 61 seconds but not at 60, and a prize
// match announces its start at 10 seconds but not at 11, and then just to a player who is in it.
// The dates show that the test clock stands at noon on January 1st: an hour later is 13:00.
test.each<[state: string, seconds: number, match: Match, reads: string]>([
  ["free", HOUR, {}, "报名 等待开赛"],
  ["for tickets, in the last half hour", 1800, TICKET, "报名 使用比赛门票2张 00:30:00"],
  ["for a video", 61, VIDEO, "报名 ▶ 00:01:01"],
  ["for a video that would last too long", 60, VIDEO, "暂停报名 00:01:00"],
  ["that begins when it is full", 0, FULL, "报名 等待开赛"],
  ["with the player in it", 9, { mySign: 1 }, "已报名 退赛 00:00:09"],
  ["for a prize, tomorrow", 24 * HOUR, { ...PRIZE, ...TICKET }, "报名 使用比赛门票2张 01月02日 12:00 开赛"],
  ["for a prize, with the player in it", 11, { ...PRIZE, mySign: 1 }, "已报名 退赛 00:00:11"],
  ["for a prize, about to begin", 10, { ...PRIZE, mySign: 1 }, "已报名 退赛 即将开赛 00:00:10"],
  ["for a prize, about to begin without the player", 10, PRIZE, "报名 00:00:10"],
  ["that a player has built", HOUR, BUILT, "报名 01月01日 13:00 开赛"],
  ["whose entry is closed", HOUR, { ...BUILT, signEndTime: 1 }, "报名已截止 01月01日 13:00 开赛"],
])("a match %s", async (_, seconds, match, reads) => {
  await open(seconds, match);
  expect(read()).toBe(reads);
});

/**
 * The first argument of the mocked ask is the request's name; what is returned are the other
 * arguments, one list per call.
 */
const requests = (name: string) =>
  session.ask.mock.calls.filter(([called]) => called === name).map(([, ...args]) => args);

/**
 * The fields come last, so a test can put another matchId in place of 5.
 */
const tell = (type: number, fields: MessageInitShape<typeof RspGDMatchNoticeSchema>) =>
  EventMgr.emit(Match.notice, create(RspGDMatchNoticeSchema, { type, matchId: 5, ...fields }));

test("while the player waits the clock runs, and a start that is late is asked for with patience", async () => {
  const match = await open(62, VIDEO);
  await wait(2);
  expect(read()).toBe("暂停报名 00:01:00");
  // This is the object that the answers below carry, so from here on the server counts the player
  // as signed up.
  match.mySign = 1;
  await wait(60);
  // The countdown has now reached zero (62 - 2 - 60). Forgetting the earlier calls leaves just
  // those made while the start is overdue.
  session.ask.mockReset();
  for (let seconds = 0; seconds < 30; seconds++) {
    await wait(1);
    // From the first request on, an unchanged detail comes in every second. An answer without news
    // must not set off the next request at once, or the limit of 3 in 30 seconds would be passed.
    if (requests("infoDetail").length)
      EventMgr.emit(Match.match_detail, create(RspInstMatchDetailSchema, { matchInfo: match }));
  }
  expect(requests("infoDetail").length).toBeLessThanOrEqual(3);
});

test("what a notice says of others changes their number, of the player also his place", async () => {
  const toast = vi.spyOn(session.layer, "showToast");
  await open(HOUR + 60, { maxPlayerCount: 64 });
  tell(EMatchNoticeType.eIM_NewSignUp, { content: "12", actUserId: PARTNER });
  // It names the player himself but belongs to match 6, so neither the number nor his place may
  // change.
  tell(EMatchNoticeType.eIM_NewSignUp, { content: "99", actUserId: ME, matchId: 6 });
  expect([textOf("body/nd_rule/signup_cnt"), toast.mock.calls]).toEqual(["12/64", []]);
  // The match begins in 3660 seconds, which the toast checked below tells as one hour and one
  // minute.
  tell(EMatchNoticeType.eIM_NewSignUp, { content: "13", actUserId: ME });
  expect(read()).toBe("已报名 退赛 等待开赛");
  tell(EMatchNoticeType.eIM_QuitSignUp_NotEnough, {});
  expect(read()).toBe("报名 等待开赛");
  // Why it is gone, hall and table have told: nobody has to read that there is no such match.
  const gone = {
    requestMsgType: headOf(ReqInstMatchDataSchema),
    reasonType: EInstMatchReqType.eMatchInfoDetail,
  };
  EventMgr.emit(Global.general_msg, create(GeneralMsgSchema, { ...gone, result: 1, reason: "比赛不存在" }));
  expect(toast.mock.calls.map(([text]) => text)).toEqual([
    "报名成功，距离比赛开始还有1小时1分钟，请不要退出游戏哦~",
  ]);
});

test("the server judges a password, and only a wrong one is typed anew", async () => {
  const { GAME_DATA } = session;
  await open(HOUR, BUILT);
  const opened = vi.spyOn(session.layer, "open").mockResolvedValue(new Node());
  const sign = async () => {
    opened.mockClear();
    // The button has a guard of 1 second, so the clock moves past it before the next round.
    clock.advance(1.1);
    // The second tap falls within the guard and must do nothing; the count at the end of the test
    // would show it.
    for (let taps = 0; taps < 2; taps++) press(screen.find("body/entry/btn_signup")!);
    const [[entry] = []] = opened.mock.calls;
    return [requests("signUp").at(-1), entry?.path];
  };
  expect(await sign()).toEqual([undefined, Hall.input_password.path]);
  GAME_DATA.putMatchPwd(5, "012345");
  // The wrong password has to come last: it empties the stored one, and another round would open
  // the password dialog instead of sending.
  for (const [reason, kept] of [
    ["报名人数已满", "012345"],
    [WRONG_PASSWORD, ""],
  ] as const) {
    // The arguments are match, team number and password. The password stays a string, or its
    // leading zero would be lost.
    expect(await sign()).toEqual([[5, 0, "012345"], undefined]);
    EventMgr.emit(Global.general_msg, create(GeneralMsgSchema, { ...REFUSAL, reason }));
    // Gives the waiting send time to take in the refusal before the stored password is looked at.
    await wait(0.5);
    expect(GAME_DATA.getMatchPwd(5)).toBe(kept);
  }
  expect(requests("signUp")).toHaveLength(2);
});

test("who was kept out is asked for tickets as soon as nothing keeps him out any more", async () => {
  const dialog = vi.spyOn(session.layer, "showCommonDialog1").mockResolvedValue(undefined);
  const matchInfo = await open(HOUR, TICKET);
  const sign = async (whyNotYet: string) => {
    EventMgr.emit(Match.match_detail, create(RspInstMatchDetailSchema, { matchInfo, whyNotYet }));
    clock.advance(1.1);
    press(screen.find("body/entry/btn_signup")!);
    await wait(0.1);
    return [requests("signUp").length, dialog.mock.calls.length];
  };
  // While whyNotYet is set, the request goes out although the player lacks the tickets, and no
  // dialog offers him any.
  expect(await sign("报名人数已满")).toEqual([1, 0]);
  const asked = requests("infoDetail").length;
  // A refusal makes the screen ask for the detail once more, since the obstacle may be gone.
  EventMgr.emit(Global.general_msg, create(GeneralMsgSchema, REFUSAL));
  await wait(0.5);
  expect(requests("infoDetail").length).toBe(asked + 1);
  // With the obstacle gone the fee counts again: the press opens the dialog, and the number of
  // sign-ups stays at 1.
  expect(await sign("")).toEqual([1, 1]);
});

/** The server tells of the player's team. */
const meet = (teamNo: number, partner?: MessageInitShape<typeof GDZVTeamPlayerSchema>) => {
  // The player sits second here, so the screen can't take the first seat for his.
  const teamInfo = { teamNo, player1: partner, player2: { userId: ME } };
  EventMgr.emit(Match.team_Info, create(RspGDZVTeamInfoSchema, { matchId: 5, teamInfo }));
};

test("a partner's number may bring blanks along, but needs all its digits", async () => {
  const toast = vi.spyOn(session.layer, "showToast");
  await open(HOUR, { signType: EMatchSignType.eTeam });
  meet(100_001);
  const join = (text: string) => {
    screen.find("body/nd_join_team/edtJoinTeamNo")!.get(EditBox)!.type(text);
    clock.advance(1.1);
    press(screen.find("body/nd_join_team/btn_jointeam")!);
  };
  // Without the letter only five digits are left, so a toast asks for six and nothing is sent.
  join("38a205");
  expect([toast.mock.calls, requests("joinTeam")]).toEqual([[["请输入6位数字"]], []]);
  join("386 205");
  expect(requests("joinTeam")).toEqual([[5, 386_205]]);
});

test("a player who follows an invitation leaves his own team for it, once", async () => {
  await open(HOUR, { signType: EMatchSignType.eTeam }, 386_205);
  expect([read(), requests("enterTeamUI").length]).toEqual(["01月01日 13:00 开赛", 1]);
  // Told twice of his own team, the screen must still ask just once to join 386205.
  meet(100_001);
  meet(100_001);
  expect(requests("joinTeam")).toEqual([[5, 386_205]]);
  // Now that he is in the team he was invited to and has a partner, the sign-up button appears and
  // the field for a team number goes.
  meet(386_205, { userId: PARTNER, nickname: "老猫", location: 1 });
  expect([read(), isShown("body/nd_join_team")]).toEqual(["报名 01月01日 13:00 开赛", false]);
  // The partner signs up for the whole team, so the player counts as signed up too.
  tell(EMatchNoticeType.eIM_NewSignUp, { content: "1", actUserId: PARTNER });
  expect(read()).toBe("已报名 01月01日 13:00 开赛");
  // In a new team without a partner, both the mark and the button are gone.
  meet(100_002);
  expect(read()).toBe("01月01日 13:00 开赛");
});
