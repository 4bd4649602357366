import { logError } from "../../engine";

/** Says whether a parsed value is what the code expects. */
export type Check<T> = (value: unknown) => value is T;

export const isText: Check<string> = (value) => typeof value === "string";
export const isNumber: Check<number> = (value) => typeof value === "number";
export const isFlag: Check<boolean> = (value) => typeof value === "boolean";

export function listOf<T>(check: Check<T>): Check<T[]> {
  return (value): value is T[] => Array.isArray(value) && value.every(check);
}

/** Further fields may be there. */
export function recordOf<T extends object>(fields: { [K in keyof T]-?: Check<T[K]> }): Check<T> {
  const checks = Object.entries(fields) as [string, Check<unknown>][];
  return (value): value is T =>
    isObject(value) && checks.every(([name, check]) => check((value as Record<string, unknown>)[name]));
}

/** A record with names of its own. */
export function mapOf<T>(check: Check<T>): Check<Record<string, T>> {
  return (value): value is Record<string, T> => isObject(value) && Object.values(value).every(check);
}

export function optional<T>(check: Check<T>): Check<T | undefined> {
  return (value): value is T | undefined => value === undefined || check(value);
}

/** The value in a stored or received text; nothing, and a line in the log, when it isn't what it should be. */
export function parseJson<T>(text: string | undefined, check: Check<T>, where: string): T | undefined {
  if (!text) return undefined;
  try {
    const value: unknown = JSON.parse(text);
    if (check(value)) return value;
    logError(where, "unexpected content");
  } catch (error) {
    logError(where, error);
  }
  return undefined;
}

/** For callers that check the value themselves; null for an empty or broken text. */
export function jsonStrToJsonObject(text: string | undefined): unknown {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    return null;
  }
}

/** A record, that is, and no list. */
export function isObject(value: unknown): value is object {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

function hasOwn(value: unknown, key: string): boolean {
  return isObject(value) && Object.hasOwn(value, key);
}

export { hasOwn as hasOwnProperty };
