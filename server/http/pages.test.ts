/*
 * Asks a running test server for its pages over HTTP, as a client would, and checks status,
 * headers and content. The `fetchPage` fixture resolves each path against the server's address,
 * and `expectPicture` is the shared check for whatever should be a PNG. The tests of head pictures
 * join as a player first, since the upload pages want a digest made with his password, and they
 * take the time from the server's clock. The last group runs with other server options, to see
 * what a page of another origin may read.
 */
import { createHash } from "node:crypto";
import { createCanvas, loadImage } from "@napi-rs/canvas";
import { describe, expect, vi } from "vitest";
import { RespUserInfoSchema } from "../../src/wire/messages";
import { test as base } from "../testServer";
import { fullNameOf, zones } from "../zones/content";

const test = base.extend(
  "fetchPage",
  ({ server }) =>
    (path: string, options?: RequestInit) =>
      fetch(new URL(path, server.address), options),
);

const PNG = Buffer.from(createCanvas(320, 320).encodeSync("png"));

interface Resource {
  type?: string;
  name?: string;
  path: string;
  images?: Resource[];
  layers?: Resource[];
}

/** Where the pictures are of what can be worn. */
function picturesOf({ type, name, path, images, layers }: Resource): string[] {
  // These two kinds have a single picture, named after the resource. Others are followed down
  // through `images` or `layers` until an entry has neither, and its own path counts.
  if (type === "dragonBones") return [`${path}/${name}_tex.png`];
  if (type === "spine") return [`${path}/${name}.png`];
  return (images ?? layers)?.flatMap(picturesOf) ?? [path];
}

describe("the web service", () => {
  test("tells help texts as the client reads them", async ({ fetchPage }) => {
    const reply = await fetchPage("/help/helpapi.jsp?gameid=1017&subjectid=28");
    const { content } = (await reply.json()) as { content: string };
    // The server writes a plus as %2B and a space as %20, so turning pluses into spaces before
    // decoding can't spoil the text.
    const rules = decodeURIComponent(content.replaceAll("+", " "));
    const playTypes = new Set(zones.map((zone) => fullNameOf({ ...zone, name: "" })));
    for (const part of ["逢人配", ...playTypes]) expect(rules).toContain(part);
    // `Number("constructor")` is NaN, which finds no text. Looked up as a plain string, the word
    // would find what every object inherits, and the reply would not be a 404.
    expect((await fetchPage("/help/helpapi.jsp?subjectid=constructor")).status).toBe(404);
  });

  test.for(["head", "card", "chat", "gamebg", "clock"])(
    "lists what there is of %s, with pictures that load",
    async (category, { fetchPage }) => {
      const folder = `/minigame/rzgd/dressup/${category}/`;
      const list = await (await fetchPage(`${folder}${category}-config.json?tn=1`)).json();
      expect(list.category).toBe(category);
      const paths = list.resources.flatMap(picturesOf);
      // With an empty list the loop below would check nothing and the test would pass.
      expect(paths.length).toBeGreaterThan(0);
      for (const path of paths) await expectPicture(await fetchPage(folder + path));
    },
  );

  test.for([
    "/tessel/sys/image/user/29/i3.png",
    "/tessel/sys/image/user/29/i99.png",
    "/tessel/user/rzgd_weix_icon/5/105.jpg",
    "/tessel/sys/gd/chargeinfo/ci_1_img_1.png?rn=1",
    "/tessel/sys/gd/gamemagic/a.png",
    "/tessel/sys/gd/zoneinfo/share_buddyroom_1.png",
    "/tessel/sys/gd/activity/a.png",
    "/tessel/sys/gd/matchinfo/101_ma_1_match_room.png",
    "/tessel/sys/gd/matchinfo/zone.png",
    "/vnbox/getsrc_gd.jsp?vt=1&st=13002101&picid=20020002",
    "/vnbox/getsrc_gd.jsp?vt=1&st=13001101&picid=101",
    "/vnbox/images/wxshare.png",
  ])("draws a picture for %s", async (path, { fetchPage }) => {
    await expectPicture(await fetchPage(path));
  });

  test.for(["/tessel/sys/gd/matchinfo/201_award_9.png", `/tessel/sys/image/user/29/i${"9".repeat(400)}.png`])(
    "finds nothing at %s, and has not failed",
    async (path, { fetchPage }) => {
      // The status alone doesn't tell a missing picture from a fault on the way. Read as a number,
      // 400 nines are Infinity, and that too has to end quietly in a 404.
      const complaint = vi.spyOn(console, "error");
      expect((await fetchPage(path)).status).toBe(404);
      expect(complaint).not.toHaveBeenCalled();
    },
  );

  test("copies a player's head picture from the mini game's platform, and from nowhere else", async ({
    server,
    join,
    fetchPage,
  }) => {
    const { userId, password } = await join();
    const platform = "https://thirdwx.qlogo.cn/";
    // Kept from before the spy: the mock hands every other address on to it, the test's own
    // requests among them, and would call itself if it used the global one.
    const web = globalThis.fetch;
    const load = vi.spyOn(globalThis, "fetch");
    load.mockImplementation(async (address, options) =>
      String(address).startsWith(platform) ? new Response(PNG) : web(address, options),
    );
    const time = Math.floor(server.clock.now() / 1000);
    const proof = createHash("md5")
      .update(time + password)
      .digest("hex");
    const report = async (headurl: string) => {
      const query = new URLSearchParams({ userid: `${userId}`, time: `${time}`, password: proof, headurl });
      return (await fetchPage(`/vnbox/upload_gd.jsp?${query}`)).text();
    };
    expect(await report(`${platform}132`)).toBe("success");
    // In the second address, what stands before the @ is a user name and the host is localhost, so
    // looking for the platform's name in the text is not enough.
    for (const other of ["http://localhost/a.png", "https://wx.qlogo.cn@localhost/", "file:///etc/passwd"]) {
      expect(await report(other)).toBe("picture");
    }
    load.mockRestore();
  });

  test("takes a new head picture from the player himself only, and shows it once it is looked at", async ({
    server,
    join,
    fetchPage,
  }) => {
    const client = await join();
    const { userId, password } = client;
    const upload = (proof: string, time: number, body = PNG) => {
      // The time is joined to the secret as text, and goes along in the query too, so the server
      // can work out the same digest and see how old it is.
      const digest = createHash("md5")
        .update(time + proof)
        .digest("hex");
      const query = `userid=${userId}&time=${time}&password=${digest}`;
      return fetchPage(`/vnbox/upload_gd_custom_native.jsp?${query}`, { method: "POST", body });
    };
    const now = Math.floor(server.clock.now() / 1000);
    expect((await upload("guess", now)).status).toBe(403);
    expect((await upload("", now)).status).toBe(403);
    expect((await upload(password, now - 3600)).status).toBe(403);
    expect((await upload(password, now, Buffer.from("<svg onload='alert(1)'/>"))).status).toBe(400);
    // It begins as a valid PNG, but its 3,000,000 extra bytes go beyond the 2,097,152 that
    // `Uploads` takes.
    expect((await upload(password, now, Buffer.concat([PNG, Buffer.alloc(3e6)]))).status).toBe(400);
    expect((await upload(password, now)).status).toBe(200);
    // The order counts: five refusals didn't use up the player's turn, but one accepted picture
    // does, and the next gets 429.
    expect((await upload(password, now)).status).toBe(429);

    const ownPicture = 101;
    // Accepted is not yet shown: the account gets the new icon only once the clock has gone on,
    // and the client is told by a message.
    expect(server.accounts.get(userId)?.icon).not.toBe(ownPicture);
    server.clock.skip(60_000);
    expect((await client.next(RespUserInfoSchema)).guandanUserInfo).toMatchObject({
      userInfo: { iconID: ownPicture },
      iconChecking: false,
    });
    // This page answers with the picture's full address as text, so plain `fetch` does for the
    // second step.
    const address = await (await fetchPage(`/vnbox/smallgameDo.jsp?action=6&userid=${userId}`)).text();
    const shown = await loadImage(Buffer.from(await (await fetch(address)).arrayBuffer()));
    expect([shown.width, shown.height]).toEqual([320, 320]);
  });
});

describe("a page elsewhere", () => {
  const ELSEWHERE = "https://game.example.com";
  test.override({ options: { origins: [ELSEWHERE] } });

  test.for([
    [ELSEWHERE, true],
    ["https://example.com", false],
  ] as const)("at %s may read what is here: %s", async ([origin, mayRead], { fetchPage }) => {
    for (const path of [
      "/help/helpapi.jsp?subjectid=28",
      "/tessel/sys/gd/activity/a.png",
      "/sound/win.mp3",
    ]) {
      // Both origins get status 200. Only the header differs, and by it a browser decides whether
      // the page may see the reply.
      const reply = await fetchPage(path, { headers: { origin } });
      expect([reply.status, reply.headers.get("access-control-allow-origin")]).toEqual([
        200,
        mayRead ? origin : null,
      ]);
    }
    // For a named origin `lettingRead` answers this itself; for another one the request goes on
    // like any other, and the header is missing.
    const asked = await fetchPage("/vnbox/gd_paid.jsp", { method: "OPTIONS", headers: { origin } });
    expect(asked.headers.get("access-control-allow-headers")).toBe(mayRead ? "*" : null);
  });
});

async function expectPicture(reply: Response) {
  expect(reply.status).toBe(200);
  expect(reply.headers.get("content-type")).toBe("image/png");
  // The first byte of a PNG is no ASCII character; the three after it spell the name.
  expect(
    Buffer.from(await reply.arrayBuffer())
      .subarray(1, 4)
      .toString(),
  ).toBe("PNG");
}
