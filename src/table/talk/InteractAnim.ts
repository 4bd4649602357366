import { AniBase } from "../../common/effects/AniBase";
import { thrownProps } from "../../common/game/thrownProps";
import { bundleMgr } from "../../core/BundleMgr";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { adaptNode } from "../../core/utils/screen";
import { Component, scenes } from "../../engine";
import { EMagicFid } from "../../wire/items";
import type { InteracMagicMsg } from "../../wire/messages";
import { EStoreType } from "../../wire/shop";
import { EFromWay } from "../../wire/table";
import type { GameScene } from "../scene/GameScene";

const { Guandan } = EventDefs;

/** Shows what players throw at each other, above the table. It is decoration: what can't be had isn't shown. */
export class InteractAnim extends Component {
  override onEnable() {
    listen(this, {
      [Guandan.interact_magic_use]: (notice) => {
        if (isHere(notice)) this.onInteractMagicUseRsp(notice);
      },
    });
  }

  async onInteractMagicUseRsp(notice: InteracMagicMsg) {
    takePrice(notice);
    const thrown = thrownProps[notice.fid];
    if (!thrown) return;
    const { effect, first, every = 0, times = 1 } = thrown;
    await this.show(effect.path, notice);
    const { AUDIO_MGR } = kl;
    for (let k = 0; k < times; k++) {
      this.scheduleOnce(() => AUDIO_MGR.playAniEffectInteractive(notice.fid), first + k * every);
    }
  }

  private async show(path: string, notice: InteracMagicMsg) {
    const node = await bundleMgr.loadAndInstantiatePrefab(path).catch(() => undefined);
    const effect = node?.get(AniBase);
    if (!node || !effect) return;
    if (!this.isValid) return node.destroy();
    this.node.addChild(node);
    adaptNode(node);
    effect.playAniEffectByInteractive(notice);
  }
}

/** Who was called away from another table is still thrown at there. Between two deals of a room there is no deal to name. */
const isHere = ({ playId }: InteracMagicMsg) => playId === 0 || playId === kl.DATACENTER.GAME_DATA.gamePlayID;

/** Others see at once what a throw has cost. */
function takePrice({ fid, fromUserId, fromWay }: InteracMagicMsg) {
  const { COMMON_DATA, USER_DATA } = kl.DATACENTER;
  if (fromWay !== EFromWay.eBought || USER_DATA.isMyUserId(fromUserId)) return;
  const item = COMMON_DATA.getStoreMagicItem(EStoreType.eST_Magic).find(
    ({ magicInfo }) => magicInfo?.fid === fid,
  );
  const { count = 0, magicInfo } = item?.exchMagicInfo ?? {};
  if (magicInfo?.fid === EMagicFid.eFid_Gold) {
    const scene = scenes.root.get("GameScene") as GameScene | undefined;
    scene?.getPlayerByUserID(fromUserId)?.updatePlayerGold(count);
  }
}
