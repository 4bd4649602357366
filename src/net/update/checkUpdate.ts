/*
 * Asks the server in two steps for a newer version: first the short version manifest, then, only
 * if its number is higher, the whole manifest with its signature. Undefined means that there is
 * nothing to install. Loads that fail and answers that can't be read throw a HotUpdateError whose
 * code names the step.
 */
import { kl } from "../../core/kl";
import { CoreUtils } from "../../core/utils/CoreUtils";
import { isSafe } from "../../core/utils/http";
import { checkSignature } from "./checkSignature";
import { fetchBytes } from "./fetchBytes";
import { HotUpdateCode, HotUpdateError } from "./HotUpdateError";
import type { Manifest, VersionManifest } from "./Manifest";
import { isManifest, isVersionManifest, readManifest } from "./readManifest";

/** The newest version, if it is newer than the installed one. */
export async function checkUpdate(installed: Manifest): Promise<Manifest | undefined> {
  const newest = await fetchVersion(installed.remoteVersionUrl);
  if (!isNewer(newest, installed)) return undefined;
  const manifest = await fetchManifest(newest.remoteManifestUrl);
  // The other number was not signed, and whoever sits on the way could send an old manifest after it.
  return isNewer(manifest, installed) ? manifest : undefined;
}

function isNewer(version: VersionManifest, other: VersionManifest) {
  // Equal numbers don't count as newer, so the installed version is never fetched again.
  return CoreUtils.compareVersion(version.version, other.version) > 0;
}

async function fetchVersion(url: string) {
  // The time makes the address differ from one request to the next, which keeps a cached answer
  // from passing for the newest version.
  const freshUrl = CoreUtils.addUrlParam(url, "timeStamp", kl.DATACENTER.COMMON_DATA.nowTime);
  const bytes = await fetchBytes(freshUrl, HotUpdateCode.LoadVersionFailed);
  const version = readManifest(new Uint8Array(bytes), isVersionManifest, "version.manifest");
  if (version) return version;
  throw new HotUpdateError(HotUpdateCode.ParseVersionFailed, "远程version.manifest文件格式错误");
}

async function fetchManifest(url: string) {
  const bytes = await fetchBytes(url, HotUpdateCode.LoadManifestFailed);
  // The signature belongs to the raw bytes, so it is checked on them before parsing. A wrong one
  // throws, and nothing of the content is used.
  await checkSignature(url, bytes);
  const manifest = readManifest(new Uint8Array(bytes), isManifest, "project.manifest");
  // VersionFolder.download puts packageUrl before each file's path without checking it, so it has
  // to be checked here.
  if (manifest && isSafe(manifest.packageUrl)) return manifest;
  throw new HotUpdateError(HotUpdateCode.ParseManifestFailed, "远程project.manifest文件格式错误");
}
