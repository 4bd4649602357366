import { EMagicFid, EMagicIssueType } from "../../src/wire/enums";
import { EBonusListType, EMagicEventSubType } from "../../src/wire/kinds";
import { RspOtherBonusListSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { itemInfo } from "../goods/catalogue";
import { give } from "../goods/exchange";
import type { Player } from "../players/Player";
import { zones } from "../table/zones";

const GOLD = 2000;
const TIMES_A_DAY = 3;

/** On which day a player last got help, and how often on that day. */
const relief = accountPart("relief", () => ({ day: "", count: 0 }));

/** Below this no room is open to a player. */
const leastGold = Math.min(...zones.map(({ least }) => least));

/** Tells a player without gold of the help that he can take, if there is any left today. */
export function offerRelief(player: Player, now: number) {
  const left = reliefLeft(player, now);
  if (!left) return;
  const { magicID, fid, magicType, magicName } = itemInfo(EMagicFid.eFid_Gold);
  player.send(RspOtherBonusListSchema, {
    reqType: EBonusListType.eNoGoldGift,
    keepCount: left,
    prospect: TIMES_A_DAY,
    item: [{ fId: fid, magicId: magicID, magicType, magicData: GOLD, name: magicName }],
  });
}

/** False when the player isn't entitled to it. */
export function takeRelief(player: Player, now: number): boolean {
  const left = reliefLeft(player, now);
  if (!left) return false;
  Object.assign(relief.of(player.account), { day: dayOf(now), count: TIMES_A_DAY - left + 1 });
  give(player, EMagicFid.eFid_Gold, GOLD, {
    issueType: EMagicIssueType.eLackMoney2MIT,
    eventSubType: EMagicEventSubType.eBroken,
  });
  return true;
}

function reliefLeft({ account }: Player, now: number): number {
  if (account.gold >= leastGold) return 0;
  const { day, count } = relief.of(account);
  return TIMES_A_DAY - (day === dayOf(now) ? count : 0);
}

const dayOf = (now: number) => new Date(now).toDateString();
