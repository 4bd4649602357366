import { kl } from "../../core/kl";
import { platformSdk } from "../../core/phone/platformSdk";
import type { UserMagicInfo } from "../../wire/messages";

type RealGoods = Pick<UserMagicInfo, "magicID" | "magicName" | "userMagicID">;

/** On the mini game customer service sends real goods, and asks where to. */
export function claimByService({ magicID, magicName, userMagicID }: RealGoods) {
  const session = [
    "type=goods",
    `userId=${kl.DATACENTER.USER_DATA.userID}`,
    `magicID=${magicID}`,
    `userMagicID=${userMagicID}`,
    `magicName=${magicName}`,
  ].join("&");
  platformSdk()?.openCustomerServiceConversation(session);
}
