import type { Look } from "./fonts";
import type { Run } from "./TextBlock";

const LARGEST_SIZE = 200;

/** What a tag does to all that it encloses; nothing when its value makes no sense. */
const LOOKS: Record<string, (value: string) => Partial<Look> | undefined> = {
  color: (value) => (/^(#[\da-f]{6}|[a-z]+)$/i.test(value) ? { color: value } : undefined),
  size: (value) =>
    Number(value) > 0 && Number(value) <= LARGEST_SIZE ? { fontSize: Number(value) } : undefined,
  b: () => ({ bold: true }),
  i: () => ({ italic: true }),
  u: () => ({ underline: true }),
};

const SIGNS: Record<string, string> = { "<br>": "\n", "<br/>": "\n", "&lt;": "<", "&gt;": ">", "&amp;": "&" };

const TOKEN =
  /<\/(?<closed>color|c|size|b|i|u)>|<(?<opened>color|size|b|i|u)(=(?<value>[^<>]*))?>|<br\/?>|&(lt|gt|amp);|[^<&]+|./gs;

/** Splits a text with tags into runs. Tags may end in any order; what is none of ours is text. */
export function parseMarkup(text: string, base: Look): Run[] {
  const runs: Run[] = [];
  let open: { tag: string; look: Partial<Look> }[] = [];
  for (const { 0: token, groups = {} } of text.matchAll(TOKEN)) {
    const { closed, opened = "", value = "" } = groups;
    const look = LOOKS[opened]?.(value);
    if (closed) {
      const tag = closed === "c" ? "color" : closed;
      const ended = open.findLast((entry) => entry.tag === tag);
      open = open.filter((entry) => entry !== ended);
    } else if (look) {
      open.push({ tag: opened, look });
    } else {
      runs.push(Object.assign({ ...base, text: SIGNS[token] ?? token }, ...open.map((entry) => entry.look)));
    }
  }
  return runs;
}

/** For what players have written, so that it shows as it stands. */
export function escapeRichText(text: string): string {
  return text.replaceAll("&", "&amp;").replaceAll("<", "&lt;");
}
