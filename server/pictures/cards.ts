import type { Drawing } from "../http/drawings";

const words = (text: string) => [{ text, x: 250, y: 344, size: 46, color: "#FFF3D0" }];

/** What stands in a chat when the game, a friends' room or a match is shared. */
export const shareCards = {
  game: { art: "sent/share", over: [{ art: "hall/logo", box: [50, 100, 400, 200] }] },
  room: {
    art: "sent/share",
    over: ["heads/1", "heads/4", "heads/6", "heads/anonymous"].map((art, index) => ({
      art,
      box: [138 + 118 * (index % 2), 50 + 118 * (index >> 1), 106, 106],
    })),
    texts: words("好友房，三缺一！"),
  },
  match: {
    art: "sent/share",
    over: [{ art: "match/trophy-1", box: [85, 40, 330, 280] }],
    texts: words("一起来比赛！"),
  },
} satisfies Record<string, Drawing>;

/** With it a new player of the mini game hands his profile over. */
export const loginButton: Drawing = {
  art: "sent/login",
  texts: [{ text: "微信登录", x: 247, y: 70, size: 58, color: "#FFFFFF" }],
};
