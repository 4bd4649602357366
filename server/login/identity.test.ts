/*
 * Tries identity numbers against a fixed day, 1 June 2026.
 */
import { expect, test } from "vitest";
import { EIdentity } from "../../src/wire/identity";
import { identityOf, prove } from "./identity";

const { eKnown, eWanted, eMinor } = EIdentity;

test.for([
  ["11010119900307803X", eKnown],
  ["11010119900307803x", eKnown],
  ["11010120000229123X", eKnown],
  ["110101202002291239", eMinor],
  ["110101199003078031", eWanted],
  ["110101199002301236", eWanted],
  ["11010119900307803", eWanted],
  ["", eWanted],
] as const)("the identity number %s", ([number, identity]) => {
  // A refused number leaves the account empty, which reads as eWanted. "110101199002301236" fails
  // for its date, 30 February.
  const [account, now] = [{}, Date.UTC(2026, 5, 1)];
  prove(account, number, now);
  expect(identityOf(account, now)).toBe(identity);
});

test("who was too young is let in once he is of age", () => {
  const account = {};
  prove(account, "110101202002291239", Date.UTC(2026, 5, 1));
  // 2038 has no 29 February, so he is of age from 1 March.
  expect(identityOf(account, Date.UTC(2038, 1, 28))).toBe(eMinor);
  expect(identityOf(account, Date.UTC(2038, 2, 1))).toBe(eKnown);
});
