/** JavaScript itself. */
const LANGUAGE =
  "AggregateError Array ArrayBuffer BigInt BigInt64Array BigUint64Array Boolean DataView Date Error EvalError " +
  "Float32Array Float64Array Function Infinity Int16Array Int32Array Int8Array JSON Map Math NaN Number Object " +
  "Promise Proxy RangeError ReferenceError Reflect RegExp Set String Symbol SyntaxError TypeError URIError " +
  "Uint16Array Uint32Array Uint8Array Uint8ClampedArray WeakMap WeakRef WeakSet decodeURI decodeURIComponent " +
  "encodeURI encodeURIComponent globalThis isFinite isNaN parseFloat parseInt undefined";

/** What the manual of the mini game promises beside its own object. */
const HOST =
  "console setTimeout clearTimeout setInterval clearInterval requestAnimationFrame cancelAnimationFrame";

/** The platform runs no code that is made of texts. */
function makeNoFunction() {
  throw new Error("The mini game makes a function of a text");
}

/** Phones of a few years ago do not know them. */
const NEWER: [owner: object, names: string][] = [
  [Array.prototype, "at findLast findLastIndex toReversed toSorted toSpliced with"],
  [String.prototype, "at isWellFormed toWellFormed"],
  [Object, "groupBy hasOwn"],
  [Promise, "try withResolvers"],
];

/** Takes everything else out of the global scope, and what is newer out of the rest. */
export function keepOnly(more: readonly string[]) {
  const kept = new Set([...LANGUAGE.split(" "), ...HOST.split(" "), ...more]);
  const end = EventTarget.prototype;
  for (let scope: object = globalThis; scope !== end; scope = Object.getPrototypeOf(scope)) {
    const foreign = Object.getOwnPropertyNames(scope).filter((name) => !kept.has(name));
    for (const name of foreign) Reflect.deleteProperty(scope, name);
  }
  for (const [owner, names] of NEWER)
    for (const name of names.split(" ")) Reflect.deleteProperty(owner, name);
  Object.assign(globalThis, { Function: Object.assign(makeNoFunction, { prototype: Function.prototype }) });
}
