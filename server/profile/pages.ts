import { createHash, timingSafeEqual } from "node:crypto";
import type { IncomingMessage } from "node:http";
import { draw } from "../http/drawings";
import { type Asked, type Page, picture, type Reply, text } from "../http/page";
import { wishes } from "../players/wishes";
import { HEADS } from "./content";
import { review } from "./review";

const MOST_BYTES = 2 * 1024 * 1024;
const PROOF_HOLDS = 5 * 60;

/** How the files begin that every browser shows. */
const pictureTypes: [type: string, start: Buffer][] = [
  ["image/png", Buffer.from([0x89, 0x50, 0x4e, 0x47])],
  ["image/jpeg", Buffer.from([0xff, 0xd8, 0xff])],
];

const typeOf = (file: Buffer) =>
  pictureTypes.find(([, start]) => file.subarray(0, start.length).equals(start))?.[0];

export const headPages: Page[] = [
  /** Where a player's picture is. */
  [
    /^\/vnbox\/smallgameDo\.jsp$/,
    (_, { query, request }) => {
      const id = Number(query.get("userid"));
      return text(`http://${request.headers.host}/tessel/user/rzgd_weix_icon/${id % 100}/${id}.jpg`);
    },
  ],

  [
    /^\/tessel\/user\/rzgd_weix_icon\/\d+\/(\d+)\.jpg$/,
    async ([id], { services }) => {
      const own = await services.heads.load(Number(id));
      return own ? picture(own, typeOf(own)) : picture(await draw({ art: "heads/anonymous" }));
    },
  ],

  [
    /^\/tessel\/sys\/image\/user\/29\/i(\d+)\.png$/,
    async ([id]) => picture(await draw({ art: `heads/${1 + ((Number(id) + HEADS - 1) % HEADS)}` })),
  ],

  [/^\/vnbox\/upload_gd_custom(?:_native)?\.jsp$/, (_, asked) => takePicture(asked)],
];

/** A player's new picture. He proves who he is by a digest of the time and his password. */
async function takePicture({ query, request, services }: Asked): Promise<Reply> {
  const { players, clock, heads } = services;
  const player = players.get(Number(query.get("userid")));
  const time = query.get("time") ?? "";
  const isRecent = Math.abs(clock.now() / 1000 - Number(time)) < PROOF_HOLDS;
  if (!player?.password || !isRecent || !isProof(query.get("password") ?? "", time + player.password)) {
    return text("login", 403);
  }

  const file = await readBody(request);
  if (!file || !typeOf(file)) return text("picture", 400);
  await heads.propose(player.id, file);
  wishes.of(player.account).hasPicture = true;
  player.save();
  review(player, services);
  return text("success");
}

function isProof(proof: string, secret: string): boolean {
  const digest = createHash("md5").update(secret).digest();
  const given = Buffer.from(proof, "hex");
  return given.length === digest.length && timingSafeEqual(given, digest);
}

/** Nothing when it is too long: that is read to its end too, since nobody hears an answer while he still sends. */
async function readBody(request: IncomingMessage): Promise<Buffer | undefined> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of request) {
    size += chunk.length;
    if (size <= MOST_BYTES) chunks.push(chunk);
  }
  return size <= MOST_BYTES ? Buffer.concat(chunks) : undefined;
}
