/*
 * Runs the requests of `kl.WAP_TOOLS` against a stubbed `fetch` and looks at what reaches the
 * callback, the session's data or the toast. Replies arrive later, so a test sets the answer
 * first, then asks, then waits until the effect shows.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newSession } from "../../test/unit/session";
import { kl } from "./kl";
import { DAY_MS } from "./utils/dates";
import { md5 } from "./utils/md5";

let session: ReturnType<typeof newSession>;
const web = vi.fn<typeof fetch>();

beforeEach(() => {
  session = newSession();
  vi.stubGlobal("fetch", web);
});

function answerWith(reply: unknown, status = 200) {
  // Builds a new `Response` for each call, because a body can be read only once.
  web.mockImplementation(async () => new Response(JSON.stringify(reply), { status }));
}

test("a help text is fetched once", async () => {
  const heard = vi.fn();
  // The plus stands for a space, and `%0D%0A` for a carriage return and a line feed; the former
  // turns into a second line feed, hence the blank line.
  answerWith({ content: "a+b%0D%0Ac" });
  kl.WAP_TOOLS.requestSubjectData(5, heard);
  await vi.waitFor(() => expect(heard).toHaveBeenCalledOnce());
  // The stored text is handed over within this call, so nothing needs to be awaited before the
  // check.
  kl.WAP_TOOLS.requestSubjectData(5, heard);
  expect(heard.mock.calls).toEqual([["a b\n\nc"], ["a b\n\nc"]]);
  expect(web).toHaveBeenCalledOnce();
});

// The first has a broken escape, the second lacks `content`, the third is no object. Each must
// leave one logged error and one toast, and no call back.
test.each([{ content: "%" }, { text: "" }, "no"])(
  "a help text like %j is none, of which the player hears",
  async (reply) => {
    const complaint = vi.spyOn(console, "error").mockImplementation(() => {});
    const heard = vi.fn();
    answerWith(reply);
    kl.WAP_TOOLS.requestSubjectData(5, heard);
    await vi.waitFor(() => expect(session.popLayer.showToast).toHaveBeenCalledOnce());
    expect([heard.mock.calls.length, complaint.mock.calls.length]).toEqual([0, 1]);
    complaint.mockRestore();
  },
);

test("the last share text of a place holds, and the others keep the player's own", async () => {
  session.USER_DATA.nickname = "小明";
  // Place 11 comes twice and the later entry wins; 99 is no known place; `game2er` is not
  // mentioned and keeps its default.
  answerWith([
    { Title: "first", IconUrl: "a", SharePlace: 11 },
    { Title: "second", IconUrl: "b", SharePlace: 11 },
    { Title: "elsewhere", IconUrl: "c", SharePlace: 99 },
  ]);
  kl.WAP_TOOLS.requestWeChatShareInfo();
  const shares = session.COMMON_DATA.weChatShareInfo;
  await vi.waitFor(() => expect(shares.hall).toEqual({ title: "second", url: "b" }));
  expect(shares.game2er).toEqual({ title: "大家好，我是小明。是兄弟，就来玩Zarvo掼蛋！", url: "" });
});

test("a new head picture goes with a proof of the password, not the password", async () => {
  Object.assign(session.USER_DATA, { userID: 7, pwd: "secret" });
  // Puts the server's clock a day ahead of the device's, so that the check of `time` below tells
  // the two apart.
  session.COMMON_DATA.theDifTime = DAY_MS;
  answerWith("success");
  const status = await new Promise((done) => kl.WAP_TOOLS.uploadHeadImg(Uint8Array.of(1), done));
  const query = new URL(String(web.mock.calls[0]?.[0])).searchParams;
  expect([status, query.get("userid"), query.get("password")]).toEqual([
    200,
    "7",
    md5(`${query.get("time")}secret`),
  ]);
  // A precision of -2 allows a difference of less than 50 seconds.
  expect(Number(query.get("time"))).toBeCloseTo((Date.now() + DAY_MS) / 1000, -2);
});

test("a payment page that fails is heard by nobody", async () => {
  const heard = vi.fn();
  answerWith({}, 500);
  kl.WAP_TOOLS.getBalance(heard, { user_id: 5 });
  // The first request must be out before the answer changes, or it could receive the good one.
  await vi.waitFor(() => expect(web).toHaveBeenCalledOnce());
  answerWith({ balance: 3 });
  kl.WAP_TOOLS.getBalance(heard, { user_id: 5 });
  await vi.waitFor(() => expect(heard.mock.calls).toEqual([['{"balance":3}']]));
  expect(web.mock.calls[1]?.[1]).toMatchObject({ method: "POST", headers: { "Content-Type": "text/plain" } });
});
