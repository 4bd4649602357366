import type { Amount } from "../goods/catalogue";
import type { Drawing } from "../http/drawings";
import type { Limit } from "./limits";

/** Something for money. */
export interface Offer {
  id: number;
  /** Under which a client asks for it. */
  kind: number;
  /** An item that a client asks for by name, beside the kind. */
  item?: number;
  fen: number;
  goods: readonly Amount[];
  /** They come after the goods, so that the player can put them on at once. */
  clothes?: readonly Amount[];
  /** Comes on top of the first of the goods, for so many purchases. */
  extra: number;
  times: number;
  /** Each of them counts a purchase, and ends the offer when it is used up. */
  limits?: readonly Limit[];
  /** Its picture, a drawing in `art/`. */
  art?: string;
  /** Fills the screen that sells it. */
  backdrop?: Drawing;
  /** What else the messages tell of it. */
  told: {
    name: string;
    goodsName: string;
    bankID: number;
    hot: number;
    regularMoney?: number;
    /** How much more it is worth than it costs, as a fraction of the price. */
    discount?: number;
    icon?: string;
    showOrder?: number;
    instMenu?: number;
    magicInfo?: Amount["magicInfo"];
  };
}
