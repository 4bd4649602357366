/*
 * Shows one item of the mall on its tile and hands it to `choose` when tapped. `initItem` may run
 * again on the same tile, for fresh numbers of the same item or for another one; the picture is
 * fetched only in the second case.
 */
import { edition } from "../../core/kit";
import { NetAddress } from "../../core/NetAddress";
import { Component, Label, Sprite } from "../../engine";
import type { StoreMagicItem } from "../../wire/messages";
import { pictureOf } from "./currency";
import { isSoldOut, stockText } from "./stock";

/** More digits get smaller. */
const BEFORE_WIDTH = 104;

/** Something on a shelf of the mall. */
export class ExchangeItem extends Component {
  choose: (item: StoreMagicItem) => void = () => {};
  private storeMagic!: StoreMagicItem;

  override onLoad() {
    const before = this.at("discount/before");
    // A text 130 wide is scaled to 104 / 130 = 0.8 and gets a line of 108; one 80 wide keeps its
    // size and gets a line of 84.
    before.on("resized", () => {
      before.scale = Math.min(1, BEFORE_WIDTH / before.width);
      this.at("discount/line").width = before.scale * before.width + 4;
    });
  }

  initItem(item: StoreMagicItem) {
    // On the first call nothing is stored yet, so the item counts as another one. This must be
    // compared before `storeMagic` is replaced.
    const isOther = item.storeMagicID !== this.storeMagic?.storeMagicID;
    this.storeMagic = item;
    const { count = 0, magicInfo: currency } = item.exchMagicInfo ?? {};
    // An old price of 800 against 500 shows the discount strip; 500 against 500 shows the plain
    // one.
    const isCheaper = item.marketMoney > count;
    const isGone = isSoldOut(item);
    this.part("title", Label).text = item.storeMagicName;
    this.part("icon", Sprite).grey = isGone;
    if (isOther) this.showPicture(item);
    const { alert, faint } = edition().palette;
    Object.assign(this.part("stock", Label), { text: stockText(item), color: isGone ? alert : faint });
    this.part("discount/before", Label).text = `原价${item.marketMoney}`;
    this.at("flag_discount").active = isCheaper;
    this.at("discount").active = isCheaper;
    this.at("plain").active = !isCheaper;
    for (const price of ["discount", "plain"]) {
      this.part(`${price}/currency`, Sprite).picture = pictureOf(currency);
      this.part(`${price}/price`, Label).text = String(count);
    }
  }

  clickBtnExchange() {
    this.choose(this.storeMagic);
  }

  private showPicture({ storeMagicIcon }: StoreMagicItem) {
    const icon = this.part("icon", Sprite);
    // Clears the former item's picture, which would otherwise stand beside the new title until the
    // new one has loaded, or for good if there is no icon.
    icon.picture = undefined;
    if (storeMagicIcon) icon.setRemote(NetAddress.instance.storeMagicIconUrl(storeMagicIcon));
  }
}
