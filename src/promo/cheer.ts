import { sprite } from "../engine";

/** Light and confetti behind something that is given, right of the cat. */
export const cheer = () => [
  sprite("light", "offers/rays", { box: [570, 34, 460, 460] }),
  sprite("confetti", "offers/confetti", { box: [340, 82, 920, 340], fit: "contain" }),
];
