/*
 * Tests the bag with its real popups and a stubbed network: requests are spies, and the tests play
 * the server by passing in lists and answers through receive(). They cover the button for each
 * kind of item, the choice on opening, the change of clothes and the writing of an address. Time
 * moves only when a test advances the clock, and popups load by dynamic import, which is why many
 * steps wait for imports and then advance the time.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, describe, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { receive, sent } from "../../../test/unit/receive";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { EOpenedFrom } from "../../core/TypeDefs";
import { Button, clock, EditBox, Label, type Node, press, Sprite } from "../../engine";
import { MagicProxy } from "../../net/MagicProxy";
import { EMagicFid, EMagicReqType, EMagicType, EUseMagicReq } from "../../wire/items";
import {
  RespUseMagicSchema,
  RespUserMagicListSchema,
  type UserMagicInfo,
  UserMagicInfoSchema,
} from "../../wire/messages";
import { actionFor } from "./actions";

const { goods_box, address_enter } = PrefabConf.Hall;
const { eFid_Avatar_Frame, eFid_Card_Frame, eFid_Obj, eFid_POINT, eFid_Gd_Flower, eFid_Gd_JPQ_CNT } =
  EMagicFid;
const { eMaterial, eDressUp } = EMagicType;

type Facts = Partial<
  Pick<UserMagicInfo, "magicType" | "status" | "setAddrON" | "magicID" | "magicName" | "userMagicID">
>;
/**
 * The magicID equals the fid unless the facts give another, since they are spread last.
 */
const item = (fid: number, facts: Facts = {}) => create(UserMagicInfoSchema, { fid, magicID: fid, ...facts });

let session: Awaited<ReturnType<typeof newPopLayer>>;
const requests = { magicInfoReq: vi.fn(), useMagicReq: vi.fn() };
const guandanUserInfoReq = vi.fn();

beforeEach(async () => {
  session = await newPopLayer();
  // Listeners left by the test before would otherwise still react to events.
  EventMgr.clearAll();
  for (const request of [...Object.values(requests), guandanUserInfoReq]) request.mockReturnValue(sent);
  // Only the two requests are replaced; the rest of the proxy stays real.
  const MAGIC_PROXY = Object.assign(new MagicProxy(), requests);
  Object.assign(kl.NET, { MAGIC_PROXY, USER_PROXY: { guandanUserInfoReq } });
  // Nothing can be drawn here.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
});

/**
 * A result of 1 accepts the request, 0 refuses it.
 */
const answer = (type: number, userMagicID: number, result = 1) =>
  receive(RespUseMagicSchema, { type, userMagicID, result });

// The second row has setAddrON 2 and still asks for an address, because these tests don't run as
// the WeChat game.
test.each<[what: string, item: UserMagicInfo, text: string | undefined]>([
  ["real goods", item(eFid_Obj, { magicType: eMaterial, setAddrON: 1 }), "填写地址"],
  ["real goods of the service", item(eFid_Obj, { magicType: eMaterial, setAddrON: 2 }), "填写地址"],
  ["sent goods", item(eFid_Obj, { magicType: eMaterial, setAddrON: 1, status: 1 }), "查看"],
  ["a ticket", item(EMagicFid.eFid_Gd_SL_Ticket2), "使用"],
  ["a used ticket", item(EMagicFid.eFid_Gd_SL_Ticket2, { status: 1 }), "查看"],
  ["a card recorder", item(eFid_Gd_JPQ_CNT), "使用"],
  ["points", item(eFid_POINT), "使用"],
  ["a flower", item(eFid_Gd_Flower), undefined],
])("the button for %s", (_, held, text) => {
  expect(actionFor(held)?.text).toBe(text);
});

test("on the mini game customer service sends real goods", () => {
  vi.spyOn(SystemMgr, "isWechatGame", "get").mockReturnValue(true);
  expect(actionFor(item(eFid_Obj, { magicType: eMaterial, setAddrON: 2 }))?.text).toBe("前往领取");
});

test("the bag opens at what the player has come for, though the list that has it comes late", async () => {
  const [flower, points] = [eFid_Gd_Flower, eFid_POINT].map((fid) =>
    item(fid, { userMagicID: fid, magicName: `${fid}` }),
  );
  const box = (await session.layer.open(goods_box, { magicID: eFid_POINT }))!;
  // The first list lacks the points, so the flower gets chosen for want of better. The second must
  // still move the choice to the points.
  for (const magicList of [[flower!], [flower!, points!]]) {
    receive(RespUserMagicListSchema, { type: EMagicReqType.eUserMagicList, magicList });
  }
  expect(box.find("body/nd_gameBox/detail/name")!.get(Label)!.text).toBe(`${eFid_POINT}`);
});

describe("clothes", () => {
  // Three frames with magicIDs 1001 to 1003, the third of them worn. They are made afresh for each
  // call, so that no test sees what another has changed.
  const newFrames = () =>
    [1, 2, 3].map((userMagicID) =>
      item(eFid_Avatar_Frame, {
        userMagicID,
        magicID: 1000 + userMagicID,
        magicType: eDressUp,
        status: Number(userMagicID === 3),
      }),
    );

  async function open(from: number) {
    const box = (await session.layer.open(goods_box, { from }))!;
    receive(RespUserMagicListSchema, { type: EMagicReqType.eUserMagicList, magicList: newFrames() });
    await vi.dynamicImportSettled();
    clock.advance(0.1);
    return box;
  }
  // Takes in hidden menus too, hence the check for activeInHierarchy. A worn piece has btn_unload
  // where the others have btn_use.
  const buttons = (box: Node) =>
    box.inChildren(Button).filter(({ node }) => node.activeInHierarchy && /btn_(use|unload)/.test(node.name));
  const looks = (box: Node) => buttons(box).map(({ node, interactable }) => `${node.name} ${interactable}`);
  // Each try moves the clock on by half a second, so the rest of one second after a change passes
  // within a few tries.
  const settlesAt = (box: Node, expected: string[]) =>
    vi.waitFor(() => {
      clock.advance(0.5);
      expect(looks(box)).toEqual(expected);
    });

  test("are all that a player gets to see at the table", async () => {
    const box = await open(EOpenedFrom.eTable);
    // Of the two menus only the clothes remain.
    expect(box.find("body/tabs")!.children).toHaveLength(1);
    expect(looks(box)).toEqual(["btn_use true", "btn_use true", "btn_unload true"]);
  });

  test("change one at a time, and everybody hears of it in the end", async () => {
    const box = await open(EOpenedFrom.eTable);
    press(buttons(box)[0]!.node);
    // One press turns off the buttons of all three frames, not just its own.
    expect(looks(box)).toEqual(["btn_use false", "btn_use false", "btn_unload false"]);
    expect(requests.useMagicReq.mock.calls).toEqual([[EUseMagicReq.eUse, 1, 1, undefined]]);
    answer(EUseMagicReq.eUse, 1);
    await vi.dynamicImportSettled();
    // The answer is here but the rest isn't over, so this press must send nothing.
    press(buttons(box)[0]!.node);
    expect(requests.useMagicReq).toHaveBeenCalledTimes(1);
    // Putting on the first frame also takes off the third, though the answer named only the first.
    await settlesAt(box, ["btn_unload true", "btn_use true", "btn_use true"]);
    // Closing destroys the box, and that is what asks for the user info.
    press(box.find("topBar/btn_back")!);
    expect(guandanUserInfoReq).toHaveBeenCalledTimes(1);
  });

  test("on cards are looked at as soon as they are put on", async () => {
    const box = await open(EOpenedFrom.eTable);
    // Card faces are the last of the kinds.
    press(box.find("body/nd_dressBox/kinds")!.children.at(-1)!);
    // The box filters by fid, so the frames have to pass for card faces to be listed.
    const magicList = newFrames().map((frame) => ({ ...frame, fid: eFid_Card_Frame }));
    receive(RespUserMagicListSchema, { type: EMagicReqType.eUserMagicList, magicList });
    await vi.dynamicImportSettled();
    clock.advance(0.1);
    press(buttons(box)[1]!.node);
    // No answer has been given here: the mark follows the press, not the server.
    expect(buttons(box).map(({ node }) => node.parent!.child("chosen")!.active)).toEqual([
      false,
      true,
      false,
    ]);
  });

  // Neither end changes a record. The third frame stays worn, and all the buttons must work again.
  test.each<[what: string, end: () => void]>([
    ["a refusal", () => answer(EUseMagicReq.eUse, 1, 0)],
    ["silence", () => clock.advance(10, 0.5)],
  ])("can be put on again after %s", async (_, end) => {
    const box = await open(EOpenedFrom.eTable);
    press(buttons(box)[0]!.node);
    end();
    await settlesAt(box, ["btn_use true", "btn_use true", "btn_unload true"]);
  });
});

describe("an address", () => {
  const goods = item(eFid_Obj, { userMagicID: 9, magicType: eMaterial });
  const HOME = ["王", "13812345678", "淮安健康路"];

  // Fills the boxes in their order on the screen (name, mobile, address) and presses on to the
  // check.
  async function write(texts: readonly string[]) {
    const entry = (await session.layer.open(address_enter, goods))!;
    clock.advance(0.5);
    for (const [index, box] of entry.inChildren(EditBox).entries()) box.type(texts[index]!);
    press(entry.find("body/btn_right")!);
    await vi.dynamicImportSettled();
    clock.advance(0.5);
    return entry;
  }
  const check = () => session.layer.getCurPopNode()!;

  // Each row stops at another box. The first has a short address as well, but the name is
  // complained of first. The last is one character shorter than HOME, which passes.
  test.each<[texts: string[], complaint: string]>([
    [["", "13812345678", "淮安"], "请输入正确的姓名"],
    [["王", "12812345678", "淮安健康路"], "请输入正确的手机号"],
    [["王", "13812345678", "淮安健康"], "请输入正确的收货地址"],
  ])("can't be %j", async (texts, complaint) => {
    const showToast = vi.spyOn(session.layer, "showToast");
    const entry = await write(texts);
    expect(showToast.mock.lastCall?.[0]).toBe(complaint);
    expect(entry.active).toBe(true);
  });

  test("is sent once the player has checked it, and stays in sight until it has arrived", async () => {
    const entry = await write(HOME);
    const names = ["lb_name", "lb_mobile", "lb_addr"];
    const shown = check()
      .inChildren(Label)
      .filter(({ node }) => names.includes(node.name));
    expect(shown.map(({ text }) => text)).toEqual(HOME);
    // Going back from the check keeps the entry open and sends nothing.
    press(check().find("body/btn_left")!);
    expect([entry.active, requests.useMagicReq.mock.calls]).toEqual([true, []]);

    // The refusal in the first round must leave the entry usable, since the second round sends
    // from the same one. Only the accepted round destroys it.
    for (const result of [0, 1]) {
      clock.advance(0.5);
      press(entry.find("body/btn_right")!);
      await vi.dynamicImportSettled();
      clock.advance(0.5);
      press(check().find("body/btn_right")!);
      answer(EUseMagicReq.eSubmitAddress, 9, result);
      await vi.waitFor(() =>
        expect([entry.isValid, entry.active]).toEqual(result ? [false, false] : [true, true]),
      );
    }
    const form = '{"userName":"王","mobile":"13812345678","addr":"淮安健康路"}';
    expect(requests.useMagicReq.mock.lastCall).toEqual([EUseMagicReq.eSubmitAddress, 9, 1, form]);
    // After the acceptance just this one record, 9, is asked for again, not the whole list.
    expect(requests.magicInfoReq.mock.lastCall).toEqual([EMagicReqType.eUserMagicInfo, 9]);
  });
});
