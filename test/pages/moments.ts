import { create, type MessageInitShape } from "@bufbuild/protobuf";
import { GameOverData } from "../../src/cards/GameOverData";
import { EventDefs } from "../../src/core/EventDefs";
import { EventMgr } from "../../src/core/EventMgr";
import { kl } from "../../src/core/kl";
import { LocalStorageMgr } from "../../src/core/storage/LocalStorageMgr";
import { StorageKeys } from "../../src/core/storage/StorageKeys";
import { scenes } from "../../src/engine";
import { cards } from "../../src/rules/cards.fixture";
import { GameDesk } from "../../src/table/desk/GameDesk";
import { EMatchScoreType } from "../../src/wire/matches";
import {
  GameZoneMandateMsgSchema,
  GDZVMatchInfoSchema,
  GuandanExchangerCardSchema,
  type GuandanGameStartMsgSchema,
  GuandanPlayCardSchema,
  GuandanSettleCardSchema,
  GuandanTributeSchema,
  MatchPlayInfoSchema,
  UserVipInfoSchema,
} from "../../src/wire/messages";
import { EGameState } from "../../src/wire/table";
import { bytes, playFields, tipOf } from "../plays";
import { PLAYERS, startDeal, wholePack } from "../unit/deal";
import { endDeal } from "../unit/ending";
import { HEADS, NAMES, VIP_GRADES } from "./guests";
import { startTable } from "./startGame";

const { Guandan } = EventDefs;
const [own, right, face, left] = PLAYERS;

const HAND = "rj bj 8H 8S AS AD KH KC QS QH QD JC TS TH TC TD 9S 9D 7H 7C 6S 6C 6D 5H 4S 4D 2C";
const ARRANGED = "rj bj 8H AS AD JC TS TH 9D 7H 7C 5H 5D 4S";
const BOMBS = "rj 8H AS AD KH KC JC 9S 9H 9C 9D 9S 9H 9C 9D 6S 6C 5H 5D 2S 2D 2C";
const GOLD = [1_286_500, 2_100_000, 862_000, 528_000];
const FAR = Number.MAX_SAFE_INTEGER;

export const desk = () => scenes.root.inChildren(GameDesk)[0]!;

/** A deal that has begun before, with this hand. */
export function deal(hand = HAND, fields: MessageInitShape<typeof GuandanGameStartMsgSchema> = {}) {
  return startDeal({
    level: 8,
    type: 1,
    nextPlayerUserId: right,
    gameZoneInfo: {
      zoneAdaptID: 1,
      playType: 1,
      zoneWin: 2,
      multiple: 4,
      pointBase: 2000,
      tax: 50,
      name: "中级房",
    },
    players: PLAYERS.map((userId, i) => ({
      userId,
      seatId: i + 1,
      playLevel: i % 2 ? 5 : 8,
      cardsLen: i === 1 ? 11 : 27,
      cards: i === 0 ? bytes(hand) : undefined,
    })),
    userInfo: PLAYERS.map((userID, i) => {
      const userVipInfo = { userId: userID, vipGrade: VIP_GRADES[i] };
      const userInfo = { userID, nickname: NAMES[i], iconID: HEADS[i], userVipInfo };
      return { userInfo, userVipInfo, gold: GOLD[i], grade: 3 + i };
    }),
    ...(fields as object),
  });
}

/** At a table that has been cleared: whoever comes back to a running deal finds it as he has left it. */
export function begin(...of: Parameters<typeof deal>) {
  EventMgr.emit(Guandan.clear_game_scene);
  kl.POPLAYER_MGR?.removeAllPopNode();
  EventMgr.emit(Guandan.game_start, deal(...of));
}

/** A deal at the table, as soon as the own cards lie there. */
export async function openTable() {
  await startTable();
  LocalStorageMgr.setItem(StorageKeys.Setting.hide_gamebg_guide, true);
  const [userId, vipGrade] = [own, VIP_GRADES[0]];
  kl.DATACENTER.USER_DATA.userVipInfo = create(UserVipInfoSchema, { userId, vipGrade, expTime: FAR });
  deal();
  await scenes.load("GameScene");
  while (!desk()?.getMyPlayer()?.cardSpriteArray.length) await new Promise(requestAnimationFrame);
}

/** A player plays these cards, or passes. */
export function play(...of: Parameters<typeof playFields>) {
  EventMgr.emit(Guandan.play_card, create(GuandanPlayCardSchema, playFields(...of)));
}

/** The columns of an arranged hand. */
function arrange(...groups: string[]) {
  const playCardTips = groups.map(tipOf);
  EventMgr.emit(Guandan.settle_card, create(GuandanSettleCardSchema, { playUserId: own, playCardTips }));
}

function threePlays() {
  play(right, "5S 5H 5C 3S 3D");
  play(face, "TS TH TD 2H 2C");
  play(left, "JS JH JD 4H 4C");
}

/** The losers' cards are laid open, and everybody sees what he has won. */
function end(places: readonly number[], hands: readonly string[]) {
  const { guandanOverMsg } = endDeal({
    places,
    gold: places.map((place) => (place < 3 ? 240_000 : -240_000)),
  });
  for (const [i, player] of guandanOverMsg.players.entries()) player.cards = bytes(hands[i] ?? "");
  kl.DATACENTER.GAME_DATA.startData!.status = EGameState.eGameOver;
  desk().onGameOver(new GameOverData(guandanOverMsg));
}

/** The moments at the table in which there is most to see. */
export const moments = {
  playing() {
    play(right, "5S 5H 5C 3S 3D");
    play(face, "");
    play(left, "JS JH JD 4H 4C");
  },
  /** All that has been played since the deal began is known. */
  recorded() {
    begin(HAND, { recordCard: 1, ...wholePack(8) });
    play(right, "7D 7S 2C 2H QH");
    play(left, "9S 9H 9C KS KD");
    play(right, "TS TH TC 6S 6D");
    play(left, "AS AH AC 5H 5C");
    play(face, "KS KH KC KD");
    play(right, "bj");
    play(left, "");
    play(face, "8H");
    threePlays();
  },
  /** Groups make high columns, and all others have played. */
  arranged() {
    begin(`${ARRANGED} KS KH KD QS QH QD 6S 6C 6D 3S 3D`);
    arrange("KS KH KD QS QH QD", "6S 6C 6D 3S 3D");
    threePlays();
  },
  bombs() {
    begin(BOMBS);
    play(right, "7D");
    play(face, "QH");
    play(left, "KS");
  },
  /** Wild cards lie where groups have their names, in the hand and on the table, and within a high column. */
  wild() {
    begin("rj 8S 8S 8C 8D 8H 8H AS AD KC QH JC 9D 7C 4S 2C TS TH TC 6S 6C");
    play(right, "6S 6H 6D 6C 8H");
  },
  mustPass() {
    begin("2S 3D 5H");
    play(right, "7D");
    play(face, "");
    play(left, "rj");
  },
  fourPlays() {
    begin(`${ARRANGED} 9S 9H 9C 9D 9S 9H 9C 9D 8H 8H`, { nextPlayerUserId: right });
    threePlays();
    play(own, "9S 9H 9C 9D 9S 9H 9C 9D 8H 8H");
  },
  /** Consecutive bombs take more than a row. */
  chains() {
    begin(`${ARRANGED} 3S 3H 3C 3D 4S 4H 4C 4D 5S 5H 5C 5D 6S 6H 6C 6D`);
    play(right, "3S 3H 3C 3D 3S 4S 4H 4C 4D 4S 5S 5H 5C 5D 5S");
    play(face, "9S 9H 9C 9D TS TH TC TD JS JH JC JD");
    play(left, "3S 3H 3C 3D 4S 4H 4C 4D 5S 5H 5C 5D 6S 6H 6C 6D");
    play(own, "3S 3H 3C 3D 4S 4H 4C 4D 5S 5H 5C 5D 6S 6H 6C 6D");
  },
  trust() {
    begin();
    EventMgr.emit(
      Guandan.mandant_notify,
      create(GameZoneMandateMsgSchema, { playId: 7, userId: own, type: 1 }),
    );
    play(face, "6H 6C");
    play(left, "7S 7H");
    play(own, "9S 9D");
  },
  /** The own player has given a card, and the opponents hold what they got. */
  tributeGiven() {
    begin(undefined, { status: EGameState.eTribute });
    EventMgr.emit(
      Guandan.tribute_resp,
      create(GuandanTributeSchema, { userId: own, type: 1, card: cards("rj")[0] }),
    );
    exchange([own, right, "rj"], [face, left, "bj"]);
  },
  /** The own player and his partner got cards and owe others for them. */
  tributeReceived() {
    begin(`${ARRANGED} KS KH KD QS QH QD`, { status: EGameState.eTribute });
    exchange([right, own, "AS"], [left, face, "bj"]);
  },
  /** He begins with the card that came back. */
  tributeReturned() {
    begin(HAND.replace(" 9S", ""), { status: EGameState.eHuangong });
    exchange([right, own, "9S"], [left, face, "TD"], own);
  },
  /** The losers hold both red jokers up. */
  tributeResisted() {
    begin();
    for (const id of [own, face]) desk().getPlayerByUserId(id)?.resistTribute(1);
  },
  turnedCard() {
    begin();
    desk().showTrumpCardStatus(true);
    for (const id of [own, left]) desk().getPlayerByUserId(id)?.showKangGong(cards("5H")[0]!, 1);
  },
  watching() {
    begin("rj");
    play(right, "8S");
    play(left, "KH");
    play(own, "rj", { playUserRanking: 1, faceCard: bytes("AD AH QD 9S 9D 9H 9C 5C"), nextPlayUseId: face });
    EventMgr.emit(
      Guandan.settle_card,
      create(GuandanSettleCardSchema, { playUserId: face, cards: bytes("AD AH QD 9S 9D 9H 9C 5C") }),
    );
  },
  match() {
    const matchInfo = {
      matchId: 5,
      matchName: "每日福利赛",
      individual: 1,
      scoreType: EMatchScoreType.eRoundScore,
    };
    kl.DATACENTER.GAME_DATA.putZVMatchInfo(create(GDZVMatchInfoSchema, matchInfo));
    const matchPlayInfo = { roundName: "第二轮", roundNum: 2, playNum: 1, allPlayNum: 3 };
    begin(HAND, { gdMatchId: 5, matchPlayInfo: create(MatchPlayInfoSchema, matchPlayInfo) });
    threePlays();
  },
  won() {
    begin("rj");
    play(own, "rj", { playUserRanking: 1 });
    play(face, "7S 7H 7D 7C", { playUserRanking: 2 });
    end([1, 4, 2, 3], ["", "bj KS KC TH 5D 5C 2H", "", "AS AH KD QS QC JH TS 9C 9D 6H 4S 3C 3D"]);
  },
  lost() {
    begin("rj 8H AS AD KH KC TS 6S 6H 6C 6D 6S 6H 4D");
    play(right, "rj", { playUserRanking: 1 });
    play(left, "JS JH JD 4H 4C", { playUserRanking: 2 });
    end([3, 1, 4, 2], ["", "", "AS KD QS QC JH TS 9C 9D 6H 4S 3C 3D", ""]);
  },
};

/** Cards go from one player to another. An id at the end says who begins to play. */
function exchange(...of: (readonly [from: number, to: number, card: string] | number)[]) {
  const exchangerCard = of.flatMap((one) =>
    typeof one === "number" ? [] : [{ fromUserId: one[0], toUserId: one[1], card: cards(one[2])[0] }],
  );
  const nextPlayerUserId = of.find((one) => typeof one === "number") ?? 0;
  EventMgr.emit(
    Guandan.exchange_card,
    create(GuandanExchangerCardSchema, { exchangerCard, nextPlayerUserId }),
  );
}
