/** Gives a function that starts what it is given, unless what it has started before still goes on. */
export function oneAtATime() {
  let isBusy = false;
  return async <Result>(act: () => Promise<Result>): Promise<Result | undefined> => {
    if (isBusy) return undefined;
    isBusy = true;
    try {
      return await act();
    } finally {
      isBusy = false;
    }
  };
}
