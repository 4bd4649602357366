import { clock, guard } from "../../engine";

/** 200 and the reply, another status and "error!", -1 and "timeout", 0 and "send error!". */
export type HttpAnswer<Reply = string> = [status: number, reply: Reply | string];

/** Hears the answer, always once. */
export type HttpCallback<Reply = string> = (...answer: HttpAnswer<Reply>) => void;

export interface HttpOptions {
  /** Sent with POST; without a body it is a GET. */
  body?: BodyInit;
  headers?: Record<string, string>;
  timeoutMs?: number;
}

export function httpRequest(url: string, callback?: HttpCallback, options?: HttpOptions): void {
  request(url, options).then((answer) => callback && guard("http answer", () => callback(...answer)));
}

export function request(url: string, options?: HttpOptions): Promise<HttpAnswer> {
  return answerTo(url, (response) => response.text(), options);
}

export function requestBytes(url: string, options?: HttpOptions): Promise<HttpAnswer<ArrayBuffer>> {
  return answerTo(url, (response) => response.arrayBuffer(), options);
}

/** An address as it may be logged: queries carry proofs and keys. */
export function withoutQuery(url: string): string {
  return url.replace(/\?.*/s, "");
}

async function answerTo<Reply>(
  url: string,
  read: (response: Response) => Promise<Reply>,
  { body, headers, timeoutMs = 30_000 }: HttpOptions = {},
): Promise<HttpAnswer<Reply>> {
  console.info(`tabo-h5 : http ${withoutQuery(url)}`);
  const type: Record<string, string> =
    body instanceof Uint8Array ? { "Content-Type": "application/octet-stream" } : {};
  const stop = new AbortController();
  const timer = clock.after(timeoutMs, () => stop.abort());
  try {
    const method = body === undefined ? "GET" : "POST";
    const response = await fetch(url, {
      method,
      body,
      headers: { ...type, ...headers },
      signal: stop.signal,
    });
    return response.status === 200 ? [200, await read(response)] : [response.status, "error!"];
  } catch {
    return stop.signal.aborted ? [-1, "timeout"] : [0, "send error!"];
  } finally {
    timer.cancel();
  }
}
