import { CardSprite } from "../../cards/CardSprite";
import { GameConst } from "../../cards/GameEnums";
import { putAt } from "../../common/game/putInto";
import type { Field } from "../../common/game/tablePlaces";
import { type Box, boxAround, Component, Node, type Point } from "../../engine";
import { type Fan, fanOf } from "./playRows";

const { PLAY_CARD_HEIGHT } = GameConst;

/** Cards in rows, as large as their field on the table allows. */
export class CardFan extends Component {
  /** From one card to the next, in widths of a card. */
  step = 0.8;
  private field: Field | undefined;
  private size = 1;
  /** The places of the cards, in which each may still move. */
  private rows: Node[][] = [];

  clear() {
    this.rows = [];
    this.node.removeAllChildren();
  }

  lay(rows: readonly (readonly Node[])[]) {
    this.node.active = true;
    this.rows = rows.map((row) =>
      row.map((card) => {
        const place = this.node.addChild(new Node());
        place.setSize(card.width, card.height);
        place.addChild(card);
        return place;
      }),
    );
    this.arrange();
  }

  /** `size` is that of a player who has room enough. */
  lieIn(field: Field, size: number) {
    this.field = field;
    this.size = size;
    this.arrange();
  }

  /** What the cards cover, also while they are still growing. */
  get spread(): Box {
    const corners = this.node.children.flatMap(({ worldBox: { x, y, width, height } }) => [
      { x, y },
      { x: x + width, y: y + height },
    ]);
    return boxAround([this.firstPlace, ...corners]);
  }

  /** Where the first card lies, seen from its player. */
  get firstPlace(): Point {
    if (!this.field) return this.node.toWorld({ x: 0, y: 0 });
    const { x, y, width, height, near } = this.field;
    const half = (PLAY_CARD_HEIGHT * this.size * 3) / 8;
    return { x: Math.min(Math.max(near, x + half), x + width - half), y: y + height / 2 };
  }

  /** The cards lie in the rows that they were given in. */
  protected rowsFor(rows: readonly Node[][], _measure: (rows: readonly Node[][]) => Fan) {
    return rows;
  }

  /** A row takes the room of so many cards, and fills it from the left. */
  protected roomOf(row: readonly Node[], _rows: readonly Node[][]) {
    return row.length;
  }

  private arrange() {
    const { field } = this;
    if (!field) return;
    putAt(this.node, field.x, field.y, 1);
    if (this.rows.length === 0) return;
    const measure = (rows: readonly Node[][]) => {
      const lengths = rows.map((row) => row.length);
      return fanOf(lengths, field, PLAY_CARD_HEIGHT * this.size, this.step);
    };
    const rows = this.rowsFor(this.rows, measure);
    const { width, height, stepX, stepY } = measure(rows);
    const top = (field.height + height + (rows.length - 1) * stepY) / 2;
    rows.forEach((row, k) => {
      const half = (width + (this.roomOf(row, rows) - 1) * stepX) / 2;
      const middle = Math.min(Math.max(field.near - field.x, half), field.width - half);
      row.forEach((place, i) => {
        place.setPosition(middle - half + width / 2 + i * stepX, top - height / 2 - k * stepY);
        place.scale = height / (place.children[0]?.height ?? height);
        place.children[0]?.get(CardSprite)?.fitWidth(i < row.length - 1 ? Math.min(1, stepX / width) : 1);
      });
    });
  }
}
