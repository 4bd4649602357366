import { accountPart } from "../accounts/accountPart";

/** Who plays the mini game: his open id there. */
export const wechat = accountPart("wechat", () => ({ openid: "" }));
