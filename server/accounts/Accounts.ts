import { Shared } from "../store/Shared";
import type { Store } from "../store/Store";
import { type Account, emptyAccount } from "./Account";
import { partsOf } from "./accountPart";
import { digestOf, newPassword } from "./passwords";

/** Players' ids come after this one. */
const ORIGIN = 20_860_000;
/** The record of an account that holds what is no feature's own. */
const MAIN = "account";

/** Every player's account. Only those that somebody holds are in memory. */
export class Accounts {
  private readonly inUse = new Shared<number, Account>();

  constructor(private readonly store: Store) {}

  get(id: number): Account | undefined {
    return this.inUse.get(id) ?? this.read(id);
  }

  /** The password is told here and never again. */
  register(details: Partial<Account>): { account: Account; password: string } {
    const password = newPassword();
    const id = ORIGIN + this.store.nextNumber("accounts");
    const account = { ...emptyAccount(), ...details, id, digest: digestOf(password) };
    this.inUse.set(id, account);
    this.changed(account);
    return { account, password };
  }

  /** A new one for a player who has proved by other means who he is. */
  renewPassword(account: Account): string {
    const password = newPassword();
    account.digest = digestOf(password);
    this.changed(account);
    return password;
  }

  close(id: number) {
    this.inUse.delete(id);
    const records = this.recordsOf(id);
    for (const [name] of records.all()) records.delete(name);
  }

  /** For whoever changed an account. A closed one is not kept, whoever still holds it. */
  changed(account: Account) {
    if (this.inUse.get(account.id) !== account) return;
    const records = this.recordsOf(account.id);
    records.set(MAIN, account);
    for (const [name, part] of partsOf(account)) records.set(name, part);
  }

  /** What an older server didn't know of is as in an empty account. */
  private read(id: number): Account | undefined {
    const { [MAIN]: main, ...parts } = Object.fromEntries(this.recordsOf(id).all());
    if (!main) return undefined;
    const account = { ...emptyAccount(), ...main };
    for (const [name, part] of Object.entries(parts)) partsOf(account).set(name, part);
    this.inUse.set(id, account);
    return account;
  }

  private recordsOf(id: number) {
    return this.store.records(`account ${id}`);
  }
}
