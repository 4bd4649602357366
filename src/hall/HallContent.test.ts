/*
 * Shows the real hall layout, sends lists of module entries as events and reads back which
 * pictures stand in which places. Icons load asynchronously, so the tests wait for the expected
 * state instead of reading it at once.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { clock, type Node, Sprite, scenes } from "../engine";
import { ESPConfig } from "../wire/app";
import { GamePlayTypeInfoSchema, RspModuleEntryInfoSchema } from "../wire/messages";
import { Dragon } from "./Dragon";
import layout from "./HallContent.prefab";

const ROOM = 1017;
const MATCH = 801;
const FRIENDS = 802;
const VIP = 702;
const CLUB = 2001;
const UNKNOWN = 4711;

let content: Node;
beforeEach(async () => {
  const { HALL_DATA } = await newPopLayer();
  // Two of the three play types show in the hall. A third room entry therefore finds no type left,
  // and its place stays empty.
  const playTypes = [
    { playType: 1, showOnHall: 1 },
    { playType: 5, showOnHall: 0 },
    { playType: 2, showOnHall: 1 },
  ];
  HALL_DATA.playTypeMsgList = playTypes.map((playType) => create(GamePlayTypeInfoSchema, playType));
  content = layout(edition());
  scenes.show(content);
});

/**
 * The category is left at its default, which HallContent accepts as the middle.
 */
const receive = (...moduleIds: number[]) =>
  EventMgr.emit(
    EventDefs.Lobby.module_entry_list,
    create(RspModuleEntryInfoSchema, { moduleEntry: moduleIds.map((moduleId) => ({ moduleId })) }),
  );

const slots = () => content.child("hall_middle")!.children;
/**
 * One array for each place, so that an empty place shows as [] and can't be mistaken for a missing
 * one.
 */
const pictures = () =>
  slots().map((slot) => slot.children.map((icon) => icon.get(Sprite)?.picture?.replace("hall/zone-", "")));

test.each([
  ["none", [], []],
  ["one", [ROOM], [["classic"]]],
  [
    "more rooms than play types",
    [ROOM, ROOM, ROOM, FRIENDS],
    [["classic"], ["noshuffle"], [], ["friend-small"]],
  ],
  ["one that is not known here", [MATCH, UNKNOWN, MATCH], [["match"], [], ["match-small"]]],
  [
    "the VIP zones, one of which has only a small place",
    [VIP, CLUB, CLUB, VIP],
    [[], ["club"], ["club-small"], ["vip-small"]],
  ],
  [
    "more entries than places",
    [ROOM, MATCH, FRIENDS, FRIENDS, FRIENDS, FRIENDS, MATCH, MATCH],
    [["classic"], ["match"], ...Array(4).fill(["friend-small"])],
  ],
])("the hall's middle with %s", async (_, moduleIds, expected) => {
  receive(...moduleIds);
  // Expected lists are filled up to six places, which also proves that the rest are empty.
  const all = Array.from({ length: 6 }, (_, index) => expected[index] ?? []);
  await vi.waitFor(() => expect(pictures()).toEqual(all));
});

test("of two lists that come together the later one stays", async () => {
  receive(MATCH, MATCH, MATCH);
  receive(FRIENDS);
  await vi.waitFor(() => expect(pictures().flat()).toEqual(["friend"]));
  // The first list's icons may still be loading when the second list is already up. Once the
  // imports have settled, a late arrival would show in the check that follows.
  await vi.dynamicImportSettled();
  expect(pictures().flat()).toEqual(["friend"]);
});

test("a short list stands in the middle", async () => {
  receive(MATCH);
  await vi.waitFor(() => expect(pictures().flat()).toHaveLength(1));
  // Measured in world boxes, since the places themselves are shifted inside the block.
  const room = content.child("hall_middle")!.worldBox;
  const icon = slots()[0]!.worldBox;
  expect(icon.x + icon.width / 2).toBeCloseTo(room.x + room.width / 2);
});

test("the dragons of the themed edition glow in turn, the two small ones together", async () => {
  kl.CONFIG.SP = ESPConfig.eNoctar_WeiXin;
  const glow = vi.spyOn(Dragon.prototype, "glow");
  content = layout(edition());
  scenes.show(content);
  receive(ROOM, ROOM, MATCH, FRIENDS);
  // Each attempt moves the clock on by 0.3 seconds, as the glow begins only after the icons have
  // loaded and then runs on engine time.
  await vi.waitFor(() => {
    clock.advance(0.3);
    expect(glow.mock.calls.length).toBeGreaterThan(5);
  });
  // The contexts are the dragons on which glow was called, in order. The companion comes first and
  // again after the four icons, which shows that the round repeats.
  const places = glow.mock.contexts.map((dragon) => (dragon as Dragon).node.parent?.parent?.name);
  expect(places.slice(0, 6)).toEqual([
    "hall_content",
    "icon_1",
    "icon_2",
    "icon_3",
    "icon_4",
    "hall_content",
  ]);
});
