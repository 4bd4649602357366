/*
 * Keeps plain texts through the platform's synchronous storage and secrets through its
 * asynchronous, enciphered one.
 */
import type { SecretStore, TextStore } from "../Platform";
import { done, type MiniGameApi } from "./MiniGameApi";

export function storageOf(api: MiniGameApi): TextStore {
  return {
    // A missing key reads as an empty text, so a stored empty text also comes back as null.
    getItem: (key) => api.getStorageSync(key) || null,
    setItem: (key, text) => api.setStorageSync(key, text),
    removeItem: (key) => api.removeStorageSync(key),
    clear: () => api.clearStorageSync(),
  };
}

/** The platform enciphers what it is asked to, under names of its own. */
export function secretsOf(api: MiniGameApi): SecretStore {
  const name = (key: string) => `protected.${key}`;
  return {
    get: (key) =>
      done<{ data: string }>((ends) => api.getStorage({ key: name(key), encrypt: true, ...ends })).then(
        ({ data }) => data,
        (error: { errMsg?: string }) => {
          // Only a missing secret gives undefined; one that can't be read must not pass for
          // missing, or the caller might replace it.
          if (!error.errMsg?.includes("data not found")) throw error;
          return undefined;
        },
      ),
    async set(key, secret) {
      await done((ends) => api.setStorage({ key: name(key), data: secret, encrypt: true, ...ends }));
    },
    async remove(key) {
      await done((ends) => api.removeStorage({ key: name(key), ...ends }));
    },
  };
}
