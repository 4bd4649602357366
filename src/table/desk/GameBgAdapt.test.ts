/*
 * Checks which cloth the table wears, without fetching a picture: the spies give addresses to ids
 * up to 3 and collect in shown what reaches the sprite.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../../test/unit/session";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { edition } from "../../core/kit";
import { kl } from "../../core/kl";
import { MultiCategoryResourceManager } from "../../core/MultiCategoryResourceManager";
import { Sprite, scenes } from "../../engine";
import { gameBackground } from "./GameBgAdapt.prefab";

const cloths = MultiCategoryResourceManager.instance;
let shown: string[];

beforeEach(() => {
  newSession();
  shown = [];
  vi.spyOn(Sprite.prototype, "setRemote").mockImplementation(async (address) => {
    const url = await address;
    if (url) shown.push(url);
    return !!url;
  });
  // The id is the chosen index plus one, so index 1 leads to "2.png", while index 7 asks for id 8
  // and finds nothing.
  vi.spyOn(cloths, "getPictureUrl").mockImplementation(async (id) => (id <= 3 ? `${id}.png` : undefined));
});

const choose = async (index?: number) => {
  EventMgr.emit(EventDefs.Global.change_deskbg_index, index);
  await vi.waitFor(() => {});
};

test("the table wears the cloth that the player has chosen, and its own when there is none", async () => {
  // Set before the scene is shown, because the choice is read when the component is enabled.
  kl.AUDIO_MGR.getSettingData().bgIdx = 1;
  const cloth = gameBackground("bg_game", edition());
  scenes.show(cloth);
  // Before the first frame is drawn.
  await vi.waitFor(() => expect(shown).toEqual(["2.png"]));
  await choose(2);
  await vi.waitFor(() => expect(shown).toEqual(["2.png", "3.png"]));
  const { picture } = cloth.get(Sprite)!;
  // Emptied first, so that the picture found afterwards must have been put back by the failed
  // choice.
  cloth.get(Sprite)!.picture = undefined;
  await choose(7);
  await vi.waitFor(() => expect(cloth.get(Sprite)!.picture).toBe(picture));
  expect(shown).toHaveLength(2);
});
