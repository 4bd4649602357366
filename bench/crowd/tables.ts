import { once } from "node:events";
import { DealPlayer, type Login } from "../../server/DealPlayer";

/** Players in a process of their own, each at a table with robots. The parent hears when all of them play. */
const [address = "", zone] = process.argv.slice(2);
const [logins] = (await once(process, "message")) as [Login[]];
const waiting = new Set(logins);
for (const login of logins) {
  const player = new DealPlayer(login, Number(zone), ({ gameGuandanMsgBody }) => {
    if (gameGuandanMsgBody?.gameStart && waiting.delete(login) && !waiting.size) process.send?.("playing");
  });
  player.play(address);
}
