export function padStart(text: string, length: number, fill: string): string {
  return text.padStart(length, fill);
}

/** "1234567" gives "1", "234", "567". */
export function splitStringEvery3FromEnd(text: string): string[] {
  return text.match(/.{1,3}(?=(?:.{3})*$)/gs) ?? [];
}

/** Hides the middle of a phone number or an id; a text that is no longer than its two ends stays whole. */
export function maskString(text: string | undefined, mask = "*", head = 3, tail = 4): string {
  if (!text) return "";
  if (text.length <= head + tail) return text;
  const end = text.length - tail;
  return text.slice(0, head) + mask.repeat(end - head) + text.slice(end);
}

/** Full-width signs and emoticons take two places, everything else (Chinese characters too) one. */
const WIDE = /[\u3000-\u30FF\uFF00-\uFFFF\u{1F600}-\u{1F64F}]/u;

/** The longest beginning of a text that fits into `width` places. */
export function truncateString(text: string, width: number): string {
  let kept = "";
  let used = 0;
  for (const character of text) {
    used += WIDE.test(character) ? 2 : 1;
    if (used > width) break;
    kept += character;
  }
  return kept;
}

/** Digits and lower-case letters, 12 at most; 6 to 12 of them without a length. Not for secrets. */
export function randomString(length = 0): string {
  const wanted = Math.min(length || Math.round(6 + 6 * Math.random()), 12);
  let text = "";
  while (text.length < wanted) text += Math.random().toString(36).slice(2);
  return text.slice(0, wanted);
}

export function parseBooleanToString(value: unknown): string {
  return String(Boolean(value));
}

export function parseStringToBoolean(text: string | undefined): boolean {
  return text === "true";
}
