import { EMagicFid } from "../../src/wire/enums";
import { EChargeInstMenu } from "../../src/wire/kinds";
import { accountPart } from "../accounts/accountPart";
import { heldOf } from "../goods/holdings";
import { passOf, timesCardOf } from "../players/boughtHelp";
import type { Player } from "../players/Player";
import { leastGold, type Zone } from "../zones/content";
import { type Chance, offerChance } from "./chances";
import { GREAT, PAUSE_MS } from "./content";

const { eDowngrade, eWin, ePlay, eLoseFree, eWinDouble, eSubCard } = EChargeInstMenu;

/** When a player was last offered something for money, and what. */
const asked = accountPart("asked", () => ({ at: 0, chance: 0 }));

/** After a deal that brought a player so much gold, or took it. Says whether there was anything to offer. */
export function offerForMoney(player: Player, zone: Zone, change: number): boolean {
  const last = asked.of(player.account);
  const now = player.clock.now();
  if (now - last.at < PAUSE_MS) return false;
  const chance = chancesAfter(player, zone, change).find((each) => each !== last.chance);
  if (!chance) return false;
  Object.assign(last, { at: now, chance });
  offerChance(player, chance, -change);
  return true;
}

/** What suits the deal, the best first. Nobody is offered what he has. */
function chancesAfter(player: Player, zone: Zone, change: number): Chance[] {
  const { account } = player;
  const isGreat = Math.abs(change) >= GREAT * zone.pointBase * zone.multiple;
  const has = (item: number) => heldOf(account, item) > 0;
  if (change < 0 && account.gold < leastGold) return passOf(player) ? [] : [ePlay];
  if (change < 0 && account.gold < zone.least)
    return [eDowngrade, ...(timesCardOf(player) ? [] : [eSubCard])];
  if (!isGreat) return [];
  if (change < 0) return [eLoseFree];
  return [
    ...(has(EMagicFid.eFid_Loss_Protection_Card) ? [] : [eWin]),
    ...(has(EMagicFid.eFid_Win_Dbl_Card) ? [] : [eWinDouble]),
  ];
}
