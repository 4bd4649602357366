import * as checks from "./checks";
import * as dates from "./dates";
import * as device from "./device";
import * as downloads from "./downloads";
import * as files from "./files";
import * as http from "./http";
import * as json from "./json";
import * as lists from "./lists";
import * as numbers from "./numbers";
import * as page from "./page";
import * as pictures from "./pictures";
import * as reports from "./reports";
import * as screen from "./screen";
import * as texts from "./texts";

/** Tools that know nothing of the game. */
export const KLUtils = {
  ...checks,
  ...dates,
  ...device,
  ...downloads,
  ...files,
  ...http,
  ...json,
  ...lists,
  ...numbers,
  ...page,
  ...pictures,
  ...reports,
  ...screen,
  ...texts,
};
