import type { GameStartData } from "../../cards/GameStartData";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";

/** They come while the deal begins, so that nobody sees cards, a clock or a bubble change their look. */
export function fetchClothes({ userDatas }: GameStartData) {
  const worn = userDatas.flatMap((user) => [user.pokerFrameId, user.clockFrameId, user.chatFrameId]);
  for (const id of new Set(worn)) if (id > 0) MultiCategoryResourceManager.instance.prepare(id);
}
