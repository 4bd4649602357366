/*
 * Lets a wished name or picture wait for REVIEW_SECONDS, then makes it the account's own and tells
 * the player. The wishes are kept with the account, but the note of who is under review is only in
 * memory, so review may be called again at any time.
 */
import { EHeadId, EUserInfoReqType } from "../../src/wire/accounts";
import { RespUserInfoSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import type { Player } from "../players/Player";
import { gameInfo } from "../players/profile";
import { wishes } from "../players/wishes";
import type { Services } from "../Services";
import { onFailure } from "../store/undo";
import { REVIEW_SECONDS } from "./content";

/** Whose wishes somebody is looking at. */
const underReview = new WeakSet<Account>();

/** Has a player's new name and picture looked at, if there are any. */
export function review(player: Player, { clock, heads }: Services) {
  const { account } = player;
  const { nickname, hasPicture } = wishes.of(account);
  if (underReview.has(account) || !(nickname || hasPicture)) return;
  // One timer for an account at a time: further calls return early until the mark is gone.
  underReview.add(account);
  onFailure(() => underReview.delete(account));
  clock.after(1000 * REVIEW_SECONDS, () => {
    // Read again, since a picture may have come during the wait.
    const { hasPicture } = wishes.of(account);
    // If this fails, nothing is granted and the wishes stay for the next review.
    const accepted = hasPicture ? heads.accept(player.id) : Promise.resolve();
    accepted
      .then(() => clock.soon(() => grant(player, hasPicture)))
      .catch((error) => console.error("A picture can't be accepted", error))
      .finally(() => underReview.delete(account));
  });
}

function grant(player: Player, hasPicture: boolean) {
  const { account, clock } = player;
  const wish = wishes.of(account);
  if (hasPicture) Object.assign(account, { icon: EHeadId.eOwn, iconChanged: clock.now() });
  if (wish.nickname) account.nickname = wish.nickname;
  // Cleared before gameInfo is made, which would otherwise still say that they are being checked.
  Object.assign(wish, { nickname: "", hasPicture: false });
  player.save();
  const reqType = EUserInfoReqType.eGuandanUserInfo;
  player.send(RespUserInfoSchema, { reqType, guandanUserInfo: gameInfo(account) });
}
