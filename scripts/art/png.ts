import { promisify } from "node:util";
import { crc32, deflate } from "node:zlib";
import type { Canvas } from "@napi-rs/canvas";

const SIGNATURE = Buffer.from("\x89PNG\r\n\x1a\n", "latin1");
/** Colours with opacity, a byte each. */
const KIND = [8, 6, 0, 0, 0];

/**
 * Flat drawings are smallest without the filters that other encoders choose. The last bit of a colour, which nobody
 * sees, would cost a sixth more.
 */
export async function encodePng(canvas: Canvas): Promise<Buffer> {
  const { width, height } = canvas;
  const { data } = canvas.getContext("2d").getImageData(0, 0, width, height);
  for (let i = 0; i < data.length; i++) if (i % 4 !== 3) data[i] = 2 * Math.round(data[i]! / 2);

  // Before each row stands its filter: none.
  const rows = Buffer.alloc((1 + 4 * width) * height);
  for (let y = 0; y < height; y++) {
    rows.set(data.subarray(4 * width * y, 4 * width * (y + 1)), (1 + 4 * width) * y + 1);
  }
  const content = await promisify(deflate)(rows, { level: 9, memLevel: 9 });
  const header = Buffer.from([...bytesOf(width), ...bytesOf(height), ...KIND]);
  return Buffer.concat([SIGNATURE, chunk("IHDR", header), chunk("IDAT", content), chunk("IEND")]);
}

function chunk(name: string, content = Buffer.alloc(0)): Buffer {
  const named = Buffer.concat([Buffer.from(name), content]);
  return Buffer.concat([bytesOf(content.length), named, bytesOf(crc32(named))]);
}

function bytesOf(number: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeUInt32BE(number);
  return bytes;
}
