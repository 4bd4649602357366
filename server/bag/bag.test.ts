/*
 * Tests the bag through a client's own requests: clothes, goods that are delivered, tickets with a
 * registration, and items unknown to the catalogue. The bag fixture logs a client in, gives him
 * the goods for free and returns helpers that list his pieces of one item and use one of them.
 * Results are compared as numbers, 1 for done and 0 for failed.
 */
import { expect } from "vitest";
import { EUserInfoReqType } from "../../src/wire/accounts";
import { EMagicFid, EMagicReqType, EUseMagicReq } from "../../src/wire/items";
import {
  ReqMagicInfoSchema,
  ReqUseMagicSchema,
  ReqUserInfoSchema,
  RespUseMagicSchema,
  RespUserInfoSchema,
  RespUserMagicListSchema,
  type UserMagicInfo,
} from "../../src/wire/messages";
import { DAY_MS } from "../days";
import { amountOf, free } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { tidyOutfit } from "../players/outfit";
import { test as base } from "../testServer";

const { eUse, eUnload, eSubmitAddress } = EUseMagicReq;

/** A player who has so many of each of these. */
const test = base.extend("bag", ({ server, join }) => async (goods: Record<number, number>) => {
  const client = await join();
  const player = server.players.get(client.userId)!;
  const amounts = Object.entries(goods).map(([item, count]) => amountOf(Number(item), count));
  exchange(player, free, amounts);
  const pieces = async (item: number) => {
    const { magicList } = await client.ask(
      ReqMagicInfoSchema,
      { type: EMagicReqType.eUserMagicList },
      RespUserMagicListSchema,
    );
    // Compares the item's id from the catalogue; userMagicID, which a use needs, differs from
    // piece to piece.
    return magicList.filter(({ magicID }) => magicID === item);
  };
  const use = async (type: number, { userMagicID }: UserMagicInfo, form?: object) => {
    const request = { type, userMagicID, useCount: 1, exParam1: form && JSON.stringify(form) };
    return (await client.ask(ReqUseMagicSchema, request, RespUseMagicSchema)).result;
  };
  return { client, player, pieces, use };
});

test("of each kind of clothes one is worn, for everybody to see, until it is taken off or runs out", async ({
  server,
  bag,
}) => {
  const [PLUM, ORCHID, CLOCK] = [1003, 1004, 4001];
  const { client, player, pieces, use } = await bag({ [PLUM]: 1, [ORCHID]: 1, [CLOCK]: 1 });
  const [[plum], [orchid], [clock]] = [await pieces(PLUM), await pieces(ORCHID), await pieces(CLOCK)];
  const outfit = async () => {
    const request = { reqType: EUserInfoReqType.eBasicUserInfo, userId: client.userId };
    const { basicUserInfo } = await client.ask(ReqUserInfoSchema, request, RespUserInfoSchema);
    return [basicUserInfo?.headID, basicUserInfo?.clickId];
  };
  expect(await outfit()).toEqual([0, 0]);
  // The order counts: the orchid comes after the plum and takes its place, while the clock is of
  // another kind and stays on.
  expect([await use(eUse, plum!), await use(eUse, clock!), await use(eUse, orchid!)]).toEqual([1, 1, 1]);
  expect(await outfit()).toEqual([ORCHID, CLOCK]);
  expect([(await pieces(PLUM))[0]?.status, (await pieces(ORCHID))[0]?.status]).toEqual([0, 1]);

  expect(await use(eUnload, orchid!)).toBe(1);
  player.account.items.find(({ item }) => item === CLOCK)!.until = server.clock.now() + DAY_MS;
  tidyOutfit(player.account, server.clock.now());
  expect(await outfit()).toEqual([0, CLOCK]);
  // The server's clock stands where it was; only the time handed over is later. The clock's end is
  // one day ahead, so it survives the call with the present time and not this one.
  tidyOutfit(player.account, server.clock.now() + 2 * DAY_MS);
  expect(await outfit()).toEqual([0, 0]);
});

test("real goods go to the address that each of them is given first", async ({ bag }) => {
  const CUP = 5003;
  const { pieces, use } = await bag({ [CUP]: 2 });
  const [first, second] = await pieces(CUP);
  // Two cups arrive as two pieces with a count of 1, so each can have its own address.
  expect([first, second]).toMatchObject([{ status: 0, setAddrON: 1 }, { magicCount: 1 }]);
  const home = { userName: "王小江", mobile: "13812342051", addr: "淮安市清江浦区健康西路100号" };
  // Each of these must fail as a whole. The last has a number for its address, which is read as an
  // empty text, just like the fields it lacks.
  const wrong = [{ ...home, userName: "" }, { ...home, mobile: "1" }, { ...home, addr: "淮安" }, { addr: 5 }];
  for (const address of wrong) expect(await use(eSubmitAddress, first!, address)).toBe(0);
  // The price is dropped when the form is read, so the text that is kept equals that of home
  // alone. That is why sending home next succeeds as a repetition, while another name differs from
  // the kept text and fails.
  expect(await use(eSubmitAddress, first!, { ...home, price: 0 })).toBe(1);
  expect(await use(eSubmitAddress, first!, home)).toBe(1);
  expect(await use(eSubmitAddress, first!, { ...home, userName: "李淮安" })).toBe(0);
  expect(await pieces(CUP)).toMatchObject([
    { status: 1, exParam1: JSON.stringify(home) },
    { status: 0, exParam1: "" },
  ]);
});

test("a ticket to a match in person is for those who are registered with it", async ({ bag }) => {
  const TEAM = EMagicFid.eFid_Gd_Offline_Ticket2;
  const { pieces, use } = await bag({ [TEAM]: 1 });
  const [ticket] = await pieces(TEAM);
  const player = { userName: "王小江", mobile: "13812342051" };
  const team = { ...player, userName2: "李淮安", mobile2: "13956788867" };
  // One person isn't enough for a team ticket: the second name and number are read as empty texts,
  // and nothing is kept, so the full team can still register.
  expect([await use(eUse, ticket!, player), await use(eUse, ticket!, team)]).toEqual([0, 1]);
  expect(await use(eUse, ticket!, { ...team, userName2: "张三" })).toBe(0);
  const [used] = await pieces(TEAM);
  // The code is 100000 plus a running number, hence six digits.
  expect(JSON.parse(used!.exParam1)).toEqual({ ...team, inviteCode: expect.stringMatching(/^\d{6}$/) });
});

test("what the catalogue has no more closes nobody's bag", async ({ bag }) => {
  const { player, pieces } = await bag({ 1003: 1 });
  // Goes straight into the account, past the catalogue. The list must leave such a piece out
  // before it looks up its details.
  player.account.items.push({ id: 99, item: 9999, count: 1 });
  expect(await pieces(1003)).toHaveLength(1);
  expect(await pieces(9999)).toEqual([]);
});
