import { create } from "@bufbuild/protobuf";
import { EventDefs } from "../../core/EventDefs";
import { EventMgr } from "../../core/EventMgr";
import { kl } from "../../core/kl";
import { EStoreGoldFrom } from "../../core/TypeDefs";
import { EBonusReqType } from "../../wire/bonuses";
import { EMagicFid } from "../../wire/items";
import { type GameZoneInfo, MagicCountInfoSchema } from "../../wire/messages";
import { EContinueType } from "../../wire/table";
import { offerChallenge } from "../zones/offerChallenge";
import { lowerZone, offerLowerZone, sayShort } from "../zones/offerLowerZone";
import { askToShare } from "./askToShare";
import { isShort, offersFor } from "./offersFor";
import type { Stop } from "./Walk";

const { exit_go_hall_scene, matching_game } = EventDefs.Guandan;

/** What begins it: the result as it opens, or a player who wants to go on without the gold. */
export interface AfterDeal {
  first?: boolean;
  continueGame?: boolean;
}

const play = (zoneInfo: GameZoneInfo) =>
  EventMgr.emit(matching_game, { param: EContinueType.eByUserHistory, zoneInfo });

/** Leads a player from a deal to the next: past all that is offered to him, and to a room that he can afford. */
export function* wayAfterDeal({ first, continueGame }: AfterDeal): Generator<Stop, void> {
  const { COMMON_DATA, GAME_DATA } = kl.DATACENTER;
  const { zoneInfo } = GAME_DATA;
  if (!zoneInfo) return;
  const place = { zoneInfo, from: EStoreGoldFrom.eGameResult };
  if (first) yield offerTimesCardAward();
  yield* offersFor(place, !!first);
  if (isShort(place)) {
    const answer = { rallies: false };
    const rally = () => {
      answer.rallies = true;
    };
    yield offerLowerZone(zoneInfo, play, COMMON_DATA.areGoodsOnTheirWay ? undefined : rally);
    if (answer.rallies) yield* offersFor(place, false);
  }
  if (!isShort(place)) {
    if (first) yield askToShare();
    yield offerChallenge();
  } else if (!lowerZone(zoneInfo)) {
    sayShort();
    if (continueGame && !COMMON_DATA.areGoodsDue) EventMgr.emit(exit_go_hall_scene);
  }
}

/** A times card helps out so many times when its owner runs low. */
function offerTimesCardAward(): Stop {
  const { GAME_DATA, USER_DATA } = kl.DATACENTER;
  const card = GAME_DATA.getUserDataByUserID(USER_DATA.userID)?.gdPlayer;
  if (!card || card.benefitsTimes <= card.userBenefitsCount) return undefined;
  if (USER_DATA.gold >= card.benefitFloorMoney) return undefined;
  const gold = create(MagicCountInfoSchema, {
    count: card.benefitMoney,
    magicInfo: { magicName: "金币", fid: EMagicFid.eFid_Gold },
  });
  return kl.POPLAYER_MGR?.showAwardResult({ magics: [gold], bonusReqType: EBonusReqType.eTimesCardAward });
}
