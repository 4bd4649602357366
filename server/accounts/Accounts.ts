import { digestOf, newPassword } from "./passwords";
import { SafeFile } from "./SafeFile";

/** What the server keeps of a player. */
export interface Account {
  readonly id: number;
  /** Of the password, which itself is kept nowhere. */
  readonly digest: string;
  readonly registered: number;
  nickname: string;
  gender: number;
  /** An `EIdentity`. What proved it is not kept. */
  identity: number;
  icon: number;
  /** When the picture last changed. */
  iconChanged: number;
  gold: number;
  diamonds: number;
  /** Everything but gold and diamonds. */
  items: HeldItem[];
  lastLogin: number;
  /** Rated games: all, won, finished first, left before the end. */
  played: number;
  won: number;
  first: number;
  left: number;
  /** On which day the player last got help for want of gold, and how often on that day. */
  helpDay: string;
  helpCount: number;
}

export interface HeldItem {
  /** Of this piece, among all that the player ever had. */
  id: number;
  item: number;
  count: number;
}

const FIRST_ID = 20_860_001;
/** Changes of one moment are written together. */
const SOON = 500;

export const emptyAccount = (): Account => ({
  id: 0,
  digest: "",
  registered: 0,
  nickname: "",
  gender: 1,
  identity: 2,
  icon: 1,
  iconChanged: 0,
  gold: 0,
  diamonds: 0,
  items: [],
  lastLogin: 0,
  played: 0,
  won: 0,
  first: 0,
  left: 0,
  helpDay: "",
  helpCount: 0,
});

/** Every player's account, in memory and in one small file. */
export class Accounts {
  private readonly byId = new Map<number, Account>();
  private soon: NodeJS.Timeout | undefined;
  private saving: Promise<void> | undefined;
  private waiting: Promise<void> | undefined;

  private constructor(private readonly file?: SafeFile) {}

  /** Without a path nothing outlives the process. */
  static async open(path?: string): Promise<Accounts> {
    if (!path) return new Accounts();
    const file = new SafeFile(path);
    const accounts = new Accounts(file);
    const text = await file.read();
    if (text === undefined) return accounts;
    try {
      for (const account of readAccounts(text)) accounts.byId.set(account.id, account);
    } catch (error) {
      console.error(`The accounts can't be read (${error}). The file is kept as ${await file.setAside()}`);
    }
    return accounts;
  }

  get(id: number): Account | undefined {
    return this.byId.get(id);
  }

  /** The password is told here and never again. */
  async register(details: Partial<Account>): Promise<{ account: Account; password: string }> {
    const password = newPassword();
    const account = { ...emptyAccount(), ...details, id: this.nextId(), digest: digestOf(password) };
    this.byId.set(account.id, account);
    try {
      await this.save();
    } catch (error) {
      this.byId.delete(account.id);
      throw error;
    }
    return { account, password };
  }

  /** For whoever changed an account and has nothing to wait for. */
  changed() {
    this.soon ??= setTimeout(() => {
      this.save().catch((error) => console.error("The accounts can't be written", error));
    }, SOON);
  }

  /** Done once everything that is true now is on the disk. Calls that come while it writes share the next turn. */
  save(): Promise<void> {
    clearTimeout(this.soon);
    this.soon = undefined;
    if (!this.saving) {
      this.saving = this.write().finally(() => {
        this.saving = undefined;
      });
      return this.saving;
    }
    this.waiting ??= this.saving
      .catch(() => {})
      .then(() => {
        this.waiting = undefined;
        return this.save();
      });
    return this.waiting;
  }

  private async write() {
    await this.file?.write(JSON.stringify({ accounts: [...this.byId.values()] }));
  }

  private nextId() {
    let last = FIRST_ID - 1;
    for (const id of this.byId.keys()) last = Math.max(last, id);
    return last + 1;
  }
}

/** What an older file doesn't know of is as in an empty account. */
function readAccounts(text: string): Account[] {
  const { accounts } = JSON.parse(text) as { accounts: Partial<Account>[] };
  return accounts.map((stored) => {
    const empty = emptyAccount();
    const account = { ...empty, ...stored };
    const wrong = (Object.keys(empty) as (keyof Account)[]).find(
      (field) => typeof account[field] !== typeof empty[field],
    );
    if (wrong) throw new Error(`account ${account.id}: ${wrong} is ${account[wrong]}`);
    return account;
  });
}
