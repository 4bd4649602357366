import type { MatchAwardInfo } from "../wire/messages";

/** Whose award it is: "第4-10名", or "第4名". */
export const placesOf = ({ beginRankNo, endRankNo }: MatchAwardInfo) =>
  `第${beginRankNo}${endRankNo > beginRankNo ? `-${endRankNo}` : ""}名`;
