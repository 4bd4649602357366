/*
 * Goes through the rolling news, the letters, the notices and the questions to the service, each
 * from few or none to very many. What the page can't bring about is done on the server: its clock
 * is moved on, letters and questions are put in by the hundred, and lists of notices are sent to
 * the player. The stops share one page and one account, so many of them first leave the board that
 * the last one showed.
 */
import type { Page } from "playwright-core";
import { NEWS_EVERY_MS } from "../../server/news/content";
import { sendLetter } from "../../server/players/mailBox";
import { keepQuestion } from "../../server/questions/kept";
import { EMagicFid } from "../../src/wire/items";
import { RspNoticeMsgListSchema } from "../../src/wire/messages";
import { pass, see, seeOff, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/** The news have run into the middle of their strip. */
const HALF_WAY_SECONDS = 3;
/** A tap that comes sooner is taken for a part of the last one. */
const DOUBLE_TAP_SECONDS = 1;
/**
 * The numbers 1 to 100, shared by the letters, the notices and the questions.
 */
const MANY = Array.from({ length: 100 }, (_, index) => index + 1);

const goods = [
  { item: EMagicFid.eFid_Gold, count: 1_280_000 },
  { item: EMagicFid.eFid_Diamond, count: 66 },
  { item: EMagicFid.eFid_Gd_FlowerX10, count: 5 },
  { item: EMagicFid.eFid_Gd_Ticket, count: 2 },
  { item: EMagicFid.eFid_AD_Card, count: 1 },
  { item: EMagicFid.eFid_Gd_JPQ_CNT, count: 30 },
];
const signature = "掼蛋运营团队";
const longText = "感谢您一直以来的支持，祝您好运常在。\n".repeat(30);

const playerOf = ({ players }: GameServer) => players.get(PLAYER)!;

/** The board is open and hears of these notices. */
const tellNotices = (server: GameServer, noticeList: { msgId: number; subject: string; content: string }[]) =>
  playerOf(server).send(RspNoticeMsgListSchema, { noticeList, transmit: "1" });

async function openMail(page: Page) {
  await tap(page, "btn_mail");
  await see(page, "Email");
}

/** What the operator has to say: letters, notices, the rolling bar; and what players ask him. */
export const stops: Stop[] = [
  {
    name: "rolling",
    async go(page, { clock }) {
      await enterHall(page);
      // Moves the server on by one whole interval, so that the news are due now and the tour need
      // not wait for them.
      clock.skip(NEWS_EVERY_MS);
      await see(page, "nd_roll/txt");
      await pass(page, HALF_WAY_SECONDS);
    },
  },
  {
    name: "mail",
    async go(page) {
      await openMail(page);
      await see(page, "btn_receive");
    },
  },
  {
    name: "award",
    async go(page) {
      await tap(page, "btn_receive");
      await see(page, "AwardResult");
    },
  },
  {
    name: "taken",
    async go(page) {
      await tap(page, "AwardResult/btn_ok");
      await seeOff(page, "AwardResult");
    },
  },
  { name: "read", go: (page) => tap(page, "email_menu_item#1") },
  {
    name: "noMail",
    async go(page) {
      await tap(page, "btn_delete");
      // With no second entry left, the first deletion has reached the page.
      await seeOff(page, "email_menu_item#2");
      // Without this pause the second tap would be lost, and the list would never become empty.
      await pass(page, DOUBLE_TAP_SECONDS);
      await tap(page, "btn_delete");
      await see(page, "menu_list/empty");
    },
  },
  {
    name: "muchMail",
    async go(page, server) {
      const player = playerOf(server);
      // A hundred short letters come first; the one with the long text and the goods follows as
      // the last, which makes 101 sent here.
      for (const i of MANY) sendLetter(player, { subject: `第${i}封信`, content: "祝您好运", signature });
      sendLetter(player, { subject: "春季掼蛋大奖赛总决赛冠军奖励", content: longText, signature, goods });
      // The letters were sent while the board was open, so it is left and opened again to be
      // looked at with them.
      await tap(page, "Email/btn_back");
      await openMail(page);
      await see(page, "btn_receive");
    },
  },
  {
    name: "notices",
    async go(page) {
      await tap(page, "Email/btn_back");
      await tap(page, "btn_notice");
      await see(page, "notice_item");
    },
  },
  {
    name: "manyNotices",
    async go(page, server) {
      const notices = MANY.map((i) => ({ msgId: 1000 + i, subject: `第${i}号公告`, content: longText }));
      // The ids run from 1001 to 1100, and the one with 1001 alone gets this longer subject.
      notices[0]!.subject = "春季掼蛋大奖赛总决赛报名通知";
      // Goes straight to the board that the stop before has opened; nothing is tapped in between.
      tellNotices(server, notices);
      await see(page, "notice_item/flag_new");
    },
  },
  {
    name: "noNotices",
    async go(page, server) {
      tellNotices(server, []);
      await see(page, "menu_list/empty");
    },
  },
  {
    name: "service",
    async go(page) {
      await tap(page, "Notice/btn_back");
      await tap(page, "btn_service");
      await see(page, "CustomServiceApp");
    },
  },
  {
    name: "noQuestions",
    async go(page) {
      await tap(page, "CustomServiceApp/tabs/tab#2");
      await see(page, "history/empty");
    },
  },
  {
    name: "writing",
    async go(page) {
      await tap(page, "CustomServiceApp/tabs/tab#1");
      await tap(page, "feedback/title");
      await page.keyboard.type("出牌时卡住了");
      await tap(page, "feedback/desc");
      await page.keyboard.type("昨天晚上在新手房打牌，轮到我出牌时画面不动了，过了一会儿才恢复。".repeat(4));
    },
  },
  {
    name: "sent",
    async go(page) {
      await tap(page, "CustomServiceApp/btn_send");
      // The window goes once the question is sent, so the later stop has to open it again from the
      // hall.
      await seeOff(page, "CustomServiceApp");
    },
  },
  {
    name: "manyQuestions",
    async go(page, server) {
      const player = playerOf(server);
      // Read once before the loop, so that all hundred questions bear the same time.
      const createTime = player.clock.now();
      for (const i of MANY) {
        // Keeps the questions on the server without the form. Their lengths go round with the
        // number: question 1 repeats its sentence twice, question 23 has it 24 times, and question
        // 24 starts over with one.
        keepQuestion(player, {
          createTime,
          subject: `问题${i}`,
          content: "金币怎么变少了？".repeat(1 + (i % 24)),
        });
      }
      await tap(page, "btn_service");
      await tap(page, "CustomServiceApp/tabs/tab#2");
      await see(page, "history/list");
    },
  },
];
