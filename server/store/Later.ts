export type Step<Result> = () => Result | Later<Result>;

/** What can only go on when something has come that takes its time. */
export class Later<Result> {
  constructor(readonly next: Promise<Step<Result>>) {}
}

/**
 * Waits, and goes on with what has come: `return later(heads.load(id), (picture) => …)`. What is changed before and after
 * are two transactions.
 */
export const later = <Value, Result>(
  awaited: Promise<Value>,
  goOn: (value: Value) => Result | Later<Result>,
): Later<Result> => new Later(awaited.then((value) => () => goOn(value)));
