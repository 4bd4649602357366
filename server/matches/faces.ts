import type { InstMatchPlayer } from "../../src/wire/messages";
import type { Players } from "../players/Players";
import { vipStanding } from "../players/vip";
import { isRobot, robotOf } from "../table/robots/robotOf";
import type { Contest } from "./Contest";

/** Somebody as others may see him. */
export type Face = Pick<InstMatchPlayer, "userId" | "nickname" | "icon" | "vipGrade">;

/** A player's, or a robot's. */
export function faceOf(id: number, players: Players): Face {
  const account = isRobot(id) ? robotOf(id) : players.get(id)?.account;
  return {
    userId: id,
    nickname: account?.nickname ?? "",
    icon: String(account?.icon ?? 0),
    vipGrade: account ? vipStanding(account).grade : 0,
  };
}

/** In an anonymous match a player sees nothing by which he could find out who the others are. */
export const faceIn = ({ plan }: Contest, id: number, seenBy: number, players: Players): Face =>
  plan.isAnonymous && id !== seenBy
    ? { userId: 0, nickname: "", icon: "0", vipGrade: 0 }
    : faceOf(id, players);
