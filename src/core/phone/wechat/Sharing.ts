/*
 * Lets players share the mini game from its own buttons and from the platform's menu.
 * `shareAppMessage` sends at once, while the `on...` methods register functions that the platform
 * calls when the player picks the menu entry. Both ways get title, picture and link from
 * `content`, whose query names the sharer and the table or match. The two public flags are set
 * here and not cleared here; that is left to whoever reads them.
 */
import { kl } from "../../kl";
import { NetAddress } from "../../NetAddress";
import type { ShareMessage } from "../SdkFactory";
import { type ShareContent, wx } from "./WechatApi";

/** `shareType`, by which a shared link says where it was. */
const CHAT = 1;
const TIMELINE = 2;
const FAVOURITES = 3;

/** In this order they stand in the link. */
const IN_LINK = [
  "shareScene",
  "shareType",
  "roomNo",
  "teamNo",
  "matchId",
  "matchPwd",
  "otherBonusReqType",
  "activityTaskId",
] as const;

/** What invited players bring back in their enter options. */
export function createShareQuery(share: ShareMessage): string {
  const fields = [
    ["sp", kl.CONFIG.SP],
    ...IN_LINK.map((name) => [name, share[name]] as const),
    ["shareUserId", kl.DATACENTER.USER_DATA.userID],
    ["playId", share.playId],
    ["t", Date.now()],
  ] as const;
  // Zero, empty and missing values are left out: `{ roomNo: 0, playId: 5 }` brings `playId=5` and
  // no `roomNo`. Encoding keeps a password such as "a&b=1" in one piece, as "a%26b%3D1".
  const given = fields.flatMap(([name, value]) => (value ? `${name}=${encodeURIComponent(value)}` : []));
  return given.join("&");
}

/** The game in chats, on timelines and among a player's favourites. */
export class Sharing {
  readonly createShareQuery = createShareQuery;
  /** The player has gone to share something; false again when he is back. */
  isClickShare = false;
  /** He has had the platform's menu keep the game. */
  isAddToFavorites = false;
  /**
   * The defaults for messages without a title or picture id of their own. They are empty until a
   * subclass fills them.
   */
  protected shareTitle = "";
  protected shareImageUrlId = "";

  shareAppMessage(share: ShareMessage): boolean {
    this.tellOfShare("APP_MESSAGE");
    wx().shareAppMessage(this.content(share));
    // Tells that the platform was asked, not that the player has sent the message.
    return true;
  }

  showShareMenu(withShareTicket = false) {
    wx().showShareMenu({ withShareTicket, menus: ["shareAppMessage", "shareTimeline"] });
    this.updateShareMenu({ withShareTicket: true });
  }

  updateShareMenu(options: object) {
    wx().updateShareMenu(options);
  }

  onShareAppMessage() {
    // The content is built when the menu is used, not at registration, so the link has the time
    // and player of that moment.
    wx().onShareAppMessage(() => {
      this.tellOfShare("APP_MESSAGE");
      return this.content({ shareType: CHAT });
    });
  }

  onShareTimeline() {
    wx().onShareTimeline(() => {
      this.tellOfShare("TIME_LINE");
      const content = this.content({ shareType: TIMELINE });
      // The timeline's preview shows the same picture, so it is given under both names.
      const { imageUrl: imagePreviewUrl, imageUrlId: imagePreviewUrlId } = content;
      return { ...content, imagePreviewUrl, imagePreviewUrlId };
    });
  }

  onAddToFavorites() {
    wx().onAddToFavorites(() => {
      this.isAddToFavorites = true;
      kl.SDK?.track("ADD_TO_WISHLIST", { type: "default" });
      const { title, imageUrl, query } = this.content({ shareType: FAVOURITES });
      return { disableForward: true, title, imageUrl, query };
    });
  }

  onShareMessageToFriend() {
    wx().onShareMessageToFriend(() => {
      // Sets the flag directly instead of calling `tellOfShare`, so this road leaves no tracking
      // record.
      this.isClickShare = true;
      return this.content({ shareType: CHAT });
    });
  }

  setMessageToFriendQuery(options: object) {
    return wx().setMessageToFriendQuery(options);
  }

  private tellOfShare(target: "APP_MESSAGE" | "TIME_LINE") {
    this.isClickShare = true;
    kl.SDK?.track("SHARE", { target });
  }

  private content(share: ShareMessage): ShareContent {
    const { shareTitle, shareImageUrl, shareImagePath, shareImageUrlId } = share;
    // `shareImagePath` comes without its ending: "texture/c" becomes "texture/c.png". A
    // `shareImageUrl` wins over both choices.
    const picture = shareImagePath ? `${shareImagePath}.png` : NetAddress.instance.weShareImageUrl;
    return {
      title: shareTitle || this.shareTitle,
      imageUrl: shareImageUrl || picture,
      imageUrlId: shareImageUrlId || this.shareImageUrlId,
      query: createShareQuery(share),
    };
  }
}
