import { EBonusListType, EBonusReqType } from "../../src/wire/bonuses";
import { EMagicIssueType } from "../../src/wire/items";
import { ReqOtherBonusSchema, RspOtherBonusListSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { bonusItem, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPart } from "../players/dailyPart";
import { hasFinishedDeal } from "../players/hasFinishedDeal";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import { FRIENDS_A_DAY, forFavourite, forFriend } from "./content";

const { eShareMIT, eFavoriteMIT } = EMagicIssueType;
const { eShareList, eShareAward, eCollection, eCollectonAward } = EBonusReqType;

const sharing = accountPart("sharing", () => ({
  isFavourite: false,
  /** Whose link the player has followed: each brings its sharer something once. */
  sharers: [] as number[],
  /** Those who have to wait for it until he has finished his first deal. */
  waiting: [] as number[],
}));

/** Who have come by the player's links. */
const friendsToday = dailyPart("friends", () => ({ count: 0 }));

/** For all whose links the player has followed. */
export function thankSharers(player: Player, players: Players) {
  const kept = sharing.of(player.account);
  if (!kept.waiting.length || !hasFinishedDeal(player.account)) return;
  const sharers = kept.waiting.splice(0).map((id) => players.get(id));
  player.save();
  for (const sharer of sharers) if (sharer) thank(sharer);
}

function thank(sharer: Player) {
  const friends = friendsToday.of(sharer);
  friends.count += 1;
  sharer.save();
  if (friends.count <= FRIENDS_A_DAY) exchange(sharer, free, [forFriend], { issueType: eShareMIT });
}

/** What players get for telling others of the game, and for finding it again. */
export const sharingAnswers = [
  on(ReqOtherBonusSchema, eShareList, (player) => {
    const { count, magicInfo } = forFriend;
    player.send(RspOtherBonusListSchema, {
      reqType: EBonusListType.eShare,
      item: [{ ...bonusItem(forFriend), name: count + magicInfo.magicName }],
    });
  }),

  /** From the friend, for the sharer. */
  on(ReqOtherBonusSchema, eShareAward, (player, { strParam1 }, { players }) => {
    const sharer = players.get(Number(strParam1));
    const { sharers, waiting } = sharing.of(player.account);
    if (!sharer || sharer === player || sharers.includes(sharer.id)) return refused("奖励已经领取过了");
    sharers.push(sharer.id);
    waiting.push(sharer.id);
    player.save();
    thankSharers(player, players);
    return undefined;
  }),

  /** The label that shows it has nothing but digits. */
  on(ReqOtherBonusSchema, eCollection, (player) => {
    player.send(RspOtherBonusListSchema, {
      reqType: EBonusListType.eCollection,
      item: [{ ...bonusItem(forFavourite), name: String(forFavourite.count) }],
    });
  }),

  on(ReqOtherBonusSchema, eCollectonAward, (player) => {
    const kept = sharing.of(player.account);
    if (kept.isFavourite) return undefined;
    kept.isFavourite = true;
    return exchange(player, free, [forFavourite], { issueType: eFavoriteMIT });
  }),
];
