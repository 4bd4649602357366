import { kl } from "../../core/kl";
import { isObject, isText, listOf, optional, parseJson, recordOf } from "../../core/utils/json";
import type { RspTxCallBackMsg } from "../../wire/messages";

const isList = recordOf({
  actions: listOf(recordOf({ action_type: isText, action_param: optional(isObject) })),
});

/** What the server wants the ad platform to know. Only the mini game can tell it. */
export function tellAdPlatform({ actions }: RspTxCallBackMsg) {
  for (const { action_type, action_param } of parseJson(actions, isList, "attribution")?.actions ?? []) {
    console.info("tabo-h5 : attribution", action_type, action_param);
    if (action_type === "REGISTER") kl.SDK?.onRegister();
    else kl.SDK?.track(action_type, action_param);
  }
}
