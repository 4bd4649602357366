/** Hears of a download, never before `download` has returned, and nothing after its end. */
export interface DownloadEvents {
  /** `expected` is 0 while the whole size is unknown. */
  progress?(received: number, expected: number): void;
  success?(): void;
  error?(reason: string): void;
}

/** The file system of a native build; paths are texts as the host writes them, those of folders end with "/". */
export interface Files {
  /** The folder where the app may write. */
  readonly writablePath: string;
  /**
   * The folders in which the host looks for each file of the game, one after the other; the last is what the app came
   * with. What is set is kept, and holds from the next start of the game.
   */
  searchPaths: readonly string[];
  exists(path: string): boolean;
  read(path: string): Promise<Uint8Array<ArrayBuffer>>;
  /** Makes the folders on the way. The file is there whole or as it was, even when the app is killed meanwhile. */
  write(path: string, bytes: Uint8Array<ArrayBuffer>): Promise<void>;
  /** A folder goes with all that is in it. */
  remove(path: string): void;
  /** Makes the folders on the way. A download that is stopped writes and tells nothing more. */
  download(url: string, path: string, events: Required<DownloadEvents>): { stop(): void };
}
