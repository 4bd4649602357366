import { EPlayerPos } from "../../cards/GameEnums";
import { Component } from "../../engine";

/** A seat at a table, which knows where it stands as seen from the own one. */
export abstract class BasePlayer extends Component {
  private _playerPos: EPlayerPos = EPlayerPos.eNoSeatPlayer;

  get playerPos() {
    return this._playerPos;
  }
  get isMe() {
    return this._playerPos === EPlayerPos.eSelfPlayer;
  }
  get isRightPlayer() {
    return this._playerPos === EPlayerPos.eRightPlayer;
  }
  get isFacePlayer() {
    return this._playerPos === EPlayerPos.eFacePlayer;
  }
  get isLeftPlayer() {
    return this._playerPos === EPlayerPos.eLeftPlayer;
  }

  initPlayerPos(pos: EPlayerPos) {
    this._playerPos = pos;
  }

  log(...facts: unknown[]) {
    console.info(`tabo-h5 : ${this.constructor.name} ${this._playerPos}`, ...facts);
  }
}
