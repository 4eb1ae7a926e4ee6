import { type Practice, startPractice } from '../practice'
import type { Options } from '../practice/server'
import { openClient as openFixture } from '../src/boot/fixture'
import { GameConnection } from '../src/boot/GameConnection'
import { Main } from '../src/boot/Main'
import { openRooms } from '../src/boot/rooms'
import '../src/control'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { loader } from '../src/engine'
import { report } from '../src/engine/errors'
import type { Hand } from '../src/engine/headless'
import { host } from '../src/engine/host'
import { FRAME_MS } from '../src/engine/time/clock'
import { config } from '../src/framework/config'
import { SocketEventStateUtils } from '../src/net'
import { localSocket, type Way } from './localSocket'

/** Client time in ms after which waiting fails: longer than any match and any pause before a new line. */
const PATIENCE = 300_000

/** Interval in ms at which messages arrive while the phone is put away. */
const SLEEPING = 250

/** Actions that the server has planned for later, by the client's clock. */
class Schedule {
  readonly #plans = new Set<{ at: number; action: () => void }>()
  readonly #clock: () => number
  #held: number | undefined

  constructor(clock: () => number) {
    this.#clock = clock
  }

  readonly now = () => this.#held ?? this.#clock()

  readonly later = (delay: number, action: () => void) => {
    const plan = { at: this.now() + delay, action }
    this.#plans.add(plan)
    return () => void this.#plans.delete(plan)
  }

  /** Lets the server's time stand still meanwhile. */
  async hold(action: () => Promise<void>) {
    this.#held = this.now()
    try {
      await action()
    } finally {
      this.#held = undefined
    }
  }

  /** Carries out all actions that are due, the oldest first. */
  run() {
    const due = [...this.#plans].filter(({ at }) => at <= this.now()).sort((a, b) => a.at - b.at)
    for (const plan of due) if (this.#plans.delete(plan)) plan.action()
  }
}

/** Starts the client as it does once its files are loaded. */
function enter(main: Main) {
  SocketEventStateUtils.onEvent()
  Data.timerUtils.start()
  GameConnection.initSocket()
  main.onEvent()
  main.checkVersionUpdate()
}

interface Phone extends Partial<Way> {
  /** Client time from one frame to the next; longer on a slow phone. */
  frameMs?: number
  /** Size of its window. */
  width?: number
  height?: number
}

type Start = (main: Main, hand: Hand) => void

/** What the client only tells the console, such as an error in a reader of a message, so that the player can go on. */
const complain = (...complaint: unknown[]) =>
  report(complaint[0] instanceof Error ? complaint[0] : new Error(complaint.join(' ')))

/**
 * The whole client without a window, connected to a practice server. Its frames follow each other without a pause. One
 * that comes after an error of the client throws it.
 */
export async function openClient(
  { frameMs = FRAME_MS, lag = () => 0, fileLag = () => 0, width, height, ...options }: Options & Phone,
  start: Start = enter,
) {
  await openRooms()
  const { error } = console
  console.error = complain
  const hand = openFixture({ files: 'build/public', width, height })
  // the ways back of a client before this one
  Control.preScene.length = 0
  const schedule = new Schedule(() => Math.floor(hand.wall))
  const practice = await startPractice({ now: schedule.now, later: schedule.later, ...options })
  const line: Way = { lag, fileLag }
  delayFiles(schedule, line)
  Object.assign(globalThis, { WebSocket: localSocket(practice, schedule, line) })
  return {
    line,
    ...switchOn(hand, practice, schedule, frameMs, start),
    schedule,
    async close() {
      GameConnection.initSocket()
      await practice.stop()
      console.error = error
    },
  }
}

/** Lets files come late, too, so that a scene or a popup may open when much has happened since it was asked for. */
function delayFiles(schedule: Schedule, line: Way) {
  const { read } = host
  host.read = (...file) => {
    const lag = line.fileLag()
    if (lag) schedule.later(lag, () => read(...file))
    else read(...file)
  }
}

export type Client = Awaited<ReturnType<typeof openClient>>

/**
 * Starts the client anew at the server of another one, on the same phone. Both can only live side by side if each has
 * modules of its own.
 */
export async function openAgain({ hand: { wall }, practice, schedule }: Client) {
  await openRooms()
  const hand = openFixture({ files: 'build/public' })
  hand.wall = wall
  return switchOn(hand, practice, schedule, FRAME_MS, enter)
}

function switchOn(hand: Hand, practice: Practice, schedule: Schedule, frameMs: number, start: Start) {
  loader.useAtlasMap('fileconfig.json')
  hand.step()

  Object.assign(Data.login, { type: Data.login.VISITOR_PLATFORM, openid: 'visitor' })
  config.socketVersionAddress = `ws://127.0.0.1:${practice.versionPort}/socket`
  config.socketReleaseAddress = 'ws://127.0.0.1'
  start(Object.create(Main.prototype), hand)

  /** Messages arrive, and code that waits for a promise gets its turn. */
  const deliver = async () => {
    schedule.run()
    await new Promise(next => setImmediate(next))
  }
  const frame = async () => {
    hand.step(frameMs)
    await deliver()
  }

  return {
    hand,
    practice,
    /** Lets frames go by until a condition holds. */
    async until(condition: () => unknown, what = String(condition)) {
      const end = hand.wall + PATIENCE
      while (!condition()) {
        await frame()
        if (hand.wall > end) throw new Error(`waited in vain for ${what}; ${practice.faults.join()}`)
      }
    },
    /** Lets frames go by for some ms of the client's clock. */
    async wait(ms: number) {
      for (let time = 0; time < ms; time += frameMs) await frame()
    },
    /** The phone is put away: the line stays and the server goes on, but no frame is drawn until the player is `back`. */
    async sleep(ms: number, back = () => {}) {
      for (let slept = 0; slept < ms; slept += SLEEPING) {
        hand.pass(SLEEPING)
        await deliver()
      }
      back()
      await frame()
    },
  }
}
