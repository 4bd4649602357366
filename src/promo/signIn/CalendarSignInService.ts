import { kl } from "../../core/kl";
import { calendar } from "../../core/utils/dates";
import type { CldSignInMagic, MagicCountInfo, RspCldSignInConf } from "../../wire/messages";
import { daysIn, longestRun, rewardOf } from "../../wire/signIn";

/** A month of signing in, as the server has told it once. Days are those of the month. */
export class CalendarSignInService {
  private readonly today = calendar.dayOfMonth(kl.DATACENTER.COMMON_DATA.nowTime);
  private readonly streaks: CldSignInMagic[];
  private readonly signed: readonly number[];

  constructor(private readonly conf: RspCldSignInConf) {
    const length = this.getDays();
    this.signed = [...conf.myDailySignInDayNo, ...conf.myRetroSignInDayNo].filter((day) => day <= length);
    this.streaks = conf.conSignInMagic
      .map((streak) => ({ ...streak, dayNo: streak.dayNo || length }))
      .sort((a, b) => a.dayNo - b.dayNo);
  }

  getDays(): number {
    return daysIn(this.conf.monthStr);
  }

  getCurrentMonth(): number {
    return Number(this.conf.monthStr.split("-")[1]);
  }

  getToday(): number {
    return this.today;
  }

  getSignInReward(day: number): MagicCountInfo[] {
    return rewardOf(day, this.conf.dailySignMagic);
  }

  /** On the day itself, or made up for later. */
  isSignedIn(day: number): boolean {
    return this.signed.includes(day);
  }

  getSignInStatus(day: number): 0 | 1 {
    return this.isSignedIn(day) ? 1 : 0;
  }

  /** What each further day costs that the player makes up for; without a price he watches a video. */
  getRetroSignInMagic(): readonly CldSignInMagic[] {
    return this.conf.retroSignInMagic;
  }

  getMyRetroSignInDayNo(): readonly number[] {
    return this.conf.myRetroSignInDayNo;
  }

  isRetroSigned(day: number): boolean {
    return this.getMyRetroSignInDayNo().includes(day);
  }

  /** What there is for so many days in a row, the fewest first. */
  getConSignInMagic(): readonly CldSignInMagic[] {
    return this.streaks;
  }

  getMyConSignInDayNo(): readonly number[] {
    return this.conf.myConSignInDayNo;
  }

  /** Whether the player has taken what there is for so many days. */
  isConSignIned(dayNo: number): boolean {
    return this.getMyConSignInDayNo().includes(dayNo);
  }

  getMaxContinuousSignDay(): number {
    return longestRun(this.signed);
  }

  /** The days in a row up to today, or up to yesterday while today is open. */
  getLatestContinuousSignDay(): number {
    const last = this.isSignedIn(this.today) ? this.today : this.today - 1;
    let first = last;
    while (this.isSignedIn(first)) first--;
    return last - first;
  }
}
