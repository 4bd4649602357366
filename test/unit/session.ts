/*
 * Puts fresh game records on the shared kl object, together with mocks for the pop-up layer and
 * the network proxies. Code that runs afterwards finds them through kl, while the test holds the
 * same instances through the return value, so a change on one side shows on the other.
 */
import { vi } from "vitest";
import { CardUtilsNew } from "../../src/cards/CardUtilsNew";
import { GameData } from "../../src/cards/GameData";
import { AudioMgr } from "../../src/common/sound/AudioMgr";
import { ConfigDef } from "../../src/core/ConfigDef";
import { kl } from "../../src/core/kl";
import { LocalStorageMgr } from "../../src/core/storage/LocalStorageMgr";
import { Utils } from "../../src/core/utils/Utils";
import { WapTools } from "../../src/core/WapTools";
import { CommonData } from "../../src/net/records/CommonData";
import { HallData } from "../../src/net/records/HallData";
import { RollMsgData } from "../../src/net/records/RollMsgData";
import { UserData } from "../../src/net/records/UserData";

export { receive } from "./receive";

/** Records as a new process has them, and a pop-up layer and proxies that only listen. */
export function newSession() {
  // Emptied before the constructors below run, so that none of them can find what an earlier test
  // stored.
  LocalStorageMgr.clear();
  const popLayer = {
    showToast: vi.fn(),
    showCommonDialog1: vi.fn(),
    showLoadingLayer: vi.fn(),
    hideLoadingLayer: vi.fn(),
    hideFlashLoading: vi.fn(),
  };
  // One object serves as both proxies below, so a call through either is counted on the same
  // mocks.
  const requests = { buy: vi.fn(), buyMagicReq: vi.fn(), chargeMoneyInfoReq: vi.fn() };
  const records = {
    USER_DATA: new UserData(),
    HALL_DATA: new HallData(),
    COMMON_DATA: new CommonData(),
    GAME_DATA: new GameData(),
    ROLLMSG_DATA: new RollMsgData(),
    SOCIA_DATA: { reportDescription: "" },
  };
  // Replaces these keys only: whatever else was set on kl stays.
  Object.assign(kl, {
    CONFIG: new ConfigDef(),
    UTILS: Utils,
    WAP_TOOLS: new WapTools(),
    DATACENTER: records,
    AUDIO_MGR: new AudioMgr(),
    CARD_UTILS: new CardUtilsNew(),
    POPLAYER_MGR: popLayer,
    NET: {
      isWanted: true,
      pauseMsgConsume: vi.fn(),
      resumeMsgConsume: vi.fn(),
      MAGIC_PROXY: requests,
      DEPOSITE_PROXY: requests,
    },
  });
  return { ...records, popLayer, requests };
}
