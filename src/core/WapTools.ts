/*
 * Builds queries for the web service, sends them and puts the replies where the game looks for
 * them. Addresses come from `NetAddress`, the player's id and password from `kl.DATACENTER`,
 * version and edition from `kl.CONFIG`. Most requests with a reply to use go through `ask`, which
 * passes on nothing but a status of 200; help texts take their own way, as they are stored and a
 * failure is shown to the player. Images go to the phone tool when given as a string, and out as
 * the request's body when given as bytes.
 */
import { guard, logError } from "../engine";
import { EMatchIconType } from "../wire/matches";
import { EPictureKind } from "../wire/pictures";
import { kl } from "./kl";
import { NetAddress } from "./NetAddress";
import { EUpload } from "./phone/KLPhoneTool";
import { SystemMgr } from "./phone/SystemMgr";
import { coverWhile } from "./popups/coverWhile";
import { settings } from "./settings";
import { type HttpCallback, type HttpOptions, httpRequest, request } from "./utils/http";
import { isNumber, isText, listOf, parseJson, recordOf } from "./utils/json";
import { md5 } from "./utils/md5";

/** Where a share text is used, by the number that the web service gives the place. */
const SHARE_PLACES: Record<number, "hall" | "game2er" | "game3er"> = {
  11: "hall",
  12: "game3er",
  13: "game2er",
};

const isShareList = listOf(recordOf({ Title: isText, IconUrl: isText, SharePlace: isNumber }));
const isSubject = recordOf({ content: isText });
const isLocation = recordOf({
  content: recordOf({ address_detail: recordOf({ province: isText, city: isText, city_code: isNumber }) }),
});

/**
 * The upper bound belongs to the range; zero and negative numbers do not.
 */
const isMatchPicture = (kind: number) => kind > 0 && kind <= EMatchIconType.eMatchTypeIcon;

const FORM = { "Content-Type": "application/x-www-form-urlencoded" };

type Reply = (text: string) => void;
type PaymentRecord = Record<string, string | number>;

/** The client's requests to the operator's web service. */
export class WapTools {
  /** A text goes out as a web form unless the headers say what it is. */
  httpRequest(url: string, callback?: HttpCallback, options: HttpOptions = {}) {
    const headers = typeof options.body === "string" ? FORM : undefined;
    // `options` is spread last, so headers from the caller replace the form header altogether.
    // Bytes go out with no header set here.
    httpRequest(url, callback, { headers, ...options });
  }

  /** The web service fetches the picture by itself. */
  reportHeadImgUrl(userId: number, headUrl: string, callback?: HttpCallback) {
    // The picture's address is escaped because an `&` of its own would otherwise end the
    // parameter.
    const query = `?userid=${userId}&headurl=${encodeURIComponent(headUrl)}&${proof()}`;
    this.httpRequest(NetAddress.instance.tencentReportHeadImgUrl + query, callback);
  }

  /** The page that answers with the address of a player's head picture. */
  getHeadImgUrlNew(userId: number, sex?: number) {
    // Joined with `&`, since the page's address already has a query. A `sex` of 0 is sent as 1,
    // like a missing one.
    return `${NetAddress.instance.requestUserHeaderIsExistsUrl}&userid=${userId}&sex=${sex || 1}`;
  }

  /**
   * A string is handed to the phone tool together with the query; bytes are sent from here to the
   * native upload page. Both ways carry the same proof and pass on the callback.
   */
  uploadHeadImg(image: string | Uint8Array<ArrayBuffer>, callback?: HttpCallback) {
    const { userID } = kl.DATACENTER.USER_DATA;
    const query =
      `?clientver=${kl.CONFIG.GAME_VERSION}&userid=${userID}&${proof()}` +
      "&apiver=1.0&imgtype=PNG&uploadtype=0&logontype=30";
    if (typeof image === "string")
      kl.PHONE_TOOL.uploadImageFile(EUpload.eHead, query, image, "icon", callback);
    else this.httpRequest(NetAddress.instance.uploadHeadImgNativeUrl + query, callback, { body: image });
  }

  requestWeChatShareInfo() {
    const shares = kl.DATACENTER.COMMON_DATA.weChatShareInfo;
    const title = `大家好，我是${kl.DATACENTER.USER_DATA.nickname}。是兄弟，就来玩${kl.CONFIG.GAME_NAME}！`;
    // Every place gets its default before the request goes out, so there is a text to share while
    // the reply is awaited and also when it fails. The nickname is the one at this moment; a later
    // change needs another call.
    for (const place of Object.values(SHARE_PLACES)) shares[place] = { title, url: "" };
    this.ask(NetAddress.instance.weChatShareInfoUrl, (text) => {
      // A reply of the wrong shape counts as an empty list and leaves the defaults. Entries are
      // taken in order, so of two for place 11 the second stays, and an unknown place such as 99
      // is passed over.
      for (const { Title, IconUrl, SharePlace } of parseJson(text, isShareList, "share texts") ?? []) {
        const place = SHARE_PLACES[SharePlace];
        if (place) shares[place] = { title: Title, url: IconUrl };
      }
    });
  }

  /**
   * Adds the kind to the base number of match pictures. A kind out of range, 0 for example, counts
   * as `eMatchIcon`, so the sum stays among the match pictures.
   */
  getMatchIconSt(kind: number) {
    return EPictureKind.eMatch + (isMatchPicture(kind) ? kind : EMatchIconType.eMatchIcon);
  }

  getMatchIconUrl(kind: number, picId: number) {
    return pictureUrl(this.getMatchIconSt(kind), 3, `picid=${picId}`);
  }

  /**
   * `picName` goes into the query as it is, so it must hold no character that has a meaning there.
   */
  getMatchIconUrlWithPicName(kind: number, picName: string) {
    return pictureUrl(this.getMatchIconSt(kind), 3, `picname=${picName}`);
  }

  getMagicImageUrl(itemId: number) {
    return pictureUrl(EPictureKind.eItem, 0, `picid=${itemId}`);
  }

  requestHelpDescData(subjectId: number) {
    const { requestHelpDescUrl } = NetAddress.instance;
    this.ask(`${requestHelpDescUrl}&subjectid=${subjectId}&categoryid=${kl.CONFIG.CATEGORYID}`, (text) => {
      // The reply is kept as raw text, and the caller gets no signal; whoever shows it reads it
      // from `SOCIA_DATA`.
      kl.DATACENTER.SOCIA_DATA.reportDescription = text;
    });
  }

  getHelpUrlBySubjectId(subjectId: number) {
    const { GAME_ID, GAME_HALLID, GAME_VERSION, SP, OP, CATEGORYID } = kl.CONFIG;
    return (
      `${NetAddress.instance.requestHelpUrl}?gameid=${GAME_ID}&hallid=${GAME_HALLID}&clientver=${GAME_VERSION}` +
      `&sp=${SP}&op=${OP}&subjectid=${subjectId}&categoryid=${CATEGORYID}`
    );
  }

  /** A help or agreement text, at once when it has been asked before. */
  requestSubjectData(subjectId: number, callback: Reply) {
    const { COMMON_DATA } = kl.DATACENTER;
    const known = COMMON_DATA.getSubjectsData(subjectId);
    // An empty stored text counts as unknown and is fetched again.
    if (known) {
      callback(known);
      return;
    }
    coverWhile(request(this.getHelpUrlBySubjectId(subjectId))).then(([status, reply]) => {
      // A status other than 200 and an unreadable reply both end as `undefined`. The check below
      // is for just that, so an empty text is still a valid one.
      const text = status === 200 ? readSubject(reply) : undefined;
      // Nothing is stored and the callback is not called, so the next request for this text tries
      // the web again.
      if (text === undefined) return kl.POPLAYER_MGR?.showToast("内容加载失败，请稍后再试");
      // Stored before the callback runs, so a callback that asks for the same text finds it.
      COMMON_DATA.storeSubjectsData(subjectId, text);
      callback(text);
    });
  }

  upLoadComment(
    questionType: string,
    contact: string,
    content: string,
    image: string | Uint8Array<ArrayBuffer>,
  ) {
    const { GAME_VERSION, SP } = kl.CONFIG;
    const { userID } = kl.DATACENTER.USER_DATA;
    // Escaped here once and in the query a second time. When the receiver decodes the query, it
    // gets back this once-escaped message, which is exactly what the signature covers.
    const message = encodeURIComponent(
      `问题类型：${questionType}，联系方式：${contact}，留言内容：${content}`,
    );
    // Read once, because the signature and `rtime` must hold the same second.
    const time = unixTime();
    // The parts are joined with nothing between them, so their order and their exact spelling are
    // part of the signature.
    const sign = md5([settings.commentKey, message, GAME_VERSION, SP, userID, time].join(""));
    const query =
      `?clientver=${GAME_VERSION}&sp=${SP}&uid=${userID}&rtime=${time}` +
      `&msgcontent=${encodeURIComponent(message)}&msgsubject=&sign=${sign}`;
    // Neither branch passes a callback, so the caller learns nothing of the outcome.
    if (typeof image === "string") kl.PHONE_TOOL.uploadImageFile(EUpload.eComment, query, image, "img");
    else this.httpRequest(NetAddress.instance.uploadCommentUrl + query, undefined, { body: image });
  }

  /** Roughly where the device is, by its network address. */
  requestLocationInfo(callback: (place: { province: string; city: string; city_code: number }) => void) {
    const { LOCATION_AK_ANDROID, LOCATION_AK_IOS, LOCATION_HASH_CODE, PACKAGE_NAME } = kl.CONFIG;
    // Android identifies the app by hash and package name with a semicolon between them, the other
    // branch by the package name alone.
    const query = SystemMgr.isOSAndroid
      ? `ak=${LOCATION_AK_ANDROID}&mcode=${LOCATION_HASH_CODE};${PACKAGE_NAME}`
      : `ak=${LOCATION_AK_IOS}&mcode=${PACKAGE_NAME}`;
    this.ask(`${settings.mapServer}/location/ip?${query}`, (text) => {
      const reply = parseJson(text, isLocation, "tabo-h5 : 定位信息获取错误");
      // Without a reply of the expected shape the callback is not called, so a caller must not
      // wait for it.
      if (!reply) return;
      const { province, city, city_code } = reply.content.address_detail;
      callback({ province, city, city_code });
    });
  }

  /**
   * Here and in `payOk` the promise is returned, so a caller can wait until the reply has been
   * dealt with. A status other than 200 ends it too, without calling back; the three methods below
   * return nothing.
   */
  getBalance(callback: Reply, record: PaymentRecord) {
    return this.pay(NetAddress.instance.getBalanceUrl, callback, record);
  }

  payOk(callback: Reply, record: PaymentRecord) {
    return this.pay(NetAddress.instance.payOkUrl, callback, record);
  }

  payv2(callback: Reply, record: PaymentRecord) {
    this.pay(NetAddress.instance.payv2Url, callback, record);
  }

  moneyNotify(callback: Reply, record: PaymentRecord) {
    this.pay(NetAddress.instance.moneyNotifyUrl, callback, record);
  }

  wxChargeLog(callback: Reply, record: PaymentRecord) {
    this.pay(NetAddress.instance.wxChargeLogUrl, callback, record);
  }

  private pay(url: string, callback: Reply, record: PaymentRecord) {
    const headers = { "Content-Type": "text/plain" };
    // The record travels as JSON labelled as plain text. The callback gets the reply as unparsed
    // text too, for instance `{"balance":3}`.
    return this.ask(url, callback, { body: JSON.stringify(record), headers });
  }

  /** Calls back only when the request succeeds. Done when the reply has been handed on, or there is none. */
  private async ask(url: string, callback: Reply, options?: HttpOptions) {
    const [status, reply] = await request(url, options);
    if (status === 200) guard("http answer", () => callback(reply));
  }
}

/** The password stays here; what travels is a proof of it that is worth nothing a moment later. */
function proof(): string {
  // Read once, since the page can only recompute the hash from the very `time` that stands beside
  // it.
  const time = unixTime();
  // Time and password are joined as text: at 1772370300 with the password `secret`, the hash is
  // taken of `1772370300secret`.
  return `time=${time}&password=${md5(time + kl.DATACENTER.USER_DATA.pwd)}`;
}

/** On the server's clock: it takes no proof from another time, and phones go wrong. */
function unixTime(): string {
  // Whole seconds, rounded down from milliseconds: 1772370300999 gives `1772370300`.
  return String(Math.floor(kl.DATACENTER.COMMON_DATA.nowTime / 1000));
}

/**
 * `picture` is a finished `picid=` or `picname=` pair and goes last; `st` says which kind of
 * picture it is.
 */
function pictureUrl(st: number, mst: number, picture: string): string {
  const { SP, GAME_ID, GAME_HALLID, GAME_VERSION } = kl.CONFIG;
  return (
    `${NetAddress.instance.getSrcServerUrl}?vt=1&st=${st}&uid=${kl.DATACENTER.USER_DATA.userID}&sp=${SP}` +
    `&gid=${GAME_ID}&hid=${GAME_HALLID}&mst=${mst}&clientver=${GAME_VERSION}&${picture}`
  );
}

/** The content travels as a web form writes it. */
function readSubject(reply: string): string | undefined {
  const subject = parseJson(reply, isSubject, "help text");
  try {
    // Pluses must turn into spaces before decoding, or an escaped plus would be lost as well:
    // `a%2Bb+c` gives `a+b c`. Carriage returns are replaced after it, because they arrive as
    // `%0D`. A reply of the wrong shape passes through as `undefined`.
    return subject && decodeURIComponent(subject.content.replaceAll("+", " ")).replaceAll("\r", "\n");
  } catch (error) {
    // `decodeURIComponent` throws on a broken escape such as a lone `%`; the caller then sees the
    // same `undefined` as for a wrong shape.
    logError("help text", error);
    return undefined;
  }
}
