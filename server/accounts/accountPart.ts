import type { Account } from "./Account";

interface AccountPart<Part> {
  /** Changed in place; `player.save()` says so. */
  of(account: Account): Part;
}

/**
 * What a feature keeps of each player: `const relief = accountPart("relief", () => ({ day: "", count: 0 }))`, then
 * `relief.of(account).count += 1`. It is stored as JSON under its name. What an older server didn't know of is as in an
 * empty part.
 */
export function accountPart<Part extends object>(name: string, empty: () => Part): AccountPart<Part> {
  const known = new WeakMap<Account, Part>();

  function read(account: Account): Part {
    const part = { ...empty(), ...account.parts[name] };
    account.parts[name] = part;
    known.set(account, part);
    return part;
  }

  return { of: (account) => known.get(account) ?? read(account) };
}
