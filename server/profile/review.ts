import { EHeadId, EUserInfoReqType } from "../../src/wire/accounts";
import { RespUserInfoSchema } from "../../src/wire/messages";
import type { Account } from "../accounts/Account";
import type { Player } from "../players/Player";
import { gameInfo } from "../players/profile";
import { wishes } from "../players/wishes";
import type { Services } from "../Services";
import { REVIEW_SECONDS } from "./content";

/** Whose wishes somebody is looking at. */
const underReview = new WeakSet<Account>();

/** Has a player's new name and picture looked at, if there are any. */
export function review(player: Player, services: Services) {
  const { account } = player;
  const { nickname, hasPicture } = wishes.of(account);
  if (underReview.has(account) || !(nickname || hasPicture)) return;
  underReview.add(account);
  services.clock.after(1000 * REVIEW_SECONDS, async () => {
    await grant(player, services).catch((error) => console.error("A review failed", error));
    underReview.delete(account);
  });
}

async function grant(player: Player, { clock, heads }: Services) {
  const { account } = player;
  const wish = wishes.of(account);
  if (wish.hasPicture) {
    await heads.accept(player.id);
    Object.assign(account, { icon: EHeadId.eOwn, iconChanged: clock.now() });
  }
  if (wish.nickname) account.nickname = wish.nickname;
  Object.assign(wish, { nickname: "", hasPicture: false });
  player.save();
  const reqType = EUserInfoReqType.eGuandanUserInfo;
  player.send(RespUserInfoSchema, { reqType, guandanUserInfo: gameInfo(account) });
}
