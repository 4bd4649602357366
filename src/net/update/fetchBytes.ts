import { isSafe, requestBytes, withoutQuery } from "../../core/utils/http";
import { type HotUpdateCode, HotUpdateError } from "./HotUpdateError";

/** The player waits for the answer before his game begins. */
const PATIENCE_MS = 8000;

/** Fails with the given code. */
export async function fetchBytes(url: string, failure: HotUpdateCode): Promise<ArrayBuffer> {
  if (!isSafe(url)) throw new HotUpdateError(failure, `no safe address: ${url}`);
  const [status, reply] = await requestBytes(url, { timeoutMs: PATIENCE_MS });
  if (typeof reply !== "string") return reply;
  throw new HotUpdateError(failure, `${status} ${reply} ${withoutQuery(url)}`);
}
