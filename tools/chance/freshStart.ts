import { tsImport } from 'tsx/esm/api'
import { Phase } from '../../practice/match/Match'
import { draw, type Random } from '../../practice/random'
import { Control } from '../../src/control/Control'
import { Data } from '../../src/data/Data'
import { storage } from '../../src/engine'
import type { FightScene } from '../../src/fight/scene/FightScene'
import { sceneLayer } from '../../src/framework/sceneLayer'
import type { Client } from '../client'
import type { Look } from './look'
import { isAtRestIn } from './places'
import type * as Second from './second'
import { LOBBY, tour } from './ways'

/** How many comparisons there have been. */
export const freshStarts = { count: 0 }

/** A client with modules of its own, so that it knows nothing of the first one. */
let second: Promise<typeof Second> | undefined

async function openSecond() {
  const modules = (await tsImport('./second.ts', import.meta.url)) as typeof Second
  // the same phone: what the player has been told once is not told again
  const { get } = modules.storage
  modules.storage.get = key => get(key) ?? storage.get(key)
  return modules
}

/** Client time in ms after which the latest answer has come. */
const LATEST = 3000

/** ms that a turn must still last, or it ends at the client that is started anew. */
const TIME = 10_000

/** Lines that the other list lacks, each as often as it does. */
function without(list: Look, others: Look) {
  const left = new Map<string, number>()
  for (const line of others) left.set(line, (left.get(line) ?? 0) + 1)
  return list.filter(line => {
    const count = left.get(line) ?? 0
    left.set(line, count - 1)
    return count < 1
  })
}

/** The scenes to compare at this moment: those to which a client that is started anew finds its way. */
function scenesNow({ practice: { running }, schedule }: Client, random: Random): string[] {
  const { fightLoop, lookEnemyAllFetters, scene } = Data.temporary
  if (!isAtRestIn(scene)) return []
  if (scene === 'fight') {
    const isPlaying = running?.phase === Phase.play && running.deadline - schedule.now() > TIME
    const isFree = !fightLoop && !lookEnemyAllFetters && !sceneLayer.get('GameExplainPanel')?.onDisplay
    return isPlaying && isFree ? [scene] : []
  }
  if (running) return []
  if (scene === 'main') return [scene, ...draw(LOBBY, 1, random)]
  return ['bounty', 'adventure_challenge', 'adventure_map'].includes(scene) ? [scene] : []
}

/**
 * The truth is what a client knows and shows that has just been started: it is brought to the same place at the same
 * server, whose time stands still. Throws what differs. A moment that can't be compared is left out.
 */
export async function compareWithFreshStart(client: Client, random: Random) {
  const { hand, practice, schedule, wait } = client
  Object.assign(practice.script, { delay: 0, cutAt: undefined })
  if (!scenesNow(client, random).length) return
  // closes what a tap beside it closes
  hand.tap(1, 1)
  Control.clearLinked()
  ;(Data.temporary.fightScene as FightScene | undefined)?.closeInformation()
  await wait(LATEST)
  const scenes = scenesNow(client, random)
  if (!scenes.length) return
  const faults: string[] = []
  second ??= openSecond()
  const { openAgain, tour: tourAgain } = await second
  await schedule.hold(async () => {
    const ours = await tour(client, scenes)
    await practice.lend(async () => {
      const theirs = await tourAgain(await openAgain(client), scenes)
      for (const [place, scene] of scenes.entries()) {
        const different = [
          ...without(ours[place], theirs[place]).map(line => `- ${line}`),
          ...without(theirs[place], ours[place]).map(line => `+ ${line}`),
        ]
        if (different.length) faults.push(`${scene}:`, ...different)
      }
    })
  })
  freshStarts.count++
  if (faults.length) throw new Error(`unlike a fresh start (-: only before it, +: only after it)\n${faults.join('\n')}`)
}
