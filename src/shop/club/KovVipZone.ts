/*
 * Asks the server for the player's membership and shows either the form for binding a phone or the
 * member page. The answer is drawn by the listener set in onEnable, not by the method that asks,
 * so the first visit and the request after a successful binding take the same path. Sending a code
 * and submitting it are two separate requests, and both read the phone from its input again.
 */
import { ask } from "../../core/ask";
import { countDown } from "../../core/countDown";
import { EventDefs } from "../../core/EventDefs";
import { kl } from "../../core/kl";
import { listen } from "../../core/listen";
import { PopDialogComponent } from "../../core/popups/PopDialogComponent";
import { isText, optional, parseJson, recordOf } from "../../core/utils/json";
import { maskString } from "../../core/utils/texts";
import { Button, EditBox, Label, ScrollView, Sprite } from "../../engine";
import { EAccountBindType, ECodePurpose } from "../../wire/accounts";
import { isMobile } from "../../wire/forms";
import type { KOVUserMemberInfo } from "../../wire/messages";

const { User } = EventDefs;

/** Between two codes. */
const PAUSE_SECONDS = 60;
const SEND_CODE = "发送验证码";
const WEB_ADDRESS = /^http/;

/**
 * Both fields may be missing; onKovVipUserRsp has a fallback for each.
 */
const isBenefits = recordOf<{ image?: string; desc?: string }>({
  image: optional(isText),
  desc: optional(isText),
});

/** What the partner club has for its members. Who hasn't bound his phone does so here. */
export class KovVipZone extends PopDialogComponent {
  private stopPause?: () => void;

  override onLoad() {
    // Which of the two areas applies is not known until the server has answered, so neither shows
    // before that.
    for (const part of ["bind", "member"]) this.at(`body/${part}`).active = false;
  }

  override onEnable() {
    listen(this, { [User.user_kov_vip_user_rsp]: (member) => this.onKovVipUserRsp(member) });
  }

  updateUI(_: object) {
    this.requestVipInfo();
  }

  requestVipInfo() {
    this.part("body/member", ScrollView).scrollToTop();
    return ask({
      answer: User.user_kov_vip_user_rsp,
      send: () => kl.NET.USER_PROXY.kovVipInfoReq(),
    });
  }

  async clickBtnVCode() {
    const phone = this.checkPhone();
    if (!phone) return;
    // The button is blocked before the request goes out, so a second tap while waiting can't send
    // another code. A refusal lifts the pause again; with neither answer nor refusal it runs to
    // its end.
    this.pause(PAUSE_SECONDS);
    const { answer, refusal } = await ask({
      send: () => kl.NET.CA_PROXY.moMsgReq(phone, ECodePurpose.eKovVip),
    });
    // The dialog may have been closed during the wait, and its button is then gone.
    if (refusal && this.isValid) this.pause(0);
    if (answer) kl.POPLAYER_MGR?.showToast("验证码已发送，请注意查收");
  }

  async clickBtnSubmit() {
    const phone = this.checkPhone();
    const code = this.textOf("code");
    if (!phone) return;
    if (!code) return kl.POPLAYER_MGR?.showToast("请输入验证码");
    const { answer, refusal } = await ask({
      send: () => kl.NET.CA_PROXY.questBindReq(EAccountBindType.eKovVip, phone, code),
      refused: "",
    });
    if (refusal) kl.POPLAYER_MGR?.showToast(refusal.reason || "绑定失败");
    if (!answer) return;
    kl.POPLAYER_MGR?.showToast(answer[0].reason || "绑定成功");
    // Asks again rather than switching areas here, since nickname, level and expiry have to come
    // from the server.
    if (this.isValid) this.requestVipInfo();
  }

  /** The phone that the player has written, if it can be one. */
  private checkPhone(): string | undefined {
    const phone = this.textOf("phone");
    if (isMobile(phone)) return phone;
    kl.POPLAYER_MGR?.showToast(phone ? "请输入正确的手机号" : "请输入手机号");
    return undefined;
  }

  private textOf(field: "phone" | "code") {
    return this.part(`body/bind/${field}/edit`, EditBox).text.trim();
  }

  private pause(seconds: number) {
    const button = this.part("body/bind/btn_send", Button);
    // The end is in milliseconds on the clock of COMMON_DATA: 60 seconds become 60000. With 0 the
    // end is now, which is how a refusal frees the button.
    const end = kl.DATACENTER.COMMON_DATA.nowTime + seconds * 1000;
    // Two countdowns at once would both write to the same button, so the earlier one is stopped
    // first.
    this.stopPause?.();
    this.stopPause = countDown(this, end, (seconds) => {
      button.interactable = seconds === 0;
      button.part("txt", Label).text = seconds > 0 ? `${seconds}秒后可重发` : SEND_CODE;
    });
  }

  private onKovVipUserRsp({ phone, nickname, level, memo, expTime, benefitDesc }: KOVUserMemberInfo) {
    // The phone alone decides the area: a player without one sees the form, whatever his level.
    this.at("body/bind").active = !phone;
    this.at("body/member").active = !!phone;
    if (!phone) return;
    // The keys are the names of the labels in the prefab. Level 0 gives 无 for both level and
    // expiry.
    const texts = {
      nickname,
      phone: maskString(phone),
      level: level > 0 ? memo : "无",
      expire: level > 0 ? expTime : "无",
    };
    for (const [name, text] of Object.entries(texts)) {
      this.part(`body/member/view/content/about/${name}`, Label).text = text;
    }
    // If parsing yields nothing, the empty object leaves the text at 暂无内容 and the banner hidden.
    const { image = "", desc } = parseJson(benefitDesc, isBenefits, "KovVipZone benefitDesc") ?? {};
    this.part("body/member/view/content/benefits", Label).text = desc || "暂无内容";
    this.showBanner(image);
  }

  private async showBanner(address: string) {
    const banner = this.part("body/member/view/content/banner", Sprite);
    // Hidden first, so an earlier banner doesn't stand there while the new one loads. It appears
    // only if the address starts with http, the picture has loaded and the dialog is still there.
    banner.node.active = false;
    const shows = WEB_ADDRESS.test(address) && (await banner.setRemote(address));
    if (shows && this.isValid) banner.node.active = true;
  }
}
