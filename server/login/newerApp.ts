import { EAppUpdate } from "../../src/wire/app";

/** The versions of the installed game that there are, and where the newest can be had. */
export interface Apps {
  newest?: string;
  /** Nobody gets in with an older one. */
  oldest?: string;
  address?: string;
}

const { compare } = new Intl.Collator("en", { numeric: true });

/** What an installed game of this version is told at its login. */
export function newerApp({ newest = "", oldest = "", address = "" }: Apps, version: string) {
  const isOlderThan = (other: string) => compare(version, other) < 0;
  const verStatus = isOlderThan(oldest)
    ? EAppUpdate.eForced
    : isOlderThan(newest)
      ? EAppUpdate.eOptional
      : EAppUpdate.eNone;
  return { verStatus, downloadUrl: address };
}
