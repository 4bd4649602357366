/*
 * Puts a phrase into its label and hands a tap on to the callback given with it; before initData a
 * tap does nothing.
 */
import { Component, Label } from "../../engine";
import type { GameZoneChat } from "../../wire/messages";

/** A phrase that the player can choose. */
export class GameChatItem extends Component {
  private choose = () => {};

  initData({ content }: GameZoneChat, choose: () => void) {
    this.part("lbTxt", Label).text = content;
    this.choose = choose;
  }

  clickChecked() {
    this.choose();
  }
}
