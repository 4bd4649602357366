/*
 * Decodes the bytes of a manifest and gives back an object only when its fields pass their checks,
 * for manifests from the server and from the device alike.
 */
import { getTextEncoding } from "@bufbuild/protobuf/wire";
import { type Check, isNumber, isText, listOf, parseJson, recordOf } from "../../core/utils/json";
import { type GameFile, isInnerPath, type Manifest, type VersionManifest } from "./Manifest";

/**
 * Patterns given here must not carry the g flag, as test would then remember its position from one
 * value to the next.
 */
const like =
  (pattern: RegExp): Check<string> =>
  (value): value is string =>
    isText(value) && pattern.test(value);

const version = {
  version: like(/^\d+(\.\d+)*$/),
  packageUrl: isText,
  remoteManifestUrl: isText,
  remoteVersionUrl: isText,
};

const isGameFile = recordOf<GameFile>({
  // The path is later appended to a folder's path. "src/a.js" passes, while "../a.js" and "/a.js"
  // fail at their first character.
  path: (value): value is string => isText(value) && isInnerPath(value),
  md5: like(/^[\da-f]{32}$/),
  size: isNumber,
});

export const isVersionManifest = recordOf<VersionManifest>(version);
export const isManifest = recordOf<Manifest>({ ...version, files: listOf(isGameFile) });

export function readManifest<T>(bytes: Uint8Array, check: Check<T>, where: string): T | undefined {
  return parseJson(getTextEncoding().decodeUtf8(bytes), check, where);
}
