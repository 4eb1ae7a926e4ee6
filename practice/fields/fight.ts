import type { Field } from '../host'

/** The fight itself: cards, supplies and equipment. */
export const fight: Field = {
  4328: () => ({}),
}
