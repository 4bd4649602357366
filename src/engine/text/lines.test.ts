/*
 * Checks where lines break, with a made-up measure in place of a font, and compares the text of
 * each span.
 */
import { expect, test } from "vitest";
import { breakLines } from "./lines";

/** Every character is 1 wide. */
function linesOf(text: string, room: number): string[] {
  // Length counts UTF-16 units, so an emoji is 2 wide and two of them fill a room of 4.
  return breakLines(text, room, ([start, end]) => end - start).map(([start, end]) => text.slice(start, end));
}

// A closing mark belongs to the character before it: 不， is 2 wide and no longer fits after 春眠 in a
// room of 3, so both move down.
test.each([
  ["line feeds, empty lines too", "春\n\n江南", 9, ["春", "", "江南"]],
  ["Chinese anywhere", "恭喜您获得奖励", 3, ["恭喜您", "获得奖", "励"]],
  ["no mark at a line's start", "春眠不，觉晓", 3, ["春眠", "不，觉", "晓"]],
  ["no Latin mark either", "春眠不!觉晓", 3, ["春眠", "不!觉", "晓"]],
  ["no opening mark at its end", "我说“好”吧", 3, ["我说", "“好”", "吧"]],
  ["words and numbers stay whole", "赢了 1,280 gold coins", 8, ["赢了 1,280", "gold", "coins"]],
  ["too long a word breaks", "abcdefg", 3, ["abc", "def", "g"]],
  ["blanks may stick out", "ab  cd", 2, ["ab", "cd"]],
  ["surrogate pairs stay whole", "😀😀😀", 4, ["😀😀", "😀"]],
])("%s", (_, text, room, lines) => {
  expect(linesOf(text, room)).toEqual(lines);
});
