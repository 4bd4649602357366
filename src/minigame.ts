// The mini game's entry: what the game stands on is in place before anything else loads.
import "./platform/newerJavaScript";
import "./platform/minigame/install";
import "./core/phone/wechat/WechatSDK";
import "./shop/WechatPaySDK";
import "./main";
