/*
 * Lays out the small VIP plate, which starts inactive and stays so until StoreVipBenefits.init
 * finds a bonus to show.
 */
import { label, owned, type Place, sprite } from "../engine";
import { StoreVipBenefits } from "./StoreVipBenefits";

export const vipBenefits = (place: Place) =>
  owned(
    StoreVipBenefits,
    sprite("vip_benefits", "vip/plate", { ...place, active: false }, [
      sprite("tag", undefined, { box: [8, 8, 56, 26], fit: "contain" }),
      label("txt", "", { box: [68, 4, 104, 34], fontSize: 20, color: "#8A1A12" }),
    ]),
  );
