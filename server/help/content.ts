/*
 * Holds the words of the help and legal pages, keyed by the subject number in the client's
 * request. `helpPages` turns the `subjectid` it gets into a number, looks it up in `helpTexts` and
 * sends the text percent-encoded; a subject without an entry gives undefined, and so a 404. The
 * long texts stand apart as constants, and the one on exchanging points takes in `ONCE_REGULAR`
 * from the login texts.
 */
import { ESubjectID } from "../../src/wire/help";
import { ONCE_REGULAR } from "../login/content";

/**
 * Two subjects show this same text, `ePrivacypolicy` and `ePersonalInfo`: a change here changes
 * both.
 */
const PRIVACY = `您的昵称、战绩和物品保存在运行游戏的这台电脑上，不会发送给任何第三方。
登录口令由服务器生成，只保存其摘要。
删除游戏目录下的 data 文件夹，即可清除全部资料。`;

/**
 * The page test looks in here for the play type names that it derives from `zones`, so one that is
 * renamed there has to be renamed here too.
 */
const RULES = `【基本规则】
两副牌共108张，四人两两结对，对家为搭档。各人轮流出牌，先出完者为头游，依次为二游、三游、末游。最后一手没人要时，由他的搭档接风出牌。

【级牌与逢人配】
双方从2打起，一直打到A。当前所打的级数为级牌，大过A，小过王。红桃级牌是“逢人配”，可以当作除大小王以外的任意一张牌。

【牌型】
单张、对子、三张、三带二、顺子（五张）、三连对、钢板（两个连续的三张）。
炸弹从小到大：四张、五张、同花顺、六张、七张、八张及以上、四王炸。

【进贡】
下一局开始前，末游向头游进贡最大的一张牌（逢人配除外），头游还给他一张不大于10的牌，然后由末游先出牌。双下时两人都要进贡，大的一张给头游，进贡这张牌的人先出牌。进贡方有两张大王时可以抗贡，由头游先出牌。

【升级】
头游与搭档得头游、二游升三级，头游、三游升二级，头游、末游升一级。
打A时，得头游且搭档不是末游才算打过，即获全胜；三次没过，退回2。

【输赢】
输赢的金币是底分乘以倍数：头游与搭档得头游、二游是4倍，头游、三游2倍，头游、末游1倍。
经典玩法里，六张及以上的炸弹让输赢再翻2倍，四王炸翻4倍。头游出完后，只有他搭档的炸弹还能翻倍。
初级房起，金币达到房间最低准入的两倍时，看牌前可以加倍：自己加倍是2倍，对手一人加倍再乘1.5，两人都加倍再乘2。

【特色玩法】
以上是经典玩法。下面几种玩法不升级，每局的级牌随机翻出。
不洗牌：用过的牌不洗，一沓一沓地发，炸弹特别多。
团团转：开局翻一张牌，两位拿到这种牌的玩家结为搭档，都在一人手里时对家为搭档。不进贡。
炸弹翻倍：五张的炸弹和同花顺让输赢翻2倍，六张及以上翻3倍，四王炸翻4倍。头游出完后不再翻倍。
连炸：牌也不洗。点数相连、张数相同的炸弹可以一起打出，大过四王炸；连得多的大，一样多时先比张数，再比点数。连炸让输赢翻4倍，四王炸翻2倍。`;

/** Texts by the subject that the client asks for. */
export const helpTexts: Partial<Record<number, string>> = {
  [ESubjectID.eAboutUs]: "掼蛋是流行于江淮一带的四人扑克游戏。在这里，您可以随时与机器人切磋牌技。",
  [ESubjectID.eDisclaimer]: "本游戏仅供娱乐，游戏中的金币、钻石和道具没有现实价值，不可兑换现金。",
  [ESubjectID.ePrivacypolicy]: PRIVACY,
  [ESubjectID.eServiceagree]: "请文明游戏，合理安排时间。游戏中的金币、钻石和道具仅限在游戏内使用。",
  [ESubjectID.eWorldChatReport]: "请描述您遇到的不当言论，我们会尽快处理。",
  [ESubjectID.eQuestionCharge]: "本服务器不提供充值服务。",
  [ESubjectID.eQuestionAccount]: "游客账号保存在这台设备上。清除浏览器数据后，账号将无法找回。",
  [ESubjectID.eQuestionLogin]: "无法登录时，请检查网络是否正常，然后重新打开游戏。",
  [ESubjectID.eQuestionOther]: "如有其他问题，请在客服中留言。",
  [ESubjectID.eQuestionRule]: RULES,
  [ESubjectID.eUpStarRule]: "赢得对局即可积累积分，每赢十局提升一个段位。",
  [ESubjectID.eLogoffAccount]: "注销后，账号中的金币、钻石和道具将被清除且无法恢复。",
  [ESubjectID.eRightAge]: "本游戏适合年满16岁及以上用户。请合理安排游戏时间，享受健康生活。",
  [ESubjectID.ePrivacypolicyChild]: "本游戏不向未成年人提供服务，也不会主动收集未成年人的资料。",
  [ESubjectID.eThirdPartSDKInfos]: "本游戏没有接入任何第三方SDK，不与第三方共享资料。",
  [ESubjectID.eExchangeIntegral]: `积分通过游戏活动获得，可在积分商城兑换礼品，不可转让或兑换现金。${ONCE_REGULAR}即可兑换实物礼品。`,
  [ESubjectID.ePersonalInfo]: PRIVACY,
};
