/**
 * Tells when the page can't have a file of its code any more, though the server is there: an update has taken the file
 * away, or the browser asks for each only once. Only a new page helps then.
 */
export function watchCode(lost: (file: string) => void) {
  addEventListener("vite:preloadError", async ({ payload }) => {
    // Not every browser names it.
    const [file = location.href] = payload.message.match(/https?:\S+\.js/) ?? [];
    if (await isLost(file)) lost(file);
  });
}

async function isLost(file: string): Promise<boolean> {
  try {
    const { ok } = await fetch(file, { cache: "no-store" });
    if (!ok) return true;
  } catch {
    return false;
  }
  return import(/* @vite-ignore */ file).then(
    () => false,
    () => true,
  );
}
