/*
 * Shows an invitation activity: a row of slots for friends, the award, and one button whose
 * wording and effect follow the status of the task. show() keeps the detail, fills the slots
 * through showFriend and sets the button; clickBtnShare later reads the kept detail to choose
 * between claiming and sharing. fit() doesn't depend on that data: it places the panels by the
 * width of the node, once on loading and again on each resize.
 */
import { PlayerHead } from "../../common/players/PlayerHead";
import { ask } from "../../core/ask";
import { EventDefs } from "../../core/EventDefs";
import { edition, showIcon } from "../../core/kit";
import { kl } from "../../core/kl";
import { DUDAV } from "../../core/phone/DUDAV";
import { SystemMgr } from "../../core/phone/SystemMgr";
import { isNumber, listOf, optional, parseJson, recordOf } from "../../core/utils/json";
import { Button, Label, type Node } from "../../engine";
import { EActivityReqType, ETaskStatus } from "../../wire/activities";
import { EBonusReqType } from "../../wire/bonuses";
import { CAME } from "../../wire/items";
import type { RspActivityDetail } from "../../wire/messages";
import { ActivityPage } from "./ActivityPage";

interface Friend {
  userId?: number;
  icon?: number;
  headID?: number;
}

/**
 * Fields may be absent from an entry; showFriend then takes 0 in their place, and a userId of 0
 * counts as nobody.
 */
const isFriends = listOf(
  recordOf<Friend>({
    userId: optional(isNumber),
    icon: optional(isNumber),
    headID: optional(isNumber),
  }),
);

/** From here on the award has room beside the friends. */
const WIDE = 900;
const TITLE_WIDTH = 800;
const GAP = 20;
/** How large the friends may be above the button. */
const LOW = 0.86;

/** What the button says. */
const ACTIONS: Partial<Record<number, string>> = {
  [ETaskStatus.eOpen]: "邀请好友",
  [ETaskStatus.eReady]: "领取奖励",
  [ETaskStatus.eTaken]: "已完成",
};

/** Friends whom the player has brought, and the award for all of them. */
export class ActivityContentShare extends ActivityPage {
  private detail: RspActivityDetail | undefined;

  override onLoad() {
    this.node.on("resized", this.fit, this);
    this.fit();
  }

  /** Where there is no room for it, the title alone tells of the award. */
  private fit() {
    const { width } = this.node;
    const isWide = width >= WIDE;
    const friends = this.at("ndUserPanel");
    const button = this.at("btn_share");
    const award = this.at("award");
    // GAP stays free at both ends and, when wide, once more between friends and button. Friends
    // that have to shrink to this room when wide therefore leave air at 60 / 3 = 20, which is GAP
    // again.
    const room = width - 2 * GAP - (isWide ? button.width + GAP : 0);
    friends.scale = Math.min(isWide ? 1 : LOW, room / friends.width);
    const friendsWidth = friends.scale * friends.width;
    // When wide, the spare width falls into three equal parts: left of the friends, between them
    // and the button, and right of the button. With width 1200, friends 600 and button 300, air is
    // 100, friends.x is -200 and button.x is 350, both counted from the middle.
    const air = (width - friendsWidth - button.width) / 3;
    friends.x = isWide ? air + (friendsWidth - width) / 2 : 0;
    button.x = isWide ? (width - button.width) / 2 - air : 0;
    award.x = button.x;
    award.active = isWide;
    this.at("award/rays").scale = Math.min(1, (button.width + 2 * air) / award.width);
    this.at("title").width = Math.min(TITLE_WIDTH, width - 2 * GAP);
  }

  show(detail: RspActivityDetail) {
    this.detail = detail;
    const { status, taskInfo } = detail;
    const { repeatCount = 0, subject = "", progressDetail = "" } = taskInfo[0] ?? {};
    const friends = parseJson(progressDetail, isFriends, "ActivityContentShare progressDetail") ?? [];
    for (const [index, slot] of this.at("ndUserPanel").children.entries()) {
      // repeatCount decides how many slots are seen, the list who sits in them. With a repeatCount
      // of 5 and two friends, the slots 2 to 4 are shown as empty.
      slot.active = index < repeatCount;
      showFriend(slot, subject, friends[index]);
    }
    this.at("award/ndRedPackage").active = status !== ETaskStatus.eTaken;
    this.at("award/ndRedPackageEd").active = status === ETaskStatus.eTaken;
    const button = this.at("btn_share");
    button.active = true;
    button.get(Button)!.interactable = status !== ETaskStatus.eTaken;
    button.child("txt")!.get(Label)!.text = ACTIONS[status] ?? "";
    showIcon(button, status === ETaskStatus.eOpen);
  }

  clickBtnShare() {
    // Claiming comes before the check of the platform, so an award that is ready can be fetched
    // outside WeChat too.
    if (this.detail?.status === ETaskStatus.eReady) return this.claim(this.detail);
    if (!SystemMgr.isWechatGame) return kl.POPLAYER_MGR?.showToast("当前平台不支持", 1);
    return DUDAV.shareAppMessage({ otherBonusReqType: EBonusReqType.eTaskShareAward });
  }

  /** The centre asks for the detail anew when the award has come. */
  private async claim({ activityInfo }: RspActivityDetail) {
    await ask({
      answer: EventDefs.Magic.magic_notify,
      // magic_notify also reports other things, so a notice of another eventType isn't taken for
      // the answer.
      fits: ({ eventType }) => eventType === CAME,
      send: () => kl.NET.USER_PROXY.activityInfoReq(EActivityReqType.eInviteAward, activityInfo?.activityID),
    });
  }
}

/** Each friend has brought his gold by himself. */
function showFriend(slot: Node, gold: string, { userId = 0, icon = 0, headID = 0 }: Friend = {}) {
  const hasCome = userId > 0;
  const { alert, faint } = edition().palette;
  Object.assign(slot.child("labGoldNumber")!.get(Label)!, { text: gold, color: hasCome ? alert : faint });
  const header = slot.child("ndHeader")!;
  header.active = hasCome;
  slot.child("got")!.active = hasCome;
  slot.child("nobody")!.active = !hasCome;
  if (hasCome) header.get(PlayerHead)!.updateHeadIcon({ userId, iconId: icon, headFrameId: headID });
}
