import { inTime } from "../inTime";

/** However slow the line is: only one that falls silent is given up. */
export async function fetchFile(url: string, type: string): Promise<Blob> {
  const response = await inTime(fetch(url));
  if (!response.ok || !response.body) throw new Error(`HTTP ${response.status}`);
  const parts: BlobPart[] = [];
  const reader = response.body.getReader();
  for (;;) {
    const { done, value } = await inTime(reader.read());
    if (done) return new Blob(parts, { type });
    parts.push(value);
  }
}
