import { testHook } from '../../src/boot/testHook'
import type { Client } from '../client'
import type { Look } from './look'
import { isWithinReach, type Place, targets } from './places'

/** A drag between two places, or a tap on the first one. */
export type Move = [from: Place, to?: Place]

/** Taps on all nodes with these names that a finger reaches. */
export const tapsOn = (...names: string[]) =>
  targets([]).flatMap((place): Move[] => (names.includes(place.name) && isWithinReach(place) ? [[place]] : []))

type Phone = Pick<Client, 'hand' | 'practice' | 'wait'>

/** Makes a move. `pause` chooses a time between the least and the most ms that the finger rests. */
export async function make(
  [from, to]: Move,
  { hand, wait }: Phone,
  pause = (_least: number, most: number): number => most,
) {
  if (!to) {
    hand.tap(from.x, from.y)
    return
  }
  hand.press(from.x, from.y)
  await wait(pause(0, 60))
  hand.move((from.x + to.x) / 2, (from.y + to.y) / 2)
  await wait(pause(16, 250))
  hand.move(to.x, to.y)
  await wait(pause(16, 120))
  hand.release()
}

/** Requests that only one of two clients may send. */
const UNASKED = [
  4040, // sent again and again in the tutorial's match
  4025, // names the cards that the player has marked in the opening hand
  2410, // the notice of the day, if its answer was lost
]

/** Views that only one of two clients may show. */
const LEFT_OUT = [
  'NoticePanel', // the notice of the day comes once, as soon as its player is in the lobby
]

/** Client time in ms after which a move has had its effect. */
const DONE = 500

/** Makes a move to which the server gives no answer. Gives what the client asks for, and the views that it shows then. */
export async function tryOut(move: Move, phone: Phone): Promise<Look> {
  const { received, script } = phone.practice
  const before = received.length
  script.silent = true
  await make(move, phone)
  await phone.wait(DONE)
  script.silent = false
  const asked = received.slice(before).filter(({ id }) => !UNASKED.includes(id))
  return [
    ...asked.map(({ fields, id }) => `asks ${id} ${JSON.stringify(fields)}`),
    ...testHook.shown().filter(view => !LEFT_OUT.includes(view)),
  ]
}
