/*
 * Sets up a complete table for tests: a pop layer, mocked requests and reports, the desk's scene
 * and a running deal. `layTable` returns all of it together with `begin`, which starts a further
 * deal on the same desk. `arrivals` is for tests that make the desk load a screen later.
 */
import { vi } from "vitest";
import { startDeal } from "../../../test/unit/deal";
import { newPopLayer } from "../../../test/unit/popLayer";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { scenes } from "../../engine";
import { GameDesk } from "./GameDesk";
import layout from "./GameDesk.prefab";

type Fields = Parameters<typeof startDeal>[0];

/** A desk with its four seats and a deal on it, and what it asks the server. */
export async function layTable(fields: Fields = {}) {
  const session = await newPopLayer();
  const sent = {
    useMagicReq: vi.fn(),
    magicInfoReq: vi.fn(),
    lobbyReq: vi.fn(),
    roomActionReq: vi.fn(),
    guandanUserInfoReq: vi.fn(),
    settleCardReq: vi.fn(),
    useInteracMagicReq: vi.fn(),
    buyMagicReq: vi.fn(),
    gameZoneChatMsgReq: vi.fn(),
    gameZoneChatListReq: vi.fn(),
    pauseMsgConsume: vi.fn(),
  };
  // The proxies share one object, so a test finds a call under its name whichever proxy it went
  // through. Two proxies with a method of the same name would be counted together.
  Object.assign(kl.NET, sent, {
    MAGIC_PROXY: sent,
    LOBBY_PROXY: sent,
    USER_PROXY: sent,
    GUANDAN_PROXY: sent,
    GUANDAN_INVITE_PROXY: sent,
  });
  const report = vi.fn();
  Object.assign(kl, { REPORT_MGR: { report } });
  // Toasts are recorded but not shown, so they add nothing to the layer.
  const toast = vi.spyOn(session.layer, "showToast").mockResolvedValue();

  const root = layout(edition());
  scenes.show(root);
  const desk = root.get(GameDesk)!;
  await desk.initAllPlayer();
  // Without an argument the first deal's fields are used again; fields passed in replace them and
  // are not merged.
  const begin = async (more: Fields = fields) => {
    const start = startDeal(more);
    await desk.onGameStart(start);
    return start;
  };
  return { ...session, desk, sent, report, toast, begin, start: await begin() };
}

/** Until the screens that were asked for have come. */
export async function arrivals() {
  await vi.dynamicImportSettled();
  // A real timer lets the code that waited for the import run on, so `setTimeout` must not be
  // faked.
  await new Promise((resolve) => setTimeout(resolve, 1));
}
