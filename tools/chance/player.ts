import { between, type Random, randomFrom } from '../../practice/random'
import type { Options } from '../../practice/server'
import type { RequestId } from '../../practice/wire/catalogue'
import type { Fields } from '../../practice/wire/records'
import { isWithin, testHook } from '../../src/boot/testHook'
import { Data } from '../../src/data/Data'
import { type DisplayNode, type Point, stage } from '../../src/engine'
import { nodeAt } from '../../src/engine/pointer'
import { FRAME_MS } from '../../src/engine/time/clock'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { type Client, openClient } from '../client'
import { type Comparison, differences } from '../worth'

/** A place of the stage. */
export interface Place extends Point {
  name: string
}

/** A field of the game that chance players try. */
export interface Field {
  options: Options
  /** Where the client brings the player by itself, if that isn't the lobby. */
  starts?: () => boolean
  /** Brings the player to where it begins; also whenever he stands in the lobby with nothing done. */
  begin?(client: Client): void
  /** Whether that has come to an end. */
  isOver(client: Client): unknown
  /** What client and server must have in common at this moment; both may still be on their way there. */
  comparison(client: Client): Comparison
  /**
   * What somebody does now who wants to get on; without the second place it is a tap. Half of the steps are one of
   * these, or press a button that can be seen.
   */
  habits?(client: Client): [from: Place, to?: Place][] | undefined
  /** Names of nodes of which he keeps his fingers, since they would end everything at once. */
  spared?(client: Client): string[]
  /** Answers by which the server refuses something. */
  refusals(client: Client): [id: RequestId, fields: Fields][]
}

/** Nobody puts his phone away for longer, or stays without a line while he goes on playing. */
const LONGEST_SLEEP = 60_000
const LONGEST_GAP = 8000

/** Client time in which both sides must agree, and in which an episode must come to its end. */
const SETTLED = 15_000
const LONGEST = 1_800_000

/** The slowest phone needs so many times as long for a frame. */
const SLOWEST = 4

/** Of a hundred steps, so many begin with a mishap of this kind. */
const CUTS = 3
const DELAYS = 8
const REFUSALS = 4
const SLEEPS = 1
/** And so many are drags, or what gets him on. */
const DRAGS = 45
const HABITS = 50

export const isWaiting = () => Boolean(sceneLayer.get('FrameWait')?.parent)
export const inLobby = () => Data.temporary.scene === 'main' && !isWaiting()

export const nameOf = (node: DisplayNode) => node.name || node.constructor.name

/** Everything on display that hears of a finger, with its middle on the stage. */
function targets(spared: string[]) {
  const found: (Place & { node: DisplayNode })[] = []
  const look = (node: DisplayNode) => {
    for (const child of node.children) {
      if (!child.visible || !child.mouseEnabled || spared.includes(child.name)) continue
      if (child._listens) {
        const { x, y, width, height } = child.bounds()
        const middle = node.toStage({ x: x + width / 2, y: y + height / 2 })
        const isInside = middle.x > 0 && middle.y > 0 && middle.x < stage.width && middle.y < stage.height
        if (isInside) found.push({ name: nameOf(child), node: child, ...middle })
      }
      look(child)
    }
  }
  look(stage)
  return found
}

const isButton = ({ name, node, ...middle }: ReturnType<typeof targets>[number]) =>
  name.startsWith('btn') && isWithin(nodeAt(middle), node)

/** One player, who does whatever comes into his mind. Gives what has gone wrong, with his last steps. */
export async function playByChance(field: Field, seed: number): Promise<string | undefined> {
  const random = randomFrom(seed)
  // the client's own chance depends on the seed, too
  Math.random = randomFrom(seed + 1)
  const client = await openClient({ seed, ...field.options, frameMs: FRAME_MS * between(1, SLOWEST, random) })
  const steps: string[] = []
  try {
    await client.until(field.starts ?? inLobby, 'the start')
    const end = client.hand.wall + LONGEST
    while (!field.isOver(client)) {
      if (client.hand.wall > end) throw new Error('never comes to an end')
      if (inLobby()) field.begin?.(client)
      steps.push(await takeStep(client, field, random))
      await agree(client, field)
    }
    await agree(client, field)
  } catch (error) {
    const place = `in "${Data.temporary.scene}"${isWaiting() ? ', waiting' : ''}: ${testHook.shown().join(', ')}`
    return `${(error as Error).message}\n  ${place}\n  ${steps.slice(-12).join('; ')}`
  } finally {
    await client.close()
  }
}

/** How a line is lost. */
const CUT = [
  'line lost',
  'line lost with the next request',
  'line lost with the next answer',
  'no line for a while',
] as const

const pick = <T>(list: readonly T[], random: Random): T | undefined => list[Math.floor(random() * list.length)]

async function takeStep(client: Client, field: Field, random: Random) {
  const { hand, practice, wait } = client
  const isOneOf = (share: number) => random() * 100 < share
  const done: string[] = []
  const { script } = practice
  script.delay = isOneOf(DELAYS) ? between(100, 3000, random) : 0
  if (script.delay) done.push(`answers ${script.delay} ms late`)
  const refusal = isOneOf(REFUSALS) && pick(field.refusals(client), random)
  if (refusal) {
    script.answer(refusal[0] as never, refusal[1] as never)
    done.push(`${refusal[0]} refused`)
  }
  if (isOneOf(SLEEPS)) {
    const ms = between(1000, LONGEST_SLEEP, random)
    done.push(`away for ${ms} ms`)
    await client.sleep(ms)
  }
  const cut = isOneOf(CUTS) && pick(CUT, random)
  if (cut) done.push(cut)
  if (cut === 'line lost') practice.drop()
  if (cut === 'no line for a while') script.silent = true
  const isDone = cut === 'line lost with the next answer'
  if (isDone || cut === 'line lost with the next request') {
    script.cutAt = { number: practice.received.length + 1, isDone }
  }
  const places = targets(field.spared?.(client) ?? [])
  const anything = [pick(places, random), isOneOf(DRAGS) ? pick(places, random) : undefined]
  const buttons = () => places.filter(isButton).map((place): [Place] => [place])
  const habits = () => (isOneOf(50) && field.habits?.(client)) || buttons()
  const [from, to] = (isOneOf(HABITS) && pick(habits(), random)) || anything
  if (from && to) {
    hand.press(from.x, from.y)
    await wait(between(0, 60, random))
    hand.move((from.x + to.x) / 2, (from.y + to.y) / 2)
    await wait(between(16, 250, random))
    hand.move(to.x, to.y)
    await wait(between(16, 120, random))
    hand.release()
    done.push(`${from.name} to ${to.name}`)
  } else if (from) {
    hand.tap(from.x, from.y)
    done.push(from.name)
  }
  // some are in a hurry, some think
  await wait(isOneOf(50) ? between(0, 100, random) : between(100, 1500, random))
  if (refusal) script.takeAnswer(refusal[0])
  if (script.silent) {
    await wait(between(0, LONGEST_GAP, random))
    script.silent = false
    practice.drop()
    script.refuse = between(0, 2, random)
  }
  return done.join(', ')
}

/** Lets time go by until client and server have the same. */
async function agree(client: Client, field: Field) {
  const { hand, practice, wait } = client
  const end = hand.wall + SETTLED
  let faults = differences(field.comparison(client), practice)
  while (faults.length && hand.wall < end) {
    practice.script.delay = 0
    await wait(50)
    faults = differences(field.comparison(client), practice)
  }
  if (faults.length) throw new Error(faults.join('; '))
}
