/*
 * Plays the mail box of a new player against the test server. The mail fixture logs in, opens the
 * screen and offers what a player could do or see. Most checks compare the list as a whole, where
 * a star marks a new letter. Answers and renewals take time, so the tests wait for the expected
 * list instead of reading it once.
 */
import { expect, vi } from "vitest";
import { refused } from "../../server/answers/outcome";
import { lettersOf, sendLetter } from "../../server/players/mailBox";
import { logIn, test as online, pass, until } from "../../test/unit/online";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { renewPopLayer } from "../core/popups/PopLayerMgr";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { Label, type Node, press, Sprite } from "../engine";
import { UserMsgBoxActionSchema } from "../wire/messages";
import { EmailMenuItem } from "./EmailMenuItem";

const GIFT = "新手大礼包已送达";
const RULES = "三分钟学会掼蛋";

/** A new player's mail box, and what he sees of it. */
const test = online.extend("mail", async ({ net: _, server }) => {
  await logIn();
  await renewPopLayer();
  // Nothing can be drawn here.
  vi.spyOn(Sprite.prototype, "setRemote").mockResolvedValue(true);
  let screen: Node;
  // Sorted from top to bottom by position, so that the result doesn't depend on the order of the
  // nodes. Hidden rows are left out.
  const items = () =>
    screen
      .inChildren(EmailMenuItem)
      .filter(({ node }) => node.activeInHierarchy)
      .sort((a, b) => b.node.y - a.node.y);
  const subjectOf = (item: EmailMenuItem) => item.part("msg/title", Label).text;
  // The icon is what tells a new letter from a read one on the screen.
  const isNew = (item: EmailMenuItem) => item.part("icon", Sprite).picture === "icons/mail";
  const list = () => items().map((item) => (isNew(item) ? "*" : "") + subjectOf(item));
  const mail = {
    player: server.players.get(kl.DATACENTER.USER_DATA.userID)!,
    async open() {
      screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.email))!;
      await until(() => list().length);
    },
    close: () => screen.destroy(),
    /** Waits until these stand in the list, the new ones with a star. */
    lists: (...subjects: string[]) => until(() => `${list()}` === `${subjects}`),
    choose: (subject: string) => press(items().find((item) => subjectOf(item) === subject)!.node),
    shown: () => screen.find("sheet/title")!.get(Label)!.text,
    tap: (button: string) => press(screen.find(button)!),
    canTap: (button: string) => screen.find(button)!.activeInHierarchy,
  };
  await mail.open();
  return mail;
});

const TAKE = "sheet/goods/btn_receive";
const TAKE_ALL = "leftNode/btn_container/btn_receiveall";
const DELETE = "leftNode/btn_container/btn_delete";

test("letters are read and emptied one by one, and stay until the player throws them away", async ({
  mail,
}) => {
  const { account } = mail.player;
  const { gold } = account;
  await mail.lists(`*${GIFT}`, `*${RULES}`);
  expect(mail.shown()).toBe(GIFT);

  // The answer comes when he reads another letter.
  mail.tap(TAKE);
  // The gift is taken but unanswered when the other letter is opened. The late answer must mark
  // the gift and leave the sheet as it is.
  mail.choose(RULES);
  await mail.lists(RULES, GIFT);
  // The server has no letters left: one was emptied, the other acknowledged by being read. Both
  // still stand in the list, from the copies on the device.
  expect([mail.shown(), account.gold, lettersOf(mail.player)]).toEqual([RULES, gold + 10_000, []]);
  expect([mail.canTap(TAKE), mail.canTap(TAKE_ALL)]).toEqual([false, false]);

  (await until(() => kl.POPLAYER_MGR!.findPopNodeByName("AwardResult"))).destroy();
  mail.close();
  await mail.open();
  // The reopened screen has chosen the first letter, so this deletes the rules and the gift moves
  // up.
  mail.tap(DELETE);
  await mail.lists(GIFT);
  expect(mail.shown()).toBe(GIFT);
});

// The screen is closed before the answer can come, so this holds only because letters are kept
// before the request leaves.
test("a letter that was taken while the screen closed is there the next time", async ({ mail }) => {
  mail.tap(TAKE_ALL);
  mail.close();
  await until(() => lettersOf(mail.player).length === 1);
  await mail.open();
  // The server still lists the rules, which therefore come first. They have no star because
  // opening the screen chooses them, and with nothing to take they count as read at once.
  await mail.lists(RULES, GIFT);
});

test("what the server refuses has not been taken", async ({ mail, server }) => {
  const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
  server.refusals.add(UserMsgBoxActionSchema, refused("稍后再试"));
  mail.tap(TAKE);
  await until(() => toast.mock.calls.length);
  // Long enough for the renewal that follows each action after half a second. The server lists the
  // gift again, which outweighs the copy kept as taken.
  await pass(1);
  await mail.lists(`*${GIFT}`, `*${RULES}`);
  expect([toast.mock.calls, mail.canTap(TAKE)]).toEqual([[["稍后再试"]], true]);
});

test("the list is as long as it is, however often it comes, and hears of new letters", async ({ mail }) => {
  for (let i = 0; i < 2; i++) kl.NET.MSGBOX_PROXY.msgBoxActionReq(2, "", 50);
  await pass(1);
  await mail.lists(`*${GIFT}`, `*${RULES}`);
  sendLetter(mail.player, { subject: "春节快乐", content: "", signature: "" });
  await mail.lists("*春节快乐", `*${GIFT}`, `*${RULES}`);
  // The new letter stands on top, but the one being read stays on the sheet.
  expect(mail.shown()).toBe(GIFT);
});

test("read letters belong to their player, and what can't be read is none", async ({ mail }) => {
  mail.choose(RULES);
  const openAs = async (userID: number) => {
    kl.DATACENTER.USER_DATA.userID = userID;
    mail.close();
    await mail.open();
  };
  // Reading has to reach the server first, or it would still list the letter and the next steps
  // would prove nothing.
  await until(() => lettersOf(mail.player).length === 1);
  // Only the ID on the device changes, so the server still lists the gift. The rules are missing,
  // since they were kept under the other ID.
  await openAs(7);
  await mail.lists(`*${GIFT}`);
  await openAs(mail.player.id);
  await mail.lists(`*${GIFT}`, RULES);

  vi.spyOn(console, "error").mockReturnValue();
  // Not valid JSON. The kept letters then count as none, and just the server's letter is left.
  LocalStorageMgr.setItem(`Msgbox.readed_mail_list${mail.player.id}`, "[");
  await openAs(mail.player.id);
  await mail.lists(`*${GIFT}`);
});
