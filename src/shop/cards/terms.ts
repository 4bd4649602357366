import type { PictureName } from "../../engine";
import type { CardKind } from "../../net/records/privilegeCards";
import { EMagicFid } from "../../wire/enums";
import { EBonusReqType, EMagicEventSubType } from "../../wire/kinds";

interface Terms {
  name: string;
  title: PictureName;
  days: number;
  fid: EMagicFid;
  /** Asks for the day's award, and the notice that brings it. */
  award: EBonusReqType;
  awarded: EMagicEventSubType;
  other: CardKind;
}

/** What tells the cards apart; what they bring the server says. */
export const TERMS: Record<CardKind, Terms> = {
  monthCard: {
    name: "月卡",
    title: "offers/title-month",
    days: 30,
    fid: EMagicFid.eFid_MONTH_Card,
    award: EBonusReqType.eMonthCardAward,
    awarded: EMagicEventSubType.eMonthCardDailyAward,
    other: "yearCard",
  },
  yearCard: {
    name: "年卡",
    title: "offers/title-year",
    days: 365,
    fid: EMagicFid.eFid_YEAR_Card,
    award: EBonusReqType.eYearCardAward,
    awarded: EMagicEventSubType.eYearCardDailyAward,
    other: "monthCard",
  },
};
