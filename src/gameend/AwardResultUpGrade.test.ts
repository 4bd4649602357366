import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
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
  expect(GAME_DATA.gradeUpAwardParam).toBeUndefined();

  const grade = () => dialog.find("body/ani_level_up/layout_grade/lb_grade")?.get(Label)?.text;
  const button = dialog.find("body/btnNode")!;
  clock.advance(1);
  expect([grade(), button.active]).toEqual(["3", false]);
  clock.advance(3);
  expect([grade(), dialog.inChildren(AwardItem).length]).toEqual(["5", 2]);
  press(button.child("btn_ok")!);
  expect([dialog.isValid, goOn.mock.calls.length]).toEqual([false, 1]);
});
