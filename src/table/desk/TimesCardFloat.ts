import { writeTimeLeft } from "../../common/writeTimeLeft";
import { Component, Label } from "../../engine";
import type { GuandanStartPlayer } from "../../wire/messages";

type TimesCard = Pick<GuandanStartPlayer, "benefitsExpTime" | "benefitsTimes" | "userBenefitsCount">;

/** How often a player who has lost his gold still gets some back, and until when. */
export class TimesCardFloat extends Component {
  private stopClock?: () => void;

  updateCard({ benefitsExpTime, benefitsTimes, userBenefitsCount }: TimesCard) {
    this.part("lb_times", Label).text = `${benefitsTimes - userBenefitsCount}/${benefitsTimes}次`;
    this.stopClock?.();
    this.stopClock = writeTimeLeft(this, this.part("lb_timer", Label), benefitsExpTime);
  }
}
