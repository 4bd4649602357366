/*
 * Follows the grade dialog along its timers, first alone and then with further grades arriving
 * while it is open. The clock is moved by hand, so the checks fall between the known steps of the
 * animation.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { keepGradeUp, showGradeUp } from "../common/offers/gradeUps";
import { AwardItem } from "../core/widgets/AwardItem";
import { clock, Label, press } from "../engine";
import { MagicCountInfoSchema, UseMagicNotifySchema } from "../wire/messages";

test("a new grade is counted up, and the way on is to take what came with it", async () => {
  const { layer, GAME_DATA } = await newPopLayer();
  const goOn = vi.fn();
  const magics = [2, 1].map((count) => create(MagicCountInfoSchema, { count }));
  const award = { magics, msg: create(UseMagicNotifySchema), grade: 5, initGrade: 3 };
  GAME_DATA.gradeUpAwardParam = award;
  const dialog = (await layer.showAwardResultUpGrade(award, goOn))!;
  // The pending award is cleared as soon as the dialog has taken it over.
  expect(GAME_DATA.gradeUpAwardParam).toBeUndefined();

  const grade = () => dialog.find("body/ani_level_up/layout_grade/lb_grade")?.get(Label)?.text;
  const button = dialog.find("body/btnNode")!;
  clock.advance(1);
  // After one second the grade has not yet moved on from 3, and the button is due at 2.75.
  expect([grade(), button.active]).toEqual(["3", false]);
  clock.advance(3);
  expect([grade(), dialog.inChildren(AwardItem).length]).toEqual(["5", 2]);
  press(button.child("btn_ok")!);
  expect([dialog.isValid, goOn.mock.calls.length]).toEqual([false, 1]);
});

test("of grades that follow each other in the hall the next waits until the last is taken", async () => {
  const { layer } = await newPopLayer();
  const msg = create(UseMagicNotifySchema);
  const shown = () => layer.findPopComponentByName("AwardResultUpGrade");
  const tell = (grade: number) => {
    keepGradeUp({ grade, msg, magics: [create(MagicCountInfoSchema, { count: grade })] });
    showGradeUp();
  };
  tell(3);
  // Opening is asynchronous, so the test polls until the dialog is there.
  const first = await vi.waitUntil(shown);
  tell(4);
  tell(5);
  clock.advance(4);
  // Grades 4 and 5 have arrived meanwhile, yet the first dialog keeps its place until its button
  // is pressed.
  expect(shown()).toBe(first);
  press(first.node.find("body/btnNode/btn_ok")!);
  const second = await vi.waitUntil(shown);
  clock.advance(1);
  // The second dialog counts on from 3, where the first one ended.
  expect(second.node.find("body/ani_level_up/layout_grade/lb_grade")?.get(Label)?.text).toBe("3");
  expect(second.node.inChildren(AwardItem).length).toBe(1);
});
