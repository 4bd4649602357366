import { closeSync, mkdirSync, openSync } from "node:fs";
import { dirname } from "node:path";
import Database from "libsql";

/** A server that is just ending lets go of its file within this time. */
const PATIENCE_MS = 500;

/**
 * One server has the file to itself. What is committed outlives the process, however that ends; a power cut may take the
 * last moments, but never a part of a transaction.
 */
const SET_UP = `
  PRAGMA journal_mode = WAL;
  PRAGMA synchronous = NORMAL;
  -- What is deleted can't be read in the file any more.
  PRAGMA secure_delete = ON;
  BEGIN EXCLUSIVE;
  CREATE TABLE IF NOT EXISTS records (
    kind TEXT NOT NULL, key TEXT NOT NULL, value TEXT NOT NULL, PRIMARY KEY (kind, key)
  ) WITHOUT ROWID;
  -- Older servers have stored a series of deals as a match.
  UPDATE records SET value = replace(value, '"match":{"rules":', '"series":{"rules":')
    WHERE kind IN ('open deals', 'rooms', 'contests');
  COMMIT;
`;

/** Takes the file back out of the mode in which nobody else may read it. */
const PUT_AWAY = "PRAGMA journal_mode = DELETE; PRAGMA locking_mode = NORMAL; SELECT 1 FROM records LIMIT 1;";

/** Without a path the database ends with the process. A damaged file is left as it is, for whoever can save what is in it. */
export function openDatabase(path?: string): Database.Database {
  if (!path) return setUp(new Database(":memory:"));
  mkdirSync(dirname(path), { recursive: true });
  // Nobody else on the machine reads the accounts.
  closeSync(openSync(path, "a", 0o600));
  return setUp(new Database(path, { timeout: PATIENCE_MS }));
}

export function closeDatabase(database: Database.Database) {
  database.exec(PUT_AWAY);
  database.close();
}

function setUp(database: Database.Database) {
  try {
    database.exec("PRAGMA locking_mode = EXCLUSIVE");
    const [check] = database.pragma("quick_check(1)") as { quick_check: string }[];
    if (check?.quick_check !== "ok") throw new Database.SqliteError("It can't be read", "SQLITE_CORRUPT");
    database.exec(SET_UP);
    return database;
  } catch (error) {
    database.close();
    throw error;
  }
}
