/*
 * Runs the sign-in page as a loop: it asks the server for the month, draws everything from the
 * answer, sends a claim when the player taps, and asks again. A claim changes nothing on the page
 * by itself, so what is shown comes from the server's last answer. The listener is set up on
 * enable, before start leads to the first request. Each answer brings a new CalendarSignInService,
 * which the day cells and streak slots are then drawn from.
 */
import { eachDay } from "../../common/eachDay";
import { oneAtATime } from "../../common/oneAtATime";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { Component, Label, ProgressBar, ScrollView } from "../../engine";
import { ActionKeyDefs } from "../../net/ActionKeyDefs";
import { EBonusReqType } from "../../wire/bonuses";
import type { RspCldSignInConf } from "../../wire/messages";
import { CalendarSignInService } from "./CalendarSignInService";
import { earnMakeUp, makeUpsAllowed, makeUpsLeft } from "./makeUps";
import { SigninConItem } from "./SigninConItem";
import { SigninItem } from "./SigninItem";
import { streakBar } from "./streakBar";

const { eCalendarSigninList, eCalendarSigninAward, eCalendarContinuousSigninAward, eCalendarSigninFill } =
  EBonusReqType;

const LONGEST_MONTH = 31;
/** Until then the first days of the month are in sight together with today. */
const FIRST_WEEK = 7;

/** The calendar of the month: a reward for each day, and more for several in a row. */
export class Signin extends Component {
  /**
   * Undefined until the first answer, and replaced as a whole by each later one, since a service
   * keeps the day on which it was built.
   */
  private service: CalendarSignInService | undefined;
  /** What the player has tapped ends before he can tap something else. */
  private readonly whileFree = oneAtATime();
  private hasReportedMakeUps = false;

  override onEnable() {
    listen(this, { [EventDefs.Other.cld_signin_conf]: (conf) => this.draw(conf) });
  }

  override start() {
    // The first request comes from here as well; nothing else in start asks for the month.
    eachDay(this, () => this.updateUI());
  }

  updateUI() {
    ask({
      send: () => kl.NET.OTHERMSG_PROXY.otherBonusReq(eCalendarSigninList),
      answer: EventDefs.Other.cld_signin_conf,
    });
  }

  /** Until the month is known the page stays empty. */
  private draw(conf: RspCldSignInConf) {
    const service = new CalendarSignInService(conf);
    this.service = service;
    this.node.opacity = 255;
    this.part("nd_month/month", Label).text = `${service.getCurrentMonth()}月`;
    const allowed = makeUpsAllowed(service);
    this.at("lb_buqian").active = allowed > 0;
    this.part("lb_buqian/lb_num", Label).text = `${makeUpsLeft(service)}/${allowed}`;
    this.drawDays(service);
    this.drawStreaks(service);
    // A missed day alone is not enough: without a make-up left there is no offer to report.
    if (makeUpsLeft(service) > 0 && hasMissed(service)) this.reportMakeUps();
  }

  private drawDays(service: CalendarSignInService) {
    const scroll = this.part("dayScrollView", ScrollView);
    const days = service.getDays();
    const today = service.getToday();
    const { content } = scroll;
    // Cells are added only up to 31 and used again on later draws. A month of 28 days hides the
    // last three instead of removing them, so a change of month needs no rebuilding.
    while (content.children.length < LONGEST_MONTH) content.addChild(this.template("signin_item"));
    for (const [index, cell] of content.children.entries()) {
      cell.active = index < days;
      const item = cell.get(SigninItem)!;
      item.choose = (day) => this.onDay(day);
      item.updateItem({ day: index + 1, service });
    }
    // The position is a share of the way: 0 up to the 6th, and 0.5 on the 15th of a month with 30
    // days.
    scroll.scrollTo({ x: today < FIRST_WEEK ? 0 : today / days }, 0.1);
  }

  private drawStreaks(service: CalendarSignInService) {
    const run = service.getLatestContinuousSignDay();
    const slots = this.at("nd_contsignin").inChildren(SigninConItem);
    // Rewards beyond the number of slots are dropped, those for the longest runs first, because
    // the list is sorted by days. Slots without a reward are hidden below.
    const streaks = service.getConSignInMagic().slice(0, slots.length);
    for (const [index, slot] of slots.entries()) {
      const magic = streaks[index];
      slot.node.active = !!magic;
      if (!magic) continue;
      slot.choose = (days) => this.whileFree(() => this.claim(eCalendarContinuousSigninAward, days));
      // Two different runs go in. The longest one of the month decides what can be taken, so a
      // reward once reached stays open after a missed day; the current one only affects the look
      // of the plate, and the bar further down.
      slot.updateUI2({
        maxDay: service.getMaxContinuousSignDay(),
        continuousSignDay: run,
        isConSignIned: service.isConSignIned(magic.dayNo),
        magic,
      });
    }
    const bar = this.part("nd_contsignin/progress", ProgressBar);
    const { x, width } = bar.node;
    // Turns each slot's position into a distance from the bar's left end: the difference to the
    // bar's x, taken as its middle, plus half its width. Places and days match by index, as
    // rewards fill the slots from the first.
    const places = slots.map(({ node }) => node.x - x + width / 2);
    const days = streaks.map(({ dayNo }) => dayNo);
    // streakBar answers with a length, while progress is a share from 0 to 1.
    bar.progress = streakBar(run, days, places, width) / width;
  }

  private onDay(day: number) {
    const { service } = this;
    if (!service) return;
    // The lock is held until the claim has ended, including a dialog or video on the way, so a
    // second tap can't use up another make-up meanwhile.
    this.whileFree(async () => {
      // Today's claim carries no day, so param1 stays 0; a make-up has to name the day it is for.
      if (day === service.getToday()) await this.claim(eCalendarSigninAward);
      else await earnMakeUp(day, service, (isEarned) => this.claim(eCalendarSigninFill, day, isEarned));
    });
  }

  /** Whatever has become of it, the calendar tells. */
  private async claim(type: EBonusReqType, param1 = 0, isEarned = false) {
    await ask({ send: () => kl.NET.OTHERMSG_PROXY.otherBonusReq(type, { param1 }), isEarned });
    // The page may have been destroyed while the claim was under way.
    if (this.isValid) this.updateUI();
  }

  private reportMakeUps() {
    // Each claim leads to another draw, so without this flag one visit would be reported several
    // times.
    if (this.hasReportedMakeUps) return;
    this.hasReportedMakeUps = true;
    kl.REPORT_MGR.report(ActionKeyDefs.ad.resignin.show, [kl.DATACENTER.USER_DATA.gold]);
  }
}

function hasMissed(service: CalendarSignInService): boolean {
  // Runs from the 1st to yesterday. Today is still open and doesn't count as missed, and on the
  // 1st the list is empty, which gives false.
  const days = Array.from({ length: service.getToday() - 1 }, (_, index) => index + 1);
  return days.some((day) => !service.isSignedIn(day));
}
