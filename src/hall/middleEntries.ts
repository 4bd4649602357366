import { ERoomType } from "../core/TypeDefs";
import { EHallModuleId } from "../wire/hall";
import type { GamePlayTypeInfo, ModuleEntryInfo } from "../wire/messages";
import { iconPath } from "./middleIcons";

const BIG_ICONS = 2;

/** An entry of the hall's middle, and what it looks like here. */
export interface MiddleEntry {
  entry: ModuleEntryInfo;
  /** Nothing for an entry that this version doesn't know. */
  path: string | undefined;
  /** The server's picture for it, if it has one. */
  image: string;
  /** What is played there. */
  playType: GamePlayTypeInfo | undefined;
}

const isPlayable = ({ showOnHall }: GamePlayTypeInfo) => showOnHall === 1;

/** Each room entry stands for the next of the play types that the hall shows. */
export function middleEntries(
  entries: readonly ModuleEntryInfo[],
  playTypes: readonly GamePlayTypeInfo[],
): MiddleEntry[] {
  const playable = playTypes.filter(isPlayable);
  return entries.map((entry, index) => {
    const playType = entry.moduleId === EHallModuleId.eRoomMatching ? playable.shift() : undefined;
    const isBig = index < BIG_ICONS;
    const path = iconPath(isBig, entry.moduleId, playType?.playType);
    return { entry, playType, path, image: isBig ? entry.image : entry.imageMin };
  });
}

/** Whether the tutorial of consecutive bombs is due; nothing where the hall doesn't show them. */
export function isTutorialDue(playTypes: readonly GamePlayTypeInfo[]): boolean | undefined {
  const bombSeq = playTypes.filter(isPlayable).find(({ playType }) => playType === ERoomType.eBombSeq);
  return bombSeq && bombSeq.fresherGuide === 1;
}
