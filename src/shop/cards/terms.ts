import type { PictureName } from "../../engine";
import { CARDS, type CardKind, type PrivilegeCard } from "../../net/records/privilegeCards";
import { EBonusReqType } from "../../wire/bonuses";

interface Terms extends PrivilegeCard {
  name: string;
  title: PictureName;
  /** Asks for the day's award. */
  award: EBonusReqType;
  other: CardKind;
}

/** What tells the cards apart; what they bring the server says. */
export const TERMS: Record<CardKind, Terms> = {
  monthCard: {
    ...CARDS.monthCard,
    name: "月卡",
    title: "offers/title-month",
    award: EBonusReqType.eMonthCardAward,
    other: "yearCard",
  },
  yearCard: {
    ...CARDS.yearCard,
    name: "年卡",
    title: "offers/title-year",
    award: EBonusReqType.eYearCardAward,
    other: "monthCard",
  },
};
