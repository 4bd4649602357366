/*
 * Answers requests about activities, invited friends and exchange codes. Each `on` ties a message
 * and its request type to a function, which sends its answer to the player itself or returns an
 * outcome such as `refused`. The activities come from `content`, while what a player has reached
 * is worked out for each request.
 */
import { EActivityReqType } from "../../src/wire/activities";
import { EBonusReqType } from "../../src/wire/bonuses";
import {
  ReqActivityInfoSchema,
  ReqOtherBonusSchema,
  RspActivityDetailSchema,
  RspActivityListSchema,
} from "../../src/wire/messages";
import { on } from "../answers/handler";
import { refused, tooOften } from "../answers/outcome";
import { redeem } from "./codes";
import { activities, INVITES } from "./content";
import { enterFriend, invitesOf, takeInviteAward } from "./invites";

/** The activity centre. */
export const activityAnswers = [
  on(ReqActivityInfoSchema, EActivityReqType.eList, (player) => {
    player.send(RspActivityListSchema, { activityInfo: activities.map(({ activityInfo }) => activityInfo) });
  }),

  on(ReqActivityInfoSchema, EActivityReqType.eDetail, (player, { activityId }, { players }) => {
    const detail = activities.find(({ activityInfo }) => activityInfo.activityID === activityId);
    if (!detail) return refused("活动已结束");
    // Only the invitations have progress of the player's own; spread last below, it replaces the
    // fixed fields of the same name.
    const progress = activityId === INVITES ? invitesOf(player, players) : {};
    player.send(RspActivityDetailSchema, { ...detail, ...progress });
    return undefined;
  }),

  on(ReqActivityInfoSchema, EActivityReqType.eInviteAward, takeInviteAward),

  on(ReqOtherBonusSchema, EBonusReqType.eTaskShareAward, (player, { strParam1 }, { players }) =>
    enterFriend(player, players.get(Number(strParam1))),
  ),

  on(ReqOtherBonusSchema, EBonusReqType.eMiguExchangeCodeAward, (player, { strParam1 }, { guesses }) => {
    // Counts the attempt before the code is looked at.
    if (!guesses.allows(player)) return tooOften;
    return redeem(player, strParam1);
  }),
];
