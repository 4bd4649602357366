/*
 * Runs stateOf for timed logins at fixed clock times against two windows, one within a day and one
 * across midnight. The cases sit on the edges: the last second still counts as running, and one
 * second later the task is missed or expired.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { kl } from "../../core/kl";
import { calendar } from "../../core/utils/dates";
import { ETaskType } from "../../wire/activities";
import { ActTaskInfoSchema } from "../../wire/messages";
import { stateOf } from "./taskState";

/** A millisecond more would end what runs until now. */
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"] }));

const NOON = { startTime: "12:00:00", endTime: "14:00:00" };
/**
 * At 01:00:00 the window that opened the evening before still runs, while 02:00:01 is already
 * early for the next one.
 */
const NIGHT = { startTime: "22:00:00", endTime: "02:00:00" };

test.each([
  ["11:59:59", NOON, "early"],
  ["12:00:00", NOON, "running"],
  ["14:00:00", NOON, "running"],
  ["14:00:01", { ...NOON, fillCheck: "video" }, "missed"],
  ["14:00:01", NOON, "expired"],
  ["21:59:00", NIGHT, "early"],
  ["23:00:00", NIGHT, "running"],
  ["01:00:00", NIGHT, "running"],
  ["02:00:01", NIGHT, "early"],
])("at %s a player who has to be there at %o is %s", (time, paras, state) => {
  const { COMMON_DATA } = newSession();
  // Without this switch a fillCheck of "video" gives no way to make up, and the "missed" case
  // would be "expired".
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
  COMMON_DATA.nowTime = calendar.parse(`2026-06-17 ${time}`)!;
  const task = create(ActTaskInfoSchema, {
    taskType: ETaskType.eTaskType_Timer_Login,
    taskParas: JSON.stringify(paras),
  });
  expect(stateOf(task)).toBe(state);
});
