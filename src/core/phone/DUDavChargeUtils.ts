import type { EChargeType } from "../../wire/shop";
import type { ChargeRequest } from "./SdkConstants";

/** Orders whose command the server has signed already. */
const SIGNED_BY_SERVER = 126;

/** What a native payment signs of an order. */
export const DUDavChargeUtils = {
  getSdkOrderType: (_chargeType: EChargeType) => SIGNED_BY_SERVER,
  getSignedData: (_chargeType: EChargeType, { chargeCmd }: Pick<ChargeRequest, "chargeCmd">) => chargeCmd,
};
