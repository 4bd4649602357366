import { startServer } from "./start";

const server = await startServer({
  port: Number(process.env.PORT ?? 8080),
  live: process.argv.includes("--live"),
  dataFolder: "data",
});
console.log(`\n  掼蛋  ${server.address}\n`);

for (const signal of ["SIGINT", "SIGTERM"]) {
  process.once(signal, async () => {
    await server.close();
    process.exit();
  });
}
