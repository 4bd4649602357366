import { type Account, emptyAccount, readAccount } from "./Account";
import { digestOf, newPassword } from "./passwords";
import { SafeFile } from "./SafeFile";
import { Saver } from "./Saver";

/** Players' ids come after this one. */
const ORIGIN = 20_860_000;

/** Every player's account, in memory and in one small file. */
export class Accounts {
  private readonly byId = new Map<number, Account>();
  /** No id is given twice, not even that of a closed account. */
  private lastId = ORIGIN;
  private readonly saver = new Saver(async () => this.file?.write(this.toText()));

  private constructor(private readonly file?: SafeFile) {}

  /** Without a path nothing outlives the process. */
  static async open(path?: string): Promise<Accounts> {
    if (!path) return new Accounts();
    const file = new SafeFile(path);
    const accounts = new Accounts(file);
    const stored = await file.read();
    if (!stored) return accounts;
    try {
      accounts.fromText(stored.toString());
    } catch (error) {
      console.error(`Accounts can't be read (${error}). The file is kept as ${await file.copy()}`);
    }
    return accounts;
  }

  get(id: number): Account | undefined {
    return this.byId.get(id);
  }

  /** The password is told here and never again. */
  async register(details: Partial<Account>): Promise<{ account: Account; password: string }> {
    const password = newPassword();
    const account = { ...emptyAccount(), ...details, id: ++this.lastId, digest: digestOf(password) };
    this.byId.set(account.id, account);
    try {
      await this.save();
    } catch (error) {
      this.byId.delete(account.id);
      throw error;
    }
    return { account, password };
  }

  close(id: number) {
    this.byId.delete(id);
    this.changed();
  }

  /** For whoever changed an account. */
  changed() {
    this.saver.soon();
  }

  /** Done once everything that is true now is on the disk. */
  save(): Promise<void> {
    return this.saver.now();
  }

  private toText() {
    return JSON.stringify({ lastId: this.lastId, accounts: [...this.byId.values()] });
  }

  /** Whoever can be read is there, also when this fails. */
  private fromText(text: string) {
    const { lastId, accounts } = JSON.parse(text) as { lastId: number; accounts: Partial<Account>[] };
    if (lastId > this.lastId) this.lastId = lastId;
    const readable = accounts.map(readAccount).filter((account) => account !== undefined);
    for (const account of readable) {
      this.byId.set(account.id, account);
      if (account.id > this.lastId) this.lastId = account.id;
    }
    const damaged = accounts.length - readable.length;
    if (damaged) throw new Error(`${damaged} of ${accounts.length} are damaged`);
  }
}
