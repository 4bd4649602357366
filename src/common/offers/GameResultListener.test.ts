import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/popLayer";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { hear } from "../../core/listen";
import { clock, Label, Node, press, scenes } from "../../engine";
import { AwardResult } from "../../gameend/AwardResult";
import { EBonusListType } from "../../wire/kinds";
import { GameZoneInfoSchema, RspOtherBonusListSchema } from "../../wire/messages";
import { GameResultListener } from "./GameResultListener";

const { Guandan } = EventDefs;

let session: Awaited<ReturnType<typeof newPopLayer>>;
const leave = vi.fn();
const play = vi.fn();

beforeEach(async () => {
  session = await newPopLayer();
  const { GAME_DATA, HALL_DATA } = session;
  const zones = [
    { zoneAdaptID: 1, name: "新手房", fortuneMin: 1000, fortuneMax: 5000 },
    { zoneAdaptID: 2, name: "初级房", fortuneMin: 5000 },
  ].map((zone) => create(GameZoneInfoSchema, { playType: 1, zoneWin: 2, ...zone }));
  for (const zone of zones) HALL_DATA.saveGameZoneInfo(zone);
  GAME_DATA.zoneInfo = zones[1];
  const table = new Node("table");
  table.add(GameResultListener);
  scenes.show(table);
  leave.mockReset();
  play.mockReset();
  const stop = hear({
    [Guandan.exit_go_hall_scene]: leave,
    [Guandan.matching_game]: ({ zoneInfo }) => play(zoneInfo?.name),
  });
  return stop;
});

const goOnWith = (gold: number) => {
  session.USER_DATA.gold = gold;
  EventMgr.emit(Guandan.show_over_pop, { continueGame: true });
};

test("who has lost too much for his zone is led to a lower one", async () => {
  goOnWith(2000);
  const button = await vi.waitFor(() => {
    const texts = session.layer.node.inChildren(Label);
    return texts.find(({ text }) => text === "回去练练")!.node.parent!;
  });
  clock.advance(1);
  press(button);
  expect([play.mock.lastCall, leave.mock.calls]).toEqual([["新手房"], []]);
});

test("who has lost all is offered the server's help, or goes back to the hall", async () => {
  const gift = { reqType: EBonusListType.eNoGoldGift, item: [{ magicData: 2000 }] };
  session.GAME_DATA.saveGamePopInfo(create(RspOtherBonusListSchema, gift));
  goOnWith(10);
  await vi.waitFor(() => expect(session.layer.node.inChildren(AwardResult)).toHaveLength(1));
  expect(leave).not.toHaveBeenCalled();

  session.GAME_DATA.clearGamePopInfo();
  goOnWith(10);
  expect(leave).toHaveBeenCalledOnce();
});
