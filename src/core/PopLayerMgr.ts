/*
 * Sets out what the pop-up layer offers: screens, dialogs, toasts and loading covers. Its methods
 * are fields that start with functions that do nothing, so an instance can be given others one by
 * one. What opens a screen answers with a promise, and callers must be ready for it to hold no
 * node.
 */
import type { Node } from "../engine";
import { nothing, Outline } from "./Outline";
import type { PopupOptions } from "./Screens";
import type { EPopNodeSiblingIndex } from "./TypeDefs";

export interface CommonDialogOptions {
  title?: string;
  contentText?: string;
  leftBtnText?: string;
  rightBtnText?: string;
  leftCallback?: () => void;
  rightCallback?: () => void;
  closeCallback?: () => void;
  hideBtnClose?: number;
  siblingIndex?: EPopNodeSiblingIndex;
  name?: string;
}

export interface LoadingOptions {
  progressBar?: boolean;
  text?: string;
  /** Seconds. */
  timeout?: number;
  callback?: () => void;
  matching?: boolean;
}

type Opened = Promise<Node | undefined>;

/**
 * Being async, it still gives a promise, so callers can await it or chain on it although nothing
 * opens.
 */
const openNothing = async () => undefined;

/** The layer above all scenes on which screens open. */
export class PopLayerMgr extends Outline {
  showPopup: <Path extends string>(options: PopupOptions<Path>) => Opened = openNothing;
  showCommonDialog1: (options: CommonDialogOptions) => Opened = openNothing;
  showToast: (text: string, seconds?: number) => Promise<void> = openNothing;
  showLoadingLayer: (options?: LoadingOptions) => Opened = openNothing;
  hideLoadingLayer: () => void = nothing;
  showFlashLoading: (parent?: Node, seconds?: number, blocksInput?: boolean) => Opened = openNothing;
  hideFlashLoading: (parent?: Node) => void = nothing;
}
