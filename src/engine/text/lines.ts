/** A part of a text, from its first character to behind its last. */
export type Span = readonly [start: number, end: number];

type Measure = (part: Span) => number;

/**
 * What stays together: a Latin word or one Chinese character, with the marks that open before it and close behind it,
 * so that no line begins with a comma.
 */
const CHUNK =
  /[“‘（《〈【「『]*(?:[!-~\u00a0-\u024f]+|.)[，。！？、；：”’）》〉】」』…—％℃·～!?,.:;)%]*\s*/gsu;

/** Breaks a text at its line feeds, and wherever a line would grow wider than `room`. */
export function breakLines(text: string, room: number, measure: Measure): Span[] {
  const lines: Span[] = [];
  let start = 0;
  for (const paragraph of text.split("\n")) {
    const whole: Span = [start, start + paragraph.length];
    lines.push(...(measure(whole) > room ? wrap(text, whole, room, measure) : [whole]));
    start = whole[1] + 1;
  }
  return lines;
}

/** Blanks at the end of a line may stick out. */
function wrap(text: string, whole: Span, room: number, measure: Measure): Span[] {
  const lines: Span[] = [];
  let [first] = whole;
  let width = 0;
  for (const chunk of chunksOf(text, whole, room, measure)) {
    const seen = withoutBlanks(text, chunk);
    const seenWidth = measure(seen);
    if (width + seenWidth > room && chunk[0] > first) {
      lines.push(withoutBlanks(text, [first, chunk[0]]));
      first = chunk[0];
      width = 0;
    }
    width += seen[1] < chunk[1] ? measure(chunk) : seenWidth;
  }
  return [...lines, [first, whole[1]]];
}

/** What is too long for any line falls apart into its characters. */
function chunksOf(text: string, whole: Span, room: number, measure: Measure): Span[] {
  return split(text, whole, CHUNK).flatMap((chunk) =>
    measure(withoutBlanks(text, chunk)) > room ? split(text, chunk, /./gsu) : [chunk],
  );
}

function split(text: string, [start, end]: Span, pattern: RegExp): Span[] {
  const parts = text.slice(start, end).matchAll(pattern);
  return Array.from(parts, ({ 0: part, index }) => [start + index, start + index + part.length]);
}

function withoutBlanks(text: string, [start, end]: Span): Span {
  return [start, start + text.slice(start, end).trimEnd().length];
}
