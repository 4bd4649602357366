/*
 * Shows a player his new VIP grade and what it brings, and records whether he has taken note.
 * Loading starts the rays and fills in badge and lines; a button marks the notice as read;
 * destruction stores the result, however the notice went away.
 */
import { PopUpMgr } from "../../common/offers/PopUpMgr";
import { idle } from "../../core/idle";
import { kl } from "../../core/kl";
import { PrefabConf } from "../../core/PrefabConf";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { EPopNodeName } from "../../core/TypeDefs";
import { saveReadVipGrade } from "../../core/utils/readVipGrade";
import { Label, Sprite, tween } from "../../engine";
import { badgeOf, linesOf } from "./gradeLook";

const BADGE_SECONDS = 0.25;

/** Tells a player that he has reached a VIP grade. */
export class VipInfoGradeUp extends PopDialogComponent {
  /**
   * Set by both buttons and read in onDestroy.
   */
  private isRead = false;

  override onLoad() {
    const rays = this.at("body/rays");
    idle(rays, tween(rays).by(40, { angle: -360 }).forever());
    this.init();
  }

  init() {
    const { userVipInfo, userVipGrade } = kl.DATACENTER.USER_DATA;
    // Without VIP data there is nothing to show. As no button was pressed, onDestroy counts the
    // grade as unread.
    if (!userVipInfo) return this.node.destroy();
    this.part("body/badge", Sprite).picture = badgeOf(userVipGrade);
    const info = userVipInfo.gradeInfos.find(({ vipGrade }) => vipGrade === userVipGrade);
    this.setDescription(linesOf(info?.desc ?? ""));
    kl.AUDIO_MGR.playUpGradeEffect();
    this.landBadge();
  }

  setDescription(lines: readonly string[]) {
    // A grade without lines, or one not in the list, hides the whole sheet.
    this.at("body/news").active = lines.length > 0;
    for (const line of lines) {
      this.at("body/news/lines").addChild(this.template("line")).get(Label)!.text = line;
    }
  }

  /** All else goes, but not the result of a deal. */
  clickBtnSelect() {
    // Has to be set before the pop-ups are removed, since onDestroy reads it.
    this.isRead = true;
    PopUpMgr.instance.stopPop();
    kl.POPLAYER_MGR?.removeAllPopNode([EPopNodeName.GameResult]);
    kl.POPLAYER_MGR?.open(PrefabConf.Hall.VipInfoList, {});
  }

  clickBtnClose() {
    this.isRead = true;
    this.close();
  }

  /** Where the next deal, or another scene, has taken the notice from the player, it is news again later. */
  override onDestroy() {
    const { USER_DATA } = kl.DATACENTER;
    // At grade 5, a read notice stores 5; an unread one stores 4, so grade 5 still counts as new.
    USER_DATA.userLastVipGrade = USER_DATA.userVipGrade - (this.isRead ? 0 : 1);
    saveReadVipGrade(USER_DATA.userLastVipGrade);
  }

  private landBadge() {
    // Stays at 0.4 of its size for a quarter of a second, then springs to full size in 0.3
    // seconds.
    const badge = this.at("body/badge");
    badge.scale = 0.4;
    tween(badge).delay(BADGE_SECONDS).to(0.3, { scale: 1 }, { ease: "backOut" }).start();
  }
}
