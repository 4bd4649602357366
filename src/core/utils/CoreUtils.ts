/** Version texts, JSON texts and the queries of addresses. */
export class CoreUtils {
  /** 1 when the first version is the newer one, -1 when the second is, else 0. */
  static compareVersion(first: string, second: string) {
    const [left, right] = [numbersOf(first), numbersOf(second)];
    for (let i = 0; i < Math.max(left.length, right.length); i++) {
      const [a = 0, b = 0] = [left[i], right[i]];
      if (a > b) return 1;
      if (a < b) return -1;
    }
    return 0;
  }

  static isJsonString(text: string) {
    try {
      JSON.parse(text);
      return true;
    } catch {
      return false;
    }
  }

  /** Takes an address apart. Nothing is decoded. */
  static getUrlParam(address: string) {
    const [url = "", query = ""] = address.split("?");
    const pairs = query.split("&").filter(Boolean).map(readPair);
    return { url, params: Object.fromEntries(pairs) };
  }

  /** A key that is there already keeps its place. Nothing is encoded. */
  static addUrlParam(address: string, key: string, value: string | number) {
    const { url, params } = CoreUtils.getUrlParam(address);
    const pairs = Object.entries({ ...params, [key]: value }).map((pair) => pair.join("="));
    return `${url}?${pairs.join("&")}`;
  }
}

function readPair(text: string): [key: string, value: string] {
  const [key = "", value = ""] = text.split("=");
  return [key, value];
}

function numbersOf(version: string) {
  return version.split(".").map((part) => Number.parseInt(part, 10));
}
