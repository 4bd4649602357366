import { type HandSlot, isLoose } from "../../cards/arrangement";
import { ConsecBombsCardTools } from "../../cards/ConsecBombsCardTools";
import { ECardLayout } from "../../cards/GameEnums";
import { DESIGN, visibleSize } from "../../engine";
import { groupBy } from "../../rules";

/** Between columns while there is room, and what stays free beside the hand. */
const WIDEST_STEP = 113;
const MARGINS = 100;

/**
 * The columns of a sorted hand, each from its foot up: one for each loose rank and one for each arranged group, or
 * for each rank of a consecutive bomb.
 */
export function columnsOf<Slot extends HandSlot>(hand: readonly Slot[]): Slot[][] {
  const columns: Slot[][] = [];
  for (const slot of hand) {
    const column = columns.at(-1);
    if (column && belongsTo(column, slot)) column.push(slot);
    else columns.push([slot]);
  }
  return columns;
}

function belongsTo(column: readonly HandSlot[], slot: HandSlot): boolean {
  const foot = column[0]!;
  if (slot.sortKey !== foot.sortKey) return false;
  return isLoose(slot) ? slot.cardNum === foot.cardNum : column.length < heightOf(foot);
}

const heightOf = ({ sortCardType, sortCardsCnt }: HandSlot) =>
  ConsecBombsCardTools.getBombSize(sortCardType, sortCardsCnt) || sortCardsCnt;

/** Whether the cards belong to one arranged group, be it in part. */
export function isOneGroup(slots: readonly HandSlot[]): boolean {
  const key = slots[0]?.sortKey ?? 0;
  return key > 0 && slots.every(({ sortKey }) => sortKey === key);
}

/** The first slot for each of the cards, as far as there are any. */
export function takeByValue<Slot extends HandSlot>(
  hand: readonly Slot[],
  cardValues: Iterable<number>,
): Slot[] {
  const rest = [...hand];
  return [...cardValues].flatMap((cardValue) => {
    const index = rest.findIndex((slot) => slot.cardValue === cardValue);
    return index < 0 ? [] : rest.splice(index, 1);
  });
}

/** From one column to the next: many columns move together until the hand fits the screen. */
export function stepBetween(columns: number, scale: number): number {
  const width = Math.max(visibleSize().width, DESIGN.width);
  return Math.min(WIDEST_STEP * scale, (width - MARGINS - ECardLayout.eCardWidth) / (columns - 1));
}

/** Adjacent columns of the hand, or the lower parts of such, of equal height. */
export interface Block<Slot extends HandSlot = HandSlot> {
  rows: number;
  /** The lowest card of each column, from the left. */
  feet: readonly [Slot, ...Slot[]];
  /** The hand ends with it. */
  isLast: boolean;
}

/** The block that the given cards of a hand are, if they are one that has at least one column as a whole. */
export function blockOf<Slot extends HandSlot>(
  slots: readonly Slot[],
  hand: readonly HandSlot[],
): Block<Slot> | undefined {
  const columns = [...groupBy(slots, ({ col }) => col).values()];
  const [foot, ...others] = columns.flatMap((column) => column.find(({ row }) => row === 1) ?? []);
  if (!foot) return undefined;
  const feet = [foot, ...others] as const;
  const rows = columns[0]!.length;
  const heights = groupBy(hand, ({ col }) => col);
  const isWhole = columns.some(([slot]) => heights.get(slot!.col)?.length === rows);
  const fits = columns.every((column, i) => column.length === rows && feet[i]?.col === foot.col + i);
  if (!isWhole || !fits) return undefined;
  return { rows, feet, isLast: foot.col + feet.length === heights.size };
}
