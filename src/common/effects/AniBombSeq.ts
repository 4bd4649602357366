import { ECardType } from "../../rules";
import type { GuandanPlayCard } from "../../wire/messages";
import { AniPlay } from "./AniPlay";
import { dragons, phoenix, tiger } from "./shows/chains";

/** Where bombs are joined to longer ones: the beasts of the great ones. */
export class AniBombSeq extends AniPlay {
  protected override showOf({ playCardType }: GuandanPlayCard) {
    if (playCardType === ECardType.eBOMB) return tiger;
    return playCardType === ECardType.eBOMB_S2 ? phoenix : dragons;
  }
}
