import { Shared } from "../store/Shared";
import type { Store } from "../store/Store";
import { lend, onFailure } from "../store/undo";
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
    const account = this.inUse.get(id) ?? this.read(id);
    return account && this.lend(account);
  }

  /** For who has one and hands it on. */
  lend(account: Account): Account {
    return lend(account, this.readAgain);
  }

  /** The password is told here and never again. */
  register(details: Partial<Account>): { account: Account; password: string } {
    const password = newPassword();
    const id = ORIGIN + this.store.nextNumber("accounts");
    const account = { ...emptyAccount(), ...details, id, digest: digestOf(password) };
    this.inUse.set(id, account);
    this.changed(this.lend(account));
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
    const account = this.inUse.get(id);
    if (account) onFailure(() => this.inUse.set(id, account));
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

  private read(id: number): Account | undefined {
    const account = { ...emptyAccount(), id };
    if (!this.fill(account)) return undefined;
    this.inUse.set(id, account);
    return account;
  }

  /** In place, so that tables and players go on sharing them. */
  private readonly readAgain = (account: Account) => {
    if (!this.fill(account)) this.inUse.delete(account.id);
  };

  /** What an older server didn't know of is as in an empty account. False for one that there isn't. */
  private fill(account: Account): boolean {
    const { [MAIN]: main, ...parts } = Object.fromEntries(this.recordsOf(account.id).all());
    if (!main) return false;
    Object.assign(account, emptyAccount(), main);
    partsOf(account).clear();
    for (const [name, part] of Object.entries(parts)) partsOf(account).set(name, part);
    return true;
  }

  private recordsOf(id: number) {
    return this.store.records(`account ${id}`);
  }
}
