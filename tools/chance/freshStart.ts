import { tsImport } from 'tsx/esm/api'
import { dayOf } from '../../practice/account/days'
import { Phase } from '../../practice/match/Match'
import { draw, type Random } from '../../practice/random'
import { Control } from '../../src/control/Control'
import { Data } from '../../src/data/Data'
import { storage } from '../../src/engine'
import type { FightScene } from '../../src/fight/scene/FightScene'
import { sceneLayer } from '../../src/framework/sceneLayer'
import type { Client } from '../client'
import { differ, type Look } from './look'
import { type Move, tryOut } from './moves'
import { isAtRestIn, isWaiting } from './places'
import type * as Second from './second'
import { LOBBY, tour, WAYS } from './ways'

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

/** Share of comparisons that end with a move. */
const MOVES = 0.4

/** Buttons whose effect may differ: one buys for a hero whom it draws, one pastes what this client has copied. */
const OF_ITS_OWN = ['btn_onekey', 'btn_paste']

/** Client time in ms after which the latest answer has come. */
const LATEST = 3000

/** Client time in ms after which a panel has closed. */
const CLOSED = 1000

/** ms that a turn must still last, or it ends at the client that is started anew. */
const TIME = 10_000

/** The scenes to compare at this moment: those to which a client that is started anew finds its way. */
function scenesNow({ practice: { account, running }, schedule }: Client, random: Random): string[] {
  const { lookEnemyAllFetters, scene } = Data.temporary
  // the server begins a new day at the next request
  if (!isAtRestIn(scene) || account.day !== dayOf(schedule.now())) return []
  if (scene === 'fight') {
    if (!running || lookEnemyAllFetters || sceneLayer.get('GameExplainPanel')?.onDisplay) return []
    const { deadline, other, own, phase } = running
    // the client asks for a result that the server can't tell while its time stands still
    if ([own, other].some(({ towers }) => towers.every(health => health <= 0))) return []
    const isActing = phase === Phase.play || (phase === Phase.choice && !own.chosen)
    return phase === Phase.replay || (isActing && deadline - schedule.now() > TIME) ? [scene] : []
  }
  if (running) return []
  if (scene === 'main') return [scene, ...draw(LOBBY, 1, random)]
  // a run that has ended is closed with its reward
  if (scene === 'bounty' && !account.bounty) return []
  return scene in WAYS ? [scene] : []
}

/**
 * The truth is what a client knows and shows that has just been started: it is brought to the same place at the same
 * server, whose time stands still. Now and then the same move must be taken by both, too. Throws what differs. A moment
 * that can't be compared is left out.
 */
export async function compareWithFreshStart(client: Client, random: Random, chooseMove: () => Move | undefined) {
  const { hand, practice, schedule, wait } = client
  practice.script.cutAt = undefined
  Object.assign(client.line, { lag: () => 0, fileLag: () => 0 })
  if (!scenesNow(client, random).length) return
  // the last tap may still open something
  await wait(LATEST)
  // a new line is being made
  if (isWaiting()) return
  // closes what a tap beside it closes
  hand.tap(1, 1)
  Control.clearLinked()
  ;(Data.temporary.fightScene as FightScene | undefined)?.closeInformation()
  await wait(CLOSED)
  const scenes = scenesNow(client, random)
  if (!scenes.length) return
  const faults: string[] = []
  const compare = (place: string, ours: Look, theirs: Look) => {
    const different = differ(ours, theirs)
    if (different.length) faults.push(`${place}:`, ...different)
  }
  second ??= openSecond()
  const { openAgain, tour: tourAgain, tryOut: tryAgain } = await second
  let move: Move | undefined
  await schedule.hold(async () => {
    const ours = await tour(client, scenes)
    move = random() < MOVES ? chooseMove() : undefined
    if (move && OF_ITS_OWN.includes(move[0].name)) move = undefined
    const effect = move && (await tryOut(move, client))
    await practice.lend(async () => {
      const other = await openAgain(client)
      const theirs = await tourAgain(other, scenes)
      for (const [place, scene] of scenes.entries()) compare(scene, ours[place], theirs[place])
      if (move && effect) compare(move.map(place => place?.name).join(' to '), effect, await tryAgain(move, other))
    })
  })
  // the server hasn't heard of the move
  if (move) practice.drop()
  freshStarts.count++
  if (faults.length) throw new Error(`unlike a fresh start (-: only before it, +: only after it)\n${faults.join('\n')}`)
}
