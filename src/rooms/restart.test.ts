/*
 * Restarts the server under a player in a friend room and checks that he gets the same screen back
 * with the same controls. One test covers a spectator, the other drives plain and duplicate rooms
 * to four stages of play. Each waits for the scene's root to be replaced before it looks again,
 * since the old screen would otherwise pass for the restored one. The server is given an empty
 * folder for its data.
 */
import { expect, vi } from "vitest";
import { type Choice, open, rule, want } from "../../server/rooms/rooms.fixture";
import { emptyFolder } from "../../test/folder";
import { test as online, pass, until } from "../../test/unit/online";
import { findShown } from "../../test/unit/player";
import { joinRoom } from "../common/game/joinRoom";
import { replyTo } from "../core/ask";
import { bundleMgr } from "../core/BundleMgr";
import { kl } from "../core/kl";
import { clock, scenes } from "../engine";
import { GameScene } from "../table/scene/GameScene";
import { EInviteRoomAction } from "../wire/rooms";
import { EMandateType } from "../wire/table";

const test = online
  .extend("folder", emptyFolder)
  .extend("options", ({ folder }) => ({ dataFolder: folder, hurries: true, seed: 4 }));

type Stage = "gathers" | "plays" | "between deals" | "over";

const PLAIN: Choice = { trainMode: 1 };
const DUPLICATE: Choice = { trainMode: 1, mulTables: 2, playNum: 2, playLevel: 2, scoreShow: 1 };

/** A slow line brings the screens of a room last. */
const SLOW_MS = 2000;

/**
 * Names found are joined in this order, so the expected strings below must follow it: "btnMenu
 * btn_start" can match, "btn_start btnMenu" can't.
 */
const CONTROLS =
  "btn_back btn_leave btnMenu btn_start btn_ready btn_standings btn_roomdetail btn_continue btn_review btn_again";

/** What a screen of the pop-up layer lets the player do. */
function controlsOf(screen: string) {
  // A screen that isn't open gives an empty string, which no row below expects.
  const node = kl.POPLAYER_MGR?.findPopNodeByName(screen);
  return CONTROLS.split(" ")
    .filter((name) => node && findShown(node, name))
    .join(" ");
}

test("who watches a room is back there after a restart of the server", async ({ net: _, join, restart }) => {
  const master = await join();
  const { roomNo } = await open(master, { trainMode: 1, spectator: 1 });
  await want(master, EInviteRoomAction.eTrainModeStartGame, roomNo);
  await scenes.load("FirstScene");
  await until(() => scenes.current === "HallScene" && kl.DATACENTER.HALL_DATA.hasGameZoneInfoList);
  await pass(2);
  joinRoom(roomNo);
  const isWatching = () => kl.POPLAYER_MGR?.findPopNodeByName("WatchUI") && kl.DATACENTER.GAME_DATA.startData;
  await until(isWatching);
  const { root } = scenes;
  await restart();
  await until(() => scenes.root !== root);
  await until(isWatching);
});

test.for<[string, Stage, Choice, screen: string, controls: string]>([
  ["room", "gathers", PLAIN, "InviteUI", "btnMenu btn_start"],
  ["room", "plays", PLAIN, "InviteUI", "btnMenu btn_standings"],
  ["room", "between deals", PLAIN, "InviteUI", "btnMenu btn_start btn_standings"],
  ["room", "over", PLAIN, "InviteResult", "btn_leave btn_continue"],
  ["duplicate room", "gathers", DUPLICATE, "InviteDuplicateUI", "btn_back btnMenu btn_ready"],
  ["duplicate room", "plays", DUPLICATE, "InviteUI", "btnMenu"],
  [
    "duplicate room",
    "between deals",
    DUPLICATE,
    "InviteUI",
    "btnMenu btn_start btn_standings btn_roomdetail",
  ],
  ["duplicate room", "over", DUPLICATE, "BuddyRoomStandingDuplicate", "btn_back btn_review btn_again"],
])(
  "a %s (%s) is as it was after a restart of the server",
  async ([, stage, choice, screen, controls], { net: _, server, restart }) => {
    const { GAME_DATA, HALL_DATA, USER_DATA } = kl.DATACENTER;
    const { GUANDAN_INVITE_PROXY, LOBBY_PROXY } = kl.NET;
    await scenes.load("FirstScene");
    await until(() => scenes.current === "HallScene" && HALL_DATA.hasGameZoneInfoList);
    // The choice is spread last, so its fields win over the fixture's rule.
    GUANDAN_INVITE_PROXY.createRoomReq({ ...rule, ...choice });
    const { roomNo } = await until(() => GAME_DATA.buddyRoomInfo);
    const { room } = server.rooms.of(server.players.get(USER_DATA.userID)!)!;
    // With a single deal to play, the first one finished ends the game; the duplicate choice would
    // otherwise ask for two. This must be set before play starts.
    if (stage === "over") room.rule.playNum = 1;
    await until(() => scenes.current === "GameScene");
    if (stage !== "gathers") {
      GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eTrainModeStartGame, roomNo);
      await until(() => GAME_DATA.startData);
    }
    // The stages build on each other: "over" also went through the start above, and differs from
    // "between deals" by the shortened rule alone.
    if (stage === "between deals" || stage === "over") {
      LOBBY_PROXY.gameZoneMandateReq(EMandateType.eOn);
      // A duplicate room has several tables, and the stage is reached only when each has a deal on
      // record.
      await until(() => room.tables.every(({ deals }) => deals.length));
    }
    await pass(5);

    // The real loader is kept before the spy replaces it; calling it through `bundleMgr` inside
    // the mock would call the mock again.
    const load = bundleMgr.loadAndInstantiatePrefab;
    vi.spyOn(bundleMgr, "loadAndInstantiatePrefab").mockImplementation(async (path) => {
      // Only the room's own screens are held back, so they arrive after the rest of the restored
      // scene.
      if (/invite|buddyroom/.test(path)) await clock.wait(SLOW_MS);
      return load.call(bundleMgr, path);
    });
    const { root } = scenes;
    const answered = vi.fn();
    // The request goes out right before the restart and isn't awaited, so its answer has to
    // survive the break; it is checked below to arrive once, not twice.
    replyTo({ send: () => GUANDAN_INVITE_PROXY.roomActionReq(EInviteRoomAction.eMyStandings) }).then(
      answered,
    );
    await restart();
    await until(() => scenes.root !== root && scenes.root.get(GameScene)?.gameDesk?.getMyPlayer());
    expect(answered).toHaveBeenCalledExactlyOnceWith({});
    // Gives the delayed screens time to load before their controls are read.
    await pass(6);
    expect(controlsOf(screen)).toBe(controls);
  },
);
