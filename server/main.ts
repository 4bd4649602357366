import { startServer } from "./start";

const { address } = await startServer({
  port: Number(process.env.PORT ?? 8080),
  live: process.argv.includes("--live"),
  dataFolder: "data",
});
console.log(`\n  掼蛋  ${address}\n`);
