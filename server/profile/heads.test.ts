/*
 * Checks which files typeOfHead lets through and what drawHead makes of one that it does. The
 * small helpers build the pictures in memory, some spoiled on purpose, and the table pairs each
 * with the type it should get, or undefined. The last test then draws a large photo anew and looks
 * at its size and content.
 */
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { expect, test } from "vitest";
import { drawHead } from "./drawHead";
import { typeOfHead } from "./typeOfHead";

const png = (width: number, height = width) => createCanvas(width, height).encodeSync("png");
const jpeg = (width: number, height = width) => createCanvas(width, height).encodeSync("jpeg");

/** Decoders go on after a mark that stands alone; who takes what follows for its length goes on at the decoy. */
function withDecoy(photo: Buffer, decoy: Buffer): Buffer {
  const alone = Buffer.from([0xff, 0xd0]);
  // Read as a length, the first two bytes after the lone mark, ff e0, lead to 4 + 0xffe0, where
  // the decoy's segments lie.
  const file = Buffer.alloc(4 + 0xffe0 + decoy.length);
  Buffer.concat([photo.subarray(0, 2), alone, photo.subarray(2)]).copy(file);
  decoy.copy(file, 4 + 0xffe0, 2);
  return file;
}

/** Says that it is larger than it is. */
function huge(file: Buffer): Buffer {
  // A PNG has 8 bytes of signature, 4 of length and 4 of type before its width, hence 16.
  file.writeUInt32BE(8000, 16);
  return file;
}

/** A camera puts a small picture of what it took in front of the large one. */
function withPreview(photo: Buffer, preview: Buffer): Buffer {
  const segment = Buffer.from([0xff, 0xe1, 0, 0]);
  // The length counts its own two bytes but not the mark.
  segment.writeUInt16BE(preview.length + 2, 2);
  return Buffer.concat([photo.subarray(0, 2), segment, preview, photo.subarray(2)]);
}

test.for([
  ["a PNG", png(320), "image/png"],
  ["a JPEG", jpeg(320), "image/jpeg"],
  ["a JPEG with a preview", withPreview(jpeg(640), jpeg(32)), "image/jpeg"],
  ["a PNG that fills a gigabyte", huge(png(320)), undefined],
  ["a JPEG that is too high", jpeg(100, 1281), undefined],
  ["one that hides behind its preview", withPreview(jpeg(1281), jpeg(32)), undefined],
  ["one that hides behind a decoy", withDecoy(jpeg(1281), jpeg(32)), undefined],
  ["a WebP", createCanvas(320, 320).encodeSync("webp"), undefined],
  ["a PNG that breaks off", png(320).subarray(0, 20), undefined],
  ["a JPEG that breaks off", jpeg(320).subarray(0, 100), undefined],
  ["nothing", Buffer.alloc(0), undefined],
] as const)("%s as a head picture", ([, file, type]) => {
  expect(typeOfHead(file)).toBe(type);
});

test("a head is drawn anew: small, square, and without what else is in the file", async () => {
  const photo = createCanvas(1280, 800);
  const pen = photo.getContext("2d");
  const noise = pen.createImageData(1280, 800);
  for (let i = 0; i < noise.data.length; i++) noise.data[i] = (i * 7919) % 251;
  pen.putImageData(noise, 0, 0);
  const head = await drawHead(withPreview(photo.encodeSync("jpeg"), Buffer.from("31.2304 N, 121.4737 E")));
  const { width, height } = await loadImage(head!);
  expect([width, height]).toEqual([320, 320]);
  expect(head!.length).toBeLessThan(200_000);
  expect(head!.includes("31.2304")).toBe(false);
  // Sixty bytes still hold the whole size, so typeOfHead accepts them and it is the decoder that
  // fails.
  expect(await drawHead(png(320).subarray(0, 60))).toBeUndefined();
});
