/** What players do that the operator counts. The client reports nothing else. */
export const reportedActions = [
  "guandan.login.wxauth.show",
  "guandan.login.wxauth.agree",
  "guandan.login.wxauth.refuseprivacy",
  "guandan.login.wxauth.refuseuserinfo",
  "guandan.game.sound.event",
  "guandan.game.music.event",
  "guandan.game.deskbg.select",
  "guandan.game.cardsuit.select",
  "guandan.game.cardsize.select",
  "guandan.game.continue.click",
  "guandan.game.replay.click",
  "guandan.yx.kaiju.jiabei",
];
