/*
 * Checks where the light of the prize ring stops, then plays the summer lottery screen against a
 * test server. The screen tests log in, renew the popup layer and open the screen through it, with
 * remote pictures replaced by a mock. After that they press buttons or emit events, and wait with
 * until, pass or the engine's clock for what the player would see.
 */
import { create } from "@bufbuild/protobuf";
import { expect, test as plain, vi } from "vitest";
import { logIn, pass, test, until } from "../../../test/unit/online";
import { PagedList } from "../../common/lists/PagedList";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { renewPopLayer } from "../../core/popups/PopLayerMgr";
import { Button, clock, Label, type Node, press, Sprite } from "../../engine";
import { EActivityReqType } from "../../wire/activities";
import { CAME, EMagicIssueType } from "../../wire/items";
import {
  type LotteryUser,
  ReqActivityInfoSchema,
  ReqOtherBonusSchema,
  RspLotteryUserListSchema,
  UseMagicNotifySchema,
} from "../../wire/messages";
import { lastStep } from "./lastStep";

// The first row starts at 0: 4 rounds of 8 and prize 2 make 34. From step 34 the next full round
// starts at 40, so prize 5 is reached at 40 + 32 + 5 = 77. Step 39 is the last of its round, and
// also goes on from 40.
plain.each([
  [-1, 2, 8, 34],
  [34, 5, 8, 77],
  [-1, 5, 6, 29],
  [39, 0, 8, 72],
])("after step %i the light stops on prize %i of %i at step %i", (step, prize, count, last) => {
  expect(lastStep(step, prize, count)).toBe(last);
});

const textsIn = (node: Node) => node.inChildren(Label).map(({ text }) => text);

test("who has done a task draws once for it, also after a refusal", async ({ net: _, server }) => {
  await logIn();
  await renewPopLayer();
  // Nothing can be drawn here.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  // No award dialog opens. The calls to this mock tell when a draw has been shown, and with which
  // message.
  const showAward = vi.spyOn(kl.POPLAYER_MGR!, "showAwardResultDialog").mockResolvedValue(undefined);
  const screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.happy_summer))!;
  const button = screen.find("body/ring/btn_lottery")!;
  await until(() => textsIn(screen).includes("领取"));
  expect(button.get(Button)!.interactable).toBe(false);

  // The first task button in the tree has to be one that brings a draw, or the wait below never
  // ends.
  const [claim] = screen.inChildren(Button).filter(({ node }) => node.name === "btn_task");
  press(claim!.node);
  await until(() => button.get(Button)!.interactable);
  expect(textsIn(button)).toContain("抽奖次数：1");

  // The refused draw must show no award and leave the button usable, with its one draw unspent.
  server.refusals.add(ReqOtherBonusSchema);
  press(button);
  // Time for the refusal to arrive, so that the button is not judged by its state at the press.
  await pass(0.5);
  await until(() => button.get(Button)!.interactable);
  expect(showAward).not.toHaveBeenCalled();

  press(button);
  await until(() => showAward.mock.lastCall);
  await until(() => textsIn(button).includes("抽奖次数：0"));
  expect(showAward).toHaveBeenCalledTimes(1);
  expect(button.get(Button)!.interactable).toBe(false);

  // Nobody waits for this one any more.
  const { eTaskLotteryMIT } = EMagicIssueType;
  // Looks like the message of a draw, but comes when none is running. It must be shown at once and
  // not be kept for a later draw.
  const late = create(UseMagicNotifySchema, { eventType: CAME, issueType: eTaskLotteryMIT });
  EventMgr.emit(EventDefs.Magic.magic_notify, late);
  // Checked without waiting: the event has to reach the dialog within emit itself.
  expect(showAward.mock.lastCall?.[0].msg).toBe(late);
});

test("whoever gets no tasks sees it at once, and may ask again", async ({ net: _, server }) => {
  await logIn();
  await renewPopLayer();
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  // The refusal holds for one request: the press on the button below gets its tasks though nothing
  // takes the refusal back here.
  server.refusals.add(ReqActivityInfoSchema);
  const screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.happy_summer))!;
  const failure = screen.find("body/tasks/list/failed")!;
  await pass(1);
  expect(failure.active).toBe(true);
  press(failure.inChildren(Button)[0]!.node);
  await until(() => textsIn(screen).includes("领取"));
});

test("winners are told one after the other, and nobody twice", async ({ net: _ }) => {
  await logIn();
  await renewPopLayer();
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  const screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.happy_summer))!;
  // Keeps the screen's own requests from being answered, so that the winners come from tell alone.
  const ask = vi.spyOn(kl.NET.USER_PROXY, "activityInfoReq").mockReturnValue({ requestMsgType: 0 });
  const tell = (...points: number[]) => {
    // All have the same nickname, so the points are what sets one winner apart from another.
    const lotteryUser = points.map((point) => ({ nickname: "小满", point }));
    EventMgr.emit(EventDefs.User.lottery_user_list, create(RspLotteryUserListSchema, { lotteryUser }));
  };
  const shown = () =>
    screen
      .find("body/winners/list")!
      .get(PagedList<LotteryUser>)!
      .rows.items.map(({ point }) => point);
  // The list takes ten, the newest on top, and the eleventh has to wait for its turn.
  tell(1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11);
  expect(shown()).toEqual([10, 9, 8, 7, 6, 5, 4, 3, 2, 1]);
  // One turn takes five seconds. Winner 11 then comes in on top and winner 1 drops out, which
  // keeps the length at 10.
  clock.advance(5.1);
  expect([shown()[0], shown().length]).toEqual([11, 10]);
  // Forgets earlier requests, so that the one counted below belongs to the turn that finds nobody
  // left to tell.
  ask.mockClear();
  clock.advance(5);
  expect(ask.mock.calls).toEqual([[EActivityReqType.eWinners]]);
  // 10 and 11 have been told already, so 12 is the only new one and goes on top.
  tell(10, 11, 12);
  clock.advance(5);
  expect(shown().slice(0, 3)).toEqual([12, 11, 10]);
});
