/*
 * Checks whose address the server believes when proxies forward a client, and which addresses
 * count as one neighbourhood. The requests are bare objects with just the two fields that
 * `addressOf` reads.
 */
import type { IncomingMessage } from "node:http";
import { expect, test } from "vitest";
import { addressOf, neighbourhoodOf, proxiesIn } from "./addresses";

const heard = (remoteAddress: string, named?: string) =>
  ({ socket: { remoteAddress }, headers: { "x-forwarded-for": named } }) as unknown as IncomingMessage;

test.for([
  ["who comes by himself", heard("203.0.113.9"), "203.0.113.9"],
  ["who only says that he is somebody else", heard("203.0.113.9", "198.51.100.1"), "203.0.113.9"],
  ["who comes through a proxy", heard("::ffff:10.0.0.2", "203.0.113.9"), "203.0.113.9"],
  ["who comes through two", heard("10.0.0.2", "203.0.113.9, 2001:db8::1"), "203.0.113.9"],
  [
    "who tells the proxy that he is somebody else",
    heard("10.0.0.2", "198.51.100.1,203.0.113.9"),
    "203.0.113.9",
  ],
  ["who says nonsense", heard("10.0.0.2", "me"), "10.0.0.2"],
  ["the proxy itself", heard("10.0.0.2"), "10.0.0.2"],
] as const)("the address of %s", ([, request, address]) => {
  expect(addressOf(request, proxiesIn(["10.0.0.0/8", "2001:db8::1"]))).toBe(address);
});

test.for([
  ["203.0.113.9", "203.0.113.9"],
  ["2001:db8:1:2:3:4:5:6", "2001:db8:1"],
  ["2001:db8:1::6", "2001:db8:1"],
  ["2001:db8::", "2001:db8:0"],
  ["::1", "0:0:0"],
] as const)("%s is in the neighbourhood %s", ([address, neighbourhood]) => {
  // The first three groups of an IPv6 address count, once "::" is written out. "2001:db8::" has
  // two groups, so six zeros are put in, and the third group is 0.
  expect(neighbourhoodOf(address)).toBe(neighbourhood);
});
