/*
 * Runs the panel behind the players through deals and reads its labels and nodes back. Most of the
 * state lies outside the component: the deal, its result and the room in the session's GAME_DATA,
 * the running multiple in GameMgr. A test therefore starts a deal with begin, changes it by bombs
 * or notices, and may close it with end, and the order of these steps decides the number shown.
 * Session, GameMgr and component are set up afresh before each test, so no multiple is carried
 * over.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import { GameOverData } from "../../cards/GameOverData";
import { GameMgr } from "../../common/game/GameMgr";
import { edition } from "../../core/kit";
import { ERoomType } from "../../core/TypeDefs";
import { Component, clock, Label, node, scenes, screen } from "../../engine";
import { ECardType } from "../../rules";
import { EMatchScoreType, EMatchType } from "../../wire/matches";
import {
  GDZVMatchInfoSchema,
  GuandanGameOverMsgSchema,
  GuandanPlayCardSchema,
  RspGDBuddyRoomInfoSchema,
  RspInstMatchDetailSchema,
} from "../../wire/messages";
import { GameBackUI } from "./GameBackUI";
import { backLayer } from "./GameBackUI.prefab";

class Table extends Component {}

/**
 * Both stand for the playType of a zone: with 1 a bomb multiplies the stake, with 2 it adds what
 * the match has agreed, or nothing without such an agreement.
 */
const CLASSIC = 1;
const NO_SHUFFLE = 2;

let session: ReturnType<typeof newSession>;
let back: GameBackUI;
// The session has to exist before the scene is shown, because onLoad clears the panel and reads
// GAME_DATA while doing so.
beforeEach(() => {
  session = newSession();
  GameMgr.instance.clear();
  const layer = backLayer("backUINode", edition().palette);
  scenes.show(screen(Table, node("table", [layer])));
  back = layer.get(GameBackUI)!;
});

const text = (path: string) => back.part(path, Label).text;
const shown = () => text("nd_BasePoint/lb_multiple");

/**
 * The fields are spread last, so a test can turn the same zone into a match or a room deal. The
 * pointBase of 20,000 is what the stake label shows as "2万".
 */
function begin(playType: number, multiple = 1, fields = {}) {
  const zone = { zoneAdaptID: 1, name: "中级房", zoneWin: 2, playType, multiple, pointBase: 20_000 };
  const start = startDeal({ gameZoneInfo: zone, ...fields });
  back.gameStart(start);
  return start;
}

/**
 * The number of cards follows from the multiple: 2 makes a bomb of four cards, 4 one of six. The
 * agreed bomb4Mul and bomb6Mul below depend on this.
 */
const bomb = (bombMultiple: number, playUserId = 101) =>
  back.onPlayCard(
    create(GuandanPlayCardSchema, {
      playUserId,
      bombMultiple,
      playCardType: ECardType.eBOMB,
      playSrcCard: new Uint8Array(bombMultiple + 2),
    }),
  );

/**
 * The result is stored as well as handed over, because onBuddyRoomInfo later looks for overData to
 * decide which total it shows.
 */
function end(fields: object) {
  const over = new GameOverData(create(GuandanGameOverMsgSchema, { win1UserId: 101, ...fields }));
  session.GAME_DATA.overData = over;
  back.onGameOver(over);
}

const MATCH = { gdMatchId: 5, matchPlayInfo: { matchType: EMatchType.eUnknown, basePoint: 10 } };

test("bombs multiply the stake of a classic deal, and so does its end", () => {
  const start = begin(CLASSIC, 3);
  expect([shown(), text("nd_BasePoint/lb_baseScore")]).toEqual(["×3", "2万"]);
  bomb(2);
  bomb(4);
  // 3 × 2 × 4 = 24, while the deal itself keeps just the share of the bombs, 2 × 4 = 8. The end
  // doubles the whole to 48.
  expect([shown(), start.bombMultiple]).toEqual(["×24", 8]);
  end({ upLevelMultiple: 2 });
  expect([shown(), GameMgr.instance.multiple]).toEqual(["×48", 48]);
});

test.each([
  [ERoomType.eBombMultiple, "头游已出，炸弹倍数锁定", "×2"],
  [ERoomType.eBombSeq, "头游已出，仅头游方炸弹加倍", "×8"],
  [ERoomType.eClassicRoom, "", "×8"],
])(
  "in play type %i the table says whose bombs still count after the first has finished: %s",
  (type, tip, total) => {
    const start = begin(type);
    bomb(2);
    expect(back.at("lb_bomb_tip").active).toBe(false);
    // The seat is set directly, without a finishing play, so the tip appears with the next card
    // that is played.
    start.win1SeatId = 1;
    bomb(4, 102);
    bomb(4, 103);
    // From ×2, a locked total stays at 2, and ×8 means that one of the two later bombs of 4 has
    // counted. A hidden tip gives false, which is why the empty tip is turned into false too.
    expect([back.at("lb_bomb_tip").active && text("lb_bomb_tip"), shown()]).toEqual([tip || false, total]);
  },
);

test("elsewhere they add to it, as the match has agreed", () => {
  const gdMatchMulConf = JSON.stringify({ bomb4Mul: 3, bomb6Mul: 5, win1Mul: 7, lose1Mul: 6 });
  const start = begin(NO_SHUFFLE, 2, { ...MATCH, gdMatchMulConf });
  bomb(2);
  bomb(4);
  // 2 + 3 + 5 = 10: the bombs add their agreed values, and their own multiples of 2 and 4 play no
  // part. At the end win1Mul brings it to 17.
  expect([shown(), start.bombMultiple]).toEqual(["×10", 8]);
  end({ win2Ranking: 2 });
  expect(shown()).toBe("×17");
  // The same kind of deal without an agreement: the bomb leaves the 2 as it was.
  begin(NO_SHUFFLE, 2);
  bomb(4);
  expect(shown()).toBe("×2");
});

test("doubles count with a decimal", () => {
  const start = begin(CLASSIC, 3);
  // The deal must know of the doubling before the notice comes, since the panel computes the total
  // anew from the deal: 3 × 1.5 = 4.5.
  start.updateDoubleMultiple({ userId: 102, type: 3 });
  back.onGuandanNotice({ type: 3, userId: 102 } as never);
  expect([GameMgr.instance.multiple, shown()]).toEqual([4.5, "×4.5"]);
});

test("who has doubled may become the partner, for whom it doesn't count", () => {
  const start = begin(CLASSIC);
  start.updateDoubleMultiple({ userId: 102, type: 3 });
  back.onGuandanNotice({ type: 3, userId: 102 } as never);
  // The swap puts 102 in the seat of the partner, and starting the deal again makes the panel
  // count the doubling from the new seats.
  start.swapPlayerSeats(102, 103);
  back.gameStart(start);
  expect(shown()).toBe("×1");
});

test("the levels stand beside each other, with the tries to pass A", () => {
  const tries = (side: string) => back.at(`levelNode/${side}/try`).active;
  expect([text("levelNode/nd_selfLevel/lb_level"), back.at("levelNode/level_flag").active]).toEqual([
    "?",
    false,
  ]);
  begin(CLASSIC, 1, { level: 14, level13ATry: 2, level24ATry: 2 });
  back.updateLevelNum(14, 13);
  expect([text("levelNode/nd_selfLevel/lb_level"), text("levelNode/nd_otherLevel/lb_level")]).toEqual([
    "A",
    "K",
  ]);
  // Both sides have two tries on record, but the other side stands at K, so its tries stay hidden.
  expect([tries("nd_selfLevel"), tries("nd_otherLevel"), text("levelNode/nd_selfLevel/try/lb_try")]).toEqual([
    true,
    false,
    "2",
  ]);
});

test("a match tells its name, its round, its time and who drops out", () => {
  const match = { matchId: 5, matchName: "<b>杯", scoreType: EMatchScoreType.eBaseScore };
  // Has to be stored before the deal starts, because the panel looks the match up by its id to
  // find the name and the score type.
  session.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, match));
  const matchPlayInfo = {
    matchType: EMatchType.eInstMatch,
    roundNum: 2,
    playNum: 0,
    allPlayNum: 4,
    eliminate: 300,
  };
  begin(CLASSIC, 1, { gdMatchId: 5, matchPlayInfo: { ...matchPlayInfo, roundInSec: 65 } });
  const lines = ["lb_match_name", "lb_match_info", "lb_im_eliminate"];
  expect(lines.map((line) => text(`nd_imTopInfo/${line}`))).toEqual([
    "<b>杯",
    "第二轮 打1/4副牌",
    "本局淘汰分:300",
  ]);
  // 65 seconds are 1 minute and 5 seconds, each written as two spaced digits.
  const time = ["lb_min", "lb_sec"].map((name) => text(`nd_imTopInfo/nd_timedown/${name}`));
  expect([time, back.at("nd_BasePoint").active]).toEqual([["0 1", "0 5"], false]);
  // The tags are stripped for the name line, and the watermark node itself stays hidden during a
  // match.
  const matchInfo = create(GDZVMatchInfoSchema, { ...match, watermark: "<color=#323232>头奖500钻石</c>" });
  back.onInstMatchDetail(create(RspInstMatchDetailSchema, { matchInfo }));
  expect([text("nd_imTopInfo/lb_match_name"), back.at("watermark").active]).toEqual(["头奖500钻石", false]);
});

test("a room keeps the multiple that a deal has reached, also at its end", () => {
  const room = create(RspGDBuddyRoomInfoSchema, {
    basePoint: 10,
    baseMultiple: 2,
    roomRule: { mulTables: 2 },
  });
  session.GAME_DATA.buddyRoomInfo = room;
  back.onBuddyRoomInfo(room);
  expect([shown(), text("nd_rule_info_duplicate/lb_play_num")]).toEqual(["×2", "局　数：0 / 局"]);
  begin(CLASSIC, 1, { roomId: 123456, roomMultiple: 2 });
  bomb(4);
  // The room still says a base of 2, but with a deal under way its total wins: 2 × 4 = 8, and
  // after the end 8 × 3 = 24.
  back.onBuddyRoomInfo(room);
  expect(shown()).toBe("×8");
  end({ upLevelMultiple: 3 });
  back.onBuddyRoomInfo(room);
  expect(shown()).toBe("×24");
  // Lets the spring of the number, which takes one second, run to its end.
  clock.advance(2);
});
