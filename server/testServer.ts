import { test as base } from "vitest";
import { type ServerOptions, startServer } from "./start";
import { TestClient } from "./TestClient";

const options: ServerOptions = {};

/** Tests of the running server, each with a server of its own: `test.extend("options", …)` says how it runs. */
export const test = base
  .extend("options", options)
  .extend("server", async ({ options }, { onCleanup }) => {
    const server = await startServer({ testMode: true, ...options });
    onCleanup(() => server.close());
    return server;
  })
  /** Ends the server, and starts another on its port: with the same accounts when the options name a folder. */
  .extend("restart", ({ options, server }) => async () => {
    await server.close();
    const port = Number(new URL(server.address).port);
    Object.assign(server, await startServer({ testMode: true, ...options, port }));
  })
  /** Makes a client that has shaken hands and no more. */
  .extend("connect", ({ server }) => async () => {
    const client = await new TestClient(server).open();
    await client.shakeHands();
    return client;
  })
  /** Makes a new player who stands before the hall. */
  .extend("join", ({ connect }) => async () => {
    const client = await connect();
    await client.register();
    await client.logIn();
    return client;
  })
  /** The same player on a new line: nobody stays connected while a test skips hours. */
  .extend("comeBack", ({ connect }) => async ({ userId, password }: TestClient) => {
    const client = Object.assign(await connect(), { userId, password });
    await client.logIn();
    return client;
  });
