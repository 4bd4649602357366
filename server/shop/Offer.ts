import type { Amount } from "../goods/catalogue";

/** Something for money. */
export interface Offer {
  id: number;
  /** Under which a client asks for it. */
  kind: number;
  /** An item that a client asks for by name, beside the kind. */
  item?: number;
  fen: number;
  goods: readonly Amount[];
  /** Comes on top of the first of the goods, for so many purchases. */
  extra: number;
  times: number;
  /** Its picture, a drawing in `art/`. */
  art?: string;
  /** What else the messages tell of it. */
  told: {
    name: string;
    goodsName: string;
    bankID: number;
    hot: number;
    regularMoney?: number;
    icon?: string;
    showOrder?: number;
    instMenu?: number;
    magicInfo?: Amount["magicInfo"];
  };
}
