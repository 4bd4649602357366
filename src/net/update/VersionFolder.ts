import { getTextEncoding } from "@bufbuild/protobuf/wire";
import { downLoadFile } from "../../core/utils/downloads";
import { md5 } from "../../core/utils/md5";
import { inTime } from "../../engine";
import { type Files, platform } from "../../platform";
import type { GameFile, Manifest } from "./Manifest";
import { isManifest, readManifest } from "./readManifest";

const MANIFEST = "project.manifest";

/** A version of the game on the device, whole or on its way. */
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
  download({ path }: GameFile, packageUrl: string): Promise<void> {
    const end = new Promise<void>((success, error) => {
      downLoadFile(packageUrl + path, this.path + path, { success, error });
    });
    return inTime(end);
  }
}
