/*
 * Puts together the rule for a friends' room and asks the server to make it, or opens the keypad
 * for the number of a friend's room. Tabs and toggles both end in choose, which merges the change
 * into the rule of the current mode and then shows the result on the toggles. Each mode keeps its
 * own rule while the screen lives, so a look at another tab loses nothing, except that turning to
 * the duplicate lays its starting values over what was chosen. The layout is worked out apart from
 * this, by fit, on loading and on each resize.
 */
import { WayBack } from "../common/WayBack";
import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { preloadTable } from "../core/preloadTable";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { EKeypadType, EPlayLog } from "../core/TypeDefs";
import { getAspectRatio, getMinScale } from "../core/utils/screen";
import { type TabEntry, Tabs } from "../core/widgets/Tabs";
import { Layout, tween } from "../engine";
import { RuleToggle } from "./RuleToggle";
import { CHECKS, DUPLICATE, LAST_LEVEL, MODES, type Mode, type RoomRule, ruleToSend } from "./roomRule";

const { Hall } = PrefabConf;
const { private_ai_join } = StorageKeys.Guide;

const TABS: readonly (TabEntry & { mode: Mode })[] = [
  { mode: "classic", text: "经典玩法", icon: "rooms/mode-classic" },
  { mode: "casual", text: "休闲玩法", note: "（随机级牌）", icon: "rooms/mode-casual" },
  { mode: "turnRound", text: "团团转", icon: "rooms/mode-turn" },
  { mode: "duplicate", text: "复式", icon: "rooms/mode-duplicate" },
];

/** Between the check boxes that every room has. The classic room has one more. */
const SPACING = { classic: 35, others: 75 };

/**
 * Where the parts stand, from the middle of the body. Squarer screens have the kinds of rooms above the rule, which can
 * be larger then.
 */
const BESIDE = { scale: 1, x: 0, y: 0, columns: 1, modes: { x: -653, y: 1 }, buttons: 0 };
const ABOVE = { scale: 1.18, x: -126, y: -50, columns: 4, modes: { x: -401, y: 108 }, buttons: -30 };
const NARROW = 1.5;

/** The player opens a room by rules of his own, or joins a friend's. */
export class InviteCreateRoom extends WayBack {
  /**
   * Only the outer object is copied, so the entries are at first the shared ones of MODES. Nothing
   * may write into them: choose puts a new object in place instead, and the next screen starts
   * from unchanged rules.
   */
  private readonly rules: Record<Mode, RoomRule> = { ...MODES };
  private mode: Mode = "classic";

  override onLoad() {
    for (const toggle of this.toggles) {
      toggle.listen((part) => {
        // The key alone counts, not its value, so the first tap on the box ends the tip whether it
        // ticks or clears it.
        if ("allowAI" in part) this.dismissTip();
        this.choose(part);
      });
    }
    this.at("body/tip_ai").active = !LocalStorageMgr.getBoolean(private_ai_join);
    const tabs = this.part("body/modes", Tabs<(typeof TABS)[number]>);
    tabs.show(TABS, ({ mode }) => this.turnTo(mode));
    tabs.choose(TABS[0]!);
    this.node.on("resized", this.fit, this);
    // The event tells only of later changes, so the first layout is done by hand.
    this.fit();
  }

  clickBtnBack() {
    this.onClickCloseBtn();
  }

  /** The table is being fetched while the server makes the room. The hall leads there. */
  async onClickCreateRoom() {
    // The same finished rule goes to the preloading and to the server, so the table fetched is the
    // one for the room asked for.
    const rule = ruleToSend(this.rules[this.mode]);
    preloadTable(rule);
    await ask({
      send: () => kl.NET.GUANDAN_INVITE_PROXY.createRoomReq(rule),
      answer: EventDefs.Invite.room_info,
      text: "创建房间中，请稍后……",
    });
  }

  onClickEnterRoom() {
    kl.POPLAYER_MGR?.open(Hall.input_password, { type: EKeypadType.eRoomNo });
  }

  onClickMyStandings() {
    kl.POPLAYER_MGR?.open(Hall.play_logs, { from: EPlayLog.eRoom });
  }

  private get toggles() {
    return this.at("body/rule").inChildren(RuleToggle);
  }

  private turnTo(mode: Mode) {
    // This must come before choose, which reads and writes the rule of the current mode.
    this.mode = mode;
    for (const name of Object.keys(MODES)) this.at(`body/rule/${name}`).active = name === mode;
    const isClassic = mode === "classic";
    this.at(`body/rule/common/${CHECKS.tributeLimit.text}`).active = isClassic;
    this.part("body/rule/common", Layout).spacingX = isClassic ? SPACING.classic : SPACING.others;
    this.choose(mode === "duplicate" ? DUPLICATE : {});
  }

  private choose(part: RoomRule) {
    const rule = { ...this.rules[this.mode], ...part };
    this.rules[this.mode] = rule;
    for (const toggle of this.toggles) toggle.show(rule);
    // With 过A, overNum is 14, the last level, and the box appears. With another goal it is hidden,
    // but its value stays in the stored rule.
    this.at("body/rule/classic/overAReset").active = rule.overNum === LAST_LEVEL;
  }

  /** Who has seen what the box is for needs no telling. */
  private dismissTip() {
    // The flag is stored before the fade starts. A second tap therefore stops here, and neither
    // starts another fade nor looks for a tip that is already destroyed.
    if (LocalStorageMgr.getBoolean(private_ai_join)) return;
    LocalStorageMgr.setItem(private_ai_join, true);
    const tip = this.at("body/tip_ai");
    tween(tip)
      .to(0.5, { opacity: 0 })
      .call(() => tip.destroy())
      .start();
  }

  private fit() {
    // A ratio of 1.33 takes ABOVE, while 1.5 and more take BESIDE. The shift is multiplied by the
    // final size: with a minimum scale of 1, ABOVE puts the body at x -148.68 and y -59.
    const { scale, x, y, columns, modes, buttons } = getAspectRatio() < NARROW ? ABOVE : BESIDE;
    const size = getMinScale() * scale;
    Object.assign(this.at("body"), { scale: size, x: x * size, y: y * size });
    Object.assign(this.at("body/modes"), modes);
    Object.assign(this.part("body/modes", Layout), { type: "grid", columns, spacingX: 14 });
    this.at("body/buttons").y = buttons;
    this.at("body/buttons/btn_standings").x = modes.x;
  }
}
