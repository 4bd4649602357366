/*
 * Plays a client against a test server to show how letters go from unread to put away. The tests
 * ask through act and list, then read the account on the server to see whether the goods really
 * arrived. Result 0 means done and 1 refused; a count comes as text in reason.
 */
import { expect } from "vitest";
import { EMsgBoxReqType } from "../../src/wire/mail";
import { RespUserMsgListSchema, UseMagicNotifySchema, UserMsgBoxActionSchema } from "../../src/wire/messages";
import { sendLetter } from "../players/mailBox";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";

const { eNewMsgCount, eUnReadMsgList, eMsgAck, eMsgAttachment, eMsgAttachmentBatch, eDeleteMsg } =
  EMsgBoxReqType;

/**
 * The count and the batch go by the whole box, so only requests about one letter need msgID.
 */
const act = (client: TestClient, reqType: number, msgID = "") =>
  client.resultOf(UserMsgBoxActionSchema, { reqType, msgID });

const list = async (client: TestClient) => {
  const request = { reqType: eUnReadMsgList, msgCount: 50 };
  return (await client.ask(UserMsgBoxActionSchema, request, RespUserMsgListSchema)).userMsgList;
};

const letter = { subject: "周赛奖励", content: "恭喜", signature: "" };
const prize = { ...letter, goods: [{ item: 20020002, count: 500 }] };

test("a new player finds a gift in his mail, and gets it once", async ({ server, join }) => {
  const client = await join();
  const { account } = server.players.get(client.userId)!;
  expect(await act(client, eNewMsgCount)).toMatchObject({ result: 0, reason: "2" });
  const [gift, rules] = await list(client);
  expect(gift).toMatchObject({ subject: "新手大礼包已送达", msgSubType: 11, refType: 1 });
  expect(rules).toMatchObject({ msgSubType: 0, magicList: [] });

  const { gold } = account;
  // A letter with goods can't be closed; the refusal leaves it as it was, so the goods can still
  // be taken after it.
  expect(await act(client, eMsgAck, gift!.msgID)).toMatchObject({ result: 1 });
  expect(await act(client, eMsgAttachment, gift!.msgID)).toMatchObject({ result: 0 });
  expect(await act(client, eMsgAttachment, gift!.msgID)).toMatchObject({ result: 1 });
  expect(account.gold).toBe(gold + 10_000);
  expect((await client.next(UseMagicNotifySchema)).subInfo).toHaveLength(2);

  expect(await act(client, eMsgAck, rules!.msgID)).toMatchObject({ result: 0 });
  expect(await act(client, eDeleteMsg, rules!.msgID)).toMatchObject({ result: 0 });
  // The gift has gone too, though no ack for it succeeded: taking its goods puts the letter away.
  expect(await list(client)).toEqual([]);
});

test("all at once is what the player has seen; what follows comes next", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  await list(client);
  // 30 letters with a prize and 30 without, by turns, so the newest 50 hold 25 prizes.
  for (let i = 0; i < 60; i++) sendLetter(player, i % 2 ? letter : prize);
  const { gold } = player.account;
  expect(await list(client)).toHaveLength(50);
  sendLetter(player, prize);
  expect(await act(client, eMsgAttachmentBatch)).toMatchObject({ result: 0 });
  // The prize sent after the list stays, and so does the gift, which was on the first list but not
  // on the latest: 63 letters less 25 make the 38 below.
  expect(player.account.gold).toBe(gold + 25 * 500);
  expect((await client.next(UseMagicNotifySchema)).subInfo).toEqual([]);
  expect(await act(client, eNewMsgCount)).toMatchObject({ reason: "38" });
});

test("a letter stays readable when its goods are in the catalogue no more", async ({ server, join }) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const gone = { item: 9999, count: 1 };
  await list(client);
  sendLetter(player, { ...letter, goods: [gone] });
  sendLetter(player, { ...prize, goods: [gone, ...prize.goods] });
  // The newest letter comes first. Goods that the catalogue doesn't know are left out: one of two
  // remains in it, and the other counts as a letter without goods.
  const [full, empty] = await list(client);
  expect([full!.magicList.length, empty!.magicList.length, empty!.msgSubType]).toEqual([1, 0, 0]);
  const { gold } = player.account;
  expect(await act(client, eMsgAttachment, full!.msgID)).toMatchObject({ result: 0 });
  expect(player.account.gold).toBe(gold + 500);
  expect(await act(client, eMsgAck, empty!.msgID)).toMatchObject({ result: 0 });
});
