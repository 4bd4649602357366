/** Hears of a download, never before `download` has returned, and nothing after its end. */
export interface DownloadEvents {
  /** `expected` is 0 while the whole size is unknown. */
  progress?(received: number, expected: number): void;
  success?(): void;
  error?(reason: string): void;
}

/** The file system of a native build; paths are texts as the host writes them. */
export interface Files {
  /** The folder where the app may write. */
  readonly writablePath: string;
  exists(path: string): boolean;
  read(path: string): Promise<Uint8Array<ArrayBuffer>>;
  remove(path: string): void;
  /** A download that is stopped writes and tells nothing more. */
  download(url: string, path: string, events: Required<DownloadEvents>): { stop(): void };
}
