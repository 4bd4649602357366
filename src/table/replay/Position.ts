import { phaseAfterDoubling } from "../../cards/phaseAfterDoubling";
import type { CardByte } from "../../rules";
import type {
  GameGuandanMsgBody,
  GuandanExchangerCard,
  GuandanGameOverMsg,
  GuandanGameStartMsg,
  GuandanNotice,
  GuandanPlayCard,
  GuandanTribute,
} from "../../wire/messages";
import { CATCHES_WIND, EDoubling, EGameState, ENoticeType } from "../../wire/table";

/** By user id. */
type OfPlayers<T> = Readonly<Record<number, T>>;

/** Where a deal stands, for who sees all hands. It follows from what the table has told, and from nothing else. */
export interface Position {
  readonly phase: EGameState;
  readonly hands: OfPlayers<readonly CardByte[]>;
  /** 1 for the first who got rid of his cards; 0 for who still plays. */
  readonly places: OfPlayers<number>;
  /** An `EDoubling` each. */
  readonly doubles: OfPlayers<number>;
  /** Who must still give a card, as tribute or in return. */
  readonly owing: readonly number[];
  /** What others have given away already: it lies before them until all cards change hands. */
  readonly given: OfPlayers<CardByte>;
  /** Whose turn it is to play, 0 for nobody's. */
  readonly turn: number;
  /** The plays and passes since somebody led, the latest last. */
  readonly round: readonly GuandanPlayCard[];
  /** Who is to play leads in place of his partner, whose last cards nobody has beaten. */
  readonly catchesWind: boolean;
}

/** Where a deal stands after these messages; nowhere before the cards are dealt. */
export function positionAfter(messages: readonly GameGuandanMsgBody[]): Position | undefined {
  return messages.reduce<Position | undefined>(
    (position, message) =>
      message.gameStart ? dealt(message.gameStart) : position && next(position, message),
    undefined,
  );
}

/** The play that must be beaten; none for who leads. */
export const playToBeat = ({ round }: Position): GuandanPlayCard | undefined => round.findLast(hasCards);

/** What a player has before him: his latest play of the round, until it is his turn again. */
export const playBefore = ({ round, turn }: Position, userId: number): GuandanPlayCard | undefined =>
  userId === turn ? undefined : round.findLast(({ playUserId }) => playUserId === userId);

export const hasCards = ({ playCard }: GuandanPlayCard): boolean => playCard.length > 0;

function dealt({ status, players, nextPlayerUserId }: GuandanGameStartMsg): Position {
  const ofPlayers = <T>(tell: (player: (typeof players)[number]) => T): OfPlayers<T> =>
    Object.fromEntries(players.map((player) => [player.userId, tell(player)]));
  return {
    phase: Object.values(EGameState).find((phase) => phase === status) ?? EGameState.eUnknown,
    hands: ofPlayers(({ cards }) => [...cards]),
    places: ofPlayers(({ currRanking }) => currRanking),
    doubles: ofPlayers(({ multipleFlag }) => multipleFlag),
    owing: players.filter(({ tributeStatus }) => tributeStatus > 0).map(({ userId }) => userId),
    given: {},
    turn: nextPlayerUserId,
    round: [],
    catchesWind: false,
  };
}

function next(position: Position, message: GameGuandanMsgBody): Position {
  const { guandanNotice, tribute, exchangerCard, playCard, gameOver } = message;
  if (playCard) return { ...position, ...played(position, playCard) };
  if (guandanNotice) return { ...position, ...decided(position, guandanNotice) };
  if (tribute) return { ...position, ...gave(position, tribute) };
  if (exchangerCard) return { ...position, ...exchanged(position, exchangerCard) };
  if (gameOver) return { ...position, ...over(gameOver) };
  return position;
}

function decided({ doubles, phase }: Position, { userId, type, exParam }: GuandanNotice): Partial<Position> {
  if (type !== ENoticeType.eDouble && type !== ENoticeType.eNoDouble) return {};
  return {
    doubles: {
      ...doubles,
      [userId]: type === ENoticeType.eDouble ? EDoubling.eDoubled : EDoubling.eDeclined,
    },
    phase: phaseAfterDoubling(exParam) ?? phase,
  };
}

function gave({ given, hands, owing }: Position, { userId, card }: GuandanTribute): Partial<Position> {
  return {
    given: { ...given, [userId]: card },
    hands: { ...hands, [userId]: without(hands[userId], [card]) },
    owing: owing.filter((other) => other !== userId),
  };
}

/** Cards that were given arrive all at once. Who got a tribute owes a card, until somebody is to lead. */
function exchanged(
  { hands }: Position,
  { exchangerCard, nextPlayerUserId }: GuandanExchangerCard,
): Partial<Position> {
  const received = exchangerCard.map(({ toUserId, card }) => [toUserId, [...(hands[toUserId] ?? []), card]]);
  return {
    hands: { ...hands, ...Object.fromEntries(received) },
    phase: nextPlayerUserId ? EGameState.ePlayCard : EGameState.eHuangong,
    given: {},
    owing: nextPlayerUserId ? [] : exchangerCard.map(({ toUserId }) => toUserId),
    turn: nextPlayerUserId,
  };
}

function played(position: Position, play: GuandanPlayCard): Partial<Position> {
  const { hands, places, round } = position;
  const { playUserId, playSrcCard, playUserRanking, nextPlayUseId } = play;
  return {
    hands: { ...hands, [playUserId]: without(hands[playUserId], playSrcCard) },
    places: playUserRanking ? { ...places, [playUserId]: playUserRanking } : places,
    turn: nextPlayUseId,
    round: endsRound(position, play) ? [] : [...round, play],
    catchesWind: play.flag === CATCHES_WIND,
  };
}

/** With this pass nobody is left to beat the last play: its player leads again or, when he has finished, his partner. */
function endsRound(position: Position, play: GuandanPlayCard): boolean {
  if (hasCards(play)) return false;
  return play.flag === CATCHES_WIND || play.nextPlayUseId === playToBeat(position)?.playUserId;
}

function over({ players }: GuandanGameOverMsg): Partial<Position> {
  const places = Object.fromEntries(players.map(({ userId, ranking }) => [userId, ranking]));
  return { phase: EGameState.eGameOver, places, turn: 0 };
}

function without(hand: readonly CardByte[] = [], cards: Iterable<CardByte>): readonly CardByte[] {
  const left = [...hand];
  for (const card of cards) {
    const at = left.indexOf(card);
    if (at >= 0) left.splice(at, 1);
  }
  return left;
}
