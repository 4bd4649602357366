/** To which match the tickets admit that are for one played in person. */
export const MATCH_IN_PERSON = "掼蛋线下赛，请提前30分钟到场签到";
