import { toBinary } from "@bufbuild/protobuf";
import { kl } from "../core/kl";
import { LocalStorageMgr } from "../core/storage/LocalStorageMgr";
import { StorageKeys } from "../core/storage/StorageKeys";
import { isNumber, isText, listOf, parseJson, recordOf } from "../core/utils/json";
import { md5 } from "../core/utils/md5";
import { type NetMsg, NetMsgSchema } from "../wire/messages";

const KEY = StorageKeys.Global.unheard_requests;

/** Who asks for the same again within this time means the same thing. */
const SAME_WISH_MS = 180_000;

/** A request that was given up, though the server may have carried it out. */
interface Unheard {
  word: number;
  /** Tells it from others, and no more: what players ask for is their own affair. */
  content: string;
  at: number;
}

const areUnheard = listOf(recordOf<Unheard>({ word: isNumber, content: isText, at: isNumber }));

/**
 * By which the server knows a request. Each has its own, but the second try of one that was given up has the first one's:
 * it can't cost twice, not even after another start of the game.
 */
export function wordFor(request: NetMsg): number {
  const unheard = readUnheard();
  const content = unheard.length ? contentOf(request) : "";
  const before = unheard.find((each) => each.content === content);
  return before?.word ?? 1 + Math.floor(Math.random() * (Number.MAX_SAFE_INTEGER - 1));
}

/** Nobody waits any more for what the server may have done. */
export function keepWord(request: NetMsg) {
  const { word } = request;
  const latest = { word, content: contentOf(request), at: kl.DATACENTER.COMMON_DATA.nowTime };
  keep([...readUnheard().filter((each) => each.word !== word), latest]);
}

/** The player has heard what has become of it, or is about to. */
export function dropWord({ word }: NetMsg) {
  const unheard = readUnheard();
  const left = unheard.filter((each) => each.word !== word);
  if (left.length < unheard.length) keep(left);
}

function readUnheard(): Unheard[] {
  const { nowTime } = kl.DATACENTER.COMMON_DATA;
  const stored = parseJson(LocalStorageMgr.getItem(KEY), areUnheard, KEY) ?? [];
  return stored.filter(({ at }) => Math.abs(nowTime - at) < SAME_WISH_MS);
}

function keep(unheard: readonly Unheard[]) {
  if (unheard.length) LocalStorageMgr.setItem(KEY, unheard);
  else LocalStorageMgr.removeItem(KEY);
}

const contentOf = (request: NetMsg) => md5(toBinary(NetMsgSchema, { ...request, word: 0 }));
