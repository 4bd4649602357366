/*
 * Opens the real list on a fresh pop layer and checks which cards it shows, which one stands out
 * and what the quick start allows. Zones and play types are put straight into HALL_DATA before the
 * list opens. The cards come only after their prefab has loaded, which is why most checks wait for
 * them.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { PrefabConf } from "../core/PrefabConf";
import { Button, Label, Toggle } from "../engine";
import { GamePlayTypeInfoSchema, GameZoneInfoSchema } from "../wire/messages";
import { GameZoneIcon } from "./GameZoneIcon";

let session: Awaited<ReturnType<typeof newPopLayer>>;
beforeEach(async () => {
  session = await newPopLayer();
  const playTypes = [1, 2].map((playType) => create(GamePlayTypeInfoSchema, { playType }));
  session.HALL_DATA.playTypeMsgList = playTypes;
});

/** Zones from 1000, 2000 ... gold on, the last without an upper bound. */
async function openZones(count: number, type: 1 | 2 = 1) {
  // Each zone belongs to play type 1, so a list opened with type 2 finds none.
  for (let id = 1; id <= count; id++) {
    // Of four zones the second takes 2000 to 2999, and the fourth has 0, which stands for no upper
    // bound.
    const fortuneMax = id < count ? (id + 1) * 1000 - 1 : 0;
    const zone = { zoneAdaptID: id, playType: 1, fortuneMin: id * 1000, fortuneMax, name: "中级房" };
    session.HALL_DATA.saveGameZoneInfo(create(GameZoneInfoSchema, zone));
  }
  const list = await session.layer.open(PrefabConf.Hall.gamezone_list, type);
  const cards = () => list!.inChildren(GameZoneIcon).filter(({ node }) => node.activeInHierarchy);
  // Looked up anew on each call, since the cards appear late and the focus moves with the gold.
  const focused = () => cards().filter((card) => card.at("ani_foucs").active);
  return { list: list!, cards, focused, ids: () => focused().map(({ zoneInfo }) => zoneInfo?.zoneAdaptID) };
}

// A card takes 319. Three zones fill 957; a fourth leaves the row for its own place, so three
// remain; of six, five share the width of three and scroll.
test.each([
  [1, 319, 1],
  [3, 957, 3],
  [4, 957, 3],
  [6, 957, 5],
])("of %i zones the last has its own place from four on", async (count, width, inRow) => {
  const { list, cards } = await openZones(count);
  await vi.waitFor(() => expect(cards()).toHaveLength(count));
  const row = list.find("body/sv_gameZone")!;
  expect([row.width, row.inChildren(GameZoneIcon).length]).toEqual([width, inRow]);
});

test("the zone that suits the player's gold stands out, wherever it is", async () => {
  // 2500 falls to zone 2, which stands in the row. 9000 falls to zone 4, which has the place of
  // its own.
  session.USER_DATA.gold = 2500;
  const { ids } = await openZones(4);
  await vi.waitFor(() => expect(ids()).toEqual([2]));
  session.USER_DATA.gold = 9000;
  // The list moves the focus within this call, so the next check needs no waiting.
  EventMgr.emit(EventDefs.User.update_gold, 9000);
  expect(ids()).toEqual([4]);
});

test("a zone tells whom it lets in", async () => {
  const { cards } = await openZones(2);
  await vi.waitFor(() => expect(cards()).toHaveLength(2));
  expect(cards().map((card) => card.part("lb_enter", Label).text)).toEqual(["1000-1999", "2000以上"]);
});

test("a play type without zones leaves its tab chosen, the row empty and nothing to start", async () => {
  const { list, cards } = await openZones(4, 2);
  // Lets the loading finish first, as a row that is merely not filled yet would look empty too.
  await vi.dynamicImportSettled();
  expect(list.inChildren(Toggle).map(({ checked }) => checked)).toEqual([false, true]);
  expect(cards()).toHaveLength(0);
  expect(list.find("bottom/btn_quickstart")!.get(Button)!.interactable).toBe(false);
});
