/** Makes the manifests of a native build, by which installed games update themselves. */
import { createHash, createPublicKey, sign } from "node:crypto";
import { readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { pathToFileURL } from "node:url";
import { loadEnv } from "vite";
import { GAME_VERSION } from "../src/core/version";
import { isInnerPath, type Manifest } from "../src/net/update/Manifest";

const OWN_FILE = /^(project|version)\.manifest(\.sig)?$/;

interface Release {
  version: string;
  /** Where releases are published: each in a folder of its version, and the newest "version.manifest" beside them. */
  server: string;
  /** The private key as PEM text. Without one no installed game takes the release. */
  key?: string;
}

export function writeManifests(folder: string, { version, server, key }: Release) {
  const packageUrl = `${server}${version}/`;
  const remoteManifestUrl = `${packageUrl}project.manifest`;
  const release = { version, packageUrl, remoteManifestUrl, remoteVersionUrl: `${server}version.manifest` };
  const manifest: Manifest = { ...release, files: filesIn(folder) };
  const text = JSON.stringify(manifest, null, 1);
  writeFileSync(join(folder, "version.manifest"), JSON.stringify(release, null, 1));
  writeFileSync(join(folder, "project.manifest"), text);
  const signature = join(folder, "project.manifest.sig");
  // One of an earlier build would be wrong.
  if (key) writeFileSync(signature, signatureOf(text, key));
  else rmSync(signature, { force: true });
}

/** As the client's build takes it. */
export function publicKeyOf(key: string) {
  return createPublicKey(key).export({ type: "spki", format: "der" }).toString("base64");
}

/** Its two numbers one after the other, as browsers check it. */
export function signatureOf(text: string, key: string) {
  return sign("sha256", Buffer.from(text), { key, dsaEncoding: "ieee-p1363" });
}

function filesIn(folder: string) {
  const paths = readdirSync(folder, { recursive: true, encoding: "utf8" })
    .filter((path) => statSync(join(folder, path)).isFile())
    .map((path) => path.replaceAll("\\", "/"))
    .filter((path) => !OWN_FILE.test(path));
  return paths.sort().map((path) => {
    if (!isInnerPath(path)) throw new Error(`Installed games would refuse the name of ${path}`);
    const bytes = readFileSync(join(folder, path));
    return { path, md5: createHash("md5").update(bytes).digest("hex"), size: bytes.length };
  });
}

function main(folder: string) {
  const settings = loadEnv("native", ".", ["UPDATE_", "VITE_UPDATE_"]);
  const { UPDATE_SERVER: server = "", UPDATE_KEY_FILE: keyFile, VITE_UPDATE_KEY: publicKey } = settings;
  const key = keyFile && readFileSync(keyFile, "utf8");
  if (key && publicKeyOf(key) !== publicKey) {
    throw new Error(`VITE_UPDATE_KEY does not belong to the key that signs; it would be ${publicKeyOf(key)}`);
  }
  writeManifests(folder, { version: GAME_VERSION, server: server.replace(/([^/])$/, "$1/"), key });
}

if (import.meta.url === pathToFileURL(process.argv[1] ?? "").href) main(process.argv[2] ?? "");
