/*
 * Plays the daily benefits against a server within the test: signing the calendar, turning the
 * wheel, and what happens around midnight or when an answer is refused or late. Each test logs in,
 * opens the dialog on one page and presses buttons, then checks the nodes, the account or the
 * calls made. Where midnight passes, the server's clock is skipped and the client's nowTime is set
 * from it.
 */
import { expect, vi } from "vitest";
import { FREE_TURNS, VIDEO_TURNS } from "../../server/wheel/content";
import { turnsToday } from "../../server/wheel/turns";
import { line, logIn, test as online, pass, until } from "../../test/unit/online";
import { replyTo } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { hear } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { calendar } from "../core/utils/dates";
import { Label, type Node, press, Sprite, Toggle } from "../engine";
import { EBonusListType } from "../wire/bonuses";
import { ReqOtherBonusSchema } from "../wire/messages";
import { SigninItem } from "./signIn/SigninItem";

const { User } = EventDefs;

/** The first turn of the wheel brings gold. */
const test = online.extend("options", { seed: 1 });

/**
 * Gives a node only while it is active in the hierarchy, so that until can wait for something to
 * appear and not merely to exist.
 */
const shown = (root: Node | undefined, path: string) => {
  const node = root?.find(path);
  return node?.activeInHierarchy ? node : undefined;
};

/**
 * Opens the dialog and returns the node of the page asked for. The name goes in as jumpData, from
 * which DailyBenefit chooses the tab.
 */
async function openBenefits(name: "signin" | "luckydraw") {
  await renewPopLayer();
  // Nothing can be drawn here.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  Object.assign(kl.CONFIG, { USE_VIDEO_AD: true });
  const dialog = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.daily_benefit, { jumpData: { name } }))!;
  return dialog.find(`body/content/${name}`)!;
}

/** The server answers in the order in which it was asked. */
async function untilAllIsAnswered() {
  // This question is sent last, so once its answer is here, those to the earlier questions are
  // too.
  const isAnswered = vi.fn();
  replyTo({ send: () => kl.NET.USER_PROXY.vipInfoReq(), answer: User.user_vip_user_rsp }).then(isAnswered);
  await until(() => isAnswered.mock.lastCall);
}

const layer = () => kl.POPLAYER_MGR!;
const award = () => layer().findPopNodeByName("AwardResult");
/**
 * The button may not be there yet when this is called, so it is waited for and then pressed.
 */
const takeAward = async () => press(await until(() => shown(award(), "body/btnContainer/btn_ok")));

test("the calendar is signed day by day, also when midnight passes while it is open", async ({
  server: { clock, players },
  net: _,
}) => {
  // Starting from a new month makes the signed and missed days the same, whatever the date on
  // which the test runs.
  const nextMonth = calendar.monthStart(clock.now(), 1);
  // Days count from 1 here, but timeOn is given the days to add: day 4 is the month's start plus
  // 3.
  const goTo = (day: number, time: string) =>
    clock.skip(calendar.timeOn(nextMonth, time, day - 1) - clock.now());
  goTo(4, "23:59");
  await logIn();
  const page = await openBenefits("signin");
  // The items stand in the order of the days, so day 4 is at place 3.
  const cell = (day: number, part: string) => shown(page.inChildren(SigninItem)[day - 1]?.node, part);
  const { account } = players.get(kl.DATACENTER.USER_DATA.userID)!;
  const { gold } = account;

  const button = await until(() => cell(4, "btn_receive"));
  expect(page.find("nd_contsignin/nd_1/plate/lb_day")?.get(Label)?.text).toBe("连续7天");
  await pass(0.5);
  press(button);
  await until(() => cell(4, "icon_signed"));
  await takeAward();
  // It is still day 4, so the next day must not offer its button yet.
  expect(cell(5, "btn_receive")).toBeUndefined();

  // A minute after 23:59 it is day 5, while the dialog stays open.
  clock.skip(60_000);
  kl.DATACENTER.COMMON_DATA.nowTime = clock.now();
  await until(() => cell(5, "btn_receive"));
  expect([account.gold - gold, !!cell(4, "icon_signed")]).toEqual([1000, true]);

  // The client has to know its diamonds before one of the missed days is paid with them.
  kl.NET.USER_PROXY.guandanUserInfoReq();
  await until(() => kl.DATACENTER.USER_DATA.diamond);
  // The first missed day costs a video, the second diamonds. Whoever closes the question may ask again.
  vi.spyOn(kl.DATACENTER.USER_DATA, "isAdCardValid").mockReturnValue(true);
  await pass(0.5);
  press(cell(3, "btn_resignin")!);
  await until(() => cell(3, "icon_signed"));
  await takeAward();
  // The first two answers must leave day 2 unsigned, as the next round presses its button again.
  // After the third the day is signed.
  for (const answer of ["btn_close", "btn_left", "btn_right"]) {
    await pass(0.5);
    press(cell(2, "btn_resignin")!);
    const question = await until(() => layer().findPopNodeByName("CommonDialog1"));
    await pass(0.5);
    press(question.find(`body/${answer}`)!);
  }
  await until(() => cell(2, "icon_signed"));
  expect(account.diamonds).toBe(90);
});

test("who first looks at the wheel after midnight finds the new day's turns", async ({ server, net: _ }) => {
  const { clock, players } = server;
  // Goes to 23:59 of the next day, which lies ahead whatever the time is now.
  clock.skip(calendar.timeOn(clock.now(), "23:59", 1) - clock.now());
  await logIn();
  // All turns of the old day are used up, so a count carried over midnight could not pass for the
  // new one.
  turnsToday.of(players.get(kl.DATACENTER.USER_DATA.userID)!).count = FREE_TURNS + VIDEO_TURNS;
  const lists: number[] = [];
  // Records which lists have come, to be sure that the wheel's arrived before midnight, while the
  // calendar was showing.
  hear({ [EventDefs.Other.bonus_list]: ({ reqType }) => lists.push(reqType) });
  await openBenefits("signin");
  await until(() => lists.includes(EBonusListType.eWheel));

  clock.skip(60_000);
  kl.DATACENTER.COMMON_DATA.nowTime = clock.now();
  await pass(2);
  await until(() => !layer().findPopNodeByName("LoadingLayer"));
  const dialog = layer().findPopNodeByName("DailyBenefit")!;
  // The tabs stand in the order of the benefits, so the second one is the wheel.
  press(dialog.inChildren(Toggle)[1]!.node);
  const turns = await until(() => shown(dialog, "body/content/luckydraw/turns/lbLuckyCount")?.get(Label));
  await until(() => turns.text === `今日可免费抽${FREE_TURNS + VIDEO_TURNS}次`);
});

test("a refused turn leaves the wheel free, and a prize is shown though nobody waits for the lights", async ({
  server,
  net: _,
}) => {
  await logIn();
  const page = await openBenefits("luckydraw");
  await until(() => shown(page, "ndLuckydrawOdds/odds6"));
  const go = shown(page, "btn_luckdraw")!;
  const toast = vi.spyOn(layer(), "showToast").mockResolvedValue();
  await pass(0.5);
  // Nothing asked earlier may still be under way when the refusal is set, or it could be refused
  // in place of the turn.
  await untilAllIsAnswered();
  server.refusals.add(ReqOtherBonusSchema);
  press(go);
  await until(() => toast.mock.lastCall);
  await pass(0.1);
  // After the refusal this press must start a turn, and the one that follows finds the wheel busy
  // and gets only the toast.
  press(go);
  await pass(0.1);
  press(go);
  expect(toast.mock.lastCall).toEqual(["正在抽奖中~", 2]);
  await takeAward();

  await pass(0.5);
  press(go);
  // The dialog is gone before the lights have stopped, and the award must appear all the same.
  layer().removePopNodeByName("DailyBenefit");
  await takeAward();
});

test("a prize is told once, though the wheel was left and opened again before it came", async ({
  net: _,
}) => {
  await logIn();
  const page = await openBenefits("luckydraw");
  await until(() => shown(page, "ndLuckydrawOdds/odds6"));
  await pass(0.5);
  // A slow line leaves time to close the dialog and open it again before the prize arrives.
  line.ms = 1000;
  press(shown(page, "btn_luckdraw")!);
  layer().removePopNodeByName("DailyBenefit");
  await kl.POPLAYER_MGR!.open(PrefabConf.Hall.daily_benefit, { jumpData: { name: "luckydraw" } });
  const show = vi.spyOn(layer(), "showAwardResultDialog");
  // Waits a fixed time and not just for the first call, as it is a second call that must not come.
  await pass(8);
  expect(show).toHaveBeenCalledOnce();
});

test("no counter tells the prize before the lights have stopped on it", async ({ net: _ }) => {
  await logIn();
  const page = await openBenefits("luckydraw");
  await until(() => shown(page, "ndLuckydrawOdds/odds6"));
  await pass(0.5);
  const { USER_DATA } = kl.DATACENTER;
  const { gold } = USER_DATA;
  press(shown(page, "btn_luckdraw")!);
  // The real gold grows as soon as the answer is in, while the shown gold stays at the old count
  // until the award appears.
  await until(() => USER_DATA.gold > gold);
  expect(USER_DATA.shownGold).toBe(gold);
  await until(award);
  expect(USER_DATA.shownGold).toBe(USER_DATA.gold);
});
