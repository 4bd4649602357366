/** Four times as wide as heads are shown. Unpacked, a picture of a few kilobytes may take everybody's memory. */
const LONGEST_SIDE = 1280;

const PNG = Buffer.from("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", "latin1");
const JPEG = Buffer.from([0xff, 0xd8]);

/** The marks of a JPEG's segments that tell its size. */
const SIZED = [0xc0, 0xc1, 0xc2];
/** Those that may come before: tables and what programs write down. Whatever else does is no picture's. */
const mayComeBefore = (mark: number) => [0xc4, 0xdb, 0xdd].includes(mark) || (mark >= 0xe0 && mark < 0xff);

interface Size {
  width: number;
  height: number;
}

/** The type of a file that can be shown as a player's head; nothing for any other. */
export function typeOfHead(file: Buffer): string | undefined {
  const [type, size] = begins(file, PNG) ? ["image/png", sizeOfPng(file)] : ["image/jpeg", sizeOfJpeg(file)];
  const isGood =
    size && Math.min(size.width, size.height) > 0 && Math.max(size.width, size.height) <= LONGEST_SIDE;
  return isGood ? type : undefined;
}

const begins = (file: Buffer, start: Buffer) => file.subarray(0, start.length).equals(start);

function sizeOfPng(file: Buffer): Size | undefined {
  const at = PNG.length;
  return file.length < at + 8
    ? undefined
    : { width: file.readUInt32BE(at), height: file.readUInt32BE(at + 4) };
}

/** Each segment has a mark, its length and its content. Those before the size may hold a whole other picture. */
function sizeOfJpeg(file: Buffer): Size | undefined {
  let at = JPEG.length;
  while (begins(file, JPEG) && at + 9 <= file.length) {
    const [start, mark = 0] = file.subarray(at);
    if (start !== 0xff) return undefined;
    if (SIZED.includes(mark)) return { height: file.readUInt16BE(at + 5), width: file.readUInt16BE(at + 7) };
    if (!mayComeBefore(mark)) return undefined;
    at += 2 + file.readUInt16BE(at + 2);
  }
  return undefined;
}
