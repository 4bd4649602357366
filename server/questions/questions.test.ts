/*
 * Plays a player who asks, repeats himself, reads his list and reaches the day's limit, while
 * another sees none of it.
 */
import { expect } from "vitest";
import { ReportCSQuestionMsgSchema, RspCSQuestionListMsgSchema } from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { test } from "../testServer";

test("a player finds his questions again, but can't ask without end", async ({ server, join }) => {
  const [client, other] = [await join(), await join()];
  const ask = async (subject: string, content = "出牌时卡住了") =>
    (await client.resultOf(ReportCSQuestionMsgSchema, { subject, content })).result;
  const asked = async (who = client) =>
    (await who.ask(ReportCSQuestionMsgSchema, { repType: 1 }, RspCSQuestionListMsgSchema)).qList;

  // A blank subject and one of 21 characters are refused, and neither is kept.
  expect([await ask("卡顿"), await ask("  "), await ask("长".repeat(21))]).toEqual([0, 1, 1]);
  // Both are answered as done, but the list below holds the second only once.
  expect([await ask("金币"), await ask("金币")]).toEqual([0, 0]);
  expect(await asked()).toMatchObject([{ subject: "金币" }, { subject: "卡顿", content: "出牌时卡住了" }]);
  expect(await asked(other)).toEqual([]);

  const results = [];
  // Two are kept already, so eight more make ten and the ninth is refused.
  for (let i = 0; i < 9; i++) results.push(await ask(`${i}`));
  expect(results).toEqual([0, 0, 0, 0, 0, 0, 0, 0, 1]);
  server.clock.skip(DAY_MS);
  await client.open();
  await client.shakeHands();
  await client.logIn();
  expect(await ask("明天")).toBe(0);
});
