import * as account from "./account";
import * as charging from "./charging";
import * as heads from "./heads";
import { KLUtils } from "./KLUtils";
import * as money from "./money";
import * as nodes from "./nodes";
import * as readLists from "./readLists";
import * as rooms from "./rooms";
import * as seats from "./seats";
import * as serverTime from "./serverTime";
import * as subjects from "./subjects";
import * as vip from "./vip";
import * as zoneFlags from "./zoneFlags";

/** All functions of `utils/` in one object, `kl.UTILS`, for modules that are loaded later. Own code imports the function. */
export const Utils = {
  ...KLUtils,
  ...account,
  ...charging,
  ...heads,
  ...money,
  ...nodes,
  ...readLists,
  ...rooms,
  ...seats,
  ...serverTime,
  ...subjects,
  ...vip,
  ...zoneFlags,
};
export type Utils = typeof Utils;
