/*
 * Lays out the page for an activity told by a text or a picture. The text and the button start
 * inactive, and ActivityContentText.show() turns them on when the detail has content or somewhere
 * to lead to. Node names and "clickBtn" are looked up by that class, so they must change together.
 */
import { ModuleJump } from "../../common/zones/ModuleJump";
import { type Edition, primaryButton } from "../../core/kit";
import { WrappedText } from "../../core/widgets/WrappedText";
import { node, owned, richText, scrollView, sprite, use } from "../../engine";
import { ActivityContentText } from "./ActivityContentText";

/**
 * Goes with the scroll view, whose label ActivityContentText fills under
 * sv_content/view/content/lab.
 */
const wrapped = [use(WrappedText)];

export default ({ palette }: Edition) =>
  owned(
    ActivityContentText,
    node("activity_content_text", { box: [0, 0, 1256, 584] }, [
      sprite("sprBgImg", undefined, { box: [16, 14, 1224, 548], hold: "stretch", fit: "contain" }),
      scrollView("sv_content", { box: [60, 36, 1136, 410], hold: "stretch", active: false, with: wrapped }, [
        richText("lab", "", {
          box: [0, 0, 1136, 40],
          anchor: [0, 0.5],
          hold: "left",
          fontSize: 30,
          lineHeight: 54,
          align: "left",
          color: palette.ink,
        }),
      ]),
      // The hall's own jump hears what others want; this one only does what it is told.
      node("jump", { active: false, with: [use(ModuleJump)] }),
      primaryButton("btn_go", "立即前往", {
        box: [468, 462, 320, 92],
        hold: "bottom",
        fontSize: 38,
        active: false,
        click: "clickBtn",
      }),
    ]),
  );
