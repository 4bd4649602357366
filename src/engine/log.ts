/** Tells of a fault that the game survives. */
export function logError(where: string, error: unknown): void {
  console.error(`${where}:`, error);
}

/** Runs `fn`; a fault in it, now or in the promise that it returns, is logged and goes no further. */
export function guard<T>(where: string, fn: () => T): T | undefined {
  try {
    const result = fn();
    if (result instanceof Promise) result.catch((error) => logError(where, error));
    return result;
  } catch (error) {
    logError(where, error);
    return undefined;
  }
}
