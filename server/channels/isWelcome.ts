import type { IncomingMessage } from "node:http";

/**
 * Whether a socket is opened by the page that this server shows, or by one that the operator named. Browsers say truly
 * which page it is; who says nothing is no browser, and so not led by a page that its user only happened to visit.
 */
export function isWelcome({ headers }: IncomingMessage, named: readonly string[]): boolean {
  const { origin, host } = headers;
  if (origin === undefined || named.includes(origin)) return true;
  return URL.canParse(origin) && new URL(origin).host === host;
}
