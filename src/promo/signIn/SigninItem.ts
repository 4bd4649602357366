import { idle } from "../../core/idle";
import { loadRemoteSpriteWithMagicID } from "../../core/utils/pictures";
import { Component, Label, Sprite, stopTweens, tween } from "../../engine";
import type { CalendarSignInService } from "./CalendarSignInService";
import { makeUpsLeft } from "./makeUps";

const SIGNED_OPACITY = 199;

type State = "icon_signed" | "btn_receive" | "btn_resignin" | "icon_wait";
const STATES: readonly State[] = ["icon_signed", "btn_receive", "btn_resignin", "icon_wait"];

/** One day of the calendar: what it gives, and what the player can do about it. */
export class SigninItem extends Component {
  /** Hears of a tap on a day that can be signed or made up for. */
  choose: (day: number) => void = () => {};
  private day = 0;

  updateItem({ day, service }: { day: number; service: CalendarSignInService }) {
    this.day = day;
    const isToday = day === service.getToday();
    const state = stateOf(day, service);
    const [reward] = service.getSignInReward(day);
    const { magicID = 0, magicName = "" } = reward?.magicInfo ?? {};
    this.part("title", Label).text = magicName + (reward?.count ?? "");
    this.part("day/day_num", Label).text = String(day).padStart(2, "0");
    this.part("day", Sprite).picture = isToday ? "panels/badge" : "hall/label";
    this.part("tile", Sprite).picture = isToday ? "panels/row-own" : "panels/tile";
    loadRemoteSpriteWithMagicID(this.part("icon", Sprite), magicID, "contain");
    for (const name of STATES) this.at(name).active = name === state;
    this.node.opacity = state === "icon_signed" ? SIGNED_OPACITY : 255;
    this.light(service);
  }

  clickBtnItem() {
    this.choose(this.day);
  }

  /** Shows what comes next: today, and once that is signed tomorrow. */
  private light(service: CalendarSignInService) {
    const today = service.getToday();
    const isOpen = !service.isSignedIn(today);
    const light = this.at("bg_light");
    stopTweens(light);
    light.opacity = 255;
    light.active = this.day === (isOpen ? today : today + 1);
    if (!light.active || !isOpen) return;
    const pulse = tween(light).to(0.5, { opacity: 150 }).to(0.5, { opacity: 255 }).repeat(3);
    idle(light, pulse.delay(3 + 5 * Math.random()).forever());
  }
}

/** Nothing for a missed day that can't be made up for. */
function stateOf(day: number, service: CalendarSignInService): State | undefined {
  const today = service.getToday();
  if (service.isSignedIn(day)) return "icon_signed";
  if (day === today) return "btn_receive";
  if (day > today) return "icon_wait";
  return makeUpsLeft(service) > 0 ? "btn_resignin" : undefined;
}
