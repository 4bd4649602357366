import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { EKeypadType } from "../core/TypeDefs";
import type { GDZVMatchInfo } from "../wire/messages";

/** Matches of players are locked. The keypad keeps what is typed and leads to the sign-up; the server judges it. */
export const askForPassword = (matchInfo: GDZVMatchInfo) =>
  kl.POPLAYER_MGR?.open(PrefabConf.Hall.input_password, { type: EKeypadType.eMatchPassword, matchInfo });
