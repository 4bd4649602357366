import { type Box, DESIGN } from "../../../engine";
import { kl } from "../../kl";
import { NetAddress } from "../../NetAddress";
import type { WechatProfile, WechatUser } from "../SdkFactory";
import { type UserInfoButton, type WechatError, wx } from "./WechatApi";

/** Of the picture on the button, in the device's own pixels. */
const PICTURE = { width: 495, height: 153 };

type Heard = (profile: Partial<WechatProfile>) => void;

let loginButton: UserInfoButton | undefined;

/** Without the player's permission it has to wait until he presses the platform's button; he is told of it before. */
export function getUserInfo(
  onSuccess: Heard,
  onFail: (error: WechatError) => void,
  onComplete = () => {},
  beforeButton = () => {},
) {
  const askPlayer = () => {
    beforeButton();
    loginButton?.destroy();
    const button = layLoginButton();
    loginButton = button;
    button.onTap((answer) => {
      if (answer.userInfo) {
        button.destroy();
        loginButton = undefined;
        onSuccess(answer);
      } else onFail(answer);
      onComplete();
    });
  };
  const ends = { success: onSuccess, fail: onFail, complete: onComplete };
  wx().getSetting({
    success: ({ authSetting }) =>
      authSetting["scope.userInfo"]
        ? wx().getUserInfo({ withCredentials: true, lang: "zh_CN", ...ends })
        : askPlayer(),
    fail: askPlayer,
  });
}

function layLoginButton() {
  const { pixelRatio, windowWidth, windowHeight } = wx().getWindowInfo();
  const { weChatLoginBtnUrl, weChatLoginNoctarBtnUrl } = NetAddress.instance;
  const width = PICTURE.width / pixelRatio;
  const height = PICTURE.height / pixelRatio;
  const foot = (kl.CONFIG.isPelora ? 0.94 : 0.8) * windowHeight;
  return wx().createUserInfoButton({
    type: "image",
    image: kl.CONFIG.isNoctar ? weChatLoginNoctarBtnUrl : weChatLoginBtnUrl,
    withCredentials: true,
    style: { left: (windowWidth - width) / 2, top: foot - height, width, height },
  });
}

/**
 * Lays an unseen button of the platform over a part of the screen: only there a player hands his profile over. What it
 * returns takes the button away.
 */
export function layProfileButton(box: Box, heard: (user: WechatUser) => void): () => void {
  const { windowHeight } = wx().getWindowInfo();
  const scale = windowHeight / DESIGN.height;
  const button = wx().createUserInfoButton({
    type: "text",
    text: "",
    withCredentials: false,
    // The platform counts from the top.
    style: {
      left: box.x * scale,
      top: windowHeight - (box.y + box.height) * scale,
      width: box.width * scale,
      height: box.height * scale,
    },
  });
  button.onTap(({ userInfo }) => userInfo && heard(userInfo));
  return () => button.destroy();
}
