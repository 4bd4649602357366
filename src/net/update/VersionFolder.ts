import { getTextEncoding } from "@bufbuild/protobuf/wire";
import { downLoadFile } from "../../core/utils/downloads";
import { md5 } from "../../core/utils/md5";
import { inTime } from "../../engine";
import { type Files, platform } from "../../platform";
import type { GameFile, Manifest } from "./Manifest";
import { isManifest, readManifest } from "./readManifest";

const MANIFEST = "project.manifest";

/** Files of the game on the device: a version, whole or on its way, or what has been downloaded for one. */
export class VersionFolder {
  constructor(
    readonly path: string,
    private readonly files: Files = platform.files!,
  ) {}

  /** Nothing when it is missing or broken. */
  async readManifest(): Promise<Manifest | undefined> {
    const path = this.path + MANIFEST;
    if (!this.files.exists(path)) return undefined;
    return readManifest(await this.files.read(path), isManifest, path);
  }

  /** Makes room for a version. What is here of the same one stays. */
  async open(manifest: Manifest): Promise<void> {
    const text = JSON.stringify(manifest);
    if (JSON.stringify(await this.readManifest()) === text) return;
    this.remove();
    await this.files.write(this.path + MANIFEST, getTextEncoding().encodeUtf8(text));
  }

  remove(): void {
    if (this.files.exists(this.path)) this.files.remove(this.path);
  }

  /** Nothing when the file is missing, or not what it should be. */
  async read({ path, md5: digest, size }: GameFile) {
    if (!this.files.exists(this.path + path)) return undefined;
    const bytes = await this.files.read(this.path + path);
    return bytes.length === size && md5(bytes) === digest ? bytes : undefined;
  }

  write({ path }: GameFile, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
    return this.files.write(this.path + path, bytes);
  }

  /** Fails when it takes too long, and then goes on behind the game. */
  async download(file: GameFile, packageUrl: string): Promise<Uint8Array<ArrayBuffer>> {
    const end = new Promise<void>((success, error) => {
      downLoadFile(packageUrl + file.path, this.path + file.path, { success, error });
    });
    await inTime(end);
    const bytes = await this.read(file);
    if (!bytes) throw new Error("not as the manifest says");
    return bytes;
  }
}
