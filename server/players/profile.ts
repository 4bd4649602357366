import type { Account } from "../accounts/Account";
import { outfitOf } from "./outfit";
import { vipStanding } from "./vip";
import { wishes } from "./wishes";

const WINS_A_GRADE = 10;

/** What everybody may see of a player. */
export const basicInfo = (account: Account) => ({
  userID: account.id,
  nickname: account.nickname,
  gender: account.gender,
  iconID: account.icon,
  updateTime: account.iconChanged,
  userVipInfo: vipGradeOf(account),
  ...outfitOf(account),
});

const vipGradeOf = (account: Account) => ({
  userId: account.id,
  vipGrade: vipStanding(account).grade,
});

/** It grows with every tenth deal that is won. */
export const gradeOf = ({ won }: Account) => 1 + Math.floor(won / WINS_A_GRADE);

/** The same with what he owns and how he plays. */
export function gameInfo(account: Account) {
  const { gold, diamonds, played, won, first, left, registered } = account;
  const grade = gradeOf(account);
  const wish = wishes.of(account);
  return {
    userInfo: basicInfo(account),
    gold,
    diamond: diamonds,
    grade,
    score: won,
    nextGradeScore: grade * WINS_A_GRADE,
    rank1: first,
    play: played,
    victories: shareOf(won, played),
    brokenRate: shareOf(left, played),
    nicknameChecking: wish.nickname !== "",
    iconChecking: wish.hasPicture,
    userVipInfo: vipGradeOf(account),
    newUserExtInfo: { regTime: registered },
  };
}

/** All that is told of who plays under no name. */
export const namelessInfo = ({ id, gender }: Account) => ({ userInfo: { userID: id, gender } });

const shareOf = (part: number, whole: number) => (whole ? part / whole : 0);
