/*
 * Feeds the notice bar sentences of different lengths and checks that the shrunken letters stay
 * readable and the bar fits its height.
 */
import { expect, test } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { BAR_HEIGHT } from "../../common/game/tablePlaces";
import { Label, stage } from "../../engine";
import { NoticeLine } from "./NoticeLine";
import { noticeLine } from "./NoticeLine.prefab";

const SMALLEST_LETTERS = 20;

test.each([
  "每局门票消耗 200",
  "你第2轮2局轮空，请等待其他用户打完",
  "您的账号无法保存在此设备上，退出游戏后将无法找回",
  "“新手快赛”还没有打完，已取消“每晚冠军赛”的报名，门票已退还",
])("the bar has room for “%s” in letters that can be read", async (text) => {
  await newPopLayer();
  const line = stage.addChild(noticeLine()).get(NoticeLine)!;
  line.say(text, 5);
  const { scale, worldBox } = line.at("body");
  // The body's scale shrinks the letters too: at font size 26 it must stay above 20 / 26, about
  // 0.77.
  expect(line.part("body/txt", Label).fontSize * scale).toBeGreaterThan(SMALLEST_LETTERS);
  expect(Math.round(worldBox.height)).toBeLessThanOrEqual(BAR_HEIGHT);
});
