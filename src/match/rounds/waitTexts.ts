import { roughTime } from "../../common/game/roughTime";
import type { RspGDMatchCountDown, RspGDMatchNotice } from "../../wire/messages";

const two = (n: number) => `${n}`.padStart(2, "0");
const lit = (text: string | number) => `<color=#C4301F>${text}</color>`;

/** What the player waits for when the round is over for him: other tables, or the server. */
export function waitText(
  { param2: tables }: RspGDMatchNotice,
  isLastRound: boolean,
  countDown: RspGDMatchCountDown | undefined,
): string {
  if (tables === 0) return isLastRound ? "等待排名" : "即将进入下一轮";
  const open = `剩余 ${lit(tables)} 桌未打完`;
  if (!countDown) return open;
  const [wait, unit] = roughTime(countDown.seconds);
  return `${open}，预估需要等待 ${lit(wait)} ${unit}，${isLastRound ? "确定最终排名" : "进入下一轮"}`;
}

export const restText = (seconds: number) =>
  `下一轮开赛倒计时： ${lit(`${two(Math.floor(seconds / 60))}:${two(seconds % 60)}`)}`;
