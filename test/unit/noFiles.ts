/*
 * Gives tests a file system in which nothing exists: reads and writes reject, while removing and
 * downloading quietly do nothing.
 */
import type { Files } from "../../src/platform";

/** An empty device that keeps nothing. */
export const noFiles: Files = {
  writablePath: "/",
  searchPaths: [],
  exists: () => false,
  read: () => Promise.reject(new Error("no such file")),
  write: () => Promise.reject(new Error("no space left")),
  remove: () => {},
  download: () => ({ stop: () => {} }),
};
