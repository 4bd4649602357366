/** The phone's own Chinese font, or what comes nearest to it elsewhere. */
export const FONTS = '"PingFang SC", "Noto Sans CJK SC", "HarmonyOS Sans SC", "Microsoft YaHei", sans-serif';

/** How a stretch of text looks. */
export interface Look {
  fontSize: number;
  color: string;
  bold: boolean;
  italic: boolean;
  underline: boolean;
}

/** As a canvas and the page's styles want it. */
export function fontOf({ fontSize, bold, italic }: Pick<Look, "fontSize" | "bold" | "italic">): string {
  return `${italic ? "italic " : ""}${bold ? 700 : 500} ${fontSize}px ${FONTS}`;
}
