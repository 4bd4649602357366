import { expect, vi } from "vitest";
import { refused } from "../../server/answers/outcome";
import { lettersOf, sendLetter } from "../../server/mail/mailBox";
import { logIn, test as online, pass } from "../../test/online";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/LocalStorageMgr";
import { renewPopLayer } from "../core/PopLayerMgr";
import { PrefabConf } from "../core/PrefabConf";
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
  const items = () =>
    screen
      .inChildren(EmailMenuItem)
      .filter(({ node }) => node.activeInHierarchy)
      .sort((a, b) => b.node.y - a.node.y);
  const subjectOf = (item: EmailMenuItem) => item.part("msg/title", Label).text;
  const isNew = (item: EmailMenuItem) => item.part("icon", Sprite).picture === "icons/mail";
  const mail = {
    player: server.players.get(kl.DATACENTER.USER_DATA.userID)!,
    async open() {
      screen = (await kl.POPLAYER_MGR!.open(PrefabConf.Hall.email))!;
      await pass(0.3);
    },
    close: () => screen.destroy(),
    /** From the top, the new ones with a star. */
    list: () => items().map((item) => (isNew(item) ? "*" : "") + subjectOf(item)),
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
  expect([mail.list(), mail.shown()]).toEqual([[`*${GIFT}`, `*${RULES}`], GIFT]);

  // The answer comes when he reads another letter.
  mail.tap(TAKE);
  mail.choose(RULES);
  await pass(1);
  expect([mail.list(), mail.shown(), account.gold]).toEqual([[RULES, GIFT], RULES, gold + 10_000]);
  expect([mail.canTap(TAKE), mail.canTap(TAKE_ALL), lettersOf(mail.player)]).toEqual([false, false, []]);

  kl.POPLAYER_MGR!.findPopNodeByName("AwardResult")!.destroy();
  mail.close();
  await mail.open();
  expect(mail.list()).toEqual([RULES, GIFT]);
  mail.tap(DELETE);
  await pass(1);
  expect([mail.list(), mail.shown()]).toEqual([[GIFT], GIFT]);
});

test("a letter that was taken while the screen closed is there the next time", async ({ mail }) => {
  mail.tap(TAKE_ALL);
  mail.close();
  await pass(0.5);
  await mail.open();
  expect(mail.list()).toEqual([RULES, GIFT]);
});

test("what the server refuses has not been taken", async ({ mail, server }) => {
  const toast = vi.spyOn(kl.POPLAYER_MGR!, "showToast");
  server.refusals.add(UserMsgBoxActionSchema, refused("稍后再试"));
  mail.tap(TAKE);
  await pass(1);
  expect(toast).toHaveBeenCalledExactlyOnceWith("稍后再试");
  expect([mail.list(), mail.canTap(TAKE)]).toEqual([[`*${GIFT}`, `*${RULES}`], true]);
});

test("the list is as long as it is, however often it comes", async ({ mail }) => {
  const request = () => kl.NET.MSGBOX_PROXY.msgBoxActionReq(2, "", 50);
  request();
  request();
  await pass(0.3);
  expect(mail.list()).toEqual([`*${GIFT}`, `*${RULES}`]);

  for (let i = 0; i < 9; i++) sendLetter(mail.player, { subject: `${i}`, content: "", signature: "" });
  await pass(1);
  expect([mail.list().slice(0, 3), mail.shown()]).toEqual([["*8", "*7", "*6"], GIFT]);
});

test("read letters belong to their player, and what can't be read is none", async ({ mail }) => {
  mail.choose(RULES);
  await pass(0.3);
  const { USER_DATA } = kl.DATACENTER;
  const listOf = async (userID: number) => {
    USER_DATA.userID = userID;
    mail.close();
    await mail.open();
    return mail.list();
  };
  expect(await listOf(7)).toEqual([`*${GIFT}`]);
  expect(await listOf(mail.player.id)).toEqual([`*${GIFT}`, RULES]);

  vi.spyOn(console, "error").mockReturnValue();
  LocalStorageMgr.setItem(`Msgbox.readed_mail_list${mail.player.id}`, "[");
  expect(await listOf(mail.player.id)).toEqual([`*${GIFT}`]);
});
