/** What takes back the changes of the transaction that happens now; nothing while none does. */
let steps: (() => void)[] | undefined;

export const isInTransaction = () => !!steps;

/** For what is in memory only, and has to go back when the transaction that changes it fails. */
export function onFailure(takeBack: () => void) {
  steps?.push(takeBack);
}

/** Takes note of objects and collections that are about to change: when the transaction fails, they are so again. */
export function remember(...changing: object[]) {
  if (steps) for (const one of changing) steps.push(wayBackTo(one));
}

function wayBackTo(one: object): () => void {
  if (one instanceof Map || one instanceof Set) {
    const entries = [...one.entries()];
    return () => {
      one.clear();
      for (const [key, value] of entries) one instanceof Map ? one.set(key, value) : one.add(value);
    };
  }
  const fields = { ...one };
  return () => void Object.assign(one, fields);
}

/** Does something. When it fails, `drop` comes first, and then the changes go back, the last one first. */
export function undoable<Result>(act: () => Result, drop: () => void): Result {
  steps = [];
  try {
    return act();
  } catch (error) {
    const back = steps.reverse();
    steps = undefined;
    drop();
    for (const takeBack of back) takeBack();
    throw error;
  } finally {
    steps = undefined;
  }
}
