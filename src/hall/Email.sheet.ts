/*
 * Fills the sheet of the mail screen with one letter: title, time, goods, text and signature. The
 * goods come before the text, because the room for the text depends on whether they are visible.
 */
import { AwardItem } from "../core/widgets/AwardItem";
import { type Component, Label, type Node, ScrollView } from "../engine";
import type { MagicCountInfo } from "../wire/messages";
import { showArticle } from "./article";
import { isTakeable, type MailInfo } from "./keptMail";

/** Below the text. */
const MARGIN = 18;
/** What has been taken. */
const FAINT = 140;

/** Shows a letter on the sheet beside the list. */
export function showMail(screen: Component, mail: MailInfo) {
  const { subject, createTime, content, signature, magicList } = mail.msg;
  screen.part("sheet/title", Label).text = subject;
  // Keeps the first 16 characters, as many as the sample has, which drops the seconds.
  screen.part("sheet/time", Label).text = createTime.slice(0, "2027-01-31 18:30".length);

  const goods = screen.at("sheet/goods");
  goods.active = magicList.length > 0;
  goods.child("btn_receive")!.active = isTakeable(mail);
  showGoods(screen, magicList, isTakeable(mail));

  const text = screen.part("sheet/sv_content", ScrollView);
  // The text reaches from its upper edge down to the goods or the sheet's end. With a sheet 600
  // high, the text at 204 and no goods, that is 204 + 300 - 18 = 486.
  text.node.height = text.node.y - floorOf(screen.at("sheet"), goods) - MARGIN;
  showArticle(text, content);
  text.part("view/content/signature", Label).text = signature;
}

/** Where the room for the text ends. */
const floorOf = (sheet: Node, goods: Node) => (goods.active ? goods.y + goods.height / 2 : -sheet.height / 2);

/**
 * Goods already taken stay on view, but faded and flagged.
 */
function showGoods(screen: Component, goods: readonly MagicCountInfo[], isThere: boolean) {
  const { content } = screen.part("sheet/goods/magic_layout", ScrollView);
  content.removeAllChildren();
  for (const item of goods) {
    const tile = content.addChild(screen.template("magic_item"));
    tile.get(AwardItem)!.show(item);
    tile.find("award/icon")!.opacity = isThere ? 255 : FAINT;
    tile.child("flag_receive")!.active = !isThere;
  }
}
