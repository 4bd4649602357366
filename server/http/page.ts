import type { IncomingMessage, ServerResponse } from "node:http";
import type { Services } from "../Services";
import type { Later } from "../store/Later";

/** Done when the request is answered, or has failed. */
export type Listener = (request: IncomingMessage, response: ServerResponse) => unknown;

export interface Asked {
  query: URLSearchParams;
  request: IncomingMessage;
  services: Services;
}

export interface Reply {
  status?: number;
  type: string;
  body: string | Buffer;
  /** For how many seconds a browser may keep it. */
  maxAge?: number;
}

/** Nothing means that it isn't there. What takes its time comes `later`. */
export type Shown = Reply | undefined | Later<Reply | undefined>;

/** An address, and what it shows; the brackets of the address come as `parts`. */
export type Page = [address: RegExp, show: (parts: string[], asked: Asked) => Shown];

export const text = (body: string, status = 200): Reply => ({
  status,
  type: "text/plain; charset=utf-8",
  body,
});
export const json = (value: unknown): Reply => ({ type: "application/json", body: JSON.stringify(value) });
export const picture = (body: Buffer, type = "image/png"): Reply => ({ type, body, maxAge: 3600 });
