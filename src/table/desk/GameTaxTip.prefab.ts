/*
 * Builds the notice bar with GameTaxTip as its component.
 */
import { GameTaxTip } from "./GameTaxTip";
import { noticeLine } from "./NoticeLine.prefab";

export default () => noticeLine(GameTaxTip, "game_tax_tip");
