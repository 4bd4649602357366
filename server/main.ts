/*
 * Starts the server from the environment and the command line and keeps it until it is told to
 * stop. The settings are read once at the top and startServer gets them all together; a failure
 * there ends the process with advice or the bare error. After a start the address is printed, and
 * a signal closes the server.
 */
import { startServer } from "./start";

const port = Number(process.env.PORT ?? 8080);
const dataFolder = "data";
const origins = process.env.ORIGINS?.split(/[\s,]+/);
const proxies = process.env.PROXIES?.split(/[\s,]+/).filter(Boolean);
const { WX_SECRET, WX_LOGIN_SERVICE = "https://api.weixin.qq.com/sns/jscode2session" } = process.env;
const { VITE_WX_APPID: appid } = process.env;
/**
 * Without WX_SECRET there is no wechat setting at all, whatever the other two say.
 */
const wechat = WX_SECRET ? { address: WX_LOGIN_SERVICE, appid, secret: WX_SECRET } : undefined;
const asksIdentity = process.env.IDENTITY_CHECK === "on";
const { NEWEST_APP: newest, OLDEST_APP: oldest, APP_ADDRESS: address } = process.env;
const { PAYMENT_SECRET: paymentSecret, VITE_TEST_MODE } = process.env;
const testMode = VITE_TEST_MODE === "on";
const live = process.argv.includes("--live");

const damage = `${dataFolder}/game.db is damaged, so the server doesn't start. Nothing has been changed.
To go on, put your last backup in the place of ${dataFolder}/.
To begin afresh, without any of the accounts, move ${dataFolder}/ away.`;

/** What the operator can mend himself, by the error's code. */
const advice: Partial<Record<string, string>> = {
  EADDRINUSE: `Port ${port} is taken. PORT=${port + 1} npm start takes another one.`,
  SQLITE_BUSY: `Another server is running on ${dataFolder}/. Stop it first.`,
  ERR_INVALID_ADDRESS: "PROXIES takes addresses, such as 127.0.0.1 or 10.0.0.0/8.",
  SQLITE_CORRUPT: damage,
  SQLITE_NOTADB: damage,
};

const server = await startServer({
  ...{ port, live, origins, proxies, dataFolder, wechat, testMode, paymentSecret },
  ...{ asksIdentity, apps: { newest, oldest, address }, greets: true },
}).catch((error) => {
  console.error(advice[error.code] ?? error);
  process.exit(1);
});
console.log(`\n  掼蛋  ${server.address}\n`);

// The handler is given up after its first signal, so a second of the same kind ends the process at
// once, even while close() is still waiting.
for (const signal of ["SIGINT", "SIGTERM"]) {
  process.once(signal, async () => {
    await server.close();
    process.exit();
  });
}
