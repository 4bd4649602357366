const PATIENCE_MS = 10_000;

interface Question {
  /** At the same host. */
  path?: string;
  query?: Record<string, string>;
  body?: object;
}

/** Asks the mini game's platform. What is asked holds secrets: of a fault only the place or the kind is told. */
export async function askWechat<Answer extends object>(
  address: string,
  { path = "", query, body }: Question,
): Promise<Partial<Answer> | undefined> {
  try {
    const url = new URL(path, address);
    url.search = `${new URLSearchParams(query)}`;
    const post = body && { method: "POST", body: JSON.stringify(body) };
    const reply = await fetch(url, { ...post, signal: AbortSignal.timeout(PATIENCE_MS) });
    const answer = (await reply.json()) as Partial<Answer> & { errcode?: number };
    if (!answer.errcode) return answer;
    console.error(`WeChat refuses ${url.pathname}: ${answer.errcode}`);
  } catch (error) {
    console.error(`WeChat can't be asked: ${(error as Error).name}`);
  }
  return undefined;
}
