import type { Payload, Sides } from './records'

/** Adds an operation on the acting player. */
export function give({ ivo, willAddBuffs }: Sides, fn: number, ...p: Payload) {
  willAddBuffs.push({ fn, t: ivo, p })
}
