import { parseArgs } from 'node:util'
import { quick } from '../practice'
import type { Account } from '../practice/account/account'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { RANK_MODEL } from '../src/data/roomModes'
import { sceneLayer } from '../src/framework/sceneLayer'
import { askForMatch } from '../src/match/queue/askForMatch'
import { type Client, openClient } from './client'

interface Step {
  what: string
  /** What the player does. Whoever finds himself in the lobby with nothing done does it again. */
  begin?: () => void
  /** And what comes of it. */
  done: () => unknown
}

const isWaiting = () => Boolean(sceneLayer.get('FrameWait')?.parent)
const inLobby = () => Data.temporary.scene === 'main' && !isWaiting()

/** A whole run through the game. A new field of it joins with what a player does there. */
const STEPS: Step[] = [
  { what: 'the lobby', done: inLobby },
  {
    what: 'a match',
    begin: () => askForMatch(RANK_MODEL),
    done: () => Data.room.fightResultData && !Data.temporary.fightAnimation,
  },
  { what: 'the way back', begin: () => Control.showMain(), done: inLobby },
]

/** What the client counts by itself, and must count as the server does. */
const WORTH: Record<string, [client: () => number, server: (account: Account) => number | undefined]> = {
  gold: [() => Data.user.gold, ({ wallet }) => wallet.get(1)],
  stars: [() => Data.user.star_number, ({ scores }) => scores.ranked],
  cups: [() => Data.user.maxCup, ({ cups }) => cups],
}

/** The server picks heroes and ends turns for a player who does nothing. One round decides. */
const match = { ...quick, pickMs: 0, chooseMs: 0, turnMs: 0, rounds: 1, replayMs: 500, outcome: 'win' as const }

/** Virtual time after which a player who is left in the lobby tries again, and in which all gains land. */
const AGAIN = 10_000

/** Where a run loses its line. */
interface Cut {
  /** At this message of the client: before the server has carried it out, or after. */
  message?: { number: number; isDone: boolean }
  /** Or so many ms before the player takes this step. */
  step?: { number: number; ms: number }
}

async function takeStep({ until }: Client, { what, begin, done }: Step) {
  begin?.()
  let idle = 0
  const isDone = () => {
    if (done()) return true
    idle = begin && inLobby() ? idle + 1 : 0
    if (idle * (1000 / 60) > AGAIN) {
      idle = 0
      begin?.()
    }
    return false
  }
  await until(isDone, what)
}

/** One run. Gives the messages of the client, and what is wrong at the end. */
async function run({ message, step }: Cut = {}) {
  const client = await openClient({ match })
  const { practice, wait } = client
  practice.script.cutAt = message
  const faults: string[] = []
  try {
    for (const [number, next] of STEPS.entries()) {
      if (step?.number === number) {
        practice.drop()
        await wait(step.ms)
      }
      await takeStep(client, next)
    }
    await wait(AGAIN)
    await client.until(inLobby, 'the lobby')
    for (const [name, [own, other]] of Object.entries(WORTH)) {
      if (own() !== other(practice.account)) faults.push(`${name}: ${own()}, at the server ${other(practice.account)}`)
    }
  } catch (error) {
    faults.push(`${(error as Error).message} in "${Data.temporary.scene}"${isWaiting() ? ', waiting' : ''}`)
  }
  await client.close()
  return { messages: practice.received.map(({ id }) => id), faults }
}

const { values } = parseArgs({
  options: { every: { type: 'string', default: '1' }, from: { type: 'string', default: '1' } },
})
Object.assign(console, { warn() {}, error() {} })
const { messages, faults } = await run()
if (faults.length) throw new Error(`without a cut: ${faults.join('; ')}`)
console.log(`${messages.length} messages`)

async function check(what: string, cut: Cut) {
  const { faults } = await run(cut)
  if (!faults.length) return
  process.exitCode = 1
  console.log(`${what}: ${faults.join('; ')}`)
}

// the client comes back after two seconds
for (const [number, { what }] of STEPS.entries()) {
  for (const ms of [0, 500, 1000, 1500]) await check(`${ms} ms before ${what}`, { step: { number, ms } })
}
for (let number = Number(values.from); number <= messages.length; number += Number(values.every)) {
  for (const isDone of [false, true]) {
    const what = `${isDone ? 'after' : 'before'} message ${number} (${messages[number - 1]})`
    await check(what, { message: { number, isDone } })
  }
}
