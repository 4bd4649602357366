/*
 * Takes a logged-in player through a random series of troubles with his line, his screen and the
 * server, and checks after each that letters and diamonds add up. Each round sits him down at a
 * table, starts a purchase and lets one trouble strike while the purchase may still be under way.
 * Two tallies run alongside: `told` against `heard` for the letters, and `diamondsDue` against
 * what server and client hold. They carry over from round to round, so a round is compared only
 * once the purchase is done and the line has settled.
 */
import { expect } from "vitest";
import { diamonds, free } from "../../server/goods/catalogue";
import { exchange } from "../../server/goods/exchange";
import { pick, seeded } from "../../server/random";
import { emptyFolder } from "../../test/folder";
import { line, logIn, test as online, pass, until } from "../../test/unit/online";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { LifeCycleMgr } from "../core/launch/LifeCycleMgr";
import { headOf } from "../wire/envelope";
import { ELobbyReqType } from "../wire/hall";
import { RollMsgSchema } from "../wire/messages";
import { EBuyResult, EStoreType } from "../wire/shop";
import { isDealOpen } from "./comeBack";
import { toNetEvent } from "./toNetEvent";

/** `ABSENCES=1000 SEED=7` goes through so many, from this seed on. */
const ABSENCES = Number(process.env.ABSENCES ?? 8);
/**
 * Stands in the test's name, so that a failed run can be repeated with the same draws.
 */
const SEED = Number(process.env.SEED ?? Math.floor(Math.random() * 1e6));

const ZONE = 101;
const { eST_Gold } = EStoreType;
const PRICE = 10;
const AWARD = 500;
const MOST_DELAY_MS = 3000;

const test = online
  .extend("folder", emptyFolder)
  .extend("options", ({ folder }) => ({ dataFolder: folder, hurries: true }));

function hearLetters() {
  const heard: string[] = [];
  EventMgr.on(toNetEvent(headOf(RollMsgSchema)), ({ userMsgBody }) => {
    heard.push(userMsgBody!.rollMsg!.content);
  });
  return heard;
}

/** Who reads that he should try again does so, until he has bought what he wants. */
async function buy(): Promise<void> {
  const { answer } = await ask({
    send: () => kl.NET.MAGIC_PROXY.buyMagicReq(eST_Gold * 100 + 1, eST_Gold),
    answer: EventDefs.Magic.buy_magic_result,
  });
  if (answer?.[0].result !== EBuyResult.eDone) return buy();
}

async function sitDown() {
  if (isDealOpen()) return;
  kl.NET.LOBBY_PROXY.lobbyReq(ELobbyReqType.eMatchingGame, ZONE);
  await until(isDealOpen);
}

test(`whatever becomes of the line, all is heard once and each wish is paid once (SEED=${SEED})`, {
  timeout: 60_000 + 3000 * ABSENCES,
}, async ({ server, net, restart }) => {
  const random = seeded(SEED);
  const upTo = (most: number) => random() * most;
  const { USER_DATA } = kl.DATACENTER;
  const life = new LifeCycleMgr();
  // As the hall does.
  EventMgr.on(EventDefs.Ca.login_succ, () => void kl.NET.USER_PROXY.guandanUserInfoReq());
  await logIn();
  const id = USER_DATA.userID;
  const player = () => server.players.get(id)!;
  const told: string[] = [];
  const heard = hearLetters();
  let diamondsDue = player().account.diamonds;

  /** Others write to the player and reward him, wherever he is. */
  async function goOn(seconds: number) {
    // 2.4 seconds become steps of 1, 1 and 0.4, each with its own even chance of a letter and of
    // an award.
    for (let left = seconds; left > 0; left--) {
      if (random() < 0.5) {
        told.push(`letter ${told.length}`);
        player().send(RollMsgSchema, { content: told.at(-1) });
      }
      if (random() < 0.5) {
        diamondsDue += AWARD;
        exchange(player(), free, [diamonds(AWARD)]);
      }
      await pass(Math.min(left, 1));
    }
  }

  const troubles = [
    async function cutLine() {
      server.sockets.drop({ stayDown: true });
      await goOn(upTo(11));
      server.sockets.bringUp();
    },
    async function slowLine() {
      line.ms = upTo(MOST_DELAY_MS);
      await goOn(upTo(20));
      line.ms = 0;
    },
    async function absence() {
      life.hide();
      await goOn(upTo(30));
      if (random() < 0.5) server.sockets.drop();
      life.show();
    },
    async function newServer() {
      await restart();
      // Both lists start afresh together, as letters from before the restart aren't compared.
      // `diamondsDue` stays as it is, so the balance has to outlast the restart.
      told.length = heard.length = 0;
    },
  ];

  for (let absence = 0; absence < ABSENCES; absence++) {
    await sitDown();
    await goOn(upTo(1));
    let hasBought = false;
    // Not awaited, for the trouble should fall into the purchase. The wait of up to 0.2 seconds
    // lets it strike at different stages.
    buy().then(() => {
      hasBought = true;
    });
    await pass(upTo(0.2));
    await pick(troubles, random)();
    await until(() => hasBought && net.isReady && !net.isBehind);
    // What is still on a slow line.
    await pass(1 + MOST_DELAY_MS / 1000);
    // Taken off once, however often `buy` had to ask. After two awards the account must have grown
    // by 2 × 500 − 10 = 990; a second payment would leave 980.
    diamondsDue -= PRICE;
    const { diamonds: held, gold } = player().account;
    expect([held, USER_DATA.diamond, USER_DATA.gold]).toEqual([diamondsDue, diamondsDue, gold]);
    expect(heard).toEqual(told);
  }
});
