/*
 * Shows the reward for bringing friends and opens the platform's sharing. Called without a list,
 * updateUI hides the words and asks for one. The answer comes back through the listener into
 * updateUI.
 */
import { askForBonuses } from "../../common/offers/askForBonuses";
import { EventDefs } from "../../core/EventDefs";
import { listen } from "../../core/listen";
import { DUDAV } from "../../core/phone/DUDAV";
import { Component, Label } from "../../engine";
import { EBonusListType, EBonusReqType } from "../../wire/bonuses";
import type { RspOtherBonusList } from "../../wire/messages";

/** What each friend brings who comes by a link of the player's. */
export class Share extends Component {
  override onEnable() {
    listen(this, {
      [EventDefs.Other.bonus_list]: (bonusList) => {
        // Lists for other offers come by the same event and are passed over.
        if (bonusList.reqType === EBonusListType.eShare) this.updateUI({ bonusList });
      },
    });
  }

  updateUI({ bonusList }: { bonusList?: RspOtherBonusList }) {
    const [reward] = bonusList?.item ?? [];
    this.at("label_container").active = !!reward;
    this.part("label_container/label_2", Label).text = reward?.name ?? "";
    // An empty list is still an answer, so it hides the words without asking again.
    if (!bonusList) askForBonuses(EBonusReqType.eShareList);
  }

  clickBtnShare() {
    DUDAV.shareAppMessage({ otherBonusReqType: EBonusReqType.eShareAward });
  }
}
