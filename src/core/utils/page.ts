import { platform } from "../../platform";

/** What the page's address says of `name`, in whatever case; empty when it says nothing. */
export function getQueryString(name: string): string {
  const start = `${name.toLowerCase()}=`;
  const pair =
    platform.address.query.split("&").find((text) => text.toLowerCase().startsWith(start)) ?? start;
  try {
    return decodeURIComponent(pair.slice(start.length));
  } catch {
    return "";
  }
}
