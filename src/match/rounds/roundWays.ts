/** What the bar of a `RoundScreen` calls. */
export const ROUND_WAYS = { back: "onClickBtnClose", ranking: "onClickUserTopInfo" } as const;
