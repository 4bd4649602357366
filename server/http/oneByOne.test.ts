/*
 * Sends several requests at once down one raw connection and holds back the answers, to see when
 * `oneByOne` passes on the next.
 */
import { once } from "node:events";
import { createServer, type ServerResponse } from "node:http";
import { type AddressInfo, connect } from "node:net";
import { expect, test } from "vitest";
import { oneByOne } from "./oneByOne";

test("a line gets its answers one after the other, and ends when it asks without end", async ({
  onTestFinished,
}) => {
  const asked: ServerResponse[] = [];
  const server = createServer(oneByOne((_, response) => asked.push(response)));
  server.listen(0);
  await once(server, "listening");
  onTestFinished(() => void server.close());
  const line = connect((server.address() as AddressInfo).port);
  const ask = (times: number) => line.write("GET /a.png HTTP/1.1\r\nhost: a\r\n\r\n".repeat(times));

  ask(3);
  for (let answers = 1; answers <= 3; answers++) {
    await expect.poll(() => asked.length).toBe(answers);
    asked.at(-1)!.end("a");
    await once(line, "data");
  }
  ask(100);
  await once(line, "close");
  // Three from before and the first of the hundred: the 17th on the line exceeds `MOST_WAITING`,
  // which destroys the socket, and those still waiting are never passed on.
  expect(asked).toHaveLength(4);
});
