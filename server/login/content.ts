/** Settings that every client gets at its login, by the names under which it knows them. */
export const systemSettings = {
  /** The table's background, from 1 on, for whoever hasn't chosen one. */
  "sys.season.theme.idx": 1,
};
