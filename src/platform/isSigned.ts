const ALGORITHM = { name: "ECDSA", namedCurve: "P-256", hash: "SHA-256" };

/** Fails where the page is not trusted with ciphers. */
export async function isSigned(content: ArrayBuffer, signature: ArrayBuffer, publicKey: string) {
  const keyBytes = Uint8Array.from(atob(publicKey), (letter) => letter.charCodeAt(0));
  const key = await crypto.subtle.importKey("spki", keyBytes, ALGORITHM, false, ["verify"]);
  return crypto.subtle.verify(ALGORITHM, key, signature, content);
}
