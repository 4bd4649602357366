import { ECtrlPointMsgType, EHallMiddleIconType, EPopUpId } from "../../src/wire/hall";
import { EMagicFid } from "../../src/wire/items";
import type { JumpRecord } from "../../src/wire/jumps";
import { EGuandanPlayType } from "../../src/wire/table";
import type { Season } from "../days";
import { amountOf } from "../goods/catalogue";
import { seasonGifts } from "../shop/occasions/content";

/** Where a tap leads. */
const to = (place: JumpRecord) => JSON.stringify(place);

export interface PopUp {
  id: EPopUpId;
  /** Its name in `art/sent/`. */
  picture?: string;
  /** Where the picture leads, or what there is to read. */
  param?: string;
  /** It opens only then, and nothing that follows under the same id. */
  season?: Season;
  /** News of that day, shown once to those who have played before it. */
  released?: string;
}

const whatIsNew = `<b>连炸玩法上线</b>
相连的炸弹可以一把打出，进房间先学一学。

<b>个人档案</b>
点左上角的头像，改昵称、换头像，看看自己的战绩。

<b>公告与邮件</b>
活动和奖励，不再错过。`;

/** Until a player has finished more deals than that, nothing stops him on his way to the tables. */
export const FIRST_DEALS = 3;

/**
 * What opens for a player, one after another, at each of these moments. Clients pass over what they don't know. A poster
 * and one offer are enough: who is shown more closes them all.
 */
export const popUps = {
  login: [
    ...seasonGifts.map((season) => ({
      ...{ id: EPopUpId.ePopUp_LZ_Propaganda, picture: season.poster, season },
      param: to({ type: "springGift" }),
    })),
    {
      id: EPopUpId.ePopUp_LZ_Propaganda,
      picture: "chain-bombs",
      param: to({ type: "gameZoneList", playType: EGuandanPlayType.eBombSeq }),
    },
    { id: EPopUpId.ePopUp_New_Version, released: "2026-01-01", param: whatIsNew },
    { id: EPopUpId.ePopUp_First_Charge },
  ],
  zones: [{ id: EPopUpId.ePopUp_Limit_Charge }],
  backAtZones: [{ id: EPopUpId.ePopUp_Daily_Start_Money }],
} satisfies Record<string, PopUp[]>;

/** For who comes back on another day. */
export const dailyPoints = amountOf(EMagicFid.eFid_POINT, 50);

/**
 * What a player reads once, when the pop-ups of a login are through, by names that are used once. His second day has the
 * notice board instead.
 */
export const notices = {
  friends: {
    msgType: ECtrlPointMsgType.ePicCMT,
    referencePointPic: [
      {
        picLFileName: "friends",
        controlData: to({ type: "playList", iconType: EHallMiddleIconType.eInviteIcon }),
      },
    ],
  },
};
