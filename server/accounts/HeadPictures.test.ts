/*
 * Checks that a picture is refused, with nothing written, when the disk has too little room.
 */
import { readdirSync } from "node:fs";
import { expect } from "vitest";
import { test } from "../../test/folder";
import { HeadPictures } from "./HeadPictures";

test("head pictures leave the accounts their room on the disk", async ({ folder }) => {
  const heads = (reserve?: number) => new HeadPictures(`${folder}/heads`, reserve);
  expect(await heads(Number.MAX_VALUE).propose(1, Buffer.from("a face"))).toBe(false);
  expect(readdirSync(folder)).toEqual([]);
  expect(await heads(0).propose(1, Buffer.from("a face"))).toBe(true);
  // Each call of `heads` makes a new object, so the picture can only come from the disk.
  await heads().accept(1);
  expect(await heads().load(1)).toEqual(Buffer.from("a face"));
});
