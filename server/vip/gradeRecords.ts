/*
 * Builds the VIP record that a client reads. The texts and goods of the grades are the same for
 * everybody, so they are put together once as the module loads, and vipInfo adds the account's
 * standing and which gifts and offers it has taken.
 */
import type { VipPrivileges } from "../../src/wire/vip";
import type { Account } from "../accounts/Account";
import { vip, vipStanding, vipUntil } from "../players/vip";
import { type Grade, grades, VIP_DAYS } from "./content";

/** What the messages say of a grade that nothing leads out of. */
const ENDLESS = 999_999_999;

const COLOURS = ["绿色", "蓝色", "紫色", "金色"];
const GRADES_A_COLOUR = 3;

/** A player's VIP record: how far he is, and what each grade brings. */
export function vipInfo(account: Account) {
  const { grade, score } = vipStanding(account);
  const { gifts, offers } = vip.of(account);
  return {
    ...{ userId: account.id, vipGrade: grade, score, expTime: vipUntil(account) },
    gradeInfos: gradeTexts.map((told) => ({
      ...told,
      freeGiftPackRecept: gifts.includes(told.vipGrade),
      spreeRecept: offers.includes(told.vipGrade),
    })),
  };
}

/**
 * The last grade's infinite points become 999,999,999 here. COLOURS and GRADES_A_COLOUR have to
 * stand above, because benefitsOf reads them during this very call.
 */
const gradeTexts = grades.map((grade, index) => ({
  vipGrade: index + 1,
  point: Math.min(grade.points, ENDLESS),
  desc: newsOf(grade, grades[index - 1]).join("|"),
  desc2: benefitsOf(grade, index + 1).join("|"),
  privilegeConf: JSON.stringify({
    exchangeGold: grade.exchange,
    spree: grade.offer && { diamond: grade.offer.diamonds },
  } satisfies VipPrivileges),
  freeMagicCountInfo: grade.gift,
  spreeMagicCountInfo: grade.offer?.goods ?? [],
}));

function benefitsOf({ exchange, relief }: Grade, grade: number): string[] {
  // Grade 7 gives floor(6 / 3) = 2, purple. Four colours for three grades each reach just to grade
  // 12.
  const colour = COLOURS[Math.floor((grade - 1) / GRADES_A_COLOUR)];
  return [
    ...(exchange > 1 ? [`钻石兑换金币x${exchange}倍`] : []),
    `专属${colour}昵称和VIP标识`,
    "礼包内含专属互动道具",
    `每日破产补助多领${relief}次`,
    `以上特权在充值后${VIP_DAYS}天内有效`,
  ];
}

/** What a player reads who has just reached the grade. */
function newsOf({ exchange, relief, offer }: Grade, before?: Grade): string[] {
  // Only a rise is news: grade 3 tells of x2, and grade 4, which keeps it, doesn't.
  return [
    ...(exchange > (before?.exchange ?? 1) ? [`钻石兑换金币提升到x${exchange}倍`] : []),
    ...(relief > (before?.relief ?? 0) ? [`每日破产补助可多领${relief}次`] : []),
    offer ? "新的免费礼包和超值礼包已开启" : "新的免费礼包已开启",
  ];
}
