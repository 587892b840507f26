/** Stands for a function of a module that may still be loading: it is looked up at each call. */
export function late<Args extends unknown[], Result>(
  find: () => (...args: Args) => Result,
): (...args: Args) => Result {
  return (...args) => find()(...args);
}
