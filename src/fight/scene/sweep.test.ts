/*
 * Plays simulated battles through a headless client and checks that its scene ends as the
 * simulation did, at two frame rates and after stalls of different length. `openClient` rebuilds
 * the client before each case and leaves its handle and scene in module variables, which the later
 * steps use. A case picks two lineups, simulates their battle, opens the scene and feeds it
 * encoded server replies: 4008 with the tower values, then 4013 with the compressed record. The
 * same lineups must go into the simulation and into `Data`, because the final comparison pairs
 * units by the fighters' ids.
 */
import { heroes as worldHeroes } from '../../../practice/world'
import LZString from 'lz-string'
import { afterEach, beforeEach, describe, expect, it } from 'vitest'
import constants from '../../../assets/constants.json'
import words from '../../../assets/i18n/cn.json'
import { type Battle, simulate } from '../../../practice/battle/simulate'
import { openTable, type Table } from '../../../practice/match/fixture'
import { Mode, type Side } from '../../../practice/match/Match'
import type { Replies } from '../../../practice/messages'
import { randomFrom } from '../../../practice/random'
import { replies } from '../../../practice/wire/catalogue'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { LanguageUtils, setWords } from '../../data/LanguageUtils'
import { parseTables } from '../../data/tables'
import { loader, setLayouts } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { addReaders, Net, Vesk_read } from '../../net'
import { applyConstants } from '../../net/constants'
import '../../script'
import { readers } from '..'
import type { FightRecord } from '../record'
import type { DragonHero } from '../units/DragonHero'
import type { FightScene } from './FightScene'

const [OWN, ENEMY] = [5001, 5002]
const MODE = 7
let LINEUPS: Record<number, number[]> = { [OWN]: [110301, 120201, 130101, 140401, 150101], [ENEMY]: [120101, 130201, 110901, 140901, 120501] }

addReaders(...readers)
const net = new Net()
net.registeReadList(Vesk_read)
/**
 * Encodes a reply and passes it straight to the handler registered under its id, with no
 * connection between. For an id without a handler the call does nothing and reports nothing.
 */
const read = <Id extends keyof Replies>(id: Id, fields: object) =>
  net.readList.get(id)?.(replies.encode(id, fields as Replies[Id]))

let hand: Hand
let scene: FightScene
let results: number

const tables = readTables()
const layouts = readLayouts()

/**
 * Reads `LINEUPS` at the moment of the call, so a result made before that table is replaced keeps
 * the old heroes. Positions count from 1: the first id gets 1, the fifth gets 5.
 */
const lineup = (uid: number) => LINEUPS[uid].map((id, index) => ({ id, position: index + 1 }))

function openClient() {
  hand = startHeadless({ files: 'build/public' })
  loader.useAtlasMap('fileconfig.json')
  hand.step()
  eventUtils.clear()
  sceneLayer.init()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  parseTables(tables)
  setLayouts(layouts)
  JsonUtils.config = constants
  applyConstants()
  results = 0
  const screens: Partial<typeof Control> = {
    showFightScene() {
      if (Data.temporary.scene === 'fight') return
      Data.temporary.scene = 'fight'
      scene = sceneLayer.add<FightScene>('FightScene')
    },
    showFightResult: () => results++,
  }
  // Names that `Control` does not hold itself are looked up in this proxy. The two screens above
  // answer; other names yield a function that does nothing, so the client can ask for further
  // panels without one being drawn.
  Object.setPrototypeOf(Control, new Proxy(screens, { get: (own, name) => Reflect.get(own, name) ?? (() => {}) }))
  game.server = { send() {} } as unknown as GameServer
  Data.user.uid = OWN
  Data.enemy.uid = ENEMY
  Data.room.model = MODE
  Data.room.isFight = true
  Data.fightHero = { 0: lineup(OWN) }
  Data.fightEnemyHero = lineup(ENEMY)
}

beforeEach(openClient)

const towers = { ownSmall1: 10, ownSmall2: 10, ownBig: 20, enemySmall1: 10, enemySmall2: 10, enemyBig: 20 }

/** A fight of both lineups; the player stands above on the server's board or below. */
function battleOf(seed: number, isAbove: boolean): Battle {
  const places = constants.fight_position_xy
  // Place 1 takes the first id of the lineup, as position 1 does in `lineup`. The simulation gets
  // the id raised by 2, so 110301 fights as 110303.
  const side = (uid: number, cells: typeof places.up) => ({
    uid,
    heroes: ([1, 2, 3, 4, 5] as const).map(place => ({ heroId: LINEUPS[uid][place - 1] + 2, cell: cells[place] })),
  })
  const [up, down] = isAbove ? [OWN, ENEMY] : [ENEMY, OWN]
  return simulate(side(up, places.up), side(down, places.down), seed, randomFrom(seed))
}

/** Sends the fight of a round, with what the winner's tower does. */
function sendFight({ record, winner }: Battle) {
  // Spread last into the message, this replaces a single value of `towers`: the first small tower
  // of the losing side drops from 10 to 7, and the other five keep theirs.
  const hit = winner === OWN ? { enemySmall1: 7 } : { ownSmall1: 7 }
  const fightRecord = LZString.compressToEncodedURIComponent(JSON.stringify(record))
  read(4013, { mode: MODE, fightRecord, ...towers, ...hit })
}

const state = ({ life, isDead }: DragonHero) => ({ hp: life.bloodValue, shield: life.a_max_shield_blood, dead: isDead })
const unitsOf = (fighters: Battle['fighters']) =>
  fighters.map(({ id }) => state(scene.map.getHeroList()[id] as DragonHero))
/**
 * The slash and the dot enclose the whole file name, so a sound whose name merely contains this
 * one is not counted.
 */
const played = (name: string) => hand.sounds.filter(({ url }) => url.includes(`/${name}.`)).length

describe('a stored fight', () => {
  // Case 0 has 30 frames a second, no stall, seed 100 and the player above; case 1 has 60, 700 ms,
  // seed 101 and the player below. Rates repeat after three cases and stalls after four, so twelve
  // cases cover their combinations.
  it.each([
    ...Array.from({length: 80}, (_, i) => [i % 3 ? 60 : 30, [0, 700, 3000, 12000][i % 4], 100 + i, i % 2 === 0] as const),
  ])('at %i frames a second, with a stall of %i ms, ends as the server has it', (fps, stall, seed, isAbove) => {
    // `openClient` has already filled `Data` from the previous lineups, so both entries are
    // written again. For seed 100 the player's indices are 300, 307, 314, 321 and 328 and the
    // enemy's 503, 514, 525, 536 and 547, taken modulo the number of heroes.
    const lines = [...worldHeroes.keys()]; LINEUPS = { [OWN]: [0,1,2,3,4].map(i => lines[(seed*3 + i*7) % lines.length]), [ENEMY]: [0,1,2,3,4].map(i => lines[(seed*5 + i*11+3) % lines.length]) }; Data.fightHero={0:lineup(OWN)}; Data.fightEnemyHero=lineup(ENEMY)
    if (new Set(LINEUPS[OWN]).size<5||new Set(LINEUPS[ENEMY]).size<5) return
    const battle = battleOf(seed, isAbove)
    const run = (ms: number) => {
      for (let time = 0; time < ms; time += 1000 / fps) hand.step(1000 / fps)
    }
    Control.showFightScene()
    run(500)
    read(4008, { mode: MODE, ...towers })
    run(500)
    sendFight(battle)
    run(4000)
    // The whole stall passes in a single step, like one very long frame, while the fight is under
    // way.
    if (stall) hand.step(stall)
    // Comes to about `battle.frames` steps at either rate, plus five seconds for what follows the
    // fight. 600 frames take 10 s at 60 a second and 20 s at 30.
    run((battle.frames / fps) * 1000 + 5000)

    expect(unitsOf(battle.fighters)).toEqual(
      battle.fighters.map(({ hp, shield, alive }) => ({ hp, shield, dead: !alive })),
    )
    // The player's towers are `downBuild` even when the server's board has the player above, so
    // the winner alone decides which side to look at.
    const loser = battle.winner === OWN ? scene.upBuild : scene.downBuild
    expect(loser.buildArr.find(({ index }) => index === 1)?.bloodValue).toBe(7)
    expect([played('towerfir'), played('hittower'), Data.temporary.fightAnimation]).toEqual([1, 1, false])
  })
})

