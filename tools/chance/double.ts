import { draw, randomFrom } from '../../practice/random'
import { testHook } from '../../src/boot/testHook'
import { Data } from '../../src/data/Data'
import { type DisplayNode, View } from '../../src/engine'
import { nodeAt } from '../../src/engine/pointer'
import { game } from '../../src/framework/game'
import type { Client } from '../client'
import { FIELDS } from './fields'
import { differ, type Look, look } from './look'
import { type Move, make } from './moves'
import { inLobby, isWithinReach, type Place, targets } from './places'
import { type Field, openPlayer, sensibleMove } from './player'

/** ms between the taps of a double tap, and ms that a message takes. Frames fall on each of these pauses. */
const PAUSES = [120, 200, 280]
const LAGS = [50, 250]
const FRAME = 20

/** Steps of a player. A run of the adventure fails if more of them bring it no further. */
const STEPS = 350

/** Client time in ms after which both taps have had their effect, and after which a move without an answer has. */
const ANSWERED = 1600
const MOVED = 500

interface Step {
  move: Move
  /**
   * The tap asks the server for something that it answers, and its button stays. All other taps may do more at the second
   * time: under a button that has gone, the next tap chooses what lies there.
   */
  isAsking: boolean
  where: string
  /** What a tap that asks has led to. */
  effect: Look
}

const ownerOf = (node: DisplayNode): string => {
  const isView = node instanceof View && node.constructor !== View
  return isView || !node.parent ? node.constructor.name : ownerOf(node.parent)
}

/** Chooses moves: sensible ones, and taps on what has been tapped least. */
function chooser(client: Client, field: Field, seed: number) {
  const random = randomFrom(seed)
  const counts = new Map<string, number>()
  const count = ({ name }: Place) => counts.get(name) ?? 0
  return (): Move => {
    const sensible = random() < 0.5 && sensibleMove(client, field, random)
    if (sensible) return sensible
    const places = targets(field.spared?.(client) ?? []).filter(isWithinReach)
    const taps = places.map(({ name, node, x, y }) => ({ name: `${ownerOf(node)}/${name}`, x, y }))
    taps.push({ name: `beside ${testHook.shown().at(-1)}`, x: 1, y: 1 })
    const least = Math.min(...taps.map(count))
    const rarest = taps.filter(tap => count(tap) === least)
    const [tap] = draw(rarest, 1, random)
    counts.set(tap.name, least + 1)
    return [tap]
  }
}

const isHidden = (node?: DisplayNode): boolean => node !== undefined && (!node.visible || isHidden(node.parent))

const isAwaiting = () => game.server.awaited.length > 0

/** Plays for a while, or takes the steps of a former player again, with two taps for each one that has asked the server. */
async function* play(seed: number, former?: Step[]): AsyncGenerator<Step> {
  const names = Object.keys(FIELDS)
  const field = FIELDS[names[seed % names.length]]()
  const client = await openPlayer(field, seed, { frameMs: FRAME })
  const { hand, line, practice, until, wait } = client
  const choose = chooser(client, field, seed)
  try {
    await until(field.starts ?? inLobby, 'the start')
    line.lag = () => LAGS[Math.floor(seed / names.length) % LAGS.length]
    await wait(ANSWERED)
    for (let count = 0; count < (former?.length ?? STEPS) && !field.isOver(client); count++) {
      // a second tap may use up random numbers
      Math.random = randomFrom(seed + count)
      if (inLobby()) field.begin?.(client)
      const before = practice.received.length
      const start = hand.wall
      const where = `"${Data.temporary.scene}": ${testHook.shown().join(', ')}`
      const wasAwaiting = isAwaiting()
      const move = former?.[count].move ?? choose()
      const button = nodeAt(move[0])
      await make(move, client)
      const isAsking = former?.[count].isAsking ?? (!move[1] && !wasAwaiting && isAwaiting() && !isHidden(button))
      if (former && isAsking) {
        await wait(PAUSES[(seed + count) % PAUSES.length])
        await make(move, client)
      }
      await until(() => hand.wall >= start + (isAsking ? ANSWERED : MOVED))
      const asked = practice.received.slice(before).map(({ fields, id }) => `asks ${id} ${JSON.stringify(fields)}`)
      yield { move, isAsking, where, effect: isAsking ? [...asked, ...look()] : [] }
    }
  } finally {
    await client.close()
  }
}

/**
 * A player taps all that he can reach, and another one does the same in the same game, but taps twice in quick
 * succession where the server is asked. Gives what differs after the first tap that does more when it is doubled.
 */
export async function tapTwiceByChance(seed: number): Promise<string | undefined> {
  const once: Step[] = []
  const twice: Step[] = []
  try {
    for await (const step of play(seed)) once.push(step)
    for await (const step of play(seed, once)) {
      const faults = differ(once[twice.length].effect, step.effect)
      twice.push(step)
      if (faults.length) throw new Error(`-: only after one tap, +: only after two\n${faults.join('\n')}`)
    }
  } catch (error) {
    const last = twice.at(-1) ?? once.at(-1)
    return `${last?.move[0].name} in ${last?.where}\n${(error as Error).message}`
  }
}
