import { once } from "node:events";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";

const secret = "the game's secret";

/** Plays the platform's service. The code "ada-1" is one of Ada's logins, and good for once. */
export async function startWechatService() {
  const used = new Set<string>();
  const server = createServer(({ url = "" }, response) => {
    const { searchParams } = new URL(url, "http://localhost");
    const code = searchParams.get("js_code") ?? "";
    const isGood = searchParams.get("secret") === secret && !used.has(code);
    used.add(code);
    const [openid] = code.split("-");
    response.end(JSON.stringify(isGood ? { openid, session_key: `key of ${code}` } : { errcode: 40163 }));
  }).listen(0);
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  return { address: `http://localhost:${port}/`, secret, close: () => void server.close() };
}
