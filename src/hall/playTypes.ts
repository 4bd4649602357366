import { ERoomType, RoomTypeNameMap } from "../core/TypeDefs";
import type { PictureName } from "../engine";
import { ETabMark } from "../wire/hall";
import type { GamePlayTypeInfo } from "../wire/messages";

const NAMES: typeof RoomTypeNameMap = {
  ...RoomTypeNameMap,
  [ERoomType.eClassicRoom]: "经典玩法",
  [ERoomType.eBombSeq]: "连炸玩法",
};

/** As tabs and titles have it. */
export const playTypeName = (type: ERoomType) => NAMES[type] ?? "";

const FLAGS: Partial<Record<number, PictureName>> = {
  [ETabMark.eNew]: "panels/corner-new",
  [ETabMark.eHot]: "panels/corner-hot",
};

/** The corner of a play type that the server recommends. */
export const playTypeFlag = (playType?: GamePlayTypeInfo) => FLAGS[playType?.recommend ?? ETabMark.eNone];
