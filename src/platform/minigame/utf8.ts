/** Texts as bytes, as protobuf wants it done where JavaScript has no TextEncoder. */
export const utf8 = {
  encodeUtf8(text: string): Uint8Array<ArrayBuffer> {
    const escaped = encodeURIComponent(text.replace(HALF_LETTERS, "\ufffd"));
    const bytes = escaped.replace(/%(..)/g, (_, digits) => String.fromCharCode(Number.parseInt(digits, 16)));
    return Uint8Array.from(bytes, (byte) => byte.charCodeAt(0));
  },
  /** Fails for bytes that are no text. */
  decodeUtf8(bytes: Uint8Array): string {
    const escaped = Array.from(bytes, (byte) => `%${byte.toString(16).padStart(2, "0")}`);
    return decodeURIComponent(escaped.join(""));
  },
  checkUtf8: (text: string) => text.search(HALF_LETTERS) < 0,
};

/** An emoji takes two places in a text, and may have been cut in the middle. */
const HALF_LETTERS = /[\ud800-\udfff]/gu;
