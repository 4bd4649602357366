/*
 * Text becomes UTF-8 bytes, which are padded to blocks of 16 words; each block is mixed into four
 * running words, and their bytes are written as hex. Bytes and words share buffers, so the result
 * relies on a little-endian machine.
 */
import { getTextEncoding } from "@bufbuild/protobuf/wire";

/** MD5 (RFC 1321), which signs for the web service, names cached files and tells whether downloaded ones are whole. */
export function md5(content: string | Uint8Array): string {
  const message = padded(typeof content === "string" ? getTextEncoding().encodeUtf8(content) : content);
  const state = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476];
  for (let block = 0; block < message.length; block += 16) mix(state, message.subarray(block, block + 16));
  const digest = new Uint8Array(Uint32Array.from(state).buffer);
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, "0")).join("");
}

const SINES = Uint32Array.from({ length: 64 }, (_, i) => Math.abs(Math.sin(i + 1)) * 2 ** 32);
const SHIFTS = [
  [7, 12, 17, 22],
  [5, 9, 14, 20],
  [4, 11, 16, 23],
  [6, 10, 15, 21],
] as const;

/** The message in little-endian words, closed by a 1 bit, zeros and its length in bits. */
function padded(bytes: Uint8Array): Uint32Array {
  // Leaves room for the closing byte and the 8 bytes of length: 55 bytes fit into 16 words, 56
  // already need 32.
  const words = new Uint32Array(((bytes.length + 8) >> 6) * 16 + 16);
  const view = new Uint8Array(words.buffer);
  view.set(bytes);
  view[bytes.length] = 0x80;
  words[words.length - 2] = bytes.length * 8;
  // The upper half of the bit count; the word before it keeps only the lower 32 bits.
  words[words.length - 1] = bytes.length / 2 ** 29;
  return words;
}

function mix(state: number[], block: Uint32Array): void {
  let [a, b, c, d] = state as [number, number, number, number];
  for (let i = 0; i < 64; i++) {
    const round = i >> 4;
    const [bits, word] = ROUNDS[round]!(b, c, d, i);
    const sum = (a + bits + SINES[i]! + block[word % 16]!) | 0;
    const shift = SHIFTS[round]![i % 4]!;
    // The right side is read in full before anything is assigned, so the new b still builds on the
    // old one.
    [a, d, c, b] = [d, c, b, (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0];
  }
  [a, b, c, d].forEach((value, i) => {
    state[i] = (state[i]! + value) | 0;
  });
}

type Round = (b: number, c: number, d: number, i: number) => [bits: number, word: number];

/**
 * Word numbers may exceed 15: at i = 16 the second round gives 81, which `mix` reduces to word 1.
 */
const ROUNDS: readonly Round[] = [
  (b, c, d, i) => [(b & c) | (~b & d), i],
  (b, c, d, i) => [(d & b) | (~d & c), 5 * i + 1],
  (b, c, d, i) => [b ^ c ^ d, 3 * i + 5],
  (b, c, d, i) => [c ^ (b | ~d), 7 * i],
];
