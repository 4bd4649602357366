import { kl } from "../kl";
import { EPopNodeName } from "../TypeDefs";
import { WaitSign } from "./WaitSign";

const cover = new WaitSign(EPopNodeName.LoadingLayer, (text) => kl.POPLAYER_MGR?.showLoadingLayer({ text }));
const spinner = new WaitSign(EPopNodeName.FlashLoading, () => kl.POPLAYER_MGR?.showFlashLoading());

export const waitSigns = [cover, spinner];

/** Covers the screen while something takes longer than a moment. */
export const coverWhile = <T>(work: Promise<T>, text?: string) => cover.showWhile(work, text);

/** For who comes back, and must not ask for the same again meanwhile. */
export const coverAgain = () => cover.renew();

/** Only shows that something is on its way: the player may go on meanwhile. */
export const spinWhile = <T>(work: Promise<T>) => spinner.showWhile(work);
