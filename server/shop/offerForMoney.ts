import { EMagicFid } from "../../src/wire/items";
import { EChargeInstMenu } from "../../src/wire/shop";
import { accountPart } from "../accounts/accountPart";
import { heldOf } from "../goods/holdings";
import { passOf, timesCardOf } from "../players/boughtHelp";
import type { Player } from "../players/Player";
import { houseRules } from "../table/rules";
import { leastGold, stakeOf, type Zone } from "../zones/content";
import { type Chance, offerChance } from "./chances";
import { GREAT, PAUSE_MS } from "./content";

const { eFastCharge, eDowngrade, eLose, eWin, ePlay, eLoseFree, eWinDouble, eSubCard } = EChargeInstMenu;

/** When a player was last offered something for money, and what. */
const asked = accountPart("asked", () => ({ at: 0, chance: 0 }));

/** After a deal that brought a player so much gold, or took it. Says whether there was anything to offer. */
export function offerForMoney(player: Player, zone: Zone, change: number): boolean {
  return offerOneOf(player, chancesAfter(player, zone, change), -change);
}

/** Who has finished has time, and perhaps too little gold to double his next stake. */
export function offerDuringDeal(player: Player, { doubling, least }: Zone) {
  if (doubling && player.account.gold < houseRules.goldToDouble * least) offerOneOf(player, [eFastCharge]);
}

function offerOneOf(player: Player, chances: readonly Chance[], loss = 0): boolean {
  const last = asked.of(player.account);
  const now = player.clock.now();
  const chance = now - last.at < PAUSE_MS ? undefined : chances.find((each) => each !== last.chance);
  if (!chance) return false;
  Object.assign(last, { at: now, chance });
  offerChance(player, chance, loss);
  return true;
}

/** What suits the deal, the best first. Nobody is offered what he has. */
function chancesAfter(player: Player, zone: Zone, change: number): Chance[] {
  const { account } = player;
  const isGreat = Math.abs(change) >= GREAT * stakeOf(zone);
  const has = (item: number) => heldOf(account, item) > 0;
  if (change < 0 && account.gold < leastGold) return passOf(player) ? [] : [ePlay];
  if (change < 0 && account.gold < zone.least)
    return [eDowngrade, ...(timesCardOf(player) ? [] : [eSubCard]), eLose];
  if (!isGreat) return [];
  if (change < 0) return [eLoseFree, eLose];
  return [
    ...(has(EMagicFid.eFid_Loss_Protection_Card) ? [] : [eWin]),
    ...(has(EMagicFid.eFid_Win_Dbl_Card) ? [] : [eWinDouble]),
  ];
}
