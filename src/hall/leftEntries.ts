/*
 * Holds the measures of the hall's left icons and a table from the server's module ids to how each
 * entry looks and which method it calls. `fitHall` sizes the scrolling column from the same
 * measures: two columns and two rows take 2 * (116 + 4) - 4 + 2 * 8 = 252 by 2 * (114 + 8) - 8 + 2
 * * 8 = 252. An id that is not in the table yields undefined, which whoever looks it up must
 * handle.
 */
import type { PictureName } from "../engine";
import { EHallModuleId } from "../wire/hall";

/** How large an entry is, how far from the next, and how far its red dot sticks out. */
export const LEFT_ENTRY = { width: 116, height: 114, gapX: 4, gapY: 8, rim: 8 };

interface LeftEntry {
  /**
   * Differs from row to row, even where icon and text are the same, as for `btn_dailysup` and
   * `btn_dailysup_2`.
   */
  name: string;
  icon: PictureName;
  text: string;
  /** A method of the left menu. */
  click: string;
}

/**
 * Name, text and click are all plain strings, so the compiler doesn't notice when two of them are
 * swapped; the order of the arguments matters.
 */
const entry = (name: string, icon: PictureName, text: string, click: string): LeftEntry => ({
  name,
  icon,
  text,
  click,
});

/** How the server's entries for the left of the hall look here, and what they do. */
export const LEFT_ENTRIES: Partial<Record<number, LeftEntry>> = {
  [EHallModuleId.eHallLeftSmallIconMonthCard]: entry(
    "btn_vip_month",
    "icons/month-card",
    "月卡",
    "clickBtnMonthCard",
  ),
  [EHallModuleId.eHallLeftSmallIconFirstRecharge]: entry(
    "btn_first_recharge",
    "icons/red-packet",
    "首充礼包",
    "clickBtnSurpriseGiftPackage",
  ),
  [EHallModuleId.eHallLeftSmallIconLimitedTimeDiscount]: entry(
    "btn_limited_time_discount",
    "hall/offer-discount",
    "限时特惠",
    "clickBtnLimitedTimeDiscount",
  ),
  [EHallModuleId.eHallLeftSmallIconDailyReward]: entry(
    "btn_daily_benefit",
    "icons/gift",
    "每日福利",
    "clickBtnDailyBenefit",
  ),
  [EHallModuleId.eHallLeftSmallIconDailyMandatory]: entry(
    "btn_dailytask",
    "icons/task",
    "每日任务",
    "clickBtnDailyTask",
  ),
  [EHallModuleId.eHallLeftSmallIconVideoAd]: entry(
    "btn_hall_videoad",
    "icons/video",
    "领金币",
    "clickBtnHallVideoAd",
  ),
  [EHallModuleId.eHallLeftSmallIconCollectReward]: entry(
    "btn_collect",
    "hall/offer-collect",
    "收藏有礼",
    "clickBtnCollect",
  ),
  [EHallModuleId.eHallLeftSmallIconDailySup]: entry(
    "btn_dailysup",
    "hall/offer-surprise",
    "每日惊喜",
    "clickBtnDailySup",
  ),
  [EHallModuleId.eHallLeftSmallIconGodSup]: entry(
    "btn_godsup",
    "hall/offer-windfall",
    "天降好礼",
    "clickBtnGodSup",
  ),
  [EHallModuleId.eHallLeftSmallIconDailySup2]: entry(
    "btn_dailysup_2",
    "hall/offer-surprise",
    "每日惊喜",
    "clickBtnDailySup2",
  ),
  [EHallModuleId.eHallLeftSmallIconGodSup2]: entry(
    "btn_godsup_2",
    "hall/offer-windfall",
    "天降好礼",
    "clickBtnGodSup2",
  ),
  [EHallModuleId.eHallLeftSmallIconDressup4]: entry(
    "btn_dressup4",
    "hall/offer-costume",
    "节日装扮",
    "clickBtnDressup4",
  ),
};
