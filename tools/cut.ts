import { parseArgs } from 'node:util'
import { type Practice, quick } from '../practice'
import { chooseAllCards, chooseHero, startRun } from '../practice/account/bounty'
import { randomFrom } from '../practice/random'
import { testHook } from '../src/boot/testHook'
import { Control } from '../src/control/Control'
import { Data } from '../src/data/Data'
import { RANK_MODEL } from '../src/data/roomModes'
import { FRAME_MS } from '../src/engine/time/clock'
import { game } from '../src/framework/game'
import { sceneLayer } from '../src/framework/sceneLayer'
import { askForMatch } from '../src/match/queue/askForMatch'
import { type Client, openClient } from './client'
import { differences, WORTH } from './worth'

interface Step {
  what: string
  /** Begins the step. It is called again whenever the player stands in the lobby with nothing under way. */
  begin?: () => void
  /** Nodes to tap on the way, always the last one that can be tapped, wherever a lost line has left the player. */
  taps?: string[]
  /** Whether the step has reached its aim. */
  done: (practice: Practice) => unknown
}

const isWaiting = () => Boolean(sceneLayer.get('FrameWait')?.parent)
const inLobby = () => Data.temporary.scene === 'main' && !isWaiting()

const isShown = (path: string) => Boolean(testHook.find(path))
const BACK: Step = { what: 'the way back', begin: () => Control.showMain(), done: inLobby }

const SILVER = 500

/** Gives the account what the steps need. */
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

/** A whole run through the game. A new field joins with the steps of a player there. */
const STEPS: Step[] = [
  { what: 'the lobby', done: inLobby },
  {
    what: 'a win box',
    taps: ['MainScene/boxList/0/c', 'WinBoxPanel/btn_open', 'WinBoxOpenAni/btn_sure'],
    done: ({ account }) =>
      account.winBoxes.length === 2 && !isWaiting() && !isShown('WinBoxPanel') && !isShown('WinBoxOpenAni'),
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

/** Client time in ms after which a player left in the lobby tries again, and within which all gains are credited. */
const AGAIN = 10_000

/** The moment at which a step loses its line. */
type Cut =
  /** At this message of the step: before the server has carried it out, or after that. */
  | { message: number; isDone: boolean }
  /** This many ms before the step begins. */
  | { ms: number }

/** ms between two frames, as on a slow phone, so that a run takes fewer of them; and frames between two taps. */
const FRAME = FRAME_MS * 3
const TAP = 5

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
    if (idle * FRAME > AGAIN) {
      idle = 0
      begin?.()
    }
    return false
  }
  await until(isDone, what)
}

/** Plays all steps, `cutSteps` with a cut. Gives the number of messages of each step, and what is wrong at the end. */
async function run(cut?: Cut, cutSteps = STEPS) {
  const client = await openClient({ match, frameMs: FRAME })
  const { practice, wait } = client
  const { received, script } = practice
  prepare(practice)
  const faults: string[] = []
  const starts: number[] = []
  try {
    for (const next of STEPS) {
      starts.push(received.length)
      // a cut that the previous step has not reached is dropped
      script.cutAt = undefined
      if (cut && cutSteps.includes(next)) {
        if ('ms' in cut) {
          practice.drop()
          await wait(cut.ms)
        } else script.cutAt = { number: received.length + cut.message, isDone: cut.isDone }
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
  return { counts: starts.map((start, index) => (starts[index + 1] ?? received.length) - start), faults }
}

/**
 * `--part 2/3` tries every third cut, beginning with the second, so that several processes can share the work; `--from`
 * is the number of the first cut.
 */
const { values } = parseArgs({
  options: { part: { type: 'string', default: '1/1' }, from: { type: 'string', default: '1' } },
})
const [part, parts] = values.part.split('/').map(Number)
console.warn = () => {}
const { counts, faults } = await run()
if (faults.length) throw new Error(`without a cut: ${faults.join('; ')}`)
console.log(`messages of each step: ${counts.join()}`)

const tell = (cut: Cut) =>
  'ms' in cut ? `${cut.ms} ms before` : `${cut.isDone ? 'after' : 'before'} message ${cut.message} of`

/** Lets all steps lose their line at the same moment. If something goes wrong, tries each of them alone. */
async function check(cut: Cut) {
  const steps = STEPS.filter((_, index) => 'ms' in cut || cut.message <= counts[index])
  const { faults } = await run(cut, steps)
  if (!faults.length) return
  process.exitCode = 1
  console.log(`${tell(cut)} every step: ${faults.join('; ')}`)
  for (const step of steps) {
    const { faults } = await run(cut, [step])
    if (faults.length) console.log(`  ${tell(cut)} ${step.what}: ${faults.join('; ')}`)
  }
}

// the client opens a new line after two seconds, so all of these steps begin without one
const cuts: Cut[] = [0, 500, 1000, 1500].map(ms => ({ ms }))
for (let message = 1; message <= Math.max(...counts); message++)
  for (const isDone of [false, true]) cuts.push({ message, isDone })
for (const [index, cut] of cuts.entries()) {
  if (index % parts !== part - 1 || index + 1 < Number(values.from)) continue
  await check(cut)
  console.log(`${index + 1} of ${cuts.length} done`)
}
