import { expect, test } from "vitest";
import { EIdentity } from "../../src/wire/identity";
import { judgeIdentity } from "./identity";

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
] as const)("the identity number %s", ([number, verdict]) => {
  expect(judgeIdentity(number, Date.UTC(2026, 5, 1))).toBe(verdict);
});
