import { kl } from "../kl";
import { settings } from "../settings";

const ADVICE = `
健康游戏忠告：
抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。
适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。
适龄提示：本游戏适合年满16岁及以上用户。`;

/** One fact a line, as each edition has to state them. */
export function aboutText() {
  const { GAME_NAME, GAME_VERSION, isLumoGuandan, isNoctar } = kl.CONFIG;
  const { classic, lumo, noctar } = settings.legalFacts;
  const facts = isNoctar ? noctar : isLumoGuandan ? lumo : classic;
  return [
    `游戏名称：${GAME_NAME}`,
    `版本号：${GAME_VERSION}`,
    ...facts.split("|").filter(Boolean),
    ADVICE,
  ].join("\n");
}
