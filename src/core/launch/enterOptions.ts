import type { EnterOptions } from "../phone/SdkFactory";
import { settings } from "../settings";
import { isObject, jsonStrToJsonObject } from "../utils/json";

/** A parameter of the link that opened the mini game, or else of the mini program that did. */
export function enterParameter(options: EnterOptions, name: string): string | undefined {
  return options.query?.[name] ?? partnerParameter(options, name);
}

/** Only what another mini program has handed over. */
export function partnerParameter(options: EnterOptions, name: string): string | undefined {
  const value = partnerData(options)?.[name];
  return value === undefined ? undefined : String(value);
}

/** What the partner gives his players on their way, to be exchanged for a ticket. */
export function partnerSign(options: EnterOptions): string | undefined {
  const isPartner = partnerParameter(options, "from") === settings.partnerId;
  return isPartner ? partnerParameter(options, "sign") : undefined;
}

/** Some send an object, some its JSON, and some that with its quotes escaped. */
export function partnerData({ referrerInfo }: EnterOptions): Partial<Record<string, unknown>> | undefined {
  const data = referrerInfo?.extraData;
  if (isObject(data)) return data;
  const text = typeof data === "string" ? data : "";
  const record = jsonStrToJsonObject(text) ?? jsonStrToJsonObject(text.replace(/\\(.)/g, "$1"));
  return isObject(record) ? record : undefined;
}
