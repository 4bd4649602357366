/*
 * Answers what clients ask of the mall: its departments, the goods on a shelf, an exchange and the
 * first welcome. Goods are looked up by the ids that the client sends, trade decides on an
 * exchange and carries it out, and realGoods has a say before and after it when the goods are
 * real. What can't be asked for is refused, while a trade that fails gets a normal reply with its
 * result.
 */
import { EBonusReqType } from "../../src/wire/bonuses";
import { EMagicIssueType, EMagicReqType } from "../../src/wire/items";
import {
  ReqBuyMagicSchema,
  ReqMagicInfoSchema,
  ReqOtherBonusSchema,
  ReqStoreMagicListSchema,
  RespBuyMagicSchema,
  RespMagicStoreDeptListSchema,
  RespStoreMagicListSchema,
} from "../../src/wire/messages";
import { EBuyResult, EStoreType } from "../../src/wire/shop";
import { accountPart } from "../accounts/accountPart";
import { on } from "../answers/handler";
import { refused } from "../answers/outcome";
import { free, isReal } from "../goods/catalogue";
import { exchange } from "../goods/exchange";
import { stockOf } from "../goods/stock";
import { welcome } from "./content";
import { departmentList, findGoods, findShelf, goodsInfo } from "./goods";
import { countToday, hasEnough, trade } from "./trade";

/**
 * Kept with the account and not with the connection, so a second device finds the welcome already
 * given.
 */
const visits = accountPart("mall visits", () => ({ isWelcomed: false }));

/** Where players change what they have earned into goods. */
export const mallAnswers = [
  on(ReqMagicInfoSchema, EMagicReqType.eStoreDeptList, (player) => {
    player.send(RespMagicStoreDeptListSchema, { dept: departmentList });
  }),

  on(ReqStoreMagicListSchema, EStoreType.eST_Point, (player, { storeType, deptId }, { realGoods, store }) => {
    const shelf = findShelf(deptId);
    if (!shelf) return refused("没有这个分类");
    const whyNotReal = realGoods.whyNot(player);
    player.send(RespStoreMagicListSchema, {
      storeType,
      deptId,
      dayBuyLimit: shelf.perDay,
      buyCount: countToday(player, shelf),
      magicItem: shelf.goods.map((goods, index) => ({
        ...goodsInfo(goods, isReal(goods.item) ? whyNotReal : undefined),
        showOrder: index + 1,
        stockCount: stockOf(goods, store),
        userDaylimitStatus: Number(hasEnough(player, goods)),
      })),
    });
  }),

  on(
    ReqBuyMagicSchema,
    EStoreType.eST_Point,
    (player, { storeMagicID, storeID, count }, { realGoods, store }) => {
      const found = findGoods(storeMagicID);
      // One exchange at a time; how many pieces that gives is in the goods' own count, such as 10
      // for id 1101.
      if (!found || count !== 1) return refused("没有这个商品");
      const isRealOne = isReal(found.goods.item);
      const fault = isRealOne && realGoods.whyNot(player);
      // Comes before trade, so that a refused player pays nothing.
      if (fault) return refused(fault);
      const result = trade(player, found.shelf, found.goods, store);
      // Entered only once the trade is done; one that failed for lack of points leaves no entry.
      if (isRealOne && result === EBuyResult.eDone) realGoods.enter(player);
      // The latest piece of the item is taken for the new one. A set gives the things in holds and
      // not item itself, so there may be no piece and userMagicId stays undefined.
      const piece = player.account.items.findLast(({ item }) => item === found.goods.item);
      const userMagicId = result === EBuyResult.eDone ? piece?.id : 0;
      player.send(RespBuyMagicSchema, { storeMagicID, storeID, result, userMagicId });
    },
  ),

  /** A player may agree to the terms on each of his devices. */
  on(ReqOtherBonusSchema, EBonusReqType.eFirstVisitIntegralShopAward, (player) => {
    const visit = visits.of(player.account);
    if (visit.isWelcomed) return;
    visit.isWelcomed = true;
    const content = `欢迎来到积分商城，送您${welcome.count}积分`;
    exchange(player, free, [welcome], { issueType: EMagicIssueType.eVisitModuleFirstMIT, content });
  }),
];
