import { roughTime } from "../../common/game/roughTime";
import { formatTime } from "../../core/utils/dates";
import type { RspGDMatchCountDown, RspGDMatchNotice } from "../../wire/messages";

export const lit = (text: string | number) => `<color=#C4301F>${text}</color>`;

/** What the player waits for when the round is over for him: other tables, or the server. */
export function waitText(
  { param2: tables }: RspGDMatchNotice,
  isLastRound: boolean,
  countDown: RspGDMatchCountDown | undefined,
): string {
  if (tables === 0) return isLastRound ? "等待排名" : "即将进入下一轮";
  const open = `剩余 ${lit(tables)} 桌未打完`;
  if (!countDown?.seconds) return open;
  const [wait, unit] = roughTime(countDown.seconds);
  return `${open}，预估需要等待 ${lit(wait)} ${unit}，${isLastRound ? "确定最终排名" : "进入下一轮"}`;
}

export const restText = (seconds: number) =>
  `下一轮开赛倒计时： ${lit(formatTime(Math.floor(seconds / 60), seconds % 60))}`;
