/*
 * Runs a small HTTP server on localhost that answers logins, token requests and message calls in
 * the platform's form. The path picks the answer, and the query and body are handed to it. A login
 * uses up its code, and the message calls want the token that was given last. Tests read the
 * counts and updates in heard to see what the server asked for.
 */
import { once } from "node:events";
import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";

const appid = "wx1";
const secret = "the game's secret";

interface Question {
  query: URLSearchParams;
  body: Record<string, unknown>;
}

/** Plays the platform's service. The code "ada-1" is one of Ada's logins, and good for once. */
export async function startWechatService() {
  const used = new Set<string>();
  /** What was asked, by its place, and what has come of it. */
  const heard: { tokens: number; messages: number; updates: unknown[] } = {
    tokens: 0,
    messages: 0,
    updates: [],
  };

  function logIn({ query }: Question) {
    const code = query.get("js_code") ?? "";
    const isGood = query.get("secret") === secret && !used.has(code);
    // Spent even when the answer is an error, so a code sent with a wrong secret can't be tried
    // again.
    used.add(code);
    // What stands before the dash is the open id: "ada-1" and "ada-2" are both "ada".
    const [openid] = code.split("-");
    return isGood ? { openid, session_key: `key of ${code}` } : { errcode: 40163 };
  }

  function giveToken({ body }: Question) {
    if (body.appid !== appid || body.secret !== secret) return { errcode: 40125 };
    // The count is also the token's name, so giving "token 2" ends "token 1".
    heard.tokens += 1;
    return { access_token: `token ${heard.tokens}`, expires_in: 7200 };
  }

  /** Only the newest token is good. */
  const withToken = (answer: (question: Question) => object) => (question: Question) =>
    question.query.get("access_token") === `token ${heard.tokens}` ? answer(question) : { errcode: 40001 };

  const answers: Record<string, (question: Question) => object> = {
    "/": logIn,
    "/cgi-bin/stable_token": giveToken,
    "/cgi-bin/message/wxopen/activityid/create": withToken(() => {
      heard.messages += 1;
      return { activity_id: `message ${heard.messages}`, expiration_time: 0 };
    }),
    "/cgi-bin/message/wxopen/updatablemsg/send": withToken(({ body }) => {
      heard.updates.push(body);
      return { errcode: 0, errmsg: "ok" };
    }),
  };

  const server = createServer(async (request, response) => {
    // The request's url is only a path with its query, and URL needs a base to parse it.
    const { pathname, searchParams: query } = new URL(request.url ?? "", "http://localhost");
    // For an unknown path the call is skipped along with its arguments, so the body isn't read and
    // the error below is sent.
    const answer = answers[pathname]?.({ query, body: await bodyOf(request) });
    response.end(JSON.stringify(answer ?? { errcode: -1 }));
  }).listen(0);
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  await once(server, "listening");
  const { port } = server.address() as AddressInfo;
  const address = `http://localhost:${port}/`;
  return { address, appid, secret, heard, close: () => void server.close() };
}

/**
 * Parsing the empty body of a GET as JSON would throw, so only a POST is read.
 */
const bodyOf = async (request: IncomingMessage) =>
  request.method === "POST" ? ((await json(request)) as Question["body"]) : {};
