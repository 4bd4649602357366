import { ETaskStatus } from "../../src/wire/activities";
import { EMagicIssueType } from "../../src/wire/items";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { hasFinishedDeal } from "../players/hasFinishedDeal";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import { FRIENDS, forAllFriends, forEachFriend } from "./content";

/** Who have come by the player's invitation. */
const invites = accountPart("invites", () => ({ friends: [] as number[], isTaken: false }));

/** Who has invited a player that has still to finish his first deal. */
const invited = accountPart("invited", () => ({ by: 0 }));

const { eOpen, eReady, eTaken } = ETaskStatus;
const issueType = EMagicIssueType.eActivityMIT;

/** How the messages tell of them. */
export function invitesOf({ account }: Player, players: Players) {
  const { friends, isTaken } = invites.of(account);
  const { count, magicInfo } = forEachFriend;
  const heads = friends.map((userId) => ({ userId, icon: players.get(userId)?.account.icon ?? 0 }));
  const isComplete = friends.length === FRIENDS;
  return {
    status: isTaken ? eTaken : isComplete ? eReady : eOpen,
    taskInfo: [
      { repeatCount: FRIENDS, subject: count + magicInfo.magicName, progressDetail: JSON.stringify(heads) },
    ],
  };
}

/** A new player has come by an invitation. The first that he follows is the one. */
export function enterFriend(friend: Player, inviter: Player | undefined): Outcome | undefined {
  const kept = invited.of(friend.account);
  if (!inviter || inviter === friend || kept.by || friend.account.played)
    return refused("只有新玩家能为好友带来奖励");
  kept.by = inviter.id;
  friend.save();
  return undefined;
}

/** He counts once he has finished a deal. */
export function thankInviter(friend: Player, players: Players) {
  const kept = invited.of(friend.account);
  const inviter = kept.by ? players.get(kept.by) : undefined;
  if (!inviter || !hasFinishedDeal(friend.account)) return;
  kept.by = 0;
  friend.save();
  const { friends } = invites.of(inviter.account);
  if (friends.length === FRIENDS) return;
  friends.push(friend.id);
  exchange(inviter, free, [forEachFriend], { issueType });
}

export function takeInviteAward(player: Player): Outcome | undefined {
  const kept = invites.of(player.account);
  if (kept.isTaken) return refused("已经领取过了");
  if (kept.friends.length < FRIENDS) return refused(`还差${FRIENDS - kept.friends.length}位好友`);
  kept.isTaken = true;
  return exchange(player, free, [forAllFriends], { issueType });
}
