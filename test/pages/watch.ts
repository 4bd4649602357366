import type { MessageInitShape } from "@bufbuild/protobuf";
import { kl } from "../../src/core/kl";
import { clock } from "../../src/engine";
import { cards } from "../../src/rules/cards.fixture";
import { WatchUI } from "../../src/table/watch/WatchUI";
import { GuandanGameStartMsgSchema, GuandanPlayCardSchema } from "../../src/wire/messages";
import { PLAYERS, startMessage } from "../deal";
import { receive } from "../receive";
import { startGame } from "./startGame";

const [east, north, west, south] = PLAYERS;
const NAMES = ["江淮小王子", "好运连连", "七个字的昵称啊", "清风徐来"];
const HANDS = [
  "bj 8H AC AH KD QD QC JH JS JC TD 9S 9D 7S 7H 6H 5H 5S 4D 4C 4S 4H 3H 3S 3H 2H 2C",
  "rj bj 8S 8C 8D 8S AD KH KS QH QH JS JC TH TH TC TC 9D 9H 7D 6C 6C 6D 5C 5H 2S 2C",
  "8C AS AS AH AC KS KC KD KH QS QS QC QD JD 9C 7S 7C 7C 7H 6H 5D 4C 4D 4S 3S 3D 3C",
  "rj 8D 8H AD KC JH JD TS TS TD 9H 9C 9S 7D 6D 6S 6S 5C 5S 5D 4H 3D 3C 2H 2D 2D 2S",
];

await startGame("cards", "table", "replay", "table/felt-jade");
kl.DATACENTER.USER_DATA.userID = 7;

const bytes = (text: string) => Uint8Array.from(cards(text));
const table = () => kl.POPLAYER_MGR?.findPopNodeByName("WatchUI")?.get(WatchUI);

type Deal = MessageInitShape<typeof GuandanGameStartMsgSchema>;

/** A deal of others begins, as spectators hear of it. */
async function begin(fields: Deal = {}, hands: readonly string[] = HANDS) {
  const players = PLAYERS.map((userId, i) => ({
    userId,
    seatId: i + 1,
    playLevel: i % 2 ? 5 : 8,
    cards: bytes(hands[i]!),
  }));
  const userInfo = PLAYERS.map((userID, i) => ({ userInfo: { userID, nickname: NAMES[i] } }));
  receive(GuandanGameStartMsgSchema, startMessage({ level: 8, players, userInfo, ...(fields as object) }));
  while (!table()?.startData) await clock.wait(0.05);
}

/** A player plays these cards, or passes. */
function play(playUserId: number, text: string, more: MessageInitShape<typeof GuandanPlayCardSchema> = {}) {
  const next = PLAYERS[(PLAYERS.indexOf(playUserId as typeof east) + 1) % PLAYERS.length];
  const playCard = bytes(text);
  const { cardType, maxNum } = kl.CARD_UTILS.getOtherTipInfo(kl.CARD_UTILS.cardValuesToCards(playCard));
  receive(GuandanPlayCardSchema, {
    playId: 7,
    playUserId,
    nextPlayUseId: next,
    playCard,
    playSrcCard: playCard,
    playCardType: text ? cardType : 0,
    playCardValue: text ? maxNum : 0,
    nextTimeout: 12,
    ...(more as object),
  });
}

const states: Record<string, () => unknown> = {
  dealt: () => begin(),
  async playing() {
    await begin();
    play(east, "4D 4C 4S 3H 3S");
    play(north, "6C 6C 6D 5C 5H");
    play(west, "");
    play(south, "9H 9C 9S 2D 2D");
  },
};

window.show = async (name) => {
  await states[name]!();
};
