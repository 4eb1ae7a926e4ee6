/** Plays something once for the same arguments: several parts look at the same matches. */
export function once<Args extends (string | number | boolean)[], Result>(play: (...args: Args) => Result) {
  const known = new Map<string, Result>()
  return (...args: Args): Result => {
    const key = args.join()
    const result = known.get(key) ?? play(...args)
    known.set(key, result)
    return result
  }
}
