/** What the game uses of JavaScript and phones of a few years ago do not know yet. */

interface NewerArray<T> {
  at(index: number): T | undefined;
  findLast<S extends T>(test: (item: T, index: number, all: readonly T[]) => item is S): S | undefined;
  findLast(test: (item: T, index: number, all: readonly T[]) => unknown): T | undefined;
  findLastIndex(test: (item: T, index: number, all: readonly T[]) => unknown): number;
  toReversed(): T[];
  toSorted(compare?: (a: T, b: T) => number): T[];
}

declare global {
  interface Array<T> extends NewerArray<T> {}
  interface ReadonlyArray<T> extends NewerArray<T> {}
  interface String {
    at(index: number): string | undefined;
  }
  interface ObjectConstructor {
    hasOwn(object: object, key: PropertyKey): boolean;
  }
}

type Test = (item: unknown, index: number, all: readonly unknown[]) => unknown;

export const ofArrays = {
  // A negative index counts from the end: of four items, -1 reads place 3, while -9 reads place
  // -5, which doesn't exist and gives undefined.
  at(this: readonly unknown[], index: number) {
    return this[index < 0 ? this.length + index : index];
  },
  // Walks down from the end. When nothing passes, the index runs out at -1, which is also the
  // answer for an empty array.
  findLastIndex(this: readonly unknown[], test: Test) {
    let index = this.length - 1;
    while (index >= 0 && !test(this[index], index, this)) index--;
    return index;
  },
  // When nothing is found this reads place -1, which is undefined. It needs findLastIndex on the
  // array itself, either built in or added below.
  findLast(this: readonly unknown[], test: Test) {
    return this[this.findLastIndex(test)];
  },
  toReversed(this: readonly unknown[]) {
    return [...this].reverse();
  },
  toSorted(this: readonly unknown[], compare?: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
};

export const ofObjects = {
  // A descriptor is an object even if the value it describes is undefined, so such a name still
  // counts as own.
  hasOwn: (object: object, key: PropertyKey) => !!Reflect.getOwnPropertyDescriptor(object, key),
};

/**
 * Leaves what the owner already has. Properties defined this way are not enumerable, so for...in
 * loops over arrays don't meet them.
 */
function add(methods: Record<string, unknown>, owner: object): void {
  for (const [name, value] of Object.entries(methods)) {
    if (!(name in owner)) Object.defineProperty(owner, name, { value, configurable: true, writable: true });
  }
}

add(ofArrays, Array.prototype);
add({ at: ofArrays.at }, String.prototype);
add(ofObjects, Object);
