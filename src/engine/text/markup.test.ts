/*
 * Checks how tagged text splits into runs, each written as a short string that names only what
 * differs from the base look, and that escaped text survives parsing.
 */
import { expect, test } from "vitest";
import { escapeRichText, parseMarkup } from "./markup";

const base = { fontSize: 20, color: "ink", bold: false, italic: false, underline: false };

/** "text:what differs from the base" for each run. */
function read(markup: string): string[] {
  return parseMarkup(markup, base).map(({ text, fontSize, color, bold, italic, underline }) =>
    [
      text,
      color !== base.color && color,
      fontSize !== base.fontSize && fontSize,
      bold && "b",
      italic && "i",
      underline && "u",
    ]
      .filter(Boolean)
      .join(":"),
  );
}

// An unknown tag falls apart at its bracket, which is matched alone, while a known tag with a
// senseless value stays one piece of text. A closing tag ends only the latest open one of its
// kind, so the underline outlasts the crossed bold.
test.each([
  ["plain text", "128 < 256 & more", ["128 ", "<", " 256 ", "&", " more"]],
  ["nested", "先去<color=#3068db><b>初级房</b></color>练习", ["先去", "初级房:#3068db:b", "练习"]],
  ["the inner one wins", "<size=30>大<size=10>小</size>大</size>", ["大:30", "小:10", "大:30"]],
  ["</c> ends a colour", "<color=#3DA2E2>32</c><color=red>人</color>", ["32:#3DA2E2", "人:red"]],
  ["crossed tags", "<b>一<u>二</b>三</u>四", ["一:b", "二:b:u", "三:u", "四"]],
  ["line breaks", "一<br/>二<br>三", ["一", "\n", "二", "\n", "三"]],
  ["unknown tags and senseless values", "<img src=x><color=#zz>a", ["<", "img src=x>", "<color=#zz>", "a"]],
  ["never opened or never closed", "a</b>b<i>c", ["a", "b", "c:i"]],
])("%s", (_, markup, runs) => {
  expect(read(markup)).toEqual(runs);
});

test("escaped text shows as it was written", () => {
  const name = "<b>&lt;王</b> & <color=red>";
  // The name holds an entity of its own, which must come back as typed and not as a bracket. Signs
  // become runs of their own, hence the joining.
  const shown = parseMarkup(escapeRichText(name), base);
  expect(shown.map((run) => run.text).join("")).toBe(name);
  expect(shown.some((run) => run.bold)).toBe(false);
});
