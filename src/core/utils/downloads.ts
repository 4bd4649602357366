import { clock, guard } from "../../engine";
import { type DownloadEvents, type Files, platform } from "../../platform";

const CHECK_MS = 1000;
const STALL_MS = 2000;
const MOST_RESTARTS = 5;
const REPORT_MS = 30;

/** What is under way, by address. */
const downloadTasks = new Map<string, DownloadTask>();

/**
 * Downloads a file natively. Every download ends with the file or an error. A second call for an
 * address that is under way takes over its events.
 */
export function downLoadFile(url: string, savePath: string, events: DownloadEvents = {}): void {
  const running = downloadTasks.get(url);
  if (running) running.events = events;
  else if (!platform.files) guard("download", () => events.error?.("only native builds have files"));
  else downloadTasks.set(url, new DownloadTask(platform.files, url, savePath, events));
}

/** The download goes on without events. */
export function clearDownloadFileCallbacks(url: string): void {
  const task = downloadTasks.get(url);
  if (task) task.events = {};
}

/** One download, begun again when nothing arrives for a while. */
class DownloadTask {
  private readonly watchdog = clock.every(CHECK_MS, () => this.check());
  private transfer: { stop(): void };
  private aliveAt = clock.now;
  private reportedAt = clock.now;
  private restarts = 0;

  constructor(
    private readonly files: Files,
    private readonly url: string,
    private readonly savePath: string,
    public events: DownloadEvents,
  ) {
    this.transfer = this.begin();
  }

  private begin() {
    this.aliveAt = clock.now;
    return this.files.download(this.url, this.savePath, {
      progress: (received, expected) => this.report(received, expected),
      success: () => this.end(() => this.events.success?.()),
      error: (reason) => this.end(() => this.events.error?.(reason)),
    });
  }

  private check() {
    if (clock.now - this.aliveAt <= STALL_MS) return;
    this.transfer.stop();
    if (this.restarts === MOST_RESTARTS) this.end(() => this.events.error?.("nothing arrives"));
    else {
      this.restarts++;
      this.transfer = this.begin();
    }
  }

  private report(received: number, expected: number) {
    this.restarts = 0;
    this.aliveAt = clock.now;
    const isWhole = received === expected;
    if (expected <= 0 || (!isWhole && clock.now - this.reportedAt <= REPORT_MS)) return;
    this.reportedAt = clock.now;
    guard("download", () => this.events.progress?.(received, expected));
  }

  private end(tell: () => void) {
    this.watchdog.cancel();
    downloadTasks.delete(this.url);
    guard("download", tell);
  }
}
