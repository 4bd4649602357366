import { exchangeMoneyNum } from "../../core/utils/money";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Button, Component, Label, Sprite } from "../../engine";
import type { CldSignInMagic } from "../../wire/messages";

interface Streak {
  /** The most days in a row of this month, which decide what the player may take. */
  maxDay: number;
  /** Those up to today. */
  continuousSignDay: number;
  isConSignIned: boolean;
  magic: CldSignInMagic;
}

/** What there is for so many days in a row. */
export class SigninConItem extends Component {
  choose: (days: number) => void = () => {};
  private days = 0;

  updateUI2({ maxDay, continuousSignDay, isConSignIned, magic }: Streak) {
    this.days = magic.dayNo;
    const [reward] = magic.magicCountInfo;
    const { magicID = 0, magicName = "" } = reward?.magicInfo ?? {};
    const isReached = magic.dayNo <= maxDay;
    const isReady = isReached && !isConSignIned;
    this.part("lb_ward", Label).text = exchangeMoneyNum(reward?.count ?? 0) + magicName;
    this.part("plate/lb_day", Label).text = `连续${magic.dayNo}天`;
    this.part("plate", Sprite).picture = continuousSignDay < magic.dayNo ? "hall/label" : "panels/badge";
    loadRemoteSpriteWithMagicID(this.part("icon_award", Sprite), magicID, "contain");
    this.at("icon_award").opacity = isReached ? 255 : 140;
    this.at("bg_finish").active = isReady;
    this.at("flag_ready").active = isReady;
    this.at("flag_lock").active = !isReached;
    this.at("flag_signed").active = isConSignIned;
    this.part("", Button).interactable = isReady;
  }

  clickBtnItem() {
    this.choose(this.days);
  }
}
