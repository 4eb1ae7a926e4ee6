import { parseArgs } from 'node:util'
import { type Practice, quick } from '../practice'
import { chooseAllCards, chooseHero, startRun } from '../practice/account/bounty'
import { randomFrom } from '../practice/random'
import { testHook } from '../src/boot/testHook'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { RANK_MODEL } from '../src/data/roomModes'
import { game } from '../src/framework/game'
import { sceneLayer } from '../src/framework/sceneLayer'
import { askForMatch } from '../src/match/queue/askForMatch'
import { type Client, openClient } from './client'
import { differences, WORTH } from './worth'

interface Step {
  what: string
  /** What the player does. Whoever finds himself in the lobby with nothing done does it again. */
  begin?: () => void
  /** What he taps on the way: always the last of these nodes that can be tapped, wherever a fall has left him. */
  taps?: string[]
  /** And what comes of it. */
  done: (practice: Practice) => unknown
}

const isWaiting = () => Boolean(sceneLayer.get('FrameWait')?.parent)
const inLobby = () => Data.temporary.scene === 'main' && !isWaiting()

const isShown = (path: string) => Boolean(testHook.find(path))
const BACK: Step = { what: 'the way back', begin: () => Control.showMain(), done: inLobby }

const SILVER = 500

/** What a run finds when it begins. */
function prepare({ account, adventure }: Practice) {
  account.tasks[0].progress = 1
  account.gloryClaims.clear()
  const random = randomFrom(1)
  const bounty = startRun(random)
  while (bounty.heroOffer.length) chooseHero(bounty, bounty.heroOffer[0], random)
  chooseAllCards(bounty, random)
  account.bounty = bounty
  adventure.start('equipment').silver = SILVER
}

/** A whole run through the game. A new field of it joins with what a player does there. */
const STEPS: Step[] = [
  { what: 'the lobby', done: inLobby },
  {
    what: 'a win box',
    taps: ['MainScene/boxList/0/c', 'WinBoxPanel/btn_open', 'WinBoxOpenAni/btn_sure'],
    done: ({ account }) => account.winBoxes.length === 2 && !isShown('WinBoxPanel') && !isShown('WinBoxOpenAni'),
  },
  {
    what: 'a task',
    taps: ['MainScene/btn_task', 'TaskInfoPanel/list/0/c', 'TaskPanel/btn_get'],
    done: ({ account }) => account.tasks[0].claimed && !isShown('TaskPanel'),
  },
  {
    what: 'the letters',
    taps: ['HeadIcon/btn_email', 'EmailPanel/btn_onekey_get'],
    done: ({ account }) => account.mails.some(({ claimed }) => claimed) && !isWaiting(),
  },
  {
    what: 'the shop',
    begin: () => Control.showMall(),
    taps: ['ItemMallCard/list/4/icon', 'MallGoodsInfoPanel/btn_buy', 'TipsPanel/btn_sure'],
    done: () => isShown('OpenRuneAniPanel'),
  },
  BACK,
  {
    what: 'the glory road',
    taps: ['MainScene/btn_box', 'GloryRoadScene/btn_getAll'],
    done: ({ account }) => account.gloryClaims.size && !isWaiting(),
  },
  BACK,
  {
    what: 'an event of the adventure',
    taps: ['MainScene/btn_adventure', 'AdventureChallengeScene/list/0/btn', 'AdventureEquipMall/list/0/btn_buy'],
    done: () => Data.adventureUtils.money === SILVER - 40,
  },
  BACK,
  {
    what: 'a match',
    begin: () => askForMatch(RANK_MODEL),
    done: () => Data.room.fightResultData && !Data.temporary.fightAnimation,
  },
  BACK,
  {
    what: 'a bounty match',
    begin: () => game.server.send(3500),
    taps: ['BountyScene/btn_fight'],
    done: ({ account }) => account.bounty?.wins && isShown('FightBountyResult'),
  },
  BACK,
]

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

/** Frames between two taps of a player in a hurry. */
const TAP = 15

async function takeStep({ hand, practice, until }: Client, { what, begin, taps = [], done }: Step) {
  begin?.()
  let idle = 0
  let frame = 0
  const isDone = () => {
    if (done(practice)) return true
    const spots = [...taps, 'NoticePanel/btn_close'].map(path => testHook.spot(path)).filter(spot => spot !== undefined)
    if (spots.length && ++frame % TAP === 0) {
      const { x, y } = spots[spots.length - 1]
      hand.tap(x, y)
    }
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
  prepare(practice)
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
    faults.push(...differences(WORTH, practice))
  } catch (error) {
    const shown = testHook.shown().join(', ')
    faults.push(`${(error as Error).message} in "${Data.temporary.scene}"${isWaiting() ? ', waiting' : ''}: ${shown}`)
  }
  await client.close()
  return { messages: practice.received.map(({ id }) => id), faults }
}

/** `--from 140 --to 180 --every 2` tries some of the messages alone, and without `from` the steps, too. */
const { values } = parseArgs({
  options: {
    from: { type: 'string' },
    to: { type: 'string', default: 'Infinity' },
    every: { type: 'string', default: '1' },
  },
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
for (const [number, { what }] of values.from ? [] : STEPS.entries()) {
  for (const ms of [0, 500, 1000, 1500]) await check(`${ms} ms before ${what}`, { step: { number, ms } })
}
const last = Math.min(messages.length, Number(values.to))
for (let number = Number(values.from ?? 1); number <= last; number += Number(values.every)) {
  for (const isDone of [false, true]) {
    const what = `${isDone ? 'after' : 'before'} message ${number} (${messages[number - 1]})`
    await check(what, { message: { number, isDone } })
  }
}
