/*
 * Builds, as plain strings, the addresses of servers, web pages and pictures; it sends no request
 * itself. The server getters go through `servers`, which looks at `testMode` on each read, so a
 * switch shows in the next address asked for, while strings handed out earlier keep their old
 * host. Web pages pass through `page` or `freshPage` and the pictures of the game through
 * `picture` or `testedPicture`, which add the common folder and, where wanted, an `rn` stamp that
 * makes the address new to a cache. Names and paths go in unescaped.
 */
import { kl } from "./kl";
import { settings } from "./settings";
import { formatCurrDate } from "./utils/dates";

/** The address book: where the four servers are, and every page and picture that the client asks them for. */
export class NetAddress {
  static readonly instance = new NetAddress();

  /** Moves all four servers to their test hosts at once. */
  testMode = false;

  /** The outside SDKs that the app shares data with, if the operator has a page on them; the same in test mode. */
  get THIRD_SDK_LIST_URL() {
    return settings.sdkListPage;
  }

  get serverAddress() {
    return this.servers.game;
  }
  get vnWapAddress() {
    return this.servers.web;
  }
  get apiWapAddress() {
    return this.servers.api;
  }
  get srcAddress() {
    return this.servers.resource;
  }

  get getSrcServerUrl() {
    return this.page("getsrc_gd.jsp");
  }
  get tencentReportHeadImgUrl() {
    return this.page("upload_gd.jsp");
  }
  get uploadHeadImgUrl() {
    return this.page("upload_gd_custom.jsp");
  }
  get uploadHeadImgNativeUrl() {
    return this.page("upload_gd_custom_native.jsp");
  }
  get weChatShareInfoUrl() {
    return this.page("smallgameDo.jsp?action=2&type=tabo");
  }
  /**
   * The address already holds a `?`, so further parameters are joined with `&`, as
   * `getHeadImgUrlNew` does.
   */
  get requestUserHeaderIsExistsUrl() {
    return this.page("smallgameDo.jsp?action=6");
  }
  get requestHelpDescUrl() {
    return this.page("smallgameDo.jsp?action=7");
  }
  get clientLogUrl() {
    return this.page("clientwritelog.jsp");
  }
  get weShareImageUrl() {
    return this.page(kl.CONFIG.isNoctar ? "images/wxshare_noctar.jpg" : "images/wxshare.png");
  }
  get weChatLoginBtnUrl() {
    return this.page("images/loginBtn.png");
  }
  get weChatLoginNoctarBtnUrl() {
    return this.page("images/loginBtn_noctar.png");
  }

  get getBalanceUrl() {
    return this.freshPage("gd_getbalance.jsp");
  }
  get payOkUrl() {
    // Stamped with the milliseconds since 1970 instead of a formatted date; either way the address
    // differs from one millisecond to the next.
    return this.page(`gd_payok.jsp?rn=${Date.now()}`);
  }
  /** Where a payment service tells that it has a player's money. */
  get paidUrl() {
    return this.page("gd_paid.jsp");
  }
  get payv2Url() {
    return this.freshPage("gd_payv2.jsp");
  }
  get moneyNotifyUrl() {
    return this.freshPage("gd_moneynotify.jsp");
  }
  get wxChargeLogUrl() {
    return this.freshPage("gd_chargelog.jsp");
  }

  get requestHelpUrl() {
    return `${this.apiWapAddress}/help/helpapi.jsp`;
  }
  get uploadCommentUrl() {
    return `${this.apiWapAddress}/upload/upload_msgimg.jsp`;
  }

  get remoteDressUpUrl() {
    return `${this.srcAddress}/minigame/rzgd/dressup/`;
  }

  /**
   * Three of the four pictures lie on the web server. The plain room's picture outside the Noctar
   * edition comes from the resource server, and so gets a stamp in test mode.
   */
  getBuddyRoomShareImageByMode(isDuplicate: boolean) {
    if (kl.CONFIG.isNoctar) return this.page(`images/invite_noctar_${isDuplicate ? "4vs4" : "2vs2"}.jpg`);
    return isDuplicate
      ? this.page("images/share_buddyroom_2.png")
      : this.hallModuleEntryImageUrl("share_buddyroom_1.png");
  }

  getRobotHeadAddress(headId: number) {
    return `${this.srcAddress}/tessel/sys/image/user/29/i${headId}.png`;
  }
  /**
   * Pictures are spread over folders by the id's remainder by 100, without a leading zero: 12345
   * gives `45/12345.jpg`, 12305 gives `5/12305.jpg`.
   */
  getUsertHeadAddress(userId: number) {
    return `${this.srcAddress}/tessel/user/rzgd_weix_icon/${userId % 100}/${userId}.jpg`;
  }

  /**
   * The stamp changes with the hour in both modes: at 13:05 on 1 March 2026 it is 2026030113, so a
   * cached copy is passed over from 14:00 on.
   */
  chargeMenuIconUrl(name: string) {
    return this.picture(`chargeinfo/${name}?rn=${formatCurrDate("yyyyMMddHH")}`);
  }
  chargeMenuLargeIconUrl(itemId: number) {
    return this.chargeMenuIconUrl(`ci_${itemId}_img_1.png`);
  }
  storeMagicIconUrl(name: string) {
    return this.picture(`gamemagic/${name}`);
  }
  hallModuleEntryImageUrl(name: string) {
    return this.testedPicture(`zoneinfo/${name}`);
  }
  activityDetailBgUrl(name: string) {
    return this.testedPicture(`activity/${name}`);
  }
  referencePointPicUrl(name: string) {
    return this.testedPicture(`activity/${name}`);
  }
  popUpBgUrl(name: string) {
    return this.referencePointPicUrl(name);
  }
  matchZoneUrl(name: string) {
    return this.testedPicture(`matchinfo/${name}`);
  }
  /**
   * The match comes before the picture's number: match 3 with `n` 2 gives `3_ma_2_match_icon.png`.
   * Awards leave out the `ma` part and are named `3_award_2.png`.
   */
  matchIconUrl(matchId: number, n: number) {
    return this.matchZoneUrl(`${matchId}_ma_${n}_match_icon.png`);
  }
  matchRoomUrl(matchId: number, n: number) {
    return this.matchZoneUrl(`${matchId}_ma_${n}_match_room.png`);
  }
  matchShareUrl(matchId: number, n: number) {
    return this.matchZoneUrl(`${matchId}_ma_${n}_match_share.png`);
  }
  matchAwardUrl(matchId: number, n: number) {
    return this.matchZoneUrl(`${matchId}_award_${n}.png`);
  }

  /**
   * Chosen anew at each read and not kept, since `testMode` and the tables in `settings` can both
   * change while the one instance lives.
   */
  private get servers() {
    return this.testMode ? settings.testServers : settings.servers;
  }

  private page(path: string) {
    return `${this.vnWapAddress}/vnbox/${path}`;
  }

  /** A page whose answer no cache may give. */
  private freshPage(path: string) {
    // The stamp goes down to the millisecond. `path` must have no query of its own, because the
    // `?` is added here.
    return this.page(`${path}?rn=${formatCurrDate("yyyyMMddHHmmssSSS")}`);
  }

  private picture(path: string) {
    return `${this.srcAddress}/tessel/sys/gd/${path}`;
  }

  /** In test mode a changed picture shows within the minute. */
  private testedPicture(path: string) {
    // Outside test mode the address stays the same, so caches can keep the picture. In test mode
    // 13:05 gives `?rn=202603011305`, which again needs a `path` without a query.
    return this.picture(path) + (this.testMode ? `?rn=${formatCurrDate("yyyyMMddHHmm")}` : "");
  }
}
