/*
 * Checks when pop-ups and notices reach a player, by moving the server's clock and logging the
 * same account in again. Two memories are at work: pop-ups come back on another day, while news
 * and notices are told once for good. Expected lists are mostly taken from `popUps`, `notices` and
 * `dueAt`, so that a change of content need not change the tests. Greetings are off unless asked
 * for, hence the `greets` option for the whole group.
 */
import { describe, expect, vi } from "vitest";
import { headOf } from "../../src/wire/envelope";
import { ELobbyReqType, EPlayTypeMoment, EPopUpId } from "../../src/wire/hall";
import {
  ReqLobbyMsgSchema,
  RespReferencePointSchema,
  RspGamePlayTypeMsgSchema,
} from "../../src/wire/messages";
import { calendar, DAY_MS } from "../days";
import { dueAt, sendNotices } from "../players/greeting";
import type { TestClient } from "../TestClient";
import { test } from "../testServer";
import { FIRST_DEALS, notices, popUps } from "./content";

const shownAt = async (client: TestClient, param: number) =>
  (
    await client.ask(
      ReqLobbyMsgSchema,
      { reqType: ELobbyReqType.eGamePlayTypeMsg, param },
      RspGamePlayTypeMsgSchema,
    )
  ).popUpIds;
const idsOf = (list: readonly { id: number }[]) => list.map(({ id }) => id);

describe("what the operator shows", () => {
  test.override({ options: { greets: true } });

  test("greets a player once a day, but not on his first", async ({ server, connect, join }) => {
    const { userId, password } = await join();
    const comeBack = async () => {
      const client = Object.assign(await connect(), { userId, password });
      const { popInfo } = await client.logIn();
      return { client, popInfo };
    };
    // This login falls on the day of joining, which counts as the player's first.
    expect((await comeBack()).popInfo?.popUpIds).toEqual([]);
    server.clock.skip(DAY_MS);
    const { popInfo } = await comeBack();
    // News with a release date is left out, because this account was registered too late to be
    // told of it.
    const due = dueAt("login", server.clock.now()).filter(({ released }) => !released);
    expect(popInfo?.popUpIds).toEqual(idsOf(due));
    expect(popInfo?.popupParams).toHaveLength(due.length);
    expect((await comeBack()).popInfo?.popUpIds).toEqual([]);
    server.clock.skip(DAY_MS);
    expect((await comeBack()).popInfo?.popUpIds).toEqual(idsOf(due));
  });

  test("tells news of a version and notices once, and only to who was there before", async ({
    server,
    connect,
    join,
  }) => {
    const { userId, password } = await join();
    const comeBack = async () => {
      // Each call is a new day, so the four results below are those of four days in a row.
      server.clock.skip(DAY_MS);
      const client = Object.assign(await connect(), { userId, password });
      const { popInfo } = await client.logIn();
      await client.ask(
        ReqLobbyMsgSchema,
        { reqType: ELobbyReqType.eGamePlayTypeMsg, param: EPlayTypeMoment.eInHall },
        RspGamePlayTypeMsgSchema,
      );
      const heard = client.received.filter(
        ({ message }) => message.head === headOf(RespReferencePointSchema),
      );
      return [popInfo?.popUpIds.includes(EPopUpId.ePopUp_New_Version), heard.length];
    };
    // The second day brings no notices, the third brings them all, and from then on they are used
    // up.
    expect(await comeBack()).toEqual([false, 0]);
    expect(await comeBack()).toEqual([false, Object.keys(notices).length]);
    // Zero puts the registration in 1970, before any release, so the news becomes due on the next
    // login, and only on that one.
    Object.assign(server.accounts.get(userId)!, { registered: 0 });
    expect(await comeBack()).toEqual([true, 0]);
    expect(await comeBack()).toEqual([false, 0]);
  });

  test("tells a notice that takes an old one's place", async ({ server, join, onTestFinished }) => {
    const client = await join();
    const player = server.players.get(client.userId)!;
    // Notices don't come on the second day, so the clock goes well past it.
    server.clock.skip(3 * DAY_MS);
    const told = vi.spyOn(player, "send");
    const { friends, ...others } = notices;
    const replace = (by: object) => {
      // The shared object is emptied and filled in place, since an import can't be assigned anew.
      // That is also why it has to be restored when the test ends, even if it fails.
      for (const name of Object.keys(notices)) Reflect.deleteProperty(notices, name);
      Object.assign(notices, others, by);
    };
    onTestFinished(() => replace({ friends }));
    // The first round tells the notice and the second is silent. The third tells the same content
    // again, because it is remembered by its name and `newFriends` is a new one. That makes two
    // equal calls.
    for (const by of [{ friends }, { friends }, { newFriends: friends }]) {
      replace(by);
      sendNotices(player);
    }
    expect(told.mock.calls).toEqual(Array(2).fill([RespReferencePointSchema, friends]));
  });

  test("has one poster, that of the season if there is any", () => {
    // Posters of a season stand before the usual one in `popUps.login`, so the first entry due
    // shows which of them won.
    const posterOn = (day: string) => dueAt("login", calendar.parse(`2027-${day} 12:00`)!)[0]?.picture;
    expect([posterOn("06-10"), posterOn("07-10")]).toEqual(["poster-duanwu", "chain-bombs"]);
  });

  test("before the zones is something else than after a game, and nothing for a newcomer", async ({
    server,
    join,
  }) => {
    const client = await join();
    expect(await shownAt(client, EPlayTypeMoment.eInHall)).toEqual([]);
    // One deal more than `FIRST_DEALS`, since a player with exactly that many still counts as a
    // newcomer.
    server.players.get(client.userId)!.account.played = FIRST_DEALS + 1;
    const { eBackFromGame, eInHall } = EPlayTypeMoment;
    expect(await shownAt(client, eInHall)).toEqual(idsOf(popUps.zones));
    expect(await shownAt(client, eBackFromGame)).toEqual(idsOf(popUps.backAtZones));
    // The pop-ups for this moment were shown two questions earlier on the same day.
    expect(await shownAt(client, eInHall)).toEqual([]);
  });
});
