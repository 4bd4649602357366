/*
 * Plays the keypad by pressing its buttons and checks what comes of the sixth digit, once for a
 * room number and once for a match password. Requests are seen through a spy on the proxy, and the
 * server's answers are played by emitting events. The cells are read back from the node tree, so
 * the tests see what the player would.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test, vi } from "vitest";
import { newPopLayer } from "../../test/unit/popLayer";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { EKeypadType } from "../core/TypeDefs";
import { clock, Label, press } from "../engine";
import { headOf } from "../wire/envelope";
import {
  GDZVMatchInfoSchema,
  GeneralMsgSchema,
  ReqGDBuddyRoomActionSchema,
  RspGDBuddyRoomInfoSchema,
} from "../wire/messages";
import { EInviteRoomAction } from "../wire/rooms";
import { GuandanInviteProxy } from "./GuandanInviteProxy";

const requestMsgType = headOf(ReqGDBuddyRoomActionSchema);
const { eEnterRoom: reasonType } = EInviteRoomAction;

/**
 * The match goes along only for a match password, because submit takes the presence of matchInfo,
 * not the type, as the sign to keep the password instead of joining a room.
 */
async function open(type: EKeypadType, matchInfo = create(GDZVMatchInfoSchema, { matchId: 5 })) {
  const session = await newPopLayer();
  Object.assign(kl.NET, { GUANDAN_INVITE_PROXY: new GuandanInviteProxy() });
  const roomActionReq = vi.spyOn(kl.NET.GUANDAN_INVITE_PROXY, "roomActionReq");
  const isMatch = type === EKeypadType.eMatchPassword;
  const keypad = (await session.layer.open(
    PrefabConf.Hall.input_password,
    isMatch ? { type, matchInfo } : { type },
  ))!;
  const tap = (...keys: string[]) => {
    for (const key of keys) {
      press(keypad.find(`body/${key}`)!);
      // Too short a wait for the loading layer.
      clock.advance(0.02);
    }
  };
  const digits = () =>
    keypad
      .find("body/cells")!
      .children.map((cell) => cell.child("txt")!.get(Label)!.text)
      .join("");
  clock.advance(0.5);
  return { ...session, keypad, roomActionReq, tap, digits };
}

// The delete turns 1208 into 120, then 7, 6 and 5 fill it to 120765, which is sent at once. The 9
// after that is dropped, since six digits are already there.
test("the sixth digit asks for the room, and after a refusal the player mends them", async () => {
  const { keypad, roomActionReq, tap, digits, layer } = await open(EKeypadType.eRoomNo);
  const toast = vi.spyOn(layer, "showToast").mockResolvedValue();
  tap(..."1208", "btn_delete", ..."7659");
  expect(digits()).toBe("120765");
  expect(roomActionReq.mock.calls).toEqual([[reasonType, 120765, "", undefined]]);
  // No answer has come yet, so isBusy still holds and write returns before it changes a digit.
  tap("btn_delete", "btn_clear");
  expect(digits()).toBe("120765");

  // The refusal repeats the type and reason of the request. Once it is handled the digits can be
  // changed again: the delete leaves 12076, and the 9 makes a sixth digit, which asks anew by
  // itself.
  const refusal = { requestMsgType, reasonType, result: 1, reason: "房间不存在" };
  EventMgr.emit(EventDefs.Global.general_msg, create(GeneralMsgSchema, refusal));
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith("房间不存在"));
  tap("btn_delete", "9");
  expect(roomActionReq).toHaveBeenLastCalledWith(reasonType, 120769, "", undefined);
  EventMgr.emit(EventDefs.Invite.room_info, create(RspGDBuddyRoomInfoSchema));
  await vi.waitFor(() => expect(keypad.isValid && keypad.parent === layer.node).toBe(false));
});

test("a match keeps the digits as they were typed, for the server to judge", async () => {
  const { tap, layer, GAME_DATA, roomActionReq } = await open(EKeypadType.eMatchPassword);
  const signup = vi.spyOn(layer, "showMatchSignupDialog").mockResolvedValue(undefined);
  // The leading zeros are the point: as a number this would be 1234. The password is stored before
  // submit first waits, so it can be checked right after the taps.
  tap(..."001234");
  expect([GAME_DATA.getMatchPwd(5), signup.mock.lastCall?.[0].matchInfo?.matchId]).toEqual(["001234", 5]);
  expect(roomActionReq).not.toHaveBeenCalled();
});
