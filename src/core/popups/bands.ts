/*
 * Decides which pop-ups keep their place in front when another one opens. Three nested lists, each
 * holding the one before, serve the bands from high to low: the lower the band, the more stays in
 * front.
 */
import { EPopNodeName, EPopNodeSiblingIndex } from "../TypeDefs";

const TOP: readonly string[] = [
  EPopNodeName.RealNameAuthReq,
  EPopNodeName.RealNameNotify,
  EPopNodeName.CommonDialogUpdate,
  EPopNodeName.NetErrorDialog,
  EPopNodeName.NoSceneDialog,
  EPopNodeName.Toast,
  EPopNodeName.FlashLoading,
  EPopNodeName.LoadingLayer,
  EPopNodeName.GameTask,
  EPopNodeName.PaymentSheet,
];

/**
 * An award opens behind TOP only, but stays in front of common dialogs.
 */
const TOP_AND_AWARDS = [
  ...TOP,
  EPopNodeName.AwardResultGold,
  EPopNodeName.AwardResultGold54,
  EPopNodeName.AwardResultCommon,
  EPopNodeName.AwardResult,
  EPopNodeName.AwardResultUpGrade,
  EPopNodeName.GoldNotEnough,
  EPopNodeName.Bankruptcy,
];

/**
 * A common layer opens behind all of these, dialogs included.
 */
const ALL = [
  ...TOP_AND_AWARDS,
  EPopNodeName.CommonDialog1,
  EPopNodeName.CommonDialog2,
  EPopNodeName.WayOnDialog,
];

/** What stays in front of a pop-up that opens in each band. */
export const IN_FRONT_OF: Readonly<Record<EPopNodeSiblingIndex, readonly string[]>> = {
  [EPopNodeSiblingIndex.eNetErrorLayer]: [],
  [EPopNodeSiblingIndex.eToast]: [],
  [EPopNodeSiblingIndex.eLoadingLayer]: [],
  [EPopNodeSiblingIndex.eAwardDialog]: TOP,
  [EPopNodeSiblingIndex.eCommonDialog]: TOP_AND_AWARDS,
  [EPopNodeSiblingIndex.eCommonLayer]: ALL,
};
