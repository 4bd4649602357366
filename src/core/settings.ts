import { platform } from "../platform";

/** The operator's own values. A build takes them from its `VITE_…` variables, which the README lists. */
const env: Partial<Record<string, string>> = import.meta.env ?? {};

/** Where `npm start` has its server. */
const LOCAL = "http://localhost:8080";

/** A server that the build does not name is the one that served the page. */
const page = platform.address.origin || LOCAL;

const serversOf = (prefix: string) => ({
  game: env[`${prefix}_GAME_SERVER`] || page.replace(/^http/, "ws"),
  web: env[`${prefix}_WEB_SERVER`] || page,
  api: env[`${prefix}_API_SERVER`] || page,
  resource: env[`${prefix}_RESOURCE_SERVER`] || page,
});

export const settings = {
  /** Without a payment service a stand-in takes its place, and the servers are those of the test mode. */
  isTestMode: env.VITE_TEST_MODE === "on",
  /** Whether anything is sold for money. */
  canCharge: env.VITE_CHARGING !== "off",
  /** Whether players may share the game, which only the mini game can. */
  canShare: platform.kind === "minigame" && env.VITE_SHARING !== "off",
  /** Whether players may watch videos for awards. */
  hasVideos: env.VITE_VIDEO_ADS === "on",
  /** The ad networks' ids of the places where videos are offered: "win=…|lose=…". */
  videoUnits: {
    wechat: env.VITE_VIDEO_UNITS_WX || "",
    android: env.VITE_VIDEO_UNITS_ANDROID || "",
    ios: env.VITE_VIDEO_UNITS_IOS || "",
  },

  /** Six letters and digits that a request for a friends' room names. */
  roomPassword: env.VITE_ROOM_PASSWORD || "0".repeat(6),

  packageName: env.VITE_PACKAGE_NAME || "com.example.guandan",
  /** With it installed games check what they update themselves with. */
  updateKey: env.VITE_UPDATE_KEY || "",

  servers: serversOf("VITE"),
  testServers: serversOf("VITE_TEST"),
  /** The list of the outside SDKs that the app shares data with. */
  sdkListPage: env.VITE_SDK_LIST_PAGE || "",
  /** Where customer service can be written to, and a picture of the code by which it is found on WeChat. */
  serviceMail: env.VITE_SERVICE_MAIL || "service@example.com",
  serviceCode: env.VITE_SERVICE_CODE || "",
  /** Agreed with the web service: goes into the signature of feedback. */
  commentKey: env.VITE_COMMENT_KEY || "",

  /** The map service tells roughly where a network address is. */
  mapServer: env.VITE_MAP_SERVER || page,
  /** Keys of the map service, and the certificate that the Android key is bound to. */
  locationKeyIos: env.VITE_LOCATION_KEY_IOS || "0".repeat(32),
  locationKeyAndroid: env.VITE_LOCATION_KEY_ANDROID || "0".repeat(32),
  locationCertificate: env.VITE_LOCATION_CERTIFICATE || Array(20).fill("00").join(":"),

  /** Who owns, publishes and runs each edition, and under which numbers: one fact a line, "|" between them. */
  legalFacts: {
    classic: env.VITE_LEGAL_FACTS || "",
    lumo: env.VITE_LEGAL_FACTS_LUMO || "",
    noctar: env.VITE_LEGAL_FACTS_NOCTAR || "",
  },

  /** The mini game and what its platform keeps for it. */
  wxAppId: env.VITE_WX_APPID || "",
  wxChargeId: env.VITE_WX_CHARGE_ID || "0".repeat(10),
  /** By this id a partner's mini program says that it has sent the player: ten letters and digits. */
  partnerId: env.VITE_PARTNER_ID || "0".repeat(10),
  wxShareImageId: env.VITE_WX_SHARE_IMAGE_ID || "A".repeat(24),
  /** The operator's customer service in the platform's chat for companies, and his number there. */
  wxServiceChat: env.VITE_WX_SERVICE_CHAT || "",
  wxCorpId: env.VITE_WX_CORP_ID || "",

  /** Where events are filed for the ad-attribution SDK. */
  attributionSetId: env.VITE_ATTRIBUTION_SET_ID || "0".repeat(10),
  attributionKey: env.VITE_ATTRIBUTION_KEY || "0".repeat(32),
};
