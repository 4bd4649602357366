import { scrollLabel } from "../../core/kit";
import { kl } from "../../core/kl";
import { HorizontalScrollLabel } from "../../core/widgets/HorizontalScrollLabel";
import { type Component, node } from "../../engine";

interface Named {
  userId: number;
  nickname: string;
  vipGrade: number;
}

/** A player's name around this place. `writeName` writes it. */
export const plateName = (name: string, at: readonly [x: number, y: number]) =>
  node(name, { at }, [scrollLabel("roll")]);

/** In the colour of his grade. It rolls when it is longer than so many letters. */
export function writeName(
  screen: Component,
  path: string,
  player: Named | undefined,
  { fontSize, letters }: { fontSize: number; letters: number },
) {
  const { userId, nickname = "", vipGrade } = player ?? {};
  const width = screen.part(`${path}/roll`, HorizontalScrollLabel).updateContent({
    content: nickname,
    fontSize,
    maskLength: letters,
    isBold: true,
    hexColor: kl.DATACENTER.USER_DATA.getUserVipNicknameColor(vipGrade, "#FFFFFF", userId),
  });
  screen.at(`${path}/roll`).x = -width / 2;
}
