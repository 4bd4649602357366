/*
 * Feeds newcomer chosen fractions in place of chance, so that each head comes up once, and checks
 * the gender for a guest's name and for a name of the player's own.
 */
import { expect, test } from "vitest";
import { EGender } from "../../src/wire/accounts";
import { HEADS } from "../profile/content";
import { newcomer } from "./newcomer";

const { eMale, eFemale } = EGender;

/** One with each of the drawn heads. */
const newcomers = (name: string, gender: number) =>
  Array.from({ length: HEADS }, (_, head) => newcomer(name, gender, 0, () => head / HEADS));

test("a guest has the voice that his head looks like, and who has told what he is his own", () => {
  const guests = newcomers("rzgd-k3f9a0", eMale);
  // With 8 heads the last fraction is 7 / 8, and 1 + floor(7 / 8 * 8) makes icon 8.
  expect(guests.map(({ icon }) => icon)).toEqual([1, 2, 3, 4, 5, 6, 7, 8]);
  expect(guests.map(({ gender }) => gender)).toEqual([1, 2, 1, 2, 1, 2, 1, 2]);
  for (const told of [eMale, eFemale])
    for (const { gender } of newcomers("小王子", told)) expect(gender).toBe(told);
});
