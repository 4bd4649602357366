import * as checks from "./utils/checks";
import * as dates from "./utils/dates";
import * as device from "./utils/device";
import * as downloads from "./utils/downloads";
import * as files from "./utils/files";
import * as http from "./utils/http";
import * as json from "./utils/json";
import * as lists from "./utils/lists";
import * as numbers from "./utils/numbers";
import * as page from "./utils/page";
import * as pictures from "./utils/pictures";
import * as reports from "./utils/reports";
import * as screen from "./utils/screen";
import * as texts from "./utils/texts";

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
