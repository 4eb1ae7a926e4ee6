/** Something wrong in the game's own files. */
export class Fault extends Error {}

/** Ends a command. Nothing is wrong in its code if it has met a fault, so that is told alone. */
export function fail(error: unknown): never {
  if (!(error instanceof Fault)) throw error
  console.error(error.message)
  process.exit(1)
}
