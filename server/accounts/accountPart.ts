import type { Account } from "./Account";

interface AccountPart<Part> {
  /** Changed in place; `player.save()` says so. */
  of(account: Account): Part;
}

/** What features keep of the accounts in memory, by the features' names. */
const parts = new WeakMap<Account, Map<string, object>>();

export function partsOf(account: Account): Map<string, object> {
  const known = parts.get(account) ?? new Map<string, object>();
  parts.set(account, known);
  return known;
}

/**
 * What a feature keeps of each player: `const lesson = accountPart("lesson", () => ({ isDone: false }))`, then
 * `lesson.of(account).isDone = true`. It is stored as JSON under its name. What an older server didn't know of is as in an
 * empty part.
 */
export function accountPart<Part extends object>(name: string, empty: () => Part): AccountPart<Part> {
  const complete = new WeakSet<object>();

  function fillIn(account: Account): Part {
    const part = { ...empty(), ...partsOf(account).get(name) };
    partsOf(account).set(name, part);
    complete.add(part);
    return part;
  }

  return {
    of(account) {
      const part = partsOf(account).get(name);
      return part && complete.has(part) ? (part as Part) : fillIn(account);
    },
  };
}
