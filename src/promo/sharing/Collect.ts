/*
 * Shows the reward for keeping the game as a favourite. The list of bonuses either comes with the
 * opening or is asked for, and then arrives by the bonus_list event. Both ways end in show.
 */
import { askForBonuses } from "../../common/offers/askForBonuses";
import { LoginPopDialogComponent, type Occasion } from "../../common/offers/LoginPopDialogComponent";
import { EventDefs } from "../../core/EventDefs";
import { listen } from "../../core/listen";
import { Digits } from "../../engine";
import { EBonusListType, EBonusReqType } from "../../wire/bonuses";
import type { RspOtherBonusList } from "../../wire/messages";

/**
 * What the base class needs, with the list if the opener has it already.
 */
interface Opening extends Occasion {
  bonusList?: RspOtherBonusList;
}

/** Tells what the player gets who adds the game to his favourites. The server gives it by itself. */
export class Collect extends LoginPopDialogComponent {
  override onEnable() {
    listen(this, { [EventDefs.Other.bonus_list]: (list) => this.show(list) });
  }

  override updateUI({ bonusList, ...occasion }: Opening) {
    // The base class gets the rest, without the list.
    super.updateUI(occasion);
    if (bonusList) this.show(bonusList);
    else askForBonuses(EBonusReqType.eCollection);
  }

  private show({ reqType, item: [reward] }: RspOtherBonusList) {
    // The event brings other lists too, so the type is checked. An empty list changes nothing.
    if (reqType === EBonusListType.eCollection && reward)
      this.part("body/labGoldTxt", Digits).text = reward.name;
  }
}
