/** Each element once, in the order in which they first come. */
export function unique<T>(list: readonly T[]): T[] {
  return [...new Set(list)];
}
