/*
 * Records a short deal by playing it through the rules, hands it to the replay screen as an
 * encoded log, and then works that screen by pressing its buttons. `record` turns hands and a
 * course of plays into messages, `open` emits them and waits for the step buttons. States such as
 * `back`, `manual` or `chosen` open no replay themselves and go on from what was shown before, so
 * their order matters: `panel` before `chosen`, `chosen` before `played`.
 */
import { create, type MessageInitShape, toBinary } from "@bufbuild/protobuf";
import { EReplayFromWay } from "../../src/cards/GameEnums";
import { ReplayData } from "../../src/cards/ReplayData";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { clock, press } from "../../src/engine";
import { cards } from "../../src/rules/cards.fixture";
import { selectCard } from "../../src/table/hand/handSelection";
import { ManualModePanel } from "../../src/table/replay/ManualModePanel";
import { playToBeat, positionAfter } from "../../src/table/replay/Position";
import { tellEnd } from "../../src/table/replay/tellEnd";
import { tellPlay } from "../../src/table/replay/tellPlay";
import { wrap } from "../../src/wire/envelope";
import {
  GamePlayDataMsgSchema,
  GuandanGameOverMsgSchema,
  GuandanGameStartMsgSchema,
  GuandanPlayCardSchema,
  type NetMsg,
  NetMsgSchema,
  ProtoGameReplayLogSchema,
} from "../../src/wire/messages";
import { PLAYERS, startMessage } from "../unit/deal";
import { HANDS, WATCHED } from "./guests";
import { startTable } from "./startGame";

/**
 * One entry for each turn, an empty one for a pass. Whose turn it is isn't written here: `record`
 * works it out.
 */
const COURSE = ["4D 4C 4S 3H 3S", "6C 6C 6D 5C 5H", "", "9H 9C 9S 2D 2D", "JH JS JC 3H 3H", "", "", ""];

await startTable("replay");
kl.DATACENTER.USER_DATA.userID = 7;

const bytes = (text: string) => Uint8Array.from(cards(text));

/** A deal with these hands in which these cards fell. */
function record(hands: readonly string[], course: readonly string[]) {
  const fields: MessageInitShape<typeof GuandanGameStartMsgSchema> = {
    level: 8,
    players: PLAYERS.map((userId, i) => {
      return { userId, seatId: i + 1, playLevel: i % 2 ? 5 : 8, cards: bytes(hands[i]!) };
    }),
    userInfo: PLAYERS.map((userID, i) => ({ userInfo: { userID, nickname: WATCHED[i] } })),
  };
  const told: NetMsg[] = [wrap(GuandanGameStartMsgSchema, startMessage(fields))];
  // Worked out anew from all messages told so far, so a call after a push sees the next turn.
  const position = () => positionAfter(told.flatMap(({ gameGuandanMsgBody }) => gameGuandanMsgBody ?? []))!;
  const toCards = (from: Iterable<number> = []) => kl.CARD_UTILS.cardValuesToCards(from);
  for (const text of course) {
    const now = position();
    // Nothing to beat gives undefined, which the default of `toCards` turns into an empty list, so
    // a lead goes through the same check as an answer.
    const last = toCards(playToBeat(now)?.playCard);
    const { selectedTipInfo } = kl.CARD_UTILS.checkSelectedCard(toCards(cards(text)), last);
    told.push(wrap(GuandanPlayCardSchema, tellPlay(now, PLAYERS, text ? selectedTipInfo : undefined)));
  }
  const seats = PLAYERS.map((userId, i) => ({ userId, seatId: i + 1 }));
  // The closing message is added only once nobody has the turn; a course that stops midway gives a
  // log without one.
  if (!position().turn) told.push(wrap(GuandanGameOverMsgSchema, tellEnd(position(), seats)));

  // Encoded twice: each message to bytes inside a log entry beside its own head, then the whole
  // log to the bytes of `playMsgs`.
  const msg = told.map((message) => ({ msgtype: message.head, body: toBinary(NetMsgSchema, message) }));
  const playMsgs = toBinary(ProtoGameReplayLogSchema, create(ProtoGameReplayLogSchema, { msg }));
  return create(GamePlayDataMsgSchema, { playID: 7, playMsgs });
}

async function open(fromWay: EReplayFromWay, hands = HANDS, course = COURSE) {
  EventMgr.emit(EventDefs.GoodPlay.replay_data, new ReplayData(fromWay, record(hands, course)));
  // `tap` needs the buttons to exist, so `open` ends only when they are active.
  while (!find("steps")?.active) await clock.wait(0.05);
}

const table = () => kl.POPLAYER_MGR?.findPopNodeByName("WatchUI");
const panel = () => kl.POPLAYER_MGR?.findPopNodeByName("ManualModePanel");
const find = (path: string) => table()?.find(`bars/replay/${path}`);
const tap = (path: string) => press(find(path)!);

const { eDuplicateRoomLogReview, eNormal } = EReplayFromWay;

const states: Record<string, () => unknown> = {
  dealt: () => open(eNormal),
  async playing() {
    await open(eNormal);
    for (let i = 0; i < 4; i++) tap("steps/btn_forward");
    tap("steps/btn_pause");
  },
  back: () => {
    tap("steps/btn_rewind");
    tap("steps/btn_pause");
  },
  async duplicate() {
    await open(eDuplicateRoomLogReview);
    for (let i = 0; i < 5; i++) tap("steps/btn_forward");
    tap("steps/btn_pause");
  },
  manual: () => tap("tools/btn_manual"),
  async panel() {
    press(table()!.find("body/player_1/name/bg")!);
    while (!panel()?.find("body/playCardBtnNode")?.active) await clock.wait(0.05);
  },
  async chosen() {
    const hand = panel()!.get(ManualModePanel)!;
    const jacks = hand.cardSpriteArray.filter(({ cardNum }) => cardNum === 8);
    selectCard(hand, jacks);
  },
  played: () => press(panel()!.find("body/playCardBtnNode/btn_play_card")!),
  undone: () => tap("tools/btn_goback"),
  auto: () => tap("tools/btn_autogame"),
  async over() {
    // The first, second and fourth hands run out in seven turns: 9S, TS, two passes, 4D, a pass,
    // 6D. The third is left with its fives, nobody has the turn, and `record` adds the ending.
    await open(eDuplicateRoomLogReview, ["9S", "TS 4D", "5D 5C", "6D"], ["9S", "TS", "", "", "4D", "", "6D"]);
    for (let i = 0; i < 8; i++) tap("steps/btn_forward");
  },
};

window.show = (name) => states[name]!();
