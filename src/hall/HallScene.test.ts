/*
 * Plays the hall from outside, against a test server: the player taps nodes or events are emitted,
 * and the outcome is read from the scene, the pop-up layer and the server. enterHall starts the
 * game and sets the player's gold, openZones goes on from there to the zone cards, and zoneOfTable
 * tells where he was seated. Gold is what steers most of the ways to a table, so each of these
 * tests picks an amount that leads down one branch of the zone choice. Refusals are put on the
 * server before the request that they are meant for.
 */
import { describe, expect, vi } from "vitest";
import { refused } from "../../server/answers/outcome";
import { open } from "../../server/rooms/rooms.fixture";
import { line, test as online, pass, until } from "../../test/unit/online";
import { joinRoom } from "../common/game/joinRoom";
import { PopUpMgr } from "../common/offers/PopUpMgr";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { CommonDialog1 } from "../core/popups/CommonDialog1";
import { FlashLoading } from "../core/popups/FlashLoading";
import { LoadingLayer } from "../core/popups/LoadingLayer";
import { Toast } from "../core/popups/Toast";
import { EPopUpScene } from "../core/TypeDefs";
import {
  type Component,
  type ComponentType,
  clock,
  Label,
  type Node,
  press,
  RichText,
  scenes,
} from "../engine";
import { AwardResult } from "../gameend/AwardResult";
import { EPopUpId } from "../wire/hall";
import { ReqGameZoneSchema, ReqLobbyMsgSchema } from "../wire/messages";
import { GameZoneIcon } from "./GameZoneIcon";
import { HallContent } from "./HallContent";
import { HallMiddleIcon } from "./HallMiddleIcon";

/** All of a kind that are on the pop-up layer. */
const opened = <T extends Component>(type: ComponentType<T>) => kl.POPLAYER_MGR?.node.inChildren(type) ?? [];
const cards = () => opened(GameZoneIcon);

/**
 * The text must match in full. What comes back is the label's own node, so callers who want the
 * button around it take its parent.
 */
const labelIn = ({ node }: Component, text: string) =>
  node.inChildren(Label).find((label) => label.text === text)?.node;

/** Taps what `find` gives, once it stands still and nothing is being waited for. */
async function tap(find: () => Node | undefined) {
  // The node is looked up once, before the waiting, and pressed after it: it has to be one that
  // outlives the loading layer.
  const node = await until(find);
  await pass(1.5);
  await until(() => opened(LoadingLayer).length === 0);
  press(node);
}

/**
 * Holds the first way to the table open long enough for a second quick start to fall into it.
 */
const A_SLOW_LOAD_MS = 600;

const tapZone = (name: string) => tap(() => cards().find(({ zoneInfo }) => zoneInfo?.name === name)?.node);

const test = online
  .extend("options", { hurries: true })
  /** The game has been started by a player who has so much gold, and stands in the hall. */
  .extend("enterHall", ({ net: _, server }) => async (gold: number) => {
    await scenes.load("FirstScene");
    await until(() => scenes.root.inChildren(HallMiddleIcon).length === 6);
    const { USER_DATA } = kl.DATACENTER;
    // The gold is changed on the server, so the client has to ask for it again. Without the wait
    // below, a zone could still be chosen by the old amount.
    server.accounts.get(USER_DATA.userID)!.gold = gold;
    kl.NET.USER_PROXY.guandanUserInfoReq();
    await until(() => USER_DATA.gold === gold);
  })
  .extend("openZones", ({ enterHall }) => async (gold: number) => {
    await enterHall(gold);
    await tap(() => scenes.root.inChildren(HallMiddleIcon)[0]!.node);
    await until(() => cards().length === 4);
  });

/** Waits until cards are dealt. */
async function zoneOfTable() {
  // The change of scene isn't enough: the zone's name is read from startData, which has to be
  // there too.
  await until(() => scenes.current === "GameScene" && kl.DATACENTER.GAME_DATA.startData);
  return kl.DATACENTER.GAME_DATA.startData!.gameZoneInfo.name;
}

describe("the way to a table", () => {
  test("by a quick start, and back to the zones", async ({ enterHall }) => {
    await enterHall(20_000);
    await tap(() => scenes.root.find("hall_content/hall_bottom_menu/btn_quickstart"));
    expect(await zoneOfTable()).toBe("新手房");
    EventMgr.emit(EventDefs.Guandan.exit_go_hall_zonelist);
    await until(() => scenes.current === "HallScene" && cards().length === 4);
  });

  test("waits for the zones when the player is quicker than they are", async ({ enterHall }) => {
    await enterHall(20_000);
    // With the list emptied, findZones has to ask for it, and the quick start goes on after the
    // answer.
    kl.DATACENTER.HALL_DATA.clearGameZoneInfo();
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    expect(await zoneOfTable()).toBe("新手房");
  });

  test("is gone once, however often the player taps until he is there", async ({ enterHall }) => {
    await enterHall(20_000);
    const loads = vi.spyOn(scenes, "load");
    // Slow for one call only; later calls run as usual.
    const spinner = vi.spyOn(kl.POPLAYER_MGR!, "showFlashLoading").mockImplementationOnce(async () => {
      await clock.wait(A_SLOW_LOAD_MS);
      return undefined;
    });
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    await until(() => spinner.mock.calls.length);
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    expect(await zoneOfTable()).toBe("新手房");
    // Leaves time for a second load to show itself before the loads are counted.
    await pass(1);
    expect(loads).toHaveBeenCalledOnce();
  });

  test("is not crossed by an offer that is still being looked for", async ({ openZones }) => {
    await openZones(20_000);
    Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
    kl.DATACENTER.USER_DATA.putPopUps(EPopUpScene.eReturnGameZone, [EPopUpId.ePopUp_Daily_Start_Money]);
    const open = vi.spyOn(kl.POPLAYER_MGR!, "showPopup");
    await pass(1);
    line.ms = 100;
    PopUpMgr.instance.startPop(EPopUpScene.eReturnGameZone);
    await pass(0.1);
    // Pressed directly, since tap would first let 1.5 seconds pass, and the offer might be settled
    // by then. The press has to reach stopPop while the offer is still on its way.
    press(cards().find(({ zoneInfo }) => zoneInfo?.name === "新手房")!.node);
    expect(await zoneOfTable()).toBe("新手房");
    expect(open.mock.calls.map(([{ path }]) => path)).not.toContain(PrefabConf.Hall.ad_reward_daily.path);
  });

  test("is given up by who goes to a friend's room meanwhile", async ({ enterHall, join, server }) => {
    const { roomNo } = await open(await join());
    await enterHall(20_000);
    line.ms = 100;
    EventMgr.emit(EventDefs.Lobby.quick_start_game);
    await pass(0.1);
    joinRoom(roomNo);
    await until(() => kl.POPLAYER_MGR?.findPopNodeByName("InviteUI"));
    // A seat given late by the quick start would turn up in these seconds, and the server would
    // then find a table for the player.
    await pass(3);
    expect(server.tables.find(server.players.get(kl.DATACENTER.USER_DATA.userID)!)).toBeUndefined();
  });

  test("leads a player who has outgrown a zone to a higher one", async ({ openZones }) => {
    await openZones(400_000);
    // 400,000 is too much for this zone, so enterGameZone goes to the suitRoom that HallMgr names
    // instead of the tapped one.
    await tapZone("新手房");
    expect(await zoneOfTable()).toBe("中级房");
  });

  test("leads a player who is short of gold to a lower zone", async ({ openZones }) => {
    await openZones(60_000);
    await tapZone("中级房");
    // 60,000 is too little for the tapped zone. The lower one is offered after the player has
    // closed the screen about his missing gold.
    await tap(() => kl.POPLAYER_MGR?.findPopNodeByName("GoldNotEnough")?.find("body/btn_close"));
    const dialog = await until(() => opened(CommonDialog1)[0]);
    expect(dialog.node.inChildren(RichText)[0]?.text).toContain("初级房");
    await tap(() => labelIn(dialog, "回去练练")?.parent);
    expect(await zoneOfTable()).toBe("初级房");
  });

  test("helps a player who has no gold to some, and to a zone that it suffices for", async ({
    openZones,
  }) => {
    await openZones(10);
    await tapZone("中级房");
    const dialog = await until(() => opened(AwardResult)[0]);
    // With 10 gold no zone is in reach until this award is taken; the dialog after it then leads
    // to the lowest one used here.
    await tap(() => dialog.node.find("body/btnContainer/btn_take_broken"));
    await tap(() => opened(CommonDialog1)[0]?.node.find("body/btn_left"));
    expect(await zoneOfTable()).toBe("新手房");
  });

  test("ends with the server's word when it refuses", async ({ server, openZones }) => {
    await openZones(20_000);
    await pass(1);
    // A tap sends two lobby requests in turn: the first asks for a game to resume, the second for
    // a table. This refusal answers the first and isn't shown, as it just means that the way is
    // free.
    server.refusals.add(ReqLobbyMsgSchema, refused("没有进行中的对局"));
    // Answers the request for a table, and its reason is what the toast has to show.
    server.refusals.add(ReqLobbyMsgSchema, refused("房间维护中"));
    await tapZone("中级房");
    await until(() => opened(Toast).some((toast) => labelIn(toast, "房间维护中")));
    // A zone left here would count as a way to a table that is still being gone.
    expect(kl.DATACENTER.HALL_DATA.clickZoneInfo).toBeUndefined();
    expect(opened(LoadingLayer)).toEqual([]);
  });
});

test("the hall shows what the player has, what is new, and what the server lists", async ({ enterHall }) => {
  await enterHall(12_345);
  const content = scenes.root.child("hall_content")!;
  const left = () => content.find("hall_left_menu/column/view/content")!.children.map(({ name }) => name);
  await until(() => left().length === 7);
  expect(left()[0]).toBe("btn_daily_benefit");
  // 万 stands for 10,000: 12,345 is 1.2345 of them, cut to two decimals.
  await until(() => labelIn(content.get(HallContent)!, "1.23万"));
  const marked = () =>
    content
      .find("hall_bottom_menu/entries")!
      .children.filter((entry) => entry.child("eReddotNode"))
      .map(({ name }) => name);
  // The red dots may come one after another, so the names are compared once four are there.
  await until(() => marked().length === 4);
  expect(marked()).toEqual(["btn_mail", "btn_notice", "btn_activity", "btn_exchange"]);
});

test("without zones the player may ask again", async ({ net: _, server }) => {
  server.refusals.add(ReqGameZoneSchema, refused("房间列表获取失败"));
  await scenes.load("FirstScene");
  const dialog = await until(() => opened(CommonDialog1)[0]);
  expect(dialog.node.inChildren(RichText)[0]?.text).toBe("房间列表获取失败");
  // The spinner has to be gone, or it would turn on behind the question.
  expect(opened(FlashLoading)).toEqual([]);
  await tap(() => labelIn(dialog, "重试")?.parent);
  // The refusal was good for one request, so the retry brings the list.
  await until(() => kl.DATACENTER.HALL_DATA.hasGameZoneInfoList);
});

test("who goes to the zones without them finds them there", async ({ net: _, server }) => {
  server.refusals.add(ReqGameZoneSchema);
  await scenes.load("FirstScene");
  // Closing the dialog asks for nothing, so the zones are still missing at the next tap, and the
  // way to them has to fetch them itself.
  await tap(() => opened(CommonDialog1)[0]?.node.find("body/btn_close"));
  await tap(() => scenes.root.inChildren(HallMiddleIcon)[0]?.node);
  await until(() => cards().length === 4);
});
