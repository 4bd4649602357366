import { ETaskStatus } from "../../src/wire/activities";
import { EMagicIssueType } from "../../src/wire/items";
import { accountPart } from "../accounts/accountPart";
import { type Outcome, refused } from "../answers/outcome";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import type { Player } from "../players/Player";
import type { Players } from "../players/Players";
import { FRIENDS, forAllFriends, forEachFriend } from "./content";

/** Who have come by the player's invitation. */
const invites = accountPart("invites", () => ({ friends: [] as number[], isTaken: false }));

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

/** From the friend, for who has invited him. Each counts once. */
export function enterFriend(friend: Player, inviter: Player | undefined): Outcome | undefined {
  if (!inviter || inviter === friend) return refused("奖励已经领取过了");
  const { friends } = invites.of(inviter.account);
  if (friends.includes(friend.id) || friends.length === FRIENDS) return refused("奖励已经领取过了");
  friends.push(friend.id);
  return exchange(inviter, free, [forEachFriend], { issueType });
}

export function takeInviteAward(player: Player): Outcome | undefined {
  const kept = invites.of(player.account);
  if (kept.isTaken) return refused("已经领取过了");
  if (kept.friends.length < FRIENDS) return refused(`还差${FRIENDS - kept.friends.length}位好友`);
  kept.isTaken = true;
  return exchange(player, free, [forAllFriends], { issueType });
}
