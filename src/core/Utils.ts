import { KLUtils } from "./KLUtils";
import * as account from "./utils/account";
import * as charging from "./utils/charging";
import * as heads from "./utils/heads";
import * as money from "./utils/money";
import * as nodes from "./utils/nodes";
import * as readLists from "./utils/readLists";
import * as rooms from "./utils/rooms";
import * as seats from "./utils/seats";
import * as serverTime from "./utils/serverTime";
import * as subjects from "./utils/subjects";
import * as vip from "./utils/vip";
import * as zoneFlags from "./utils/zoneFlags";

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
