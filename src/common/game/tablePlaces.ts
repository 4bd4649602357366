import { ECardLayout, GameConst } from "../../cards/GameEnums";
import { getAdaptScale, getMyCardScale, upperBar } from "../../core/utils/screen";
import { type Box, DESIGN, type Size } from "../../engine";

const { eCardWidth, eCardHeight, eSmallCardVertSpacing } = ECardLayout;
const { PLAY_CARD_HEIGHT } = GameConst;

const GAP = 8;
const ROW_GAP = 12;
/** Between the side seats and the edge of the screen, where phones have their notches. */
const MARGIN = 40;
/** Of the own bar, on which the hand stands. */
export const BAR_HEIGHT = 66;

/** The hand is never higher than so many rows, and up to so many the buttons above it stay where they are. */
const MOST_ROWS = 5;
const USUAL_ROWS = 4;

const CLOCK = { width: 96, height: 104 };
/** A clock, or the longest word that may stand in its place. */
const MARK = { width: 128, height: 104 };
const TIP = { width: 300, height: 56 };
const SUM_WIDTH = 216;

type RowThing = "clock" | "tip" | "buttons" | "banner" | "cancel";
type RowThings<Of> = Partial<Record<RowThing, Of>>;

/**
 * What stands above the hand, from left to right, when it is not what the player has played. The layouts draw it in
 * these sizes.
 */
export const OWN_ROW = {
  wait: {},
  trust: { cancel: { width: 260, height: 88 } },
  turn: { clock: CLOCK, buttons: { width: 652, height: 88 } },
  mustPass: { clock: CLOCK, buttons: { width: 220, height: 88 }, tip: TIP },
  double: { clock: CLOCK, buttons: { width: 436, height: 88 } },
  tribute: { clock: CLOCK, tip: TIP, buttons: { width: 220, height: 88 } },
  turnedCard: { banner: { width: 480, height: 72 } },
  watch: {},
  over: {},
  next: { buttons: { width: 642, height: 92 } },
} satisfies Record<string, RowThings<Size>>;

/** The page of the card recorder that it opens with. */
export const RECORDER = { width: 526, height: 112 };

/**
 * What the own player does: he waits, lets others play for him, chooses between buttons, sees the card that was turned
 * up, watches his partner's hand after he has finished, looks at the end of the deal, or chooses how to go on.
 */
export type TablePhase = keyof typeof OWN_ROW;

export interface TableMoment {
  /** Of the screen, which is always 750 high. */
  width: number;
  /** How much of it a button of the device takes from the upper bar. */
  corner?: number;
  phase: TablePhase;
  /** How many cards the tallest column of the own hand has, and how far apart they lie in a low one. */
  tallest?: number;
  rowStep?: number;
  /** At the end of a lost deal the partner's hand is laid open. */
  isPartnerOpen?: boolean;
}

/** Room for things that stand as close to a place (`near`, counted from the left edge) as they can. */
export interface Field extends Box {
  near: number;
}

/** With the scale at which it is drawn. */
export interface Seat extends Box {
  scale: number;
}

export interface SeatPlaces {
  /** Head, name and amount. */
  seat: Seat;
  /** How many cards he holds, and later his place. */
  badge: Field;
  /** What he has won, at the end. */
  sum: Field;
  /** What he has played. Nobody has a play and a mark at once. */
  play: Field;
  /** His clock, or a word about him. */
  mark: Field;
  /** Cards that are shown for a moment, also beside a mark. */
  shown: Field;
  /** What he says covers his own name, and nothing of the others. */
  speech: Box;
  /** The cards that he holds; those of the others are seen at the end. */
  hand: Field;
}

export interface TablePlaces {
  /** By `EPlayerPos`: the own seat, and the others in the order of play. */
  seats: readonly [SeatPlaces, SeatPlaces, SeatPlaces, SeatPlaces];
  /** What the own player may do, and what he is told about it. */
  row: RowThings<Box>;
  /** The buttons that arrange the hand, and beside them all else that the game says, one line at a time. */
  handTools: Box;
  notice: Box;
  /** Menu, levels, base points and multiple. */
  levels: Box;
  /** The round buttons at the upper right, from the left. */
  tools: readonly [Box, Box, Box];
  /** Rolling messages and the round of a match, until the partner's sum stands there. */
  news: Box;
  /** Where the card recorder lies until it is moved: over the left columns, which are seldom high. */
  recorder: Box;
}

/**
 * Where everything at the table stands, for every shape of screen and every moment, in the space of `worldBox`:
 *
 *     const { row, seats } = tablePlaces({ width: visibleSize().width, phase: "tribute", tallest: 5 });
 *     row.buttons, row.tip, row.clock      // as large as the things are to be drawn
 *
 * From the top: the partner's row; the opponents', which on wide screens is the same; the own row, with the own play or
 * what the player may do; the hand; the own bar. Nothing ever lies on anything else, so nothing has to make way.
 */
export function tablePlaces(moment: TableMoment): TablePlaces {
  const grid = gridOf(moment);
  const { width, phase } = moment;
  const own = ownField(grid, phase);
  const row = ownRow(own, grid, phase);
  const left = leftSeat(grid, phase);
  return {
    seats: [ownSeat(own, row, grid, phase), mirroredSeat(left, width), partnerSeat(grid, phase), left],
    row,
    ...edgesOf(grid, phase),
  };
}

/** The game's three scales: for bars and buttons, for seats and what they play, and for the own hand. */
export function tableScales(width: number) {
  const screen = { width, height: DESIGN.height };
  const { minScale: bars, adaptScale: seats } = getAdaptScale(screen);
  const { isAdapt, adaptScale } = getMyCardScale(screen);
  return { bars, seats, hand: isAdapt ? bars * adaptScale : bars };
}

/** From card to card in a column of the hand. In a high one they move together. */
export function columnStep(cards: number, rowStep: number = eSmallCardVertSpacing): number {
  const highest = (MOST_ROWS - 1) * eSmallCardVertSpacing;
  return Math.min(rowStep, highest / Math.max(1, cards - 1));
}

type Grid = ReturnType<typeof gridOf>;
type Upper = Grid["upper"];

/** The rows by their upper edges, and how wide the fields before the heads are. */
function gridOf({ width, corner = 0, tallest = 0, rowStep, isPartnerOpen }: TableMoment) {
  const { bars, seats: size, hand: cards } = tableScales(width);
  const bar = BAR_HEIGHT * bars;
  const handOf = (rows: number, step: number) => bar + (eCardHeight + Math.max(0, rows - 1) * step) * cards;
  const usual = handOf(USUAL_ROWS, eSmallCardVertSpacing);
  const hand = Math.max(usual, handOf(tallest, columnStep(tallest, rowStep)));

  // Three rows where plays keep their full size, else two. Over a high hand plays are a little smaller.
  const top = DESIGN.height - 106 * size - 6;
  const full = PLAY_CARD_HEIGHT * size + ROW_GAP;
  const highest = handOf(MOST_ROWS, eSmallCardVertSpacing);
  const count = top + ROW_GAP - GAP - highest < 3 * full ? 2 : 3;
  const step = Math.min(full, (top + ROW_GAP - GAP - hand) / count);

  const edge = MARGIN + 144 * size;
  const inner = width - 2 * edge;
  const third = (inner - 4 * GAP) / 3;
  const isShared = count === 2 || isPartnerOpen;
  return {
    width,
    bars,
    size,
    upper: { ...upperBar(width, corner), size: Math.min(size, tableScales(width - corner).seats) },
    rows: { partner: top, sides: top - (count - 2) * step, own: top - (count - 1) * step, usual, hand, bar },
    rowHeight: step - ROW_GAP,
    /** An opponent's plate begins where his play ends. */
    plates: top - (count - 1) * full + ROW_GAP,
    edge,
    third,
    side: isShared ? third : inner / 2 - GAP,
    middle: isShared ? third : inner,
  };
}

function leftSeat({ width, size, rows, rowHeight, plates, edge, side }: Grid, phase: TablePhase): SeatPlaces {
  const bottom = plates - 87 * size;
  const play = { x: edge, y: rows.sides - rowHeight, width: side, height: rowHeight, near: 0 };
  const badge = { width: 93 * size, height: (isOver(phase) ? 46 : 66) * size };
  const foot = rows.bar + GAP;
  return {
    seat: { x: MARGIN, y: bottom, width: 136 * size, height: 192 * size, scale: size },
    badge: { x: edge, y: rows.own - badge.height, ...badge, near: 0 },
    sum: { x: edge, y: rows.own - 92 * size, width: SUM_WIDTH * size, height: 42 * size, near: 0 },
    ...besideMark(play, size, phase),
    speech: { x: MARGIN, y: bottom, width: 136 * size, height: 102 * size },
    hand: { x: MARGIN, y: foot, width: width / 2 - MARGIN - GAP, height: rows.hand - foot, near: 0 },
  };
}

function partnerSeat(grid: Grid, phase: TablePhase): SeatPlaces {
  const { width, size, upper, rows, rowHeight, middle, third } = grid;
  const near = width / 2;
  const play = { x: near - middle / 2, y: rows.partner - rowHeight, width: middle, height: rowHeight, near };
  const end = rows.own + ROW_GAP;
  return {
    seat: { ...onUpper(upper, -151, 0, 292, 106), scale: upper.size },
    badge: { ...onUpper(upper, -252, 20, 93, 66), near },
    sum: { ...newsOf(upper), near },
    ...besideMark(play, size, phase),
    speech: onUpper(upper, -40, 14, 181, 82),
    hand: { x: near - third / 2, y: end, width: third, height: rows.partner - end, near },
  };
}

function ownSeat(field: Field, row: RowThings<Box>, grid: Grid, phase: TablePhase): SeatPlaces {
  const { width, size, rows, rowHeight } = grid;
  const [first] = Object.values(row);
  const free = first ? { ...field, width: first.x - GAP - field.x } : field;
  const play = { ...free, y: free.y + (free.height - rowHeight) / 2, height: rowHeight };
  const clock = row.clock && { play, mark: { ...row.clock, near: width / 2 }, shown: play };
  return {
    seat: { ...onBar(grid, 44, 290), scale: grid.bars },
    badge: { ...onBar(grid, 300, 530), near: 0 },
    sum: { ...onBar(grid, 540, 940), near: 0 },
    ...(clock ?? besideMark(play, size, phase)),
    speech: onBar(grid, 108, 530),
    hand: { x: 0, y: rows.bar, width, height: rows.hand - rows.bar, near: width / 2 },
  };
}

/** Between what stands beside the opponents. */
function ownField({ width, size, rows, edge }: Grid, phase: TablePhase): Field {
  const x = edge + (isOver(phase) ? SUM_WIDTH : 93) * size + GAP;
  const y = rows.hand + GAP;
  return { x, y, width: width - 2 * x, height: rows.own - y, near: width / 2 };
}

/** The buttons leave room for a card at their left, so that they stay where they are when one comes or goes. */
function ownRow(field: Field, { width, bars, rowHeight }: Grid, phase: TablePhase): RowThings<Box> {
  const things = Object.entries<Size>(OWN_ROW[phase]);
  const card = isOver(phase) ? 0 : (rowHeight * eCardWidth) / eCardHeight + GAP;
  const room = { ...field, x: field.x + card, width: field.width - card };
  const near = phase === "trust" ? width : field.near;
  const boxes = lineUp(
    { ...room, near },
    things.map(([, size]) => scaled(size, bars)),
  );
  return Object.fromEntries(things.map(([name], i) => [name, boxes[i]]));
}

/** The bars along the upper and the lower edge. */
function edgesOf(grid: Grid, phase: TablePhase) {
  const { width, bars, upper, rows } = grid;
  const end = width / bars;
  const recorder = scaled(RECORDER, bars);
  return {
    handTools: onBar(grid, end - 626, end - 44),
    notice: isDone(phase) ? onBar(grid, 950, end - 44) : onBar(grid, 540, end - 636),
    levels: fromTop(upper.left + 40 * upper.scale, 12 * upper.scale, 448 * upper.scale, 98 * upper.scale),
    tools: [tool(upper, 312), tool(upper, 216), tool(upper, 120)] as const,
    news: newsOf(upper),
    recorder: { x: 44 * bars, y: rows.usual - recorder.height, ...recorder },
  };
}

const tool = ({ end, scale }: Upper, fromRight: number) =>
  fromTop(end - fromRight * scale, 18 * scale, 76 * scale, 76 * scale);

/** Between the partner and the buttons at the right. */
function newsOf({ end, scale, size }: Upper): Box {
  const x = end / 2 + 149 * size;
  return fromTop(x, 18 * scale, end - 312 * scale - GAP - x, 76 * scale);
}

const isOver = (phase: TablePhase) => phase === "over" || phase === "next";
/** The player has no cards to arrange any more. */
const isDone = (phase: TablePhase) => phase === "watch" || isOver(phase);

/** A card that is held up stands beside the mark, further away from the player. */
function besideMark(play: Field, size: number, phase: TablePhase) {
  const hasMark = phase !== "turnedCard" && !isOver(phase);
  const [box] = lineUp(play, [scaled(MARK, size)]) as [Box];
  const x = box.x + box.width + GAP;
  const rest = { ...play, x, width: play.x + play.width - x };
  return { play, mark: { ...box, near: play.near }, shown: hasMark ? rest : play };
}

/** Puts things side by side, and smaller where they would not fit. */
function lineUp({ x, y, width, height, near }: Field, sizes: readonly Size[]): Box[] {
  const gaps = GAP * (sizes.length - 1);
  const needed = sizes.reduce((sum, size) => sum + size.width, 0);
  const fit = Math.min(1, (width - gaps) / needed);
  const total = needed * fit + gaps;
  let left = Math.min(Math.max(near - total / 2, x), x + width - total);
  return sizes.map((size) => {
    const lower = Math.min(size.height * fit, height);
    const box = { x: left, y: y + (height - lower) / 2, width: size.width * fit, height: lower };
    left += box.width + GAP;
    return box;
  });
}

function mirroredSeat(seat: SeatPlaces, width: number): SeatPlaces {
  const turn = <T extends Box>(box: T): T => ({ ...box, x: width - box.x - box.width });
  const turnField = (field: Field): Field => ({ ...turn(field), near: width - field.near });
  return {
    seat: turn(seat.seat),
    badge: turnField(seat.badge),
    sum: turnField(seat.sum),
    play: turnField(seat.play),
    mark: turnField(seat.mark),
    shown: turnField(seat.shown),
    speech: turn(seat.speech),
    hand: turnField(seat.hand),
  };
}

const scaled = ({ width, height }: Size, by: number): Size => ({ width: width * by, height: height * by });

const onBar = ({ bars, rows }: Grid, from: number, to: number): Box => ({
  x: from * bars,
  y: 0,
  width: (to - from) * bars,
  height: rows.bar,
});

/** Counted from the middle of the upper bar. */
const onUpper = ({ end, size }: Upper, x: number, top: number, width: number, height: number): Box =>
  fromTop(end / 2 + x * size, top * size, width * size, height * size);

const fromTop = (x: number, top: number, width: number, height: number): Box => ({
  x,
  y: DESIGN.height - top - height,
  width,
  height,
});
