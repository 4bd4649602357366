import { ask } from "../core/ask";
import { EventDefs } from "../core/EventDefs";
import { EventMgr } from "../core/EventMgr";
import { kl } from "../core/kl";
import { PopDialogComponent } from "../core/popups/PopDialogComponent";
import { validateIdCard } from "../core/utils/checks";
import { Button, EditBox } from "../engine";
import { EIdentity } from "../wire/identity";
import type { GeneralMsg } from "../wire/messages";

const { Ca, Global } = EventDefs;

const { ePending, eWanted, eMinor } = EIdentity;

/** Anything else lets the player in for good. */
const STATES: readonly number[] = [ePending, eWanted, eMinor];
/** After a failed check the player reads the name and the number again before he can send them again. */
const REFLECTION_SECONDS = 10;

/** The form in which a player says who he is. He leaves it only by an answer that lets him in. */
export class RealNameAuthReq extends PopDialogComponent {
  async clickBtnConfirm() {
    const name = this.part("body/nd_input/nd_username/edit", EditBox).text;
    const code = this.part("body/nd_input/nd_code/edit", EditBox).text;
    if (name.length < 2) return tell("请输入正确的姓名");
    if (!validateIdCard(code)) return tell("请输入正确的身份证号码");
    this.btn_confirm.interactable = false;
    const { answer, refusal } = await ask({
      send: () => kl.NET.USER_PROXY.realNameAuthReq(name, code),
      refused: "",
    });
    const verdict = refusal ?? answer?.[0];
    if (!this.isValid) return;
    if (verdict) this.onVerdict(verdict);
    else this.letTryAgain();
  }

  private get btn_confirm() {
    return this.part("body/btn_confirm", Button);
  }

  private onVerdict({ reasonType: state, result, reason }: GeneralMsg) {
    console.info(`tabo-h5 : real name state=${state} result=${result}`);
    if (result > 0 && !STATES.includes(state)) {
      tell(reason);
      return this.letTryAgain();
    }
    const { rspLogin } = kl.DATACENTER.USER_DATA;
    if (rspLogin) rspLogin.realNameAuth = state;
    if (state === eMinor) return sendAway();
    if (state === eWanted) {
      tell("认证失败，请确认身份信息无误后重新认证！");
      return this.letTryAgain(REFLECTION_SECONDS);
    }
    tell(state === ePending ? "身份信息已提交，等待认证中" : "认证成功");
    this.close();
    if (rspLogin) EventMgr.emit(Ca.login_succ, rspLogin);
  }

  private letTryAgain(seconds = 0) {
    this.scheduleOnce(() => {
      this.btn_confirm.interactable = true;
    }, seconds);
  }
}

const tell = (text: string) => EventMgr.emit(Global.show_toast, text);

/** The form stays beneath. A connection that came back would take the dialog away. */
function sendAway() {
  kl.NET.endSession();
  kl.POPLAYER_MGR?.showTooYoung({ mark: "!", hideBtnClose: 0 });
}
