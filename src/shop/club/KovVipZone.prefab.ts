/*
 * Builds the dialog of the member zone with two areas in the same body: a form for binding a
 * phone, and a scrolling page about the membership. They overlap, so the component has to show one
 * and hide the other. Its code finds the inputs, labels and the banner by the node names given
 * here, and the buttons name its methods as strings, so a rename must be made on both sides.
 */
import { digitsInput } from "../../common/digitsInput";
import { phoneInput } from "../../common/phoneInput";
import { dialog, type Edition, infoButton, primaryButton } from "../../core/kit";
import { editBox, label, node, type PictureName, screen, scrollView, sprite } from "../../engine";
import { KovVipZone } from "./KovVipZone";

/**
 * The tiles below are placed for four entries; a fifth would start at 1024, beyond the row's width
 * of 1012.
 */
const FEATURES: [text: string, icon: PictureName][] = [
  ["复盘", "icons/glyph-undo"],
  ["教学训练", "icons/glyph-edit"],
  ["牌库", "icons/glyph-copy"],
  ["直播", "icons/glyph-play"],
];

export default ({ palette }: Edition) => {
  const { alert, faint, ink } = palette;
  // The input sits in a child called `edit`, under the field's own name. Both fields start at 110:
  // the phone's input ends at 110 + 188 + 620 = 918, the code's at 648, which leaves room for
  // btn_send from 660 to 918.
  const field = (name: string, title: string, hint: string, top: number, width: number, options = {}) =>
    node(name, { box: [110, top, 808, 76] }, [
      label("title", title, { box: [0, 0, 174, 76], fontSize: 30, color: ink, align: "right" }),
      editBox("edit", hint, { box: [188, 0, width, 76], fontSize: 28, ...options }),
    ]);
  // Gives a pair of labels side by side, to be spread into the parent. The value's label carries
  // the name and starts empty, for the component to fill. In the left column it runs from 28 + 110
  // = 138 to 458, clear of the right column at 494.
  const fact = (name: string, title: string, left: number, top: number, width: number) => [
    label("title", title, { box: [left, top, width, 44], fontSize: 26, color: faint, align: "left" }),
    label(name, "", { box: [left + width, top, 320, 44], fontSize: 27, color: ink, align: "left" }),
  ];

  return screen(
    KovVipZone,
    dialog("kov_vip_zone", { size: [1100, 630], title: "会员专区" }, [
      node("bind", { box: [0, 92, 1100, 538] }, [
        sprite("icon", "goods/vip-card", { box: [480, 18, 140, 120], fit: "contain" }),
        label("hint", "绑定手机号，开启会员服务", {
          box: [250, 162, 600, 44],
          fontSize: 28,
          color: faint,
        }),
        field("phone", "手机号：", "请输入手机号", 224, 620, phoneInput),
        field("code", "验证码：", "请输入验证码", 314, 350, digitsInput(6)),
        infoButton("btn_send", "发送验证码", {
          box: [660, 312, 258, 80],
          fontSize: 28,
          click: "clickBtnVCode",
        }),
        primaryButton("btn_submit", "提 交", {
          box: [410, 418, 280, 92],
          fontSize: 38,
          click: "clickBtnSubmit",
        }),
      ]),
      scrollView("member", { box: [44, 112, 1012, 498], layout: { spacingY: 16 } }, [
        sprite("banner", undefined, { box: [0, 0, 1012, 156], active: false }),
        sprite("about", "panels/inset", { box: [0, 0, 1012, 124] }, [
          ...fact("nickname", "昵称：", 28, 12, 110),
          ...fact("phone", "手机号：", 28, 68, 110),
          ...fact("level", "会员等级：", 494, 12, 160),
          ...fact("expire", "会员有效期：", 494, 68, 160),
        ]),
        label("features_title", "会员功能：", {
          box: [28, 0, 300, 40],
          fontSize: 27,
          color: ink,
          align: "left",
        }),
        node(
          "features",
          { box: [0, 0, 1012, 92] },
          FEATURES.map(([text, icon], index) =>
            sprite("feature", "panels/tile", { box: [256 * index, 0, 244, 92] }, [
              sprite("icon", icon, { box: [28, 20, 46, 46], color: alert }),
              label("txt", text, { box: [88, 18, 146, 50], fontSize: 30, color: ink, align: "left" }),
            ]),
          ),
        ),
        label("benefits", "", {
          box: [28, 0, 956, 40],
          fontSize: 24,
          color: faint,
          align: "left",
          bold: false,
          overflow: "wrap",
        }),
      ]),
    ]),
  );
};
