/*
 * Opens a finished task as a popup, widens it and checks that icon, text and award keep their
 * order without overlapping.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { PrefabConf } from "../../core/PrefabConf";
import { clock } from "../../engine";
import { ETaskStatus } from "../../wire/activities";
import { RspGamePlayTaskInfoSchema } from "../../wire/messages";

test("the text of a wider banner still begins beside its icon", async () => {
  const { layer } = await newPopLayer();
  const finishTips = "很开心看到你来了，赠送你50积分，祝你早日兑换到心仪商品！";
  const task = create(RspGamePlayTaskInfoSchema, { status: ETaskStatus.eTaken, finishTips });
  const banner = (await layer.open(PrefabConf.Public.game_task, task))!;
  // The banner is laid out 448 wide, so this adds 352. Text that was centred in the new width
  // would drift away from its icon or into the award.
  banner.setSize(800, banner.height);
  clock.advance(0.1);
  const [icon, text, award] = ["icon", "rt_taskInfo", "lb_award"].map(
    (name) => banner.find(`body/nd_show/${name}`)!.worldBox,
  );
  expect(text!.x).toBeGreaterThan(icon!.x + icon!.width);
  expect(text!.x + text!.width).toBeLessThan(award!.x);
});
