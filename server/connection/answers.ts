import {
  AppLifeCycleEventSchema,
  ClientActionListMsgSchema,
  HeartSchema,
  ReqClientActionSchema,
  SysTimeSchema,
} from "../../src/wire/messages";
import { onAnybody } from "../answers/handler";
import { reportedActions } from "./content";

const WANTED_ACTIONS = 2;

/** What keeps a connection alive and its clocks right. */
export const connectionAnswers = [
  onAnybody(HeartSchema, (channel) => {
    channel.send(HeartSchema, {});
  }),
  onAnybody(SysTimeSchema, (channel, { type, name }, { clock }) => {
    channel.send(SysTimeSchema, { type, name, systime: clock.now() });
  }),
  onAnybody(AppLifeCycleEventSchema, () => {}),
  onAnybody(ReqClientActionSchema, (channel, { type }) => {
    if (type === WANTED_ACTIONS) channel.send(ClientActionListMsgSchema, { keywords: reportedActions });
  }),
];
