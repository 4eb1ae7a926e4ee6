import type { Payload, Sides } from './records'

/** Asks for a change of the acting player. */
export function give({ ivo, willAddBuffs }: Sides, fn: number, ...p: Payload) {
  willAddBuffs.push({ fn, t: ivo, p })
}
