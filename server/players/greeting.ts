import { EMagicEventSubType } from "../../src/wire/items";
import { RespReferencePointSchema, RspNoticeMsgListSchema } from "../../src/wire/messages";
import { accountPart } from "../accounts/accountPart";
import { calendar, dateOf, isIn } from "../days";
import { free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { dailyPoints, FIRST_DEALS, notices, type PopUp, popUps } from "../greeting/content";
import { notices as news } from "../news/content";
import type { Player } from "./Player";

type Moment = keyof typeof popUps;

/** On which day a player was last shown what there is at a moment. */
const shown = accountPart("greeting", (): Partial<Record<Moment, string>> => ({}));

/** What a player is told only once: the day of the last release, and which notices. Older servers have counted them. */
const told = accountPart("told", () => ({ release: "", notices: 0, had: [] as string[] }));

/** The last day on which he was in the hall. */
const visits = accountPart("visits", () => ({ last: "" }));

/** What opens for a player at a moment, as the messages tell it. It is for once a day. */
export function popUpsFor(player: Player, moment: Moment) {
  const list = takeTurn(player, moment)
    ? dueAt(moment, player.clock.now()).filter(({ released }) => !released || isNews(player, released))
    : [];
  return {
    popUpIds: list.map(({ id }) => id),
    popUpPics: list.map(({ picture = "" }) => picture),
    popUpParams: list.map(({ param = "" }) => param),
  };
}

/** Of those that share an id the first that suits the day. */
export function dueAt(moment: Moment, now: number): readonly PopUp[] {
  const suiting = (popUps[moment] as readonly PopUp[]).filter(({ season }) => !season || isIn(season, now));
  return suiting.filter(({ id }, index) => suiting.findIndex((popUp) => popUp.id === id) === index);
}

/** Clients keep them until the pop-ups of the login are through. */
export function sendNotices(player: Player) {
  const { account, clock } = player;
  if (calendar.dayStart(account.registered, 2) > clock.now()) return;
  const known = told.of(account);
  known.had.push(...Object.keys(notices).slice(0, known.notices));
  known.notices = 0;
  for (const [name, notice] of Object.entries(notices)) {
    if (known.had.includes(name)) continue;
    known.had.push(name);
    player.send(RespReferencePointSchema, notice);
  }
  player.save();
}

/** Clients open the notice board by themselves once a day, if it has anything new. On his first day a player has enough to read. */
export function sendNews(player: Player) {
  if (dateOf(player.account.registered) === dateOf(player.clock.now())) return;
  player.send(RspNoticeMsgListSchema, { noticeList: news });
}

/** Gives a player points on each day but his first. */
export function welcomeBack(player: Player) {
  const visit = visits.of(player.account);
  const today = dateOf(player.clock.now());
  const isReturn = visit.last !== "" && visit.last !== today;
  visit.last = today;
  player.save();
  const reason = { eventSubType: EMagicEventSubType.eNewUserDailyAward };
  if (isReturn) exchange(player, free, [dailyPoints], reason);
}

/** Counts as told from now on. */
function isNews(player: Player, released: string): boolean {
  const known = told.of(player.account);
  if (dateOf(player.account.registered) >= released || known.release >= released) return false;
  known.release = released;
  player.save();
  return true;
}

/** Counts as shown from now on. */
function takeTurn(player: Player, moment: Moment): boolean {
  const { registered, played } = player.account;
  const today = dateOf(player.clock.now());
  // Whoever reloads the page on his first day is still on his way to the tables.
  if (moment === "login" ? dateOf(registered) === today : played <= FIRST_DEALS) return false;
  const days = shown.of(player.account);
  if (days[moment] === today) return false;
  days[moment] = today;
  player.save();
  return true;
}
