/** What an ad service says of a video. */
export const EAdShowResult = {
  eSuccess: 1,
  eFail: 2,
  eClick: 3,
  eClose: 4,
  eVideoStart: 5,
  eVideoUnComplete: 6,
  eVideoComplete: 7,
  eVideoFail: 8,
  eLoadSuccess: 9,
  eSharePageLoadSuccess: 10,
} as const;
