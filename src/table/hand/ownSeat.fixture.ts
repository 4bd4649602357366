import { vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newSession } from "../../../test/unit/session";
import type { CardSprite } from "../../cards/CardSprite";
import { toCards } from "../../cards/hand.fixture";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { Component, node, scenes, screen, touch } from "../../engine";
import { cards as bytes } from "../../rules/cards.fixture";
import { bottomBar } from "./GameBottomUI.prefab";
import { MyPlayer } from "./MyPlayer";
import { myPlayer } from "./MyPlayer.prefab";

class Table extends Component {}

/** The own seat with a hand, in a deal at level 2 unless `fields` say otherwise, and what it sends. */
export function sitDown(hand: string, fields: Parameters<typeof startDeal>[0] = {}) {
  const { popLayer } = newSession();
  const sent = {
    playCardReq: vi.fn(),
    guandanTributeReq: vi.fn(),
    guandanNoticeReq: vi.fn(),
    settleCardReq: vi.fn(),
    selectCardReq: vi.fn(),
    sysSortCardReq: vi.fn(),
    gameZoneMandateReq: vi.fn(),
  };
  Object.assign(kl.NET, { GUANDAN_PROXY: sent, LOBBY_PROXY: sent });
  Object.assign(popLayer, { findPopComponentByName: vi.fn() });
  const start = startDeal(fields);
  const bar = bottomBar("bottomNode", edition().palette);
  const self = myPlayer();
  scenes.show(screen(Table, node("table", [self, bar])));
  const seat = self.get(MyPlayer)!;
  seat.bottomNode = bar;
  seat.initPlayerPos(0);
  seat.onGameStart(start.myUserData);
  start.myUserData.card = Uint8Array.from(bytes(hand));
  seat.initWithCards(start.myUserData);
  seat.readyGame(start);

  /** Somebody has played these cards. */
  const onTable = (play: string) => {
    const cards = toCards(play);
    start.lastPlayData = play
      ? { userId: 102, srcCards: cards, playCards: cards, msg: undefined as never }
      : undefined;
  };
  return { seat, start, sent, popLayer, onTable };
}

/** The part of a card that no neighbour covers. */
function cornerOf({ node }: CardSprite) {
  return node.toWorld({ x: -0.4 * node.width, y: 0.4 * node.height });
}

export function tap(slot: CardSprite) {
  const { x, y } = cornerOf(slot);
  touch.down(x, y);
  touch.up();
}

/** Moves a finger from card to card, in as few steps as a fast one does. */
export function drag(first: CardSprite, ...others: CardSprite[]) {
  const { x, y } = cornerOf(first);
  touch.down(x, y);
  for (const point of others.map(cornerOf)) touch.move(point.x, point.y);
  touch.up();
}

const RANKS = "  23456789TJQKA br";
const SUITS = " DCHS";

/** Cards as one writes them down. */
export const written = (slots: readonly Pick<CardSprite, "getCard">[]) =>
  slots
    .map((slot) => slot.getCard())
    .map(({ num, suit }) => (num > 14 ? `${RANKS[num]}j` : `${RANKS[num]}${SUITS[suit]}`))
    .join(" ");
