/*
 * Shows the player's own head, id and nickname, and opens the personal file when the head is
 * tapped. Head news about other users is ignored.
 */
import type { HeadInfo } from "../common/players/headInfo";
import { PlayerHead } from "../common/players/PlayerHead";
import { kl } from "../core/kl";
import { PrefabConf } from "../core/PrefabConf";
import { HorizontalScrollLabel } from "../core/widgets/HorizontalScrollLabel";
import { Component, Label } from "../engine";

/** Who the player is. */
export class UserBasicInfo extends Component {
  updateUserHead({ userId = 0, nickname }: HeadInfo) {
    const { USER_DATA } = kl.DATACENTER;
    if (!USER_DATA.isMyUserId(userId)) return;
    const head = this.part("head_icon", PlayerHead);
    head.userId = USER_DATA.userID;
    head.setBtnCallBack(this.showPersonalNode, this);
    // An id of 0 or less leaves the label as it is.
    if (USER_DATA.userID > 0) this.part("lb_userId", Label).text = `ID ${USER_DATA.userID}`;
    // News without a nickname still updates the head and the id, but keeps the name already shown.
    if (!nickname) return;
    this.part("lb_scroll_horizontal", HorizontalScrollLabel).updateContent({
      content: nickname,
      fontSize: 24,
      maskLength: 8,
      isBold: true,
      hexColor: USER_DATA.getUserVipNicknameColor(),
    });
  }

  showPersonalNode() {
    const { userInfo, userID } = kl.DATACENTER.USER_DATA;
    // Opens nothing until the player's own record has been stored.
    if (userInfo) kl.POPLAYER_MGR?.open(PrefabConf.Hall.personal_file, userID);
  }
}
