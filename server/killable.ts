import { type ServerOptions, startServer } from "./start";

/** A server in a process of its own, for tests that kill it. It is ready before it is needed, and starts when it hears the folder. */
process.once("message", async (options: ServerOptions) => {
  const { address } = await startServer({ ...options, hurries: true, testMode: true });
  process.send?.(address);
});
process.once("disconnect", () => process.exit());
