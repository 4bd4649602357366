/*
 * Checks what GameMgr makes of a deal: how much a bomb multiplies, how a room's rule reads, and
 * which ways out of a table ask first. Each test gets a new session, then starts a deal, on which
 * the multiples and the branch taken by the exit button depend. Dialogs are mocked, so a test
 * reads the text from the recorded call and presses a button by running its callback itself.
 */
import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PLAYERS, startDeal } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { ECardType } from "../../rules";
import { EMatchType } from "../../wire/matches";
import { GDBuddyRoomRuleSchema, GuandanPlayCardSchema, RspGDBuddyRoomInfoSchema } from "../../wire/messages";
import { GameMgr } from "./GameMgr";

const mgr = GameMgr.instance;
const [me, next, partner] = PLAYERS;

let session: ReturnType<typeof newSession>;
beforeEach(() => {
  session = newSession();
});

/**
 * The play types as bare numbers; the row that passes 2 is the one where no bomb counts.
 */
const CLASSIC = 1;
const BOMBS = 4;
const CHAINS = 5;

// The fourth column is who plays a bomb of multiple 3. A win1SeatId of 0 means that nobody is out
// of cards yet, and 1 is the seat of `me`. After that the losers' bombs are worth 0, while the
// partner's still count in classic and with consecutive bombs, but not with multiplied bombs.
test.each([
  ["classic", CLASSIC, 0, next, 3],
  ["classic, by the winner's partner", CLASSIC, 1, partner, 3],
  ["classic, by the losers", CLASSIC, 1, next, 0],
  ["multiplied bombs", BOMBS, 0, next, 3],
  ["multiplied bombs, by the winner's partner", BOMBS, 1, partner, 0],
  ["multiplied bombs, the winner's last cards", BOMBS, 1, me, 3],
  ["consecutive bombs, by the winner's partner", CHAINS, 1, partner, 3],
  ["no shuffle", 2, 0, next, 0],
])("a bomb counts: %s", (_, playType, win1SeatId, playUserId, expected) => {
  const start = startDeal({ gameZoneInfo: { playType } });
  start.win1SeatId = win1SeatId;
  const play = create(GuandanPlayCardSchema, { playUserId, bombMultiple: 3 });
  expect(mgr.getBombMultiple(play, start)).toBe(expected);
});

// Play type 2 gives 0 by itself, so the 4 and the 5 can only come from the match's JSON. The
// length of playSrcCard sets the size of the bomb: six cards find bomb6Mul, seven find no entry
// and give 0.
test("a match has multiples of its own", () => {
  const start = startDeal({
    gdMatchId: 9,
    gdMatchMulConf: '{"bomb6Mul":4,"strFlushMul":5}',
    gameZoneInfo: { playType: 2 },
  });
  const multiple = (playCardType: ECardType, size: number) =>
    mgr.getBombMultiple(
      create(GuandanPlayCardSchema, { playUserId: next, playCardType, playSrcCard: new Uint8Array(size) }),
      start,
    );
  expect(multiple(ECardType.eBOMB, 6)).toBe(4);
  expect(multiple(ECardType.eFLUSH_BOMB, 5)).toBe(5);
  expect(multiple(ECardType.eBOMB, 7)).toBe(0);
  start.win1SeatId = 1;
  expect(multiple(ECardType.eBOMB, 6)).toBe(0);
});

// playNum goes before overNum: 8 deals are named although 14 is set as well. The same overAReset
// of 3 shows in classic and is dropped with BOMBS, and an overNum of 15 gives an empty text.
test.each<[string, MessageInitShape<typeof GDBuddyRoomRuleSchema>]>([
  ["打8局", { playType: CLASSIC, playNum: 8, overNum: 14 }],
  ["过A(3把不过A回2)", { playType: CLASSIC, overNum: 14, overAReset: 3 }],
  ["过A", { playType: BOMBS, overNum: 14, overAReset: 3 }],
  ["过10", { playType: CLASSIC, overNum: 10 }],
  ["", { playType: CLASSIC, overNum: 15 }],
])("a room plays %s", (text, rule) => {
  expect(mgr.formatOverNum(create(GDBuddyRoomRuleSchema, rule))).toBe(text);
});

test("the way out of a gold table is free; a room asks, and tells its master what becomes of it", () => {
  const left = vi.fn();
  EventMgr.once(EventDefs.Guandan.exit_go_hall_zonelist, left);
  startDeal();
  mgr.onClickBtnExitGame();
  expect(left).toHaveBeenCalledOnce();

  const { GAME_DATA, popLayer } = session;
  for (const masterId of [me, next]) {
    GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { masterId });
    mgr.onClickBtnExitGame();
  }
  // The mock keeps its calls in the order of the loop, so the first text is the one for the room's
  // master.
  const texts = popLayer.showCommonDialog1.mock.calls.map(([{ contentText }]) => contentText);
  expect(texts).toEqual([expect.stringContaining("保留60分钟"), "目前还未打完，是否要残忍离开？"]);
});

test("the way out of a match asks, also before anything is known of it", () => {
  startDeal({ gdMatchId: 9, matchPlayInfo: { instMatchID: 90, matchType: EMatchType.eInstMatch } });
  const quitMatch = vi.fn();
  // The proxy is put in place by hand, so that the test can see whether the match is quit before
  // or only after the confirmation.
  Object.assign(kl.NET, { GUANDAN_MATCH_PROXY: { quitMatch } });
  mgr.onClickBtnExitGame();
  const dialog = session.popLayer.showCommonDialog1.mock.lastCall?.[0];
  expect(dialog.contentText).toBe("目前比赛还未打完，是否要残忍退赛？");
  expect(quitMatch).not.toHaveBeenCalled();
  dialog.leftCallback();
  expect(quitMatch).toHaveBeenCalledWith(9, 90);
});
