import { Card } from "../../cards/Card";
import { CardSprite } from "../../cards/CardSprite";
import { Component } from "../../engine";

/** An ace of each suit, and both jokers. */
const SAMPLES = [0x4c, 0x3c, 0x2c, 0x1c, 0x52, 0x51];

/** Cards as they will look. */
export class CardPreview extends Component {
  /** Of a card in the own hand. */
  size = 1;
  private pokerFrameId = 0;

  show(pokerFrameId: number) {
    if (pokerFrameId === this.pokerFrameId) return;
    this.pokerFrameId = pokerFrameId;
    const felt = this.at("cards");
    felt.removeAllChildren();
    for (const byte of SAMPLES) {
      felt.addChild(CardSprite.create(new Card(byte), { pokerFrameId, size: this.size }).node);
    }
  }
}
