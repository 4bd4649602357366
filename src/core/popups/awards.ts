import { create } from "@bufbuild/protobuf";
import { ETaskStatus } from "../../wire/activities";
import type { EBonusReqType } from "../../wire/bonuses";
import { EMagicEventSubType, EMagicIssueType } from "../../wire/items";
import {
  type GameZoneInfo,
  type MagicCountInfo,
  type RspGamePlayTaskInfo,
  RspGamePlayTaskInfoSchema,
  type RspOtherBonusList,
  type UseMagicNotify,
} from "../../wire/messages";
import { kl } from "../kl";
import { isPoints } from "../TypeDefs";

/** What the player was granted, and the server's notice of it. */
export interface Award {
  magics: readonly MagicCountInfo[];
  msg: UseMagicNotify;
}

/** What came with a new grade, and the grade that the player had before. */
export interface GradeUpAward extends Award {
  grade: number;
  initGrade: number;
}

/** What the award dialog shows: an award, or gold that a player may take who wants to play in a zone. */
export interface AwardData extends Partial<Award> {
  bonusInfo?: RspOtherBonusList;
  bankruptcyBonusInfo?: RspOtherBonusList;
  zoneInfo?: GameZoneInfo;
  /** What the award is the answer to. */
  bonusReqType?: EBonusReqType;
}

const FIRST_TASK = 106002;
/** Points for a first visit or the like are told by a banner, as a task that is done, and by no dialog. */
export function pointsGift({ magics, msg }: Award): RspGamePlayTaskInfo | undefined {
  const points = magics.find(({ magicInfo }) => isPoints(magicInfo?.fid));
  if (!points || points.count <= 0) return undefined;
  const text = giftText(msg, points);
  if (text === undefined) return undefined;
  return create(RspGamePlayTaskInfoSchema, {
    taskName: "赠送积分",
    taskTips: text,
    finishTips: text,
    status: ETaskStatus.eTaken,
    awardName: `${points.count}积分`,
    subInfo: [points],
  });
}

/** Nothing when the award is no such gift. */
function giftText(msg: UseMagicNotify, { magicInfo, count }: MagicCountInfo) {
  if (msg.eventSubType === EMagicEventSubType.eNewUserDailyAward) return greeting(count);
  const isTask = msg.issueType === EMagicIssueType.eTaskMIT && msg.eventId === FIRST_TASK;
  const isVisit = msg.issueType === EMagicIssueType.eVisitModuleFirstMIT;
  return isTask || isVisit ? msg.content || magicInfo?.magicDesc || "" : undefined;
}

function greeting(count: number) {
  return kl.DATACENTER.USER_DATA.getRegDays() < 2
    ? `你果然来了，赠送你积分${count}分，祝你早日兑换到心仪商品！`
    : `很开心看到你来了，赠送你${count}积分，祝你早日兑换到心仪商品！`;
}
