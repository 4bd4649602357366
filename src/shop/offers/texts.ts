import type { GameZoneInfo } from "../../wire/messages";

export const NO_GOLD = "金币不足，无法进入房间";

/** In rich text: how much gold a zone wants. */
export const leastGold = ({ fortuneMin }: GameZoneInfo, color: string) =>
  `<color=${color}>当前场次要求最低携带金币数  </color><color=#ffe56d>${fortuneMin}</color>`;
