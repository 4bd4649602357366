/*
 * Opens the result of a finished room and checks when its master may play on, what a refusal does,
 * and which title is shown. The helper end builds the room and opens the screen, and the server's
 * news is played by emitting events. Whether play can go on is read from the line of progress,
 * whose ending offerToContinue writes together with the state of the button.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { PLAYERS } from "../../test/unit/deal";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { clock, Label, press, Sprite } from "../engine";
import { headOf } from "../wire/envelope";
import {
  GeneralMsgSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomDismissInfoSchema,
  RspGDBuddyRoomInfoSchema,
  RspGDBuddyRoomPlayerSchema,
} from "../wire/messages";
import { EInviteRoomAction, ERoomPlayerActionType, ERoomResult } from "../wire/rooms";
import { GuandanInviteProxy } from "./GuandanInviteProxy";

const { eWon, eLost, eDrawn } = ERoomResult;
const [OWN, OTHER] = PLAYERS;
const MAY_GO_ON = "本局已过A，对局结束，可点击继续重新开始！";
const IS_OVER = "本局已过A，对局结束。";

/**
 * By default the player himself is master, four are there and all have won. The same result goes
 * to each player, guests cuts the list short, and away names the one whose onlineStatus becomes 0.
 */
async function end({ master = OWN as number, guests = 4, result = eWon as ERoomResult, away = 0 } = {}) {
  const session = await newPopLayer();
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: new GuandanInviteProxy() });
  const roomActionReq = vi.spyOn(kl.NET.GUANDAN_INVITE_PROXY, "roomActionReq");
  session.USER_DATA.userID = OWN;
  const roomPlayers = PLAYERS.slice(0, guests).map((userId, i) => ({
    userId,
    seatNo: i + 1,
    result,
    onlineStatus: Number(userId !== away),
  }));
  // The players are needed twice: updateUI counts them in buddyRoomInfo, but looks in dismissInfo
  // for who is away. The roomNo 5 is the one expected in the request to continue.
  session.GAME_DATA.buddyRoomInfo = create(RspGDBuddyRoomInfoSchema, { roomNo: 5, roomPlayers });
  const dismissInfo = create(RspGDBuddyRoomDismissInfoSchema, { masterUserId: master, roomPlayers });
  const uiData = { dismissInfo, progress_info: "本局已过A，对局结束" };
  const node = (await session.layer.open(PrefabConf.Guandan.invite_result, uiData))!;
  clock.advance(0.1);
  return {
    ...session,
    node,
    roomActionReq,
    // Functions, so that a test reads the text as it is now and not as it was on opening.
    text: () => node.find("body/lb_progress")!.get(Label)!.text,
    title: () => node.find("body/title")!.get(Sprite)!.picture,
  };
}

/**
 * The news is always about the second player, at seat 2, so it is somebody else who leaves and
 * comes back.
 */
const tell = (action: number) =>
  EventMgr.emit(
    EventDefs.Invite.room_player,
    create(RspGDBuddyRoomPlayerSchema, { action, userID: OTHER, seatNo: 2 }),
  );

test.each([
  ["its master may play again", {}, MAY_GO_ON],
  ["others wait for him", { master: OTHER }, IS_OVER],
  ["three are too few", { guests: 3 }, IS_OVER],
  ["one of the four has left in the last deal", { away: OTHER }, IS_OVER],
])("a room is over: %s", async (_, of, text) => {
  expect((await end(of)).text()).toBe(text);
});

test("it can't go on without all four, and closes when it does", async () => {
  const { node, text } = await end();
  // Going offline changes only the player's presence, not the right to continue, so his return is
  // enough to bring the offer back.
  tell(ERoomPlayerActionType.eOffline);
  expect(text()).toBe(IS_OVER);
  tell(ERoomPlayerActionType.eReturnRoom);
  expect(text()).toBe(MAY_GO_ON);
  tell(ERoomPlayerActionType.eContinueGame);
  expect(node.isValid).toBe(false);
});

test("a refusal leaves only the way out", async () => {
  const { layer, node, roomActionReq, text } = await end();
  const toast = vi.spyOn(layer, "showToast").mockResolvedValue();
  press(node.find("body/buttons/btn_continue")!);
  const { eContinueGame: reasonType } = EInviteRoomAction;
  expect(roomActionReq).toHaveBeenCalledWith(reasonType, 5, undefined);
  const requestMsgType = headOf(ReqGDBuddyRoomActionSchema);
  const refusal = { requestMsgType, reasonType, result: 1, reason: "有玩家已离开，无法继续" };
  // The refusal has to follow the press, because only then is somebody waiting for it. It is
  // handled after a wait, hence waitFor, and the text then ends as if there had been no offer,
  // though all four are still present.
  EventMgr.emit(EventDefs.Global.general_msg, create(GeneralMsgSchema, refusal));
  await vi.waitFor(() => expect(text()).toBe(IS_OVER));
  expect(toast).toHaveBeenCalledWith(refusal.reason);
});

test("who has drawn has won as well", async () => {
  const titles = [];
  // Each result opens a screen of its own, since the title is set when the data comes in.
  for (const result of [eWon, eDrawn, eLost]) titles.push((await end({ result })).title());
  expect(titles).toEqual(["table/result-win", "table/result-win", "table/result-lose"]);
});
