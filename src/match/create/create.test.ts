/*
 * Drives the real form and its wheel dialogs by pressing their nodes, with only the match requests
 * mocked. `beforeEach` opens a fresh form at a fixed time; `choose` takes a wheel through opening,
 * turning and closing. The first test follows choices into the form's labels, the second follows a
 * match from refused input to its sign-up.
 */
import { create } from "@bufbuild/protobuf";
import { beforeEach, expect, test, vi } from "vitest";
import { newPopLayer } from "../../../test/unit/popLayer";
import { sent } from "../../../test/unit/receive";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { calendar } from "../../core/utils/dates";
import { clock, EditBox, Label, type Node, press } from "../../engine";
import { EMatchSignType, EMatchType } from "../../wire/matches";
import { RspInstMatchDetailSchema } from "../../wire/messages";

const { Hall } = PrefabConf;
const ME = 7;

const createMatchReq = vi.fn();
let form: Node;
let session: Awaited<ReturnType<typeof newPopLayer>>;

beforeEach(async () => {
  // An hour after 23:30 is already the next day, so the default date and the first row of the date
  // wheel must both cross midnight. Only `Date` is faked; the engine's time moves through
  // `clock.advance`.
  vi.useFakeTimers({ now: calendar.parse("2027-01-30 23:30")!, toFake: ["Date"] });
  session = await newPopLayer();
  session.USER_DATA.userID = ME;
  createMatchReq.mockReturnValue(sent);
  Object.assign(kl.NET, {
    GUANDAN_MATCH_PROXY: { createMatchReq, infoDetail: vi.fn(), signUserList: vi.fn() },
  });
  form = (await session.layer.open(Hall.im_creatematch))!;
});

const read = (name: string) => form.find(`body/${name}/txt`)!.get(Label)!.text;

/** Opens a wheel by its button, turns to a row as a finger would, and closes the dialog. */
async function choose(button: string, wheel: number, row: string) {
  press(form.find(`body/${button}`)!);
  // The dialog opens asynchronously, and until then the top node is still the form.
  const dialog = await vi.waitFor(() => {
    const top = session.layer.getCurPopNode()!;
    expect(top).not.toBe(form);
    return top;
  });
  clock.advance(0.5);
  const rows = dialog.find(`body/wheel${wheel}/view/content`)!.children;
  press(rows.find((node) => node.child("txt")!.get(Label)!.text === row)!);
  // The pressed row needs 0.2 seconds to reach the middle, and nothing is chosen before the wheel
  // rests there.
  clock.advance(1, 0.03);
  press(dialog.find("body/btn_ok")!);
  clock.advance(0.5);
}

test("each choice changes only what it is about", async () => {
  press(form.find("body/maxPlayer/16")!);
  // Choosing a size leaves the start at 00:30 on 31 January, still in the form's first way of
  // writing the time.
  expect([read("lb_date"), read("lb_time"), read("lb_round")]).toEqual(["2027年01月31日", "00:30", "3轮3把"]);
  await choose("lb_time", 0, "01时");
  await choose("lb_date", 0, "02月01日");
  expect([read("lb_date"), read("lb_time")]).toEqual(["2027年02月01日", "01时30分"]);

  // Minutes without a round show nothing.
  await choose("lb_rest", 1, "20");
  expect([read("lb_rest_round"), read("lb_rest")]).toEqual(["", ""]);
  await choose("lb_rest", 0, "第2轮");
  // The dialog was closed in between, so the round must come back from the draft that the form
  // passes in.
  await choose("lb_rest", 1, "30");
  // The rest follows round 2 and still fits into four rounds, so it survives the change.
  await choose("lb_round", 0, "4轮");
  expect([read("lb_rest_round"), read("lb_rest"), read("lb_round")]).toEqual(["2", "30", "4轮3把"]);
  await choose("lb_rest", 0, "无");
  expect([read("lb_rest_round"), read("lb_rest")]).toEqual(["", ""]);
});

test("a match with a name and a password is built, and its builder goes to its sign-up", async () => {
  const toast = vi.spyOn(session.layer, "showToast");
  const build = (name: string, pwd: string) => {
    form.find("body/editMatchName")!.get(EditBox)!.type(name);
    form.find("body/editPassword")!.get(EditBox)!.type(pwd);
    clock.advance(1.1);
    press(form.find("body/btn_create")!);
  };
  // A blank name is refused before the password is looked at; then come five digits, and five
  // digits with a letter.
  build(" ", "");
  build("老街坊", "12345");
  build("老街坊", "12345x");
  expect(toast.mock.calls.map(([text]) => text)).toEqual([
    "请输入比赛名称~",
    "请输入6位数字密码",
    "请输入6位数字密码",
  ]);
  expect(createMatchReq).not.toHaveBeenCalled();

  press(form.find("body/maxPlayer/32")!);
  press(form.find("body/signType/2")!);
  // Pressed after 2, so the request must carry the later choice, 1.
  press(form.find("body/signType/1")!);
  // The leading zero must survive, which it does because the password stays text.
  build("老街坊", "012345");
  expect(createMatchReq).toHaveBeenCalledWith(
    expect.objectContaining({
      matchName: "老街坊",
      pwd: "012345",
      maxPlayer: 32,
      signType: 1,
      roundRest: [0, 0, 0],
    }),
  );
  const built = { matchId: 9, creator: ME, matchName: "老街坊", signType: EMatchSignType.eSingle };
  // The first detail differs from the wish only in its password and must be passed over; the
  // second fits and lets the form close.
  for (const matchPwd of ["999999", "012345"]) {
    const matchInfo = { ...built, matchPwd, matchType: EMatchType.eSelfBuild };
    EventMgr.emit(EventDefs.Match.match_detail, create(RspInstMatchDetailSchema, { matchInfo }));
  }
  await vi.waitFor(() => expect(form.isValid).toBe(false));
  expect(session.layer.getCurPopNode()?.name).toBe("IMSingleSignup");
});
