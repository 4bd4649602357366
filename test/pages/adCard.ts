import { create } from "@bufbuild/protobuf";
import { EMagicFid } from "../../src/wire/enums";
import { UserMagicInfoSchema } from "../../src/wire/messages";

const SIX_DAYS_MS = 518_400_000;

/** Spares the player the videos for some days. */
export const adCard = () =>
  create(UserMagicInfoSchema, {
    fid: EMagicFid.eFid_AD_Card,
    magicCount: 1,
    expireTime: new Date(Date.now() + SIX_DAYS_MS).toISOString().slice(0, 19).replace("T", " "),
  });
