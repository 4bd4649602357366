export type { Bundle } from "./assets/Bundle";
export { bundles } from "./assets/bundles";
export { layoutsHaveCome } from "./assets/fetchLayout";
export type { Prefab } from "./assets/Prefab";
export { music, sounds } from "./audio";
export { Component } from "./Component";
export { clock, type Timer } from "./clock";
export { BlockInput } from "./controls/BlockInput";
export { Button, button, type ClickEntry } from "./controls/Button";
export { EditBox, editBox } from "./controls/EditBox";
export { ProgressBar, progressBar } from "./controls/ProgressBar";
export { Rows, rows } from "./controls/Rows";
export { ScrollView, scrollView } from "./controls/ScrollView";
export { Toggle, toggle } from "./controls/Toggle";
export { ToggleGroup } from "./controls/ToggleGroup";
export { realTime } from "./device";
export { Boxes } from "./display/Boxes";
export { Digits, digits } from "./display/Digits";
export { setGrey } from "./display/Display";
export { Label, label } from "./display/Label";
export { Mask, mask } from "./display/Mask";
export { escapeRichText, RichText, richText } from "./display/RichText";
export { Sprite, sprite } from "./display/Sprite";
export type { Ease } from "./easing";
export { game } from "./game";
export { covers } from "./hit";
export type { Hold } from "./hold";
export { inTime } from "./inTime";
export { Layout } from "./Layout";
export { guard, logError } from "./log";
export {
  type Children,
  type LedBy,
  node,
  owned,
  type Place,
  type PlaceBox,
  type SizedPlace,
  screen,
  template,
  use,
} from "./make";
export { type ComponentType, Node, type NodeEvents, type Touch } from "./Node";
export { scenes } from "./scenes";
export { whileSeen } from "./schedules";
export { type Box, boxAround, cornerRoom, DESIGN, type Point, type Size, visibleSize } from "./space";
export { stage } from "./stage";
export { pauseTweens, resumeTweens, stopTweens, type Tween, tween } from "./Tween";
export { type AtlasName, holdPictures, type PictureName } from "./textures/pictures";
export { isOpen, press, touch } from "./touch";
