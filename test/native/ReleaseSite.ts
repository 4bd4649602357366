import { generateKeyPairSync } from "node:crypto";
import { copyFileSync, readFileSync, writeFileSync } from "node:fs";
import type { IncomingMessage, ServerResponse } from "node:http";
import { join } from "node:path";
import { publicKeyOf, signatureOf, writeManifests } from "../../scripts/manifest";
import type { Manifest } from "../../src/net/update/Manifest";
import { Host } from "../Host";

/** Where releases of the game are published, each in a folder of its version. */
export class ReleaseSite extends Host {
  /** Names of the files that were asked for. */
  asked: string[] = [];
  /** Answers in place of what is published: a text, or the status of an error. What is 0 never comes, or `late`. */
  answers: Record<string, string | number> = {};
  private readonly silent = new Map<string, ServerResponse>();
  readonly publicKey: string;
  private readonly key: string;

  constructor(private readonly folder: string) {
    super();
    const { privateKey } = generateKeyPairSync("ec", { namedCurve: "P-256" });
    this.key = privateKey.export({ type: "pkcs8", format: "pem" }).toString();
    this.publicKey = publicKeyOf(this.key);
  }

  /** The build lies in its folder already. Players know the site by the given address. */
  publish(version: string, server: string) {
    const build = join(this.folder, version);
    writeManifests(build, { version, server, key: this.key });
    copyFileSync(join(build, "version.manifest"), join(this.folder, "version.manifest"));
  }

  /** Publishes a manifest again, signed as it should be, but otherwise not quite right. */
  amend(version: string, change: (manifest: Manifest) => void) {
    const path = join(this.folder, version, "project.manifest");
    const manifest: Manifest = JSON.parse(readFileSync(path, "utf8"));
    change(manifest);
    const text = JSON.stringify(manifest);
    writeFileSync(path, text);
    writeFileSync(`${path}.sig`, signatureOf(text, this.key));
  }

  /** Sends what was asked for long ago. */
  late(path: string) {
    this.silent.get(path)!.end(this.read(path));
  }

  protected serve({ url = "" }: IncomingMessage, response: ServerResponse) {
    const path = url.replace(/\?.*/, "");
    this.asked.push(path);
    const answer = this.answers[path] ?? this.read(path);
    // The game's page comes from its host.
    response.setHeader("access-control-allow-origin", "*");
    if (answer === 0) return this.silent.set(path, response);
    if (typeof answer === "number") response.statusCode = answer;
    response.end(typeof answer === "number" ? "" : answer);
  }

  private read(path: string) {
    try {
      return readFileSync(join(this.folder, path));
    } catch {
      return 404;
    }
  }
}
