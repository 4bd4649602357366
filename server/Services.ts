import type { Accounts } from "./accounts/Accounts";
import type { Allowance } from "./accounts/Allowance";
import type { HeadPictures } from "./accounts/HeadPictures";
import type { Refusals } from "./answers/Refusals";
import type { Clock } from "./Clock";
import type { Channels } from "./channels/Channels";
import type { Games } from "./games/Games";
import type { RealGoods } from "./goods/RealGoods";
import type { Uploads } from "./http/Uploads";
import type { Entrance } from "./login/Entrance";
import type { Apps } from "./login/newerApp";
import type { Matches } from "./matches/Matches";
import type { Players } from "./players/Players";
import type { SharedAllowance } from "./players/SharedAllowance";
import type { Random } from "./random";
import type { Rooms } from "./rooms/Rooms";
import type { Store } from "./store/Store";
import type { Tables } from "./table/Tables";
import type { Search } from "./zones/Search";

/** The mini game's platform tells who has logged in there, and only to the owner of the game's secret. */
export interface WechatService {
  /** Of the login. What else the platform does for the game is asked of the same host. */
  address: string;
  /** Without it players log in, but their invitations don't go on counting. */
  appid?: string;
  secret: string;
}

/** What a request may need beside the player who sent it. */
export interface Services {
  clock: Clock;
  random: Random;
  store: Store;
  accounts: Accounts;
  heads: HeadPictures;
  uploads: Uploads;
  realGoods: RealGoods;
  registrations: Entrance;
  /** Of which the mini game's platform is asked. Only those count that it doesn't know. */
  platformLogins: Entrance;
  logins: Allowance;
  /** Of text messages with codes, and of guesses at them. */
  codes: SharedAllowance;
  guesses: SharedAllowance;
  /** Of head pictures, which take time to draw anew. */
  pictures: SharedAllowance;
  /** Of what players say and throw at the table. */
  remarks: Allowance;
  channels: Channels;
  players: Players;
  tables: Tables;
  games: Games;
  search: Search;
  rooms: Rooms;
  matches: Matches;
  refusals: Refusals;
  /** Whether players have to say who they are. */
  asksIdentity: boolean;
  apps: Apps;
  /** Whether players are shown what the operator has chosen for them. */
  greets: boolean;
  /** Without it nobody can log in by the mini game's platform. */
  wechat?: WechatService;
  /** Whether the page pays by a stand-in, on whose word goods are had for nothing. */
  testMode: boolean;
  /** By which a payment service is known. Without it there is none. */
  paymentSecret?: string;
}
