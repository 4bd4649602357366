import { EMagicFid } from "../../src/wire/items";
import { on } from "./Stop";
import { sitDown } from "./table";

/** What is thrown, by which seat and at which, and the seconds until there is most to see. */
const moments = [
  ["flower", EMagicFid.eFid_Gd_Flower, 2, 1, 1],
  ["flowers", EMagicFid.eFid_Gd_FlowerX10, 0, 2, 1.1],
  ["like", EMagicFid.eFid_Gd_Like, 1, 3, 0.86],
  ["likes", EMagicFid.eFid_Gd_LikeX10, 2, 0, 1.3],
  ["egg", EMagicFid.eFid_Gd_Egg, 0, 3, 0.6],
  ["eggs", EMagicFid.eFid_Gd_EggX10, 3, 2, 1.5],
  ["brick", EMagicFid.eFid_Gd_Brick, 3, 0, 1.3],
  ["bricks", EMagicFid.eFid_Gd_BrickX10, 0, 1, 1.4],
  ["cock", EMagicFid.eFid_Gd_QCL, 1, 2, 0.9],
] as const;

export const stops = on(
  "table",
  moments.map(([name, ...flight], index) => ({
    name,
    async go(page) {
      if (index === 0) await sitDown(page);
      await page.evaluate(([fid, from, to, seconds]) => window.throwProp(fid, from, to, seconds), flight);
    },
  })),
);
