/*
 * Keeps secrets in a table of IndexedDB, with a connection and a transaction of its own for each
 * get, set or remove. On the way in seal makes a new key and iv for the secret and stores them
 * beside the enciphered data, and open reverses this on the way out. A stored string is a secret
 * kept without a cipher, and that is how open tells the two apart.
 */
import type { SecretStore } from "./Platform";
import { randomBytes } from "./randomBytes";

const DATABASE = "protected";
const TABLE = "secrets";
const CIPHER = "AES-GCM";

/** The key can decipher here but never leaves the browser. A page over plain http is given no cipher. */
type Sealed = { key: CryptoKey; iv: Uint8Array<ArrayBuffer>; data: ArrayBuffer } | string;

/** Secrets in a page: enciphered, and apart from the plain store that every tool shows. */
export const pageSecrets: SecretStore = {
  async get(key) {
    const sealed = await inTable<Sealed | undefined>("readonly", (table) => table.get(key));
    return sealed === undefined ? undefined : open(sealed);
  },
  async set(key, secret) {
    // Sealing is finished before the table is opened, because a transaction ends by itself when no
    // request is pending and would not wait for the cipher.
    const sealed = await seal(secret);
    await inTable("readwrite", (table) => table.put(sealed, key));
  },
  async remove(key) {
    await inTable("readwrite", (table) => table.delete(key));
  },
};

async function seal(secret: string): Promise<Sealed> {
  if (!isSecureContext) return secret;
  // The false forbids exporting the key. IndexedDB can still store it, as it keeps the key object
  // without showing its bytes to the page.
  const key = await crypto.subtle.generateKey({ name: CIPHER, length: 256 }, false, ["encrypt", "decrypt"]);
  const iv = randomBytes(12);
  const data = await crypto.subtle.encrypt({ name: CIPHER, iv }, key, new TextEncoder().encode(secret));
  return { key, iv, data };
}

async function open(sealed: Sealed) {
  if (typeof sealed === "string") return sealed;
  const { key, iv, data } = sealed;
  return new TextDecoder().decode(await crypto.subtle.decrypt({ name: CIPHER, iv }, key, data));
}

async function inTable<T>(mode: IDBTransactionMode, use: (table: IDBObjectStore) => IDBRequest<T>) {
  const database = await openDatabase();
  try {
    const transaction = database.transaction(TABLE, mode);
    // The request must be made at once, while the transaction is still active.
    const request = use(transaction.objectStore(TABLE));
    // Waits for the whole transaction and not just the request, so a write counts as done only
    // when it is committed. A failed request aborts the transaction and so ends up in onabort.
    await new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve();
      transaction.onabort = () => reject(transaction.error);
    });
    return request.result;
  } finally {
    database.close();
  }
}

function openDatabase() {
  return new Promise<IDBDatabase>((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    // Runs when the database doesn't exist yet. The table has no key path, which is why put is
    // given the key beside the value.
    request.onupgradeneeded = () => request.result.createObjectStore(TABLE);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
