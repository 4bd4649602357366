import type { DataCenter, Proxies, Services } from "./core/kl";
import type { Outline } from "./core/Outline";

type OutlinesIn<Members> = {
  [Name in keyof Members]: Members[Name] extends Outline ? Name : never;
}[keyof Members];

/**
 * What still stands as an outline, and what it waits for. The list is checked: an outline that is missing here
 * does not compile, nor does a line whose service has been built.
 */
export const outlines: Record<OutlinesIn<Services & Proxies & DataCenter>, string> = {
  HOT_UPDATE: "installed games",
};
