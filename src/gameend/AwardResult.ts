import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { idle } from "../core/idle";
import { PopDialogComponent } from "../core/PopDialogComponent";
import type { Award } from "../core/popups/awards";
import { adaptNode } from "../core/utils/screen";
import { AwardItem } from "../core/widgets/AwardItem";
import { Label, Layout, type Node, tween } from "../engine";
import { EMagicIssueType } from "../wire/enums";
import type { MagicCountInfo } from "../wire/messages";

const INVITED_FRIEND = 102001;
const LONGEST_ROW = 1400;

/** Celebrates what the player has just got. */
export class AwardResult extends PopDialogComponent {
  private award: Award | undefined;

  override onLoad() {
    adaptNode(this.at("body"));
    for (const part of this.revealed) part.active = false;
    const rays = this.at("body/rays");
    idle(rays, tween(rays).by(40, { angle: -360 }).forever());
  }

  updateUI(award: Award) {
    this.award = award;
    for (const magic of award.magics) this.addItem(magic);
    this.part("body/lb_tips", Label).text = tipOf(award);
    this.scheduleOnce(() => this.reveal(), 0.5);
  }

  clickBtnClose() {
    if (this.closesByHand) this.report();
    this.close();
  }

  override onDestroy() {
    if (!this.closesByHand) this.report();
  }

  /** Whoever waits for this award goes on only when the player has closed it. */
  private get closesByHand() {
    return this.award?.msg?.issueType === EMagicIssueType.eCWLBMoneyMIT;
  }

  private get revealed() {
    return ["body/list", "body/lb_tips", "body/btn_ok"].map((path) => this.at(path));
  }

  private addItem(magic: MagicCountInfo) {
    const item = this.template("awardItem");
    this.at("body/list").addChild(item);
    item.get(AwardItem)?.show(magic);
  }

  private reveal() {
    const list = this.at("body/list");
    for (const part of this.revealed) part.active = true;
    this.part("body/list", Layout).apply();
    list.scale = Math.min(1, LONGEST_ROW / list.width);
    for (const part of [...list.children, this.at("body/btn_ok")]) springUp(part);
  }

  private report() {
    EventMgr.emit(EventDefs.Dialog.close_award_result_dialog, this.award);
  }
}

function tipOf({ msg }: Award) {
  if (msg?.issueType === EMagicIssueType.eActivityMIT) return "完成活动任务，奖励";
  const isInvitation = msg?.issueType === EMagicIssueType.eTaskMIT && msg.eventId === INVITED_FRIEND;
  return isInvitation ? "成功邀请一位用户，奖励" : "";
}

function springUp(node: Node) {
  const { scale } = node;
  node.scale = 0;
  tween(node)
    .to(0.2, { scale: 1.1 * scale })
    .to(0.05, { scale })
    .start();
}
