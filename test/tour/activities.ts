import { enterFriend } from "../../server/activities/invites";
import { see, tap } from "../eyes/hand";
import { enterHall, type GameServer, PLAYER } from "../seat";
import type { Stop } from "./Stop";

/** Friends who have followed the player's invitation. */
function bringFriends({ accounts, players }: GameServer, count: number) {
  const player = players.get(PLAYER)!;
  for (let friend = 0; friend < count; friend++) {
    const { account } = accounts.register({ nickname: "牌友", icon: 1 + friend });
    enterFriend(players.of(account), player);
  }
}

const choose =
  (number: number, button: string): Stop["go"] =>
  async (page) => {
    await tap(page, `Activity/tabs/tab#${number}`);
    await see(page, `Activity/${button}`);
  };

/** What goes on in the game, one activity after another. */
export const stops: Stop[] = [
  {
    name: "text",
    async go(page) {
      await enterHall(page);
      await tap(page, "btn_activity");
      await see(page, "Activity/btn_go");
    },
  },
  { name: "picture", go: choose(2, "btn_go") },
  {
    name: "invite",
    async go(page, server) {
      bringFriends(server, 2);
      for (const _ of [1, 2]) await tap(page, "AwardResult/btn_ok");
      await choose(5, "btn_share")(page, server);
    },
  },
  { name: "code", go: choose(6, "btn_confirm") },
  {
    name: "redeemed",
    async go(page) {
      await tap(page, "Activity/editBoxCode");
      await page.keyboard.type("guandan2027");
      await tap(page, "Activity/btn_confirm");
      await see(page, "AwardResult/btn_ok");
    },
  },
];
