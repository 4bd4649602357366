import { create } from "@bufbuild/protobuf";
import { DAY_MS, dateText } from "../../server/days";
import { EMagicFid } from "../../src/wire/items";
import { UserMagicInfoSchema } from "../../src/wire/messages";

/** Spares the player the videos for some days. */
export const adCard = () =>
  create(UserMagicInfoSchema, {
    fid: EMagicFid.eFid_AD_Card,
    magicCount: 1,
    expireTime: dateText(Date.now() + 6 * DAY_MS),
  });
