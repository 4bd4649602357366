/** To which match the tickets admit that are for one played in person. Who fills in the form leaves his phone number. */
export const MATCH_IN_PERSON = "掼蛋线下赛，时间和地点将电话通知";
