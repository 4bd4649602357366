import { create } from "@bufbuild/protobuf";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PrefabConf } from "../../core/PrefabConf";
import type { AwardData } from "../../core/popups/awards";
import { EPopNodeSiblingIndex } from "../../core/TypeDefs";
import { Component } from "../../engine";
import { EMagicIssueType } from "../../wire/items";
import { RespChargeMenuItemListSchema } from "../../wire/messages";
import { EChargeInstMenu } from "../../wire/shop";
import { offerChallenge } from "../zones/offerChallenge";
import { playBonusVideo } from "./bonusVideo";
import { type Stop, Walk } from "./Walk";
import { type AfterDeal, wayAfterDeal } from "./wayAfterDeal";

const { Dialog, Guandan } = EventDefs;

const WON_BY_VIDEO: readonly number[] = [EMagicIssueType.eWinMoneyAdMIT, EMagicIssueType.eWinMoneyMIT];

declare module "../../core/EventDefs" {
  interface EventArgs {
    "Guandan.show_over_pop": [request: AfterDeal];
  }
}

/** The result opens a moment later, and then at once. */
const fetchResult = () => bundleMgr.preloadPrefab(PrefabConf.Guandan.game_result.path);

/** Leads the player on after a deal. */
export class GameResultListener extends Component {
  private readonly walk = new Walk();

  override onEnable() {
    listen(this, {
      [Guandan.game_over]: fetchResult,
      [Guandan.show_over_pop]: (request) => this.walk.follow(wayAfterDeal(request)),
      [Dialog.close_award_result_dialog]: (award) => this.onAwardSeen(award),
      [Guandan.play_win_videoad]: playBonusVideo,
      [Guandan.play_lose_videoad]: playBonusVideo,
      [Guandan.gameresult_pop_lose_fastcharge]: openKeptOffer,
    });
  }

  override onDisable() {
    this.clear();
  }

  /** The next deal is on its way. */
  clear() {
    this.walk.end();
  }

  /** With the gold of a video a winner may have enough for the next zone. */
  private onAwardSeen({ msg }: AwardData = {}) {
    if (WON_BY_VIDEO.includes(msg?.issueType ?? 0)) this.walk.follow(wayToNextZone());
    else this.walk.tellOfGrade();
  }
}

function* wayToNextZone(): Generator<Stop, void> {
  yield offerChallenge();
}

/** The dearest offer after a loss can be had from the result as well. */
function openKeptOffer() {
  const { loseFastChargeMenuItemInfo: item, zoneInfo } = kl.DATACENTER.GAME_DATA;
  if (!item) return;
  const menuItemList = create(RespChargeMenuItemListSchema, {
    reqType: EChargeInstMenu.eLose,
    menuItemList: [item],
  });
  const siblingIndex = EPopNodeSiblingIndex.eAwardDialog;
  kl.POPLAYER_MGR?.open(PrefabConf.Hall.fast_charge_lose, { zoneInfo, menuItemList }, { siblingIndex });
}
