import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import type { Duplex } from "node:stream";
import { Accounts } from "./accounts/Accounts";
import { Allowance } from "./accounts/Allowance";
import { HeadPictures } from "./accounts/HeadPictures";
import { thankInviter } from "./activities/invites";
import { answering } from "./answers/answering";
import { Handlers } from "./answers/Handlers";
import { Refusals } from "./answers/Refusals";
import { Clock } from "./Clock";
import { proxiesIn } from "./channels/addresses";
import { Channels } from "./channels/Channels";
import { Sockets } from "./channels/Sockets";
import { features } from "./features";
import { Games } from "./games/Games";
import { RealGoods } from "./goods/RealGoods";
import { awardGrade } from "./grades/awardGrade";
import { httpServer } from "./http/httpServer";
import { lettingRead } from "./http/lettingRead";
import { oneByOne } from "./http/oneByOne";
import { servePages } from "./http/pages";
import { serveFiles } from "./http/static";
import { Uploads } from "./http/Uploads";
import { Entrance } from "./login/Entrance";
import type { Apps } from "./login/newerApp";
import { Matches } from "./matches/Matches";
import { onCutOff } from "./matches/teamAnswers";
import { rollNews } from "./news/rollNews";
import { tellResting } from "./news/tellResting";
import { hasCardFor, relieveByBought, relieveByPass } from "./players/boughtRelief";
import { Players } from "./players/Players";
import { SharedAllowance } from "./players/SharedAllowance";
import { seeded, unpredictable } from "./random";
import { offerRelief } from "./relief/relief";
import { ChatMessages } from "./rooms/ChatMessages";
import { Rooms } from "./rooms/Rooms";
import type { Services, WechatService } from "./Services";
import { thankSharers } from "./sharing/answers";
import { offerDuringDeal, offerForMoney } from "./shop/offerForMoney";
import { react } from "./social/react";
import { openDatabase } from "./store/openDatabase";
import { Store } from "./store/Store";
import { atOnce, likePeople } from "./table/pace";
import type { Means } from "./table/Table";
import { Tables } from "./table/Tables";
import { attend } from "./tasks/progress";
import { tellTask } from "./tasks/tellTask";
import { offerVideo } from "./videos/offers";
import { fullNameOf } from "./zones/content";
import { Search } from "./zones/Search";

export interface ServerOptions {
  /** 0 takes any that is free. */
  port?: number;
  /** Builds the page as it is asked for, and again with every change of its source. */
  live?: boolean;
  /** The folder of the built page, if it is another than players get. */
  page?: string;
  /** Pages elsewhere that may play here too, such as "https://game.example.com". */
  origins?: readonly string[];
  /** The operator's own, which are believed when they say whom they have heard: addresses, or ranges like "10.0.0.0/8". */
  proxies?: readonly string[];
  /** Keeps the accounts and what belongs to them. Without it they end with the process. */
  dataFolder?: string;
  /** How much faster than everybody's the server's clock runs. */
  speed?: number;
  /** Robots neither think nor keep anybody waiting for a table. */
  hurries?: boolean;
  /** Makes the cards, and all else that is left to chance, fall the same way each time. */
  seed?: number;
  /** Lets only those play who prove that they are of age. */
  asksIdentity?: boolean;
  /** By which installed games learn that there is a newer one. */
  apps?: Apps;
  /** Shows players what the operator has chosen for them, before they see the hall. */
  greets?: boolean;
  /** Who tells which player of the mini game has logged in there. */
  wechat?: WechatService;
  /** Lets players pay by the page's stand-in, which takes no money. */
  testMode?: boolean;
  /** By which a payment service is known. */
  paymentSecret?: string;
}

/**
 * One process for the page, its pictures and sounds, and the game. What comes back is also how tests steer it: they
 * skip time, cut the network, have requests refused, and look into accounts.
 */
export async function startServer(options: ServerOptions = {}) {
  const {
    port = 0,
    live = false,
    page,
    origins = [],
    proxies = [],
    dataFolder,
    speed,
    hurries,
    seed,
  } = options;
  const { asksIdentity = false, apps = {}, greets = false, wechat } = options;
  const { testMode = false, paymentSecret } = options;
  const store = new Store(openDatabase(dataFolder && join(dataFolder, "game.db")));
  const clock = new Clock(store, speed);
  const accounts = new Accounts(store);
  const random = seed === undefined ? unpredictable : seeded(seed);
  const players = new Players(accounts, clock);
  const channels = new Channels(clock, store);
  const manners = hurries ? atOnce : likePeople;
  const means: Means = {
    clock,
    random,
    store,
    manners,
    react: (table, turn) => react(table, turn, clock, manners),
  };
  const tables = new Tables(means);
  const games = new Games(store, clock);
  const search = new Search(tables, means, {
    offerHelp: (player) => relieveByBought(player) || offerRelief(player),
    // One thing is enough, and what costs least comes first.
    offerAfterDeal: (player, zone, change) =>
      relieveByPass(player) ||
      hasCardFor(player) ||
      offerRelief(player) ||
      offerVideo(player, zone, change) ||
      offerForMoney(player, zone, change),
    offerDuringDeal,
    tellTask: greets ? tellTask : () => {},
    awardGrade,
    thankFriends(player) {
      thankInviter(player, players);
      thankSharers(player, players);
    },
    keepGame: (played, zone, won) => games.keep(played, fullNameOf(zone), won),
  });
  const chatMessages = wechat?.appid ? new ChatMessages(wechat, clock) : undefined;
  const rooms = new Rooms({ ...means, players, tables, games }, chatMessages);
  const matches = new Matches({ ...means, players, tables, quitRoom: (player) => rooms.quit(player) });
  const services: Services = {
    clock,
    random,
    store,
    accounts,
    heads: new HeadPictures(dataFolder && join(dataFolder, "heads")),
    uploads: new Uploads(clock),
    realGoods: new RealGoods(clock),
    registrations: new Entrance(new Allowance(clock, 300, 1000), channels),
    platformLogins: new Entrance(new Allowance(clock, 60, 2000), channels),
    logins: new Allowance(clock, 3, 5000),
    codes: new SharedAllowance(clock, 1, 60_000),
    guesses: new SharedAllowance(clock, 5, 60_000),
    pictures: new SharedAllowance(clock, 3, 20_000),
    // A slow line may bring together what was sent apart.
    remarks: new Allowance(clock, 3, 1000),
    channels,
    players,
    tables,
    games,
    search,
    rooms,
    matches,
    refusals: new Refusals(),
    asksIdentity,
    apps,
    greets,
    wechat,
    testMode,
    paymentSecret,
  };

  channels.onPresence = (player, isOnline) => {
    rooms.of(player)?.setOnline(player, isOnline);
    if (!isOnline) {
      attend(player);
      onCutOff(player, services);
    }
    if (!player.channel || !channels.has(player.channel)) tables.audience.leave(player);
  };

  const server = httpServer();
  const files = live ? await (await import("./http/live")).serveLive(server) : serveFiles(page);
  const pages = Object.values(features).flatMap((feature) => feature.pages ?? []);
  server.on("request", oneByOne(lettingRead(origins, servePages(pages, services, files))));
  const answer = answering(new Handlers(features), services);
  const sockets = new Sockets(server, services, answer, origins, proxiesIn(proxies));
  server.listen(port);
  await once(server, "listening");
  rooms.takeUp();
  tables.takeUp(players, ({ zone, room, tableNo, contest }) => {
    if (contest) return matches.houseOf(contest);
    return zone ? search.houseOf(zone) : rooms.houseOf(room ?? 0, tableNo);
  });
  matches.takeUp();
  rollNews(services);
  if (greets) tellResting(services);

  return {
    ...services,
    sockets,
    address: `http://localhost:${(server.address() as AddressInfo).port}/`,
    /** Takes a line that needs no network. */
    hear: (line: Duplex) => void server.emit("connection", line),
    async close() {
      const closed = once(server, "close");
      server.close();
      sockets.close();
      server.closeAllConnections();
      await closed;
      clock.stop();
      store.close();
    },
  };
}
