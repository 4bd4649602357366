import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { platform } from "../platform";

/** What the login will tell of the device. One without a network is told so at once. */
export function noteDevice() {
  const { COMMON_DATA } = kl.DATACENTER;
  kl.PHONE_TOOL.getTerminalInfo((model) => {
    COMMON_DATA.terminalInfo = kl.PHONE_TOOL.convertTerminalInfo(model);
  });
  kl.PHONE_TOOL.getNetWorkType((name) => {
    COMMON_DATA.networkTypeName = name;
  });
  if (platform.network.isOnline) return;
  console.warn("设备未连接互联网");
  EventMgr.emit(EventDefs.Net.connect_fail);
}
