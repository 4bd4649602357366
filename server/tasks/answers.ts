import { EActivityType } from "../../src/wire/enums";
import { EActivityReqType } from "../../src/wire/kinds";
import { ReqActivityInfoSchema, RspActivityDetailSchema } from "../../src/wire/messages";
import { on } from "../answers/handler";
import { dailyTasks } from "./content";

/** The tasks of the day, which the client knows as an activity. */
export const taskAnswers = [
  on(ReqActivityInfoSchema, EActivityReqType.eDetail, EActivityType.eActivityType_MRBL, (player) => {
    player.send(RspActivityDetailSchema, dailyTasks);
  }),
];
