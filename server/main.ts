import { createServer } from "node:http";
import { serveFiles } from "./http/static";

const port = Number(process.env.PORT ?? 8080);

const server = createServer();
const live = process.argv.includes("--live") && (await import("./http/live"));
server.on("request", live ? await live.serveLive(server) : serveFiles);
server.listen(port, () => console.log(`\n  掼蛋  http://localhost:${port}\n`));
