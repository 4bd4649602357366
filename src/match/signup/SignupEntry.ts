import { Button, Component, Label } from "../../engine";
import type { GDZVMatchInfo } from "../../wire/messages";
import { feeOf } from "../entryFee";

/** How the way into a match stands for the player. */
export interface EntryState {
  isSigned: boolean;
  /** Whether players may still sign up. */
  isOpen: boolean;
  /** Whether the fee is a video that the player has yet to watch. */
  needsVideo: boolean;
  /** Whether nobody can sign up any more. */
  isOver?: boolean;
  /** His card spares him that one. */
  isSpared?: boolean;
  /** There is no time left for the video. */
  isPaused?: boolean;
}

/** Where the word stands on the button, alone or over the price. */
const ALONE_Y = 5;
const OVER_PRICE_Y = 18;

/** The way into a match with what it costs, or that the player is in. */
export class SignupEntry extends Component {
  show(
    match: GDZVMatchInfo,
    { isSigned, isOpen, needsVideo, isOver = false, isSpared = false, isPaused = false }: EntryState,
  ) {
    this.at("flag_signup_success").active = isSigned;
    this.at("over").active = isOver && !isSigned;
    const button = this.at("btn_signup");
    button.active = isOpen && !isSigned;
    button.get(Button)!.interactable = !isPaused;
    this.at("spared").active = button.active && isSpared;
    this.at("btn_signup/nd_videoad").active = needsVideo && !isPaused;
    const price = this.part("btn_signup/text", Label);
    price.text = priceOf(match);
    const word = this.part("btn_signup/txt", Label);
    word.text = isPaused ? "暂停报名" : "报名";
    word.node.y = price.text ? OVER_PRICE_Y : ALONE_Y;
  }
}

const priceOf = (match: GDZVMatchInfo) =>
  feeOf(match) === "tickets" && match.ticketCount > 0 ? `使用比赛门票${match.ticketCount}张` : "";
