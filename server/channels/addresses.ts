import type { IncomingMessage } from "node:http";
import { BlockList, isIP, isIPv6 } from "node:net";

const familyOf = (address: string) => (isIPv6(address) ? "ipv6" : "ipv4");

/** The operator's proxies, each an address or a range such as "10.0.0.0/8". */
export function proxiesIn(named: readonly string[]): BlockList {
  const proxies = new BlockList();
  for (const name of named) {
    const [address = "", bits] = name.split("/");
    if (bits) proxies.addSubnet(address, Number(bits), familyOf(address));
    else proxies.addAddress(address, familyOf(address));
  }
  return proxies;
}

/** Where a client is. Each proxy names whom it has heard, and only the operator's are believed. */
export function addressOf({ socket, headers }: IncomingMessage, proxies: BlockList): string {
  let address = plain(socket.remoteAddress ?? "");
  const named = String(headers["x-forwarded-for"] ?? "").split(",");
  while (proxies.check(address, familyOf(address))) {
    const next = plain(named.pop()?.trim() ?? "");
    if (!isIP(next)) break;
    address = next;
  }
  return address;
}

/** An IPv4 address may come as a part of IPv6. */
const plain = (address: string) => address.replace(/^::ffff:(?=[\d.]+$)/i, "");

/** Those who share an address, or could change it among themselves: with IPv6 one home may have 2^80 of them. */
export function neighbourhoodOf(address: string): string {
  if (!isIPv6(address)) return address;
  const zeros = 8 - address.split(":").filter(Boolean).length;
  const whole = address.replace("::", `:${"0:".repeat(zeros)}`);
  return whole.split(":").filter(Boolean).slice(0, 3).join(":");
}
