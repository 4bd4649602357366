import { done, type MiniGameApi } from "./MiniGameApi";
import { packageOf } from "./packageOf";

/** Brings the subpackage of a file, once. A load that failed is tried again when next a file of it is wanted. */
export function packagesOf(api: MiniGameApi): (path: string) => Promise<void> {
  const loads = new Map<string, Promise<unknown>>();
  return async (path) => {
    const name = packageOf(path);
    const load = loads.get(name) ?? done((ends) => api.loadSubpackage({ name, ...ends }));
    loads.set(name, load);
    try {
      await load;
    } catch (error) {
      loads.delete(name);
      throw error;
    }
  };
}
