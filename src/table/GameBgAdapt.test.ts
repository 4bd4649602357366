/*
 * Checks which cloth GameBgAdapt asks for at the start, after a change in the settings, and when
 * the chosen one is unknown. The list of cloths and the loading of pictures are replaced, so only
 * the choice is tested.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/session";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { edition } from "../core/kit";
import { kl } from "../core/kl";
import { MultiCategoryResourceManager } from "../core/MultiCategoryResourceManager";
import { clock, Sprite, scenes } from "../engine";
import { gameBackground } from "./GameBgAdapt.prefab";

const cloths = MultiCategoryResourceManager.instance;
const setRemote = vi.fn();

beforeEach(() => {
  newSession();
  setRemote.mockReset().mockResolvedValue(true);
  vi.spyOn(Sprite.prototype, "setRemote").mockImplementation(setRemote);
  vi.spyOn(cloths, "loadCategoryConfig").mockResolvedValue();
  // Ids 1 to 3 are known cloths; any other has no category and so no picture address.
  vi.spyOn(cloths, "getCategoryForResource").mockImplementation((id) => (id <= 3 ? "gamebg" : undefined));
  vi.spyOn(cloths, "getPictureUrl").mockImplementation((id) => `${id}.png`);
});
afterEach(() => void vi.restoreAllMocks());

const choose = async (index?: number) => {
  EventMgr.emit(EventDefs.Global.change_deskbg_index, index);
  await vi.waitFor(() => {});
};

test("the table wears the cloth that the player has chosen, and its own when there is none", async () => {
  kl.AUDIO_MGR.getSettingData().bgIdx = 1;
  const cloth = gameBackground("bg_game", edition());
  scenes.show(cloth);
  clock.advance(0.1);
  // Indexes count from 0 and ids from 1, so index 1 asks for 2.png.
  await vi.waitFor(() => expect(setRemote).toHaveBeenLastCalledWith("2.png"));
  await choose(2);
  expect(setRemote).toHaveBeenLastCalledWith("3.png");
  const { picture } = cloth.get(Sprite)!;
  // Cleared, so that only a real return to the plain cloth can bring the picture back. Index 7
  // gives the unknown id 8, and the count of loads stays at 2.
  cloth.get(Sprite)!.picture = undefined;
  await choose(7);
  expect([setRemote.mock.calls.length, cloth.get(Sprite)!.picture]).toEqual([2, picture]);
});
