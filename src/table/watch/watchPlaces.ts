import { type Field, tableScales } from "../../common/game/tablePlaces";
import { type Box, DESIGN } from "../../engine";

const GAP = 8;
/** Phones have their notches there. */
const MARGIN = 44;
/** Levels and names of both teams, with the way out before them, and the bar below the table. */
const OWN_LEVELS_END = 460;
const OTHER_LEVELS = 356;
const LEVELS_HEIGHT = 100;
export const BAR_HEIGHT = 78;

/** Five cards side by side, and over them the player's name with a button beside it. */
const SIDE_WIDTH = 252;
const NAME_HEIGHT = 64;
const OWN_NAME_HEIGHT = 40;
/** Of five cards with their suits, at full size. */
const USUAL_PLAY_WIDTH = 300;
/** The widest screen on which the upper hand lies below the levels. */
const SQUARE = 1100;
const FACE_HAND_HEIGHT = 170;
const OWN_HAND_HEIGHT = 236;
const FACE_ROW_HEIGHT = 78;

export interface WatchedSeat {
  name: Box;
  /** The cards that the player holds. */
  hand: Box;
  /** What he has played, or his clock, or a word about him. */
  play: Field;
  /** As long as he holds no cards, that stands beside his name. */
  word: Box;
}

/**
 * Where everything stands on a table that others play at, in the space of `worldBox`. All hands lie open around the
 * middle. There are two rows of plays: the upper seat's, and below it those of the left, the lower and the right seat.
 * A button of the device may take a part of the upper edge.
 */
export function watchPlaces(width: number, corner = 0) {
  const { bars, seats: size } = tableScales(width);
  const side = MARGIN * bars + SIDE_WIDTH * size + GAP;
  const middle = { x: side, width: width - 2 * side };
  const foot = BAR_HEIGHT * bars + GAP / 2;

  const ownName = {
    x: (width - SIDE_WIDTH * size) / 2,
    y: foot,
    ...sized(SIDE_WIDTH, OWN_NAME_HEIGHT, size),
  };
  const ownHand = { ...middle, y: top(ownName) + GAP / 2, height: OWN_HAND_HEIGHT * size };
  const faceHand = faceHandOf(width, corner, bars, size, middle);

  const faceRow = { y: faceHand.y - GAP - FACE_ROW_HEIGHT * size, height: FACE_ROW_HEIGHT * size };
  const faceName = {
    x: side,
    y: faceRow.y + (faceRow.height - NAME_HEIGHT * size) / 2,
    ...sized(SIDE_WIDTH, NAME_HEIGHT, size),
  };
  const faceX = faceName.x + faceName.width + GAP;
  const facePlay = { x: faceX, ...faceRow, width: width - side - faceX, near: width / 2 };

  const low = top(ownHand) + GAP;
  const third = (middle.width - 2 * GAP) / 3;
  const row = { y: low, width: third, height: faceRow.y - GAP - low };
  const near = width / 2;
  const left = leftSeat({ x: side, ...row, near: 0 }, bars, size);
  const seats: readonly [WatchedSeat, WatchedSeat, WatchedSeat, WatchedSeat] = [
    {
      name: ownName,
      hand: ownHand,
      play: { x: side + third + GAP, ...row, near },
      word: { ...ownHand, height: FACE_ROW_HEIGHT * size },
    },
    mirrored(left, width),
    { name: faceName, hand: faceHand, play: facePlay, word: { ...facePlay, width: faceName.width } },
    left,
  ];
  return { bars, size, plays: Math.min(size, third / USUAL_PLAY_WIDTH), seats };
}

/** Between the levels, or below them on nearly square screens, where that is too narrow. */
function faceHandOf(
  width: number,
  corner: number,
  bars: number,
  size: number,
  middle: Pick<Box, "x" | "width">,
) {
  const height = FACE_HAND_HEIGHT * size;
  const x = OWN_LEVELS_END * bars + GAP;
  const between = { x, width: width - corner - OTHER_LEVELS * bars - GAP - x };
  const isBetween = width > SQUARE;
  const from = isBetween ? 12 : LEVELS_HEIGHT;
  return { ...(isBetween ? between : middle), y: DESIGN.height - from * bars - height, height };
}

function leftSeat(play: Field, bars: number, size: number): WatchedSeat {
  const x = MARGIN * bars;
  const name = sized(SIDE_WIDTH, NAME_HEIGHT, size);
  const y = DESIGN.height - LEVELS_HEIGHT * bars - name.height;
  const foot = BAR_HEIGHT * bars + GAP;
  const end = y - GAP / 2;
  const word = FACE_ROW_HEIGHT * size;
  return {
    name: { x, y, ...name },
    hand: { x, y: foot, width: name.width, height: end - foot },
    play,
    word: { x, y: end - word, width: name.width, height: word },
  };
}

function mirrored({ name, hand, play, word }: WatchedSeat, width: number): WatchedSeat {
  const turn = (box: Box): Box => ({ ...box, x: width - box.x - box.width });
  const turnField = (field: Field): Field => ({ ...turn(field), near: width - field.near });
  return { name: turn(name), hand: turn(hand), play: turnField(play), word: turn(word) };
}

const top = ({ y, height }: Box) => y + height;
const sized = (width: number, height: number, by: number) => ({ width: width * by, height: height * by });
