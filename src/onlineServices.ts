/*
 * Lists how the parts of the online game are made, under the keys by which kl knows them. Each
 * entry is a function, so loading this module constructs none of them; an object comes into being
 * when its maker is called. The types from OnlineMakers hold keys and results to what kl expects.
 */
import { CardUtilsNew } from "./cards/CardUtilsNew";
import { GameData } from "./cards/GameData";
import { GoodPlayProxy } from "./cards/GoodPlayProxy";
import { GuandanProxy } from "./cards/GuandanProxy";
import type { OnlineMakers } from "./core/kl";
import { GuandanMatchProxy } from "./match/GuandanMatchProxy";
import { CaProxy } from "./net/CaProxy";
import { GameLobbyProxy } from "./net/GameLobbyProxy";
import { MagicProxy } from "./net/MagicProxy";
import { MsgboxProxy } from "./net/MsgboxProxy";
import { OtherMsgProxy } from "./net/OtherMsgProxy";
import { SystemMsgProxy } from "./net/SystemMsgProxy";
import { UserProxy } from "./net/UserProxy";
import { GuandanInviteProxy } from "./rooms/GuandanInviteProxy";
import { DepositeProxy } from "./shop/DepositeProxy";

/**
 * Each call makes a new GameData, so callers that are to share its state must share one result.
 */
export const records: OnlineMakers["records"] = {
  GAME_DATA: () => new GameData(),
};

/** In this order two proxies hear the same message. Families that the game does not use have nothing to do. */
export const proxies: OnlineMakers["proxies"] = {
  // The empty object keeps the key filled, but it has no methods to call.
  COMMON_PROXY: () => ({}),
  CA_PROXY: () => new CaProxy(),
  USER_PROXY: () => new UserProxy(),
  LOBBY_PROXY: () => new GameLobbyProxy(),
  SOCIAL_PROXY: () => ({}),
  FRIEND_PROXY: () => ({}),
  DYNAMI_PROXY: () => ({}),
  DEPOSITE_PROXY: () => new DepositeProxy(),
  FORUM_PROXY: () => ({}),
  MSGBOX_PROXY: () => new MsgboxProxy(),
  MAGIC_PROXY: () => new MagicProxy(),
  SYSTEM_PROXY: () => new SystemMsgProxy(),
  GOODPLAY_PROXY: () => new GoodPlayProxy(),
  // The place in the list matters: a message that both this proxy and GUANDAN_PROXY listen to is
  // heard here first. Sorting the entries anew would change that.
  GUANDAN_MATCH_PROXY: () => new GuandanMatchProxy(),
  GUANDAN_INVITE_PROXY: () => new GuandanInviteProxy(),
  GUANDAN_PROXY: () => new GuandanProxy(),
  OTHERMSG_PROXY: () => new OtherMsgProxy(),
};

export const services: OnlineMakers["services"] = {
  CARD_UTILS: () => new CardUtilsNew(),
};
