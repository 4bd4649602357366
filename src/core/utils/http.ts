import { clock, guard } from "../../engine";
import { platform, type ReplyData, type WebRequest } from "../../platform";
import { settings } from "../settings";

/** 200 and the reply, another status and "error!", -1 and "timeout", 0 and "send error!". */
export type HttpAnswer<Reply = string> = [status: number, reply: Reply | string];

/** Hears the answer, always once. */
export type HttpCallback<Reply = string> = (...answer: HttpAnswer<Reply>) => void;

export interface HttpOptions extends WebRequest {
  timeoutMs?: number;
}

export function httpRequest(url: string, callback?: HttpCallback, options?: HttpOptions): void {
  request(url, options).then((answer) => callback && guard("http answer", () => callback(...answer)));
}

export function request(url: string, options?: HttpOptions): Promise<HttpAnswer> {
  return answerTo(url, "text", options);
}

export function requestBytes(url: string, options?: HttpOptions): Promise<HttpAnswer<ArrayBuffer>> {
  return answerTo(url, "bytes", options);
}

/** Whoever sits on the way may neither read nor change what comes. Tests have no certificates. */
export function isSafe(url: string): boolean {
  return settings.isTestMode || url.startsWith("https://");
}

/** An address as it may be logged: queries carry proofs and keys. */
export function withoutQuery(url: string): string {
  return url.replace(/\?.*/s, "");
}

async function answerTo<Kind extends keyof ReplyData>(
  url: string,
  kind: Kind,
  { body, headers, timeoutMs = 30_000 }: HttpOptions = {},
): Promise<HttpAnswer<ReplyData[Kind]>> {
  console.info(`tabo-h5 : http ${withoutQuery(url)}`);
  const type: Record<string, string> =
    body instanceof Uint8Array ? { "Content-Type": "application/octet-stream" } : {};
  const { answer, stop } = platform.network.request(url, kind, { body, headers: { ...type, ...headers } });
  let isLate = false;
  const timer = clock.after(timeoutMs, () => {
    isLate = true;
    stop();
  });
  try {
    const { status, data } = await answer;
    return [status, data ?? "error!"];
  } catch {
    return isLate ? [-1, "timeout"] : [0, "send error!"];
  } finally {
    timer.cancel();
  }
}
