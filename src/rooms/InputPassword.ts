import { joinRoom } from "../common/game/joinRoom";
import { kl } from "../core/kl";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { EKeypadType } from "../core/TypeDefs";
import { Label, Sprite } from "../engine";
import type { GDZVMatchInfo } from "../wire/messages";

const LENGTH = 6;

interface Question {
  type?: EKeypadType;
  /** Of the match whose password is typed. */
  matchInfo?: GDZVMatchInfo;
}

/** Takes six digits, and goes on by itself with the last one. */
export class InputPassword extends PopDialogComponent {
  private question: Question = {};
  private digits = "";
  private isBusy = false;

  override onEnable() {
    this.onClickClear();
  }

  updateUI(question: Question) {
    this.question = question;
    const isMatch = question.type === EKeypadType.eMatchPassword;
    this.part("body/title", Label).text = isMatch ? "请输入6位数参赛密码" : "请输入6位数房间号";
  }

  onClickInputNum(digit: string) {
    if (this.digits.length === LENGTH) return;
    this.write(this.digits + digit);
    if (this.digits.length === LENGTH) this.submit();
  }

  onClickDelete() {
    this.write(this.digits.slice(0, -1));
  }

  onClickClear() {
    this.write("");
  }

  /** While the server looks for the room, the digits stay what they are. */
  private write(digits: string) {
    if (this.isBusy) return;
    kl.POPLAYER_MGR?.hideToasts();
    this.digits = digits;
    for (const [index, cell] of this.at("body/cells").children.entries()) {
      cell.get(Sprite)!.picture = index === digits.length ? "rooms/cell-on" : "panels/input";
      cell.child("txt")!.get(Label)!.text = digits.charAt(index);
    }
  }

  private async submit() {
    const { matchInfo } = this.question;
    this.isBusy = true;
    const isDone = await (matchInfo ? keepPassword(matchInfo, this.digits) : joinRoom(Number(this.digits)));
    this.isBusy = false;
    if (isDone) this.close();
  }
}

/** The server compares it when the player signs up. */
async function keepPassword(matchInfo: GDZVMatchInfo, digits: string) {
  kl.DATACENTER.GAME_DATA.putMatchPwd(matchInfo.matchId, digits);
  return !!(await kl.POPLAYER_MGR?.showMatchSignupDialog({ matchInfo }));
}
