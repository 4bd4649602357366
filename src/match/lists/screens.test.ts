/*
 * Opens the zone screen and the list of matches that players build, plays the server's part by
 * hand, and checks both what is shown and what is requested. The session from `beginSilence`
 * answers nothing, so a test opens a screen, which sends its request, and then hands over a reply
 * through `answer`. Fake time moves on through `wait`, which lets intervals of 10 or 15 seconds
 * run without real waiting. `screen` and `silence` are shared by the helpers, so one of the open
 * functions has to run before `tapTab`, `shown` or `search`.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { PagedList } from "../../common/lists/PagedList";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { PrefabConf } from "../../core/PrefabConf";
import { EditBox, Label, type Node, press } from "../../engine";
import {
  EInstMatchReqType,
  EMatchListType,
  EMatchNoticeType,
  EMatchSignType,
  EMatchType,
} from "../../wire/matches";
import {
  GDZVMatchInfoSchema,
  RspDjsTopInfoSchema,
  RspGDMatchNoticeSchema,
  RspGDZVMatchListSchema,
  RspInstMatchSignCountSchema,
  RspInstMatchZoneListSchema,
} from "../../wire/messages";
import { IMInfoIcon } from "./IMInfoIcon";
import { IMZoneIcon } from "./IMZoneIcon";
import { beginSilence, wait } from "./silence.fixture";

const { Match } = EventDefs;
const { Hall } = PrefabConf;
const { eSBMatchList, eMySBMatchList, eSBSearchMatchList } = EInstMatchReqType;
const [HOT, WELFARE] = [1, 2];

let silence: Awaited<ReturnType<typeof beginSilence>>;
let screen: Node;

// A new session brings new proxies and a new `ask`, so requests counted in one test don't add to
// those of the next.
beforeEach(async () => {
  silence = await beginSilence();
});

/**
 * The names follow the ids, which is why a search for "第7场" can be answered with match 7. The
 * times are taken from the faked `Date`: each match begins in one hour and ends in two.
 */
const matches = (ids: readonly number[], matchType?: number) =>
  ids.map((matchId) =>
    create(GDZVMatchInfoSchema, {
      ...{ matchId, matchType, matchName: `第${matchId}场`, signType: EMatchSignType.eSingle },
      ...{ beginTime: Date.now() + 3_600_000, endTime: Date.now() + 7_200_000 },
    }),
  );

/**
 * Plays a reply of the server. `Param1` names the zone, or the words of a search, that the list
 * belongs to. The list is in `GAME_DATA` before the event goes out, so a listener that looks up a
 * match there can find it.
 */
async function answer(
  fields: { Param1?: string; matchType?: number; listType?: number },
  ids: readonly number[],
) {
  const matchInfo = matches(ids, fields.matchType);
  const list = create(RspGDZVMatchListSchema, { ...fields, matchInfo });
  silence.GAME_DATA.putZVMatchList(list);
  EventMgr.emit(Match.match_list, list);
  await wait(0.5);
}

/**
 * Tabs count from 1, so `HOT` is `children[0]`. The two screens keep their tabs in different
 * places, and the path in the zone's scroll view is tried first.
 */
const tapTab = async (number: number) => {
  const tabs = screen.find("body/sv_zoneList/view/content/tabs") ?? screen.find("body/tabs");
  press(tabs!.children[number - 1]!);
  await wait(0.5);
};
const shown = () =>
  [...screen.inChildren(IMInfoIcon), ...screen.inChildren(IMZoneIcon)]
    .filter(({ node }) => node.activeInHierarchy)
    .map(({ matchId }) => matchId)
    .sort((a, b) => a - b);
/** The arguments of all requests of this name. */
const asked = (name: string) =>
  silence.ask.mock.calls.filter(([asked]) => asked === name).map(([, ...args]) => args);

/**
 * The zones arrive only after the screen is open. The one zone with id 1 becomes the second tab,
 * `WELFARE`, while the hot tab asks for zone 0.
 */
async function openZone(data: { matchId?: number; matchZoneID?: number } = {}) {
  screen = (await silence.layer.open(Hall.im_zone, data))!;
  await wait(0.5);
  const matchZoneInfo = [{ matchZoneID: 1, name: "福利专区" }];
  EventMgr.emit(Match.match_zone_list, create(RspInstMatchZoneListSchema, { matchZoneInfo }));
  await wait(0.5);
}

test("a zone is asked for once, the hot one again when it is older than 15 seconds", async () => {
  await openZone();
  await answer({ Param1: "0" }, [1, 2]);
  expect(shown()).toEqual([1, 2]);
  await tapTab(WELFARE);
  // A reply for the hot zone that comes while the other tab is in front must not show up there.
  // Match 9 doesn't replace the hot list either, which is still 1 and 2 after the way back.
  await answer({ Param1: "0" }, [9]);
  await answer({ Param1: "1" }, [3]);
  expect(shown()).toEqual([3]);

  await tapTab(HOT);
  expect(shown()).toEqual([1, 2]);
  // After these 15 seconds both lists have been there for longer than that, yet only the hot one
  // is requested again: zones 0, 1, 0.
  await wait(15);
  for (const tab of [WELFARE, HOT]) await tapTab(tab);
  expect(asked("matchAreaList")).toEqual([[0], [1], [0]]);
});

test("the boards are those of the matches in sight", async () => {
  await openZone();
  const instMatchTopInfo = [{ topId: 1 }];
  EventMgr.emit(Match.djs_top_info, create(RspDjsTopInfoSchema, { instMatchTopInfo }));
  await answer({ Param1: "0" }, [1]);
  // Mocked only now, because `openZone` itself needs the real `open`. From here on the calls are
  // recorded and no board appears.
  const open = vi.spyOn(silence.layer, "open").mockResolvedValue(undefined);
  press(screen.find("body/btn_rank")!);
  await tapTab(WELFARE);
  // The welfare zone has no matches yet, so the board is still that of the instant matches. It
  // changes once a list of type `eESport` is there.
  press(screen.find("body/btn_rank")!);
  await answer({ Param1: "1", matchType: EMatchType.eESport }, [2]);
  press(screen.find("body/btn_rank")!);
  const { eInstMatchList, ePrizeMatchList } = EMatchListType;
  expect(open.mock.calls.map(([, data]) => data)).toEqual(
    [eInstMatchList, eInstMatchList, ePrizeMatchList].map((listType) => ({ listType })),
  );
});

test("a list that never came can be asked for again", async () => {
  await openZone();
  // The first request stays without a reply for more than 11 seconds before the retry button is
  // pressed.
  await wait(11);
  press(screen.find("body/sv_hotmatch/failed/btn_retry")!);
  await answer({ Param1: "0" }, [1]);
  expect(shown()).toEqual([1]);
});

test("whoever comes for a match gets to its sign-up as soon as its zone has told of it", async () => {
  // The spy has to be there before the screen opens, since the sign-up follows without a tap.
  // Match 2 comes in the same list and must not open one.
  const signUp = vi.spyOn(silence.layer, "showMatchSignupDialog").mockResolvedValue(undefined);
  await openZone({ matchId: 3, matchZoneID: 1 });
  await answer({ Param1: "1" }, [2, 3]);
  expect(signUp.mock.calls.map(([options]) => options.matchInfo?.matchId)).toEqual([3]);
});

const BUILT = { matchType: EMatchType.eSelfBuild, listType: EMatchListType.eSBMatchList };
const FOUND = { matchType: EMatchType.eSelfBuild, listType: EMatchListType.eSBSearchResult, Param1: "第7场" };
/**
 * The last number comes first: `upTo(10)` gives 1 to 10, and `upTo(20, 11)` gives 11 to 20.
 */
const upTo = (last: number, first = 1) => Array.from({ length: last - first + 1 }, (_, i) => first + i);

async function openBuilt() {
  screen = (await silence.layer.open(Hall.im_self_build_list))!;
  await wait(0.5);
  await answer(BUILT, upTo(10));
}

async function search(text: string) {
  const box = screen.find("body/search")!.get(EditBox)!;
  box.focus();
  box.type(text);
  box.pressReturn();
  await wait(0.5);
}

test("however much happens to the matches of players, their list is renewed every ten seconds at most", async () => {
  await openBuilt();
  const type = EMatchNoticeType.eIM_Start;
  // Nine notices, one a second, would make nine requests if each were followed at once. Together
  // with the request on opening there may be just three by the end.
  for (let matchId = 1; matchId < 10; matchId++) {
    EventMgr.emit(Match.notice, create(RspGDMatchNoticeSchema, { type, matchId }));
    await wait(1);
  }
  await answer(BUILT, upTo(9));
  await wait(5);
  expect(asked("selfBuildMatchList")).toEqual([
    [eSBMatchList, 1, 10],
    [eSBMatchList, 1, 10],
    [eSBMatchList, 1, 10],
  ]);
});

test("who reads the 40th match stays there when one is called off, and misses it at the top", async () => {
  await openBuilt();
  const { scroll } = screen.find("body/sv_match_list")!.get(PagedList)!.rows;
  // Page 2 brings 11 to 20, page 3 brings 21 to 30 and page 4 brings 31 to 40. With the first page
  // that makes the four requests counted below.
  for (let page = 2; page < 5; page++) {
    scroll.scrollToBottom();
    await wait(0.5);
    await answer(BUILT, upTo(10 * page, 10 * page - 9));
  }
  // The number is taken out before the counts arrive, to be compared with the offset 11 seconds
  // later.
  const { y } = scroll.offset;
  // Match 1 is left out of the counts, and that is how the list learns that it is gone.
  const matchSignCount = upTo(40, 2).map((matchId) => ({ matchId, signCount: 1 }));
  EventMgr.emit(Match.sign_count, create(RspInstMatchSignCountSchema, { matchSignCount }));
  await wait(11);
  expect([scroll.offset.y, asked("selfBuildMatchList").length]).toEqual([y, 4]);
  scroll.scrollToTop();
  await wait(0.5);
  // At the top all forty places are requested at once, not just the first page, so the list keeps
  // its length.
  expect(asked("selfBuildMatchList").at(-1)).toEqual([eSBMatchList, 1, 40]);
});

test("the list stays as it is when the zone behind it has its matches counted", async () => {
  await openBuilt();
  silence.GAME_DATA.putZVMatchInfo(
    create(GDZVMatchInfoSchema, { matchId: 101, matchType: EMatchType.eInstMatch }),
  );
  // None of the ten matches in the list is counted here. That must not be read as if all of them
  // had been called off, so the request on opening remains the only one.
  const matchSignCount = [{ matchId: 101, signCount: 1 }];
  EventMgr.emit(Match.sign_count, create(RspInstMatchSignCountSchema, { matchSignCount }));
  await wait(11);
  expect(asked("selfBuildMatchList")).toHaveLength(1);
});

test("a search shows what it finds, or leaves the list as it is, and ends with a change of tab", async () => {
  const toast = vi.spyOn(silence.layer, "showToast");
  await openBuilt();
  // An empty result gives one toast and leaves the matches in place.
  await search("没有");
  await answer({ ...FOUND, Param1: "没有" }, []);
  expect([toast.mock.calls.length, shown().length > 1]).toEqual([1, true]);
  await search("第7场");
  await answer(FOUND, [7]);
  expect(shown()).toEqual([7]);

  // This search is left without a result, and the change of tab ends it.
  await search("第7场");
  await tapTab(2);
  await answer({ ...BUILT, listType: EMatchListType.eMySBMatchList }, []);
  expect(screen.find("body/sv_match_list/empty/txt")!.get(Label)!.text).toBe("暂无比赛，敬请期待");
  await tapTab(1);
  await answer(BUILT, upTo(10));
  await search("第7场");
  await answer(FOUND, [7]);
  // "第7场" is searched for three times but requested only twice. `ask` hears calls from outside a
  // proxy, not those that its methods make among themselves.
  expect(asked("instMatchDataReq")).toEqual(
    ["没有", "第7场", "第7场"].map((Param1) => [eSBSearchMatchList, { Param1 }]),
  );
  // One request on opening and one for each change of tab; the searches add none here.
  expect(asked("selfBuildMatchList").map(([type]) => type)).toEqual([
    eSBMatchList,
    eMySBMatchList,
    eSBMatchList,
  ]);
});
