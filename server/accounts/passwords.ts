import { createHash, randomBytes, timingSafeEqual } from "node:crypto";

const PASSWORD_BYTES = 16;

/** Passwords are made here, never chosen: 128 random bits need no slow digest. */
export const newPassword = () => randomBytes(PASSWORD_BYTES).toString("base64url");

export const digestOf = (password: string) => createHash("sha256").update(password).digest("hex");

export function isPassword(password: string, digest: string): boolean {
  return timingSafeEqual(Buffer.from(digestOf(password)), Buffer.from(digest));
}
