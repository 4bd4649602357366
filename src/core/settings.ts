/** The operator's own values. A build takes them from its `VITE_…` variables, which the README lists. */
const env: Partial<Record<string, string>> = import.meta.env ?? {};

export const settings = {
  packageName: env.VITE_PACKAGE_NAME || "com.example.guandan",

  /** Keys of the map service, and the certificate that the Android key is bound to. */
  locationKeyIos: env.VITE_LOCATION_KEY_IOS || "0".repeat(32),
  locationKeyAndroid: env.VITE_LOCATION_KEY_ANDROID || "0".repeat(32),
  locationCertificate: env.VITE_LOCATION_CERTIFICATE || Array(20).fill("00").join(":"),

  /** The mini game and what its platform keeps for it. */
  wxAppId: env.VITE_WX_APPID || `wx${"0".repeat(16)}`,
  wxChargeId: env.VITE_WX_CHARGE_ID || "0".repeat(10),
  wxShareImageId: env.VITE_WX_SHARE_IMAGE_ID || "A".repeat(24),

  /** Where events are filed for the ad-attribution SDK. */
  attributionSetId: env.VITE_ATTRIBUTION_SET_ID || "0".repeat(10),
  attributionKey: env.VITE_ATTRIBUTION_KEY || "0".repeat(32),
};
