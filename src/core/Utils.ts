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

/** The toolbox of every screen, `kl.UTILS`. Each concern is a file of small functions in `utils/`. */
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
