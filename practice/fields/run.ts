import { type Field, unanswered } from '../host'
/** Runs of the adventure. */
export const run: Field = {
  // nobody is on the way yet
  20001: () => ({ code: 0 }),
  // nobody is on the way yet
  20021: () => ({ code: 0 }),
  20030: unanswered,
}
