import type { Practice } from '../../practice'
import { gain } from '../../practice/account/holdings'
import { addMail, letters } from '../../practice/account/mails'
import { Currency } from '../../practice/amounts'
import { between, type Random, randomFrom } from '../../practice/random'
import type { Options } from '../../practice/server'
import type { RequestId } from '../../practice/wire/catalogue'
import type { Fields } from '../../practice/wire/records'
import { testHook } from '../../src/boot/testHook'
import { Data } from '../../src/data/Data'
import { storage } from '../../src/engine'
import { FRAME_MS } from '../../src/engine/time/clock'
import { config } from '../../src/framework/config'
import { DEVICE_KEY } from '../../src/platform/browserShell'
import { type Client, openClient } from '../client'
import { type Comparison, differences } from '../worth'
import { putAway } from './away'
import { compareWithFreshStart } from './freshStart'
import { type Move, make, tapsOn } from './moves'
import { inLobby, isAskedForLine, isAtLogin, isButton, isWaiting, targets } from './places'

/** A field of the game that chance players try. */
export interface Field {
  options: Options
  /** Whether the client has brought the player to the start by itself, if that isn't the lobby. */
  starts?: () => boolean
  /** Brings the player into the field. It is called whenever he stands in the lobby with nothing under way. */
  begin?(client: Client): void
  /** Whether the player is done with the field. */
  isOver(client: Client): unknown
  /** Values that client and server must have in common now; both may still be on their way there. */
  comparison(client: Client): Comparison
  /** Sensible moves at this moment. About half of the steps are one of these, or press a visible button. */
  habits?(client: Client): Move[] | undefined
  /** Names of nodes that the player doesn't touch, since they would end everything at once. */
  spared?(client: Client): string[]
  /** Answers with which the server can refuse a request. */
  refusals(client: Client): [id: RequestId, fields: Fields][]
}

/**
 * Longest times in ms for which a player puts his phone away: for a glance, for a while, or until his match is over. And
 * longest time for which he goes on playing without a line.
 */
const SLEEPS_MS = [2000, 60_000, 400_000] as const
const LONGEST_GAP = 8000
/** Most lines that are lost in a row, and ms from one to the next, in which the client connects again. */
const MOST_LINES = 10
const LONGEST_LINE = 5000

/** Client time in ms within which both sides must agree. */
const SETTLED = 20_000
/** Steps within which a player must be done with the field. */
const MOST_STEPS = 6000

/** Share of players with a slow line, and how many ms each message takes there. */
const SLOW_LINES = 0.4
const SLOW_LINE = [150, 1000] as const
/** Longest time in ms that a file takes there. Each is fetched once. */
const SLOWEST_FILE = 400
const LONGEST_LAG = 3000

/** Share of players who begin late in the evening, and for how many ms at most they play until midnight. */
const EVENINGS = 0.3
const LONGEST_EVENING = 600_000

/** How many times as long as usual a frame takes on the slowest phone. */
const SLOWEST = 4

/** Percentage of steps that begin with a mishap of this kind. */
const CUTS = 3
const DELAYS = 8
const REFUSALS = 4
const SLEEPS = 3
const GUESTS = 1
const NEWS = 2
/** The same for an opponent who takes another time for each step, at most this many ms. */
const THINKERS = 5
const LONGEST_THOUGHT = 5000
/** Percentage of steps after which the client is compared with one that is started anew. */
const FRESH = 10
/** Percentage of steps that are a drag between any two places, and of those that are a sensible move. */
const DRAGS = 45
const HABITS = 50

/** Opens the client of a player whose luck depends on the seed alone. */
export async function openPlayer({ options }: Field, seed: number, phone: Parameters<typeof openClient>[0]) {
  Math.random = randomFrom(seed + 1)
  config.androidLoginType = [VISITOR]
  const client = await openClient({ seed, ...options, ...phone })
  // signing in again leads back to the same account
  storage.set(DEVICE_KEY, Data.login.openid)
  return client
}

/** Lets one player tap and drag at random. Gives what has gone wrong, with his last steps. */
export async function playByChance(field: Field, seed: number): Promise<string | undefined> {
  const random = randomFrom(seed)
  const isSlow = random() < SLOW_LINES
  const lag = isSlow ? () => between(...SLOW_LINE, random) : () => 0
  const fileLag = isSlow ? () => between(0, SLOWEST_FILE, random) : () => 0
  const client = await openPlayer(field, seed, { lag, fileLag, frameMs: FRAME_MS * between(1, SLOWEST, random) })
  if (random() < EVENINGS) {
    const midnight = new Date(client.hand.wall).setHours(24, 0, 0, 0)
    client.hand.wall = midnight - between(0, LONGEST_EVENING, random)
  }
  const steps: string[] = []
  try {
    await client.until(field.starts ?? inLobby, 'the start')
    while (!field.isOver(client)) {
      if (steps.length > MOST_STEPS) throw new Error('never comes to an end')
      if (inLobby()) field.begin?.(client)
      Object.assign(client.line, { lag, fileLag })
      steps.push(await takeStep(client, field, random))
      await agree(client, field)
      if (random() * 100 < FRESH) await compareWithFreshStart(client, random, () => sensibleMove(client, field, random))
    }
    await agree(client, field)
  } catch (error) {
    const place = `in "${Data.temporary.scene}"${isWaiting() ? ', waiting' : ''}: ${testHook.shown().join(', ')}`
    return `${(error as Error).message}\n  ${place}\n  ${steps.slice(-12).join('; ')}`
  } finally {
    await client.close()
  }
}

/** Ways in which the line is lost. */
const CUT = [
  'line lost',
  'line lost with the next request',
  'line lost with the next answer',
  'no line for a while',
  'line after line lost',
] as const

/** What the server tells of its own accord. */
const TOLD: ((practice: Practice, now: number) => void)[] = [
  practice => {
    gain(practice.account, { id: Currency.gold, count: 5 })
    practice.push(6702, { gain: `${Currency.gold}|5` })
  },
  (practice, now) => {
    addMail(practice.account, letters[0], now)
    practice.push(2700, {})
  },
  practice => practice.push(2410, { notice: '维护' }),
]

const pick = <T>(list: readonly T[], random: Random): T | undefined => list[Math.floor(random() * list.length)]

/** The way of signing in that test builds have, in which nobody has to type a number. */
const VISITOR = 1

/** What leads from the login screen into the game: its button, the agreement, and the ways of signing in. */
const SIGN_IN = ['btn_app', 'btn_choice', 'login']

export function sensibleMove(client: Client, field: Field, random: Random) {
  const habits = random() < 0.5 && (isAtLogin() ? tapsOn(...SIGN_IN) : field.habits?.(client))
  const buttons = () => targets(field.spared?.(client) ?? []).filter(isButton)
  return pick(habits || buttons().map((place): Move => [place]), random)
}

async function takeStep(client: Client, field: Field, random: Random) {
  const { practice, wait } = client
  const isOneOf = (share: number) => random() * 100 < share
  const done: string[] = []
  const { script } = practice
  if (isOneOf(DELAYS)) {
    const most = between(100, LONGEST_LAG, random)
    client.line.lag = () => between(0, most, random)
    done.push(`messages up to ${most} ms late`)
  }
  const refusal = isOneOf(REFUSALS) && pick(field.refusals(client), random)
  if (refusal) {
    script.answer(refusal[0] as never, refusal[1] as never)
    done.push(`${refusal[0]} refused`)
  }
  if (isOneOf(SLEEPS)) {
    const ms = between(0, pick(SLEEPS_MS, random) ?? 0, random)
    done.push(`away for ${ms} ms`)
    await putAway(client, ms, random)
  }
  if (isOneOf(THINKERS)) practice.match = { ...practice.match, thinkMs: between(0, LONGEST_THOUGHT, random) }
  if (isOneOf(GUESTS)) {
    practice.push(88, {})
    done.push('signed in elsewhere')
  }
  const news = isOneOf(NEWS) && pick(TOLD, random)
  if (news) {
    news(practice, client.schedule.now())
    done.push(`news ${TOLD.indexOf(news)}`)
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
  const [from, to] = (isOneOf(HABITS) && sensibleMove(client, field, random)) || anything
  if (from) {
    await make([from, to], client, (least, most) => between(least, most, random))
    done.push(to ? `${from.name} to ${to.name}` : from.name)
  }
  // the player is in a hurry, or takes time to think
  await wait(isOneOf(50) ? between(0, 100, random) : between(100, 1500, random))
  if (cut === 'line after line lost') {
    for (let lines = between(2, MOST_LINES, random); lines > 0; lines--) {
      practice.drop()
      await wait(between(0, LONGEST_LINE, random))
    }
  }
  if (refusal) script.takeAnswer(refusal[0])
  if (script.silent) {
    await wait(between(0, LONGEST_GAP, random))
    script.silent = false
    practice.drop()
    script.refuse = between(0, 2, random)
  }
  return done.join(', ')
}

/**
 * Lets time go by until client and server agree. Without a line there is nothing to wait for: the server tells
 * everything anew as soon as the player has connected or signed in again.
 */
async function agree(client: Client, field: Field) {
  const { hand, line, practice, wait } = client
  const end = hand.wall + SETTLED
  const compare = () => (isAtLogin() || isAskedForLine() ? [] : differences(field.comparison(client), practice))
  let faults = compare()
  while (faults.length && hand.wall < end) {
    line.lag = () => 0
    await wait(50)
    faults = compare()
  }
  faults.push(...practice.faults)
  if (faults.length) throw new Error(faults.join('; '))
}
