type Back = () => void;

/** What a transaction has had in its hands, and how each is read again. */
export type Lent = Map<object, Back>;

/** The transaction that happens now: what takes its changes back, the last one first, and what it might have changed. */
let now: { steps: Back[]; lent: Lent } | undefined;

export const isInTransaction = () => !!now;

/** For what is in memory only, and has to go back when the transaction that changes it fails. */
export function onFailure(takeBack: Back) {
  now?.steps.push(takeBack);
}

/** Takes note of objects that are about to change: when the transaction fails, their fields are so again. */
export function remember(...changing: object[]) {
  if (!now) return;
  for (const one of changing) {
    const fields = { ...one };
    now.steps.push(() => void Object.assign(one, fields));
  }
}

/**
 * For who keeps in memory what is stored, and hands it out: whoever gets it may change it, and says nothing before. When
 * his transaction fails, `readAgain` makes it what is stored.
 */
export function lend<One extends object>(one: One, readAgain: (one: One) => void): One {
  if (now && !now.lent.has(one)) now.lent.set(one, () => readAgain(one));
  return one;
}

/**
 * Does something. When it fails, `drop` comes first, then its changes go back, and what it had in its hands is read again:
 * also what was `lent` to the steps before it.
 */
export function undoable<Result>(act: () => Result, drop: Back, lent: Lent = new Map()): Result {
  const steps: Back[] = [];
  now = { steps, lent };
  try {
    return act();
  } catch (error) {
    now = undefined;
    drop();
    for (const takeBack of [...steps.reverse(), ...lent.values()]) takeBack();
    throw error;
  } finally {
    now = undefined;
  }
}
