/*
 * Serves players' head pictures and takes new ones. Each page pairs a pattern for the path with a
 * handler, which answers at once or, through later, when a promise is settled. Both ways of
 * bringing a picture first ask whoAsks for proof and the services for allowance, then hand the
 * bytes to propose. That has them drawn anew and kept, notes the wish and starts the review.
 */
import { createHash, timingSafeEqual } from "node:crypto";
import { addAbortSignal } from "node:stream";
import { show } from "../http/drawings";
import { type Asked, type Page, picture, type Shown, text } from "../http/page";
import type { Player } from "../players/Player";
import { wishes } from "../players/wishes";
import type { Services } from "../Services";
import { later } from "../store/Later";
import { HEADS } from "./content";
import { drawHead } from "./drawHead";
import { review } from "./review";
import { typeOfHead } from "./typeOfHead";

/**
 * In seconds, and to either side of the server's clock.
 */
const PROOF_HOLDS = 5 * 60;

/** Where the mini game's platform keeps its players' pictures: nothing else is fetched for them. */
const PLATFORM_PICTURES = /^https:\/\/\w+\.qlogo\.cn\//;

export const headPages: Page[] = [
  /** Where a player's picture is. */
  [
    /^\/vnbox\/smallgameDo\.jsp$/,
    (_, { query, request: { headers } }) => {
      const id = Number(query.get("userid"));
      const scheme = headers["x-forwarded-proto"] === "https" ? "https" : "http";
      // The folder is the id's last two digits, without a leading zero: 12345 lies in 45, 12307 in
      // 7. The page that serves the picture reads only the file's name.
      return text(`${scheme}://${headers.host}/tessel/user/rzgd_weix_icon/${id % 100}/${id}.jpg`);
    },
  ],

  [
    /^\/tessel\/user\/rzgd_weix_icon\/\d+\/(\d+)\.jpg$/,
    ([id], { services }) =>
      later(services.heads.load(Number(id)), (own) => {
        // Without a picture of his own, or with one that typeOfHead turns down, a player is shown
        // the anonymous head.
        const type = own && typeOfHead(own);
        return type ? picture(own, type) : show({ art: "heads/anonymous" });
      }),
  ],

  [
    /^\/tessel\/sys\/image\/user\/29\/i(\d+)\.png$/,
    ([id]) => show({ art: `heads/${1 + ((Number(id) + HEADS - 1) % HEADS)}` }),
  ],

  [/^\/vnbox\/upload_gd\.jsp$/, (_, asked) => copyPicture(asked)],

  [/^\/vnbox\/upload_gd_custom(?:_native)?\.jsp$/, (_, asked) => takePicture(asked)],
];

/** A player's new picture. */
function takePicture(asked: Asked): Shown {
  const player = whoAsks(asked);
  if (!player) return text("login", 403);
  const { request, services } = asked;
  if (!services.pictures.allows(player)) return tooMany;
  // Once the signal aborts, the request's stream is destroyed, so reading ends with it.
  const upload = services.uploads.take(player, (signal) => addAbortSignal(signal, request));
  return later(upload, (file) => propose(player, file, services));
}

/** The one that a player has on the mini game's platform. */
function copyPicture(asked: Asked): Shown {
  const player = whoAsks(asked);
  if (!player) return text("login", 403);
  const { query, services } = asked;
  const address = query.get("headurl") ?? "";
  if (!PLATFORM_PICTURES.test(address)) return noPicture;
  if (!services.pictures.allows(player)) return tooMany;
  return later(services.uploads.take(player, load(address)), (file) => propose(player, file, services));
}

const noPicture = text("picture", 400);
const tooMany = text("later", 429);

/** He proves who he is by a digest of the time and his password. */
function whoAsks({ query, services }: Asked): Player | undefined {
  const { players, clock } = services;
  const player = players.get(Number(query.get("userid")));
  const time = query.get("time") ?? "";
  const isRecent = Math.abs(clock.now() / 1000 - Number(time)) < PROOF_HOLDS;
  // No time counts as 0, which is long ago, and one that is no number gives NaN, which is never
  // below the limit. A player without a password can't prove anything here.
  if (!player?.password || !isRecent) return undefined;
  return isProof(query.get("password") ?? "", time + player.password) ? player : undefined;
}

function propose(player: Player, file: Buffer | undefined, services: Services): Shown {
  if (!file) return noPicture;
  const kept = drawHead(file).then((head) => !!head && services.heads.propose(player.id, head));
  return later(kept, (isKept) => {
    if (!isKept) return noPicture;
    // The wish is noted only when the picture has been kept, and before review, which does nothing
    // for a player without wishes.
    wishes.of(player.account).hasPicture = true;
    player.save();
    review(player, services);
    return text("success");
  });
}

const load = (address: string) => async (signal: AbortSignal) => {
  try {
    // A redirect makes fetch fail; otherwise it could lead away from the addresses that
    // PLATFORM_PICTURES admits.
    const { ok, body } = await fetch(address, { redirect: "error", signal });
    return ok ? body : null;
  } catch (error) {
    console.error("A head picture can't be had", error);
    return null;
  }
};

function isProof(proof: string, secret: string): boolean {
  const digest = createHash("md5").update(secret).digest();
  const given = Buffer.from(proof, "hex");
  // timingSafeEqual throws when the lengths differ, so they are compared first. Decoding stops at
  // the first character that isn't hexadecimal, which leaves a malformed proof too short.
  return given.length === digest.length && timingSafeEqual(given, digest);
}
