/*
 * Fills the middle of the hall with the entries the server lists and leads taps on them onward. A
 * list comes by event, or from HALL_DATA when the scene calls updateContent, and both ways end in
 * onModuleEntryInfo. That method loads the prefabs, checks that no newer list has come meanwhile,
 * and only then replaces the icons. Loaded prefabs are held in one list until the component is
 * destroyed.
 */
import { rainGold } from "../common/effects/rainGold";
import { ModuleJump } from "../common/zones/ModuleJump";
import { bundleMgr } from "../core/BundleMgr";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { listen } from "../core/listen";
import { PrefabConf } from "../core/PrefabConf";
import type { Award } from "../core/popups/awards";
import { PopComponent } from "../core/popups/PopComponent";
import { game, type Node, type Prefab, scenes, tween } from "../engine";
import { EEntryCategory, EHallMiddleIconType, EHallModuleId } from "../wire/hall";
import { EMagicEventSubType } from "../wire/items";
import type { JumpRecord } from "../wire/jumps";
import type { RspModuleEntryInfo } from "../wire/messages";
import { fitHall } from "./fitHall";
import { HallMiddleIcon } from "./HallMiddleIcon";
import type { HallScene } from "./HallScene";
import { HallTopMenu } from "./HallTopMenu";
import { isTutorialDue, type MiddleEntry, middleEntries } from "./middleEntries";
import { playDragons } from "./playDragons";

const { gamezone_list, gamezone_icon } = PrefabConf.Hall;
const LOADED_EARLY = [gamezone_list, gamezone_icon];

const { Dialog, Lobby } = EventDefs;

declare module "../core/EventDefs" {
  interface EventArgs {
    /** A new player has closed the dialog of an award. */
    "Dialog.close_newuser_gift_dialog": [gift: Award];
  }
}

/**
 * Entries that the hall scene handles itself; clickEntry looks here first and turns to JUMPS for
 * the rest.
 */
const TAPS: Partial<Record<number, EHallMiddleIconType>> = {
  [EHallModuleId.eMatch]: EHallMiddleIconType.eMatchIcon,
  [EHallModuleId.eRoomFriend]: EHallMiddleIconType.eInviteIcon,
  [EHallModuleId.eRoomMatching]: EHallMiddleIconType.eClassicIcon,
};

/** The other entries lead out of the hall. */
const JUMPS: Partial<Record<number, JumpRecord>> = {
  [EHallModuleId.eMatchNormal]: { type: "matchList", matchType: "IMInfoList" },
  [EHallModuleId.eMatchPrize]: { type: "matchList", matchType: "IMPrizeMatchList" },
  [EHallModuleId.eMatchSelfBuild]: { type: "matchList", matchType: "IMSelfMatchList" },
  [EHallModuleId.eKovVipZone]: { type: "kovVipZone" },
  [EHallModuleId.eVipZone]: { type: "vipZone" },
};

/** All that stands in the hall. The server decides what there is in its middle. */
export class HallContent extends PopComponent {
  /**
   * Set by updateContent. Before that, a tap on an entry from TAPS does nothing.
   */
  private target?: HallScene;
  /** What the middle shows, as text. Whatever an earlier list brings late has no place any more. */
  private shown = "";
  private isDragonPlaying = false;
  /** What opens at once for as long as the hall stands. */
  private readonly kept: Prefab[] = [];

  override onLoad() {
    this.fit();
    for (const { path } of LOADED_EARLY) this.keep(path);
  }

  override onDestroy() {
    // The splice empties the list while handing out its prefabs, so none can be released twice.
    for (const prefab of this.kept.splice(0)) prefab.release();
  }

  override onEnable() {
    game.on("resized", this.fit, this);
    listen(this, {
      [Lobby.module_entry_list]: (list) => this.onModuleEntryInfo(list),
      [Dialog.close_newuser_award_dialog]: (gift) => this.onCloseNewUserGiftDialog(gift),
    });
  }

  override onDisable() {
    // Needs the same function and target as the call in onEnable, or the listener would stay.
    game.off("resized", this.fit, this);
  }

  updateContent(target: HallScene) {
    this.target = target;
    // The list may have come before this component listened. If it comes again by event, the
    // comparison with shown drops the repetition.
    const known = kl.DATACENTER.HALL_DATA.moduleEntryMap.get(EEntryCategory.eMiddle);
    if (known) this.onModuleEntryInfo(known);
  }

  private async keep(path: string | undefined) {
    // A failed load becomes undefined, which leaves one place empty instead of failing the whole
    // list.
    const prefab = path ? await bundleMgr.loadPrefab(path).catch(() => undefined) : undefined;
    // If the component went during the load, onDestroy has already run and would not release this
    // prefab, so it is released here.
    if (!this.isValid) prefab?.release();
    else if (prefab) this.kept.push(prefab);
    return prefab;
  }

  private fit() {
    fitHall(this.node);
  }

  private async onModuleEntryInfo(list: RspModuleEntryInfo) {
    if (list.category !== EEntryCategory.eMiddle) return;
    const { HALL_DATA, USER_DATA } = kl.DATACENTER;
    const { playTypeMsgList } = HALL_DATA;
    // The play types are part of the text, because the same entries with other play types give
    // other icons.
    const wanted = JSON.stringify([list.moduleEntry, playTypeMsgList]);
    if (wanted === this.shown) return;
    // Set before the wait, so that it also marks the newest list. If list A is loading when B
    // comes, shown holds B's text, and A finds the difference after its wait and stops.
    this.shown = wanted;
    // Where isTutorialDue gives no answer, the earlier value stays.
    USER_DATA.isFirstSeqBomb = isTutorialDue(playTypeMsgList) ?? USER_DATA.isFirstSeqBomb;
    const slots = this.at("hall_middle").children;
    const entries = middleEntries(list.moduleEntry, playTypeMsgList).slice(0, slots.length);
    // Promise.all keeps the order of the entries, so an index means the same entry, prefab and
    // place below.
    const prefabs = await Promise.all(entries.map(({ path }) => this.keep(path)));
    if (!this.isValid || this.shown !== wanted) return;
    // Cleared only after the load, so the old icons stay visible until the new ones are ready.
    for (const slot of slots) slot.removeAllChildren();
    for (const [index, entry] of entries.entries()) {
      const icon = prefabs[index]?.make().get(HallMiddleIcon);
      if (!icon) continue;
      icon.setData(entry);
      icon.setBtnCallBack(() => this.clickEntry(entry));
      slots[index]!.addChild(icon.node);
      arrive(icon.node, index);
    }
    center(this.at("hall_middle"), slots.slice(0, entries.length));
    scenes.preload("GameScene");
    if (kl.CONFIG.isNoctar) this.playDragons();
  }

  private async playDragons() {
    // The dragons may still be playing when another list arrives; a second run beside the first
    // would mix up their turns.
    if (this.isDragonPlaying) return;
    this.isDragonPlaying = true;
    await playDragons(this);
    this.isDragonPlaying = false;
  }

  /** A new player's first gold rains onto his counter. */
  private onCloseNewUserGiftDialog({ msg }: Award) {
    if (msg.eventSubType !== EMagicEventSubType.eRegisterAward) return;
    rainGold(this.node, this.part("hall_top_menu", HallTopMenu).getIconGoldPos());
  }

  private clickEntry({ entry: { moduleId }, playType }: MiddleEntry) {
    const type = TAPS[moduleId];
    // An id in neither table still reaches handlerJump, with an empty record "{}".
    if (type) this.target?.hallMiddleIconClick(type, playType);
    else this.part("", ModuleJump).handlerJump(JSON.stringify(JUMPS[moduleId] ?? {}));
  }
}

/** The entries come up quickly one after another. */
function arrive(icon: Node, place: number) {
  Object.assign(icon, { opacity: 0, scale: 0.92 });
  // The delay grows by 0.03 seconds a place: the sixth icon starts after 0.15 and is complete
  // after 0.33.
  tween(icon)
    .delay(0.03 * place)
    .to(0.18, { opacity: 255, scale: 1 }, { ease: "quadOut" })
    .start();
}

/** A short list stands in the middle of the room that there is. */
function center(room: Node, used: readonly Node[]) {
  if (used.length === 0) return;
  const left = Math.min(...used.map(({ x, width }) => x - width / 2));
  const right = Math.max(...used.map(({ x, width }) => x + width / 2));
  // The middle of the room is reckoned from its anchor. A room 1092 wide with anchorX 482/1092 has
  // it at 546 - 482 = 64. A single place at x -336, 292 wide, has its centre at -336, so the shift
  // is 400. Repeating this moves nothing, since it measures from where the places now stand.
  const shift = (0.5 - room.anchorX) * room.width - (left + right) / 2;
  for (const slot of room.children) slot.x += shift;
}
