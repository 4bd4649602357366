import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { Component } from "../engine";

export interface Choice {
  idx: number;
  /** What the player has chosen so far. */
  selectIdx: number;
  /** An `EOpenedFrom`. */
  from: number;
}

/** One of several looks. It is ticked while it is the chosen one, and tells all that change with it when it is tapped. */
export abstract class SettingItem extends Component {
  protected abstract readonly event: "Global.change_cardsuit_index" | "Global.change_deskbg_index";
  protected abstract readonly reportKey: string;
  private bgIdx = -1;
  private from = 0;

  override onEnable() {
    EventMgr.on(this.event, this.tick, this);
  }

  override onDisable() {
    EventMgr.off(this.event, this.tick, this);
  }

  updateItem({ idx, selectIdx, from }: Choice) {
    this.bgIdx = idx;
    this.from = from;
    this.tick(selectIdx);
  }

  protected choose() {
    if (this.at("flag_on").active) return;
    EventMgr.emit(this.event, this.bgIdx);
    kl.REPORT_MGR.report(this.reportKey, [this.bgIdx + 1, this.from]);
  }

  private tick(chosen = 0) {
    this.at("flag_on").active = chosen === this.bgIdx;
  }
}
