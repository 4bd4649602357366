import { kl } from "../kl";
import { SdkBaseFactory } from "./SdkFactory";

/** The SDK that this build logs in with. On the mini game it does much else. */
export const platformSdk = () => SdkBaseFactory.getInstance(kl.CONFIG.LOGIN_TYPE);
