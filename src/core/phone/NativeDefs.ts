/** Calls of the native host's SDK side. */
export const NativeSdks = {
  initBaseInfo: "initBaseInfo",
  login: "login",
  logout: "logout",
  charge: "charge",
  showNativeAd: "showNativeAd",
  hideNativeAd: "hideNativeAd",
  exit: "exit",
  loginGameSuccess: "loginGameSuccess",
  shareForMiniGame: "shareForMiniGame",
  shareAppMessage: "shareAppMessage",
  openCustomerServiceChat: "openCustomerServiceChat",
  launchMiniProgram: "launchMiniProgram",
  openAppStoreForUpdate: "openAppStoreForUpdate",
} as const;

/** What the native host's SDK side says by itself, each with one JSON text. */
export const NativeSdkCallback = {
  LoginCallback: "LoginCallback",
  ExitCallback: "ExitCallback",
  ChargeCallback: "ChargeCallback",
  AdCallback: "AdCallback",
  AdReportCallback: "AdReportCallback",
  UploadImageCallback: "UploadImageCallback",
} as const;

/** Calls of the native host's device tools; an answer comes back under the name of its call. */
export const NativeTools = {
  phoneVibrate: "phoneVibrate",
  getModel: "getModel",
  getBrand: "getBrand",
  getUniqueID: "getUniqueID",
  getUUID: "getUUID",
  getIDFA: "getIDFA",
  getTrackId: "getTrackId",
  getIPAddress: "getIPAddress",
  getNetWorkType: "getNetWorkType",
  getOSVersion: "getOSVersion",
  getTerminalInfo: "getTerminalInfo",
  chooseImageFromPhone: "chooseImageFromPhone",
  uploadFile: "uploadFile",
  copyToClipboard: "copyToClipboard",
  captureScreen: "captureScreen",
  captureScreenToPhotosAlbum: "captureScreenToPhotosAlbum",
  installApk: "installApk",
  checkApkInstalled: "checkApkInstalled",
  startUpApk: "startUpApk",
  exitApp: "exitApp",
  restartApp: "restartApp",
  showToast: "showToast",
  saveSplashSdkType: "saveSplashSdkType",
  agreePrivacyPolicy: "agreePrivacyPolicy",
  checkBootPermission: "checkBootPermission",
  isWXAppInstalled: "isWXAppInstalled",
  getVersionCode: "getVersionCode",
  getVersionName: "getVersionName",
} as const;
