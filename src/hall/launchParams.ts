import { partnerData, partnerSign } from "../core/launch/enterOptions";
import type { EnterOptions } from "../core/phone/SdkFactory";
import { isObject, jsonStrToJsonObject } from "../core/utils/json";
import type { EnterParam } from "../net/records/UserData";

type Query = Partial<Record<string, unknown>>;

const NOTHING = {
  ...{ roomNo: 0, matchId: 0, teamNo: 0, reward: 0, launchMatchId: 0, launchTicketId: 0 },
  toScene: "",
} satisfies EnterParam;

/** A link may hold anything: what is no id counts as none. Whether it is true, the server checks. */
export function idIn(value: unknown): number {
  const id = typeof value === "string" && value.trim() ? Number(value) : value;
  return typeof id === "number" && Number.isSafeInteger(id) && id > 0 ? id : 0;
}

const textIn = (value: unknown) => (typeof value === "string" ? value : "");

/** What the link or the mini program that opened the game asks of the hall. */
export function readLaunch(options: EnterOptions): EnterParam {
  if (!options.scene) return NOTHING;
  return { ...NOTHING, ...fromLink(options), ...fromPartner(options) };
}

/** Some platforms wrap the query into another one, as JSON. */
function fromLink({ query }: EnterOptions): EnterParam {
  if (!query) return {};
  const wrapped = jsonStrToJsonObject(query.query);
  const { roomNo, matchId, matchPwd, teamNo, toScene, reward, shareUserId }: Query = isObject(wrapped)
    ? wrapped
    : query;
  return {
    roomNo: idIn(roomNo),
    matchId: idIn(matchId),
    matchPwd: textIn(matchPwd),
    teamNo: idIn(teamNo),
    toScene: textIn(toScene),
    reward: idIn(reward),
    inviteUserId: idIn(shareUserId),
  };
}

/** Another mini program has its own say. */
function fromPartner(options: EnterOptions): EnterParam {
  const data = partnerData(options);
  if (!data) return {};
  const launchSign = partnerSign(options);
  return {
    ...{ toScene: textIn(data.toScene), launchMatchId: idIn(data.menuData) },
    ...(launchSign && { launchSign }),
  };
}
