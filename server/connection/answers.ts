/*
 * Answers what a client sends to keep its line up and its clock right, and tells it which actions
 * to report. Life-cycle events are accepted and get no answer.
 */
import { EClientActionType } from "../../src/wire/help";
import {
  AppLifeCycleEventSchema,
  ClientActionListMsgSchema,
  HeartSchema,
  ReqClientActionSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import { onAnybody } from "../answers/handler";
import { calendar } from "../days";
import { reportedActions } from "./content";

/** What keeps a connection alive and its clocks right. */
export const connectionAnswers = [
  onAnybody(HeartSchema, (channel) => {
    channel.send(HeartSchema, {});
  }),
  onAnybody(SysTimeSchema, (channel, { type, name }, { clock }) => {
    // Read once, so that the time and the offset belong to the same moment. At eight hours ahead,
    // minutesAhead is 480.
    const systime = clock.now();
    channel.send(SysTimeSchema, { type, name, systime, minutesAhead: calendar.aheadAt(systime) / 60_000 });
  }),
  onAnybody(AppLifeCycleEventSchema, () => {}),
  onAnybody(ReqClientActionSchema, (channel, { type }) => {
    if (type === EClientActionType.eKeywords)
      channel.send(ClientActionListMsgSchema, { keywords: reportedActions });
  }),
];
