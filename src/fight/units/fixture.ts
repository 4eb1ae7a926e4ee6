import { createStore } from '../../boot/store'
import { Data, type FightScene } from '../../data/Data'
import { LanguageUtils } from '../../data/LanguageUtils'
import { parseTables, type TableFile } from '../../data/tables'
import { type LayoutMap, setLayouts, stage } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { registerRows } from '../../framework/views'
import '../../script'
import type { FightRecord, SkillEntry, StateEntry, UnitId } from '../record'
import { FightMap } from '../replay/FightMap'
import { ItemFightHeroEquip } from './bar/ItemFightHeroEquip'
import { ItemFightHeroRune } from './bar/ItemFightHeroRune'
import type { DragonHero } from './DragonHero'

/** For tests, measurements and pictures: a board with both lineups, on which fight records are replayed. */

export const [OWN, ENEMY] = [1, 2]

interface Lineups {
  own: number[]
  enemies: number[]
  /** Frames that the device draws in a second. */
  fps?: number
}

registerRows(ItemFightHeroEquip, ItemFightHeroRune)

/** Stands in for the other parts of the scene and takes every call of the board. */
const silent: unknown = new Proxy(() => silent, { get: (_, name) => (name === Symbol.toPrimitive ? () => 0 : silent) })

/** A unit is named by its place among the heroes of both sides, from 1. */
export function openBattle({ own, enemies, fps = 60 }: Lineups, tables: TableFile, layouts: LayoutMap) {
  eventUtils.clear()
  createStore()
  parseTables(tables)
  LanguageUtils.language = LanguageUtils.CHINESE
  setLayouts(layouts)
  Object.assign(Data.user, { uid: OWN, battleIndex: 0 })
  Object.assign(Data.enemy, { uid: ENEMY })
  const lineup = (heroes: number[]) => heroes.map((id, position) => ({ id, position }))
  Data.fightHero = { 0: lineup(own) }
  Data.fightEnemyHero = lineup(enemies)
  const { room, temporary } = Data
  room.selfPosArr = own.map((_, x) => ({ x, y: 9 + (x % 2) * 2 }))
  room.enemyPosArr = enemies.map((_, x) => ({ x, y: 2 + (x % 2) * 2 }))
  room.roomFPS = fps
  // the rate that the room works out for a record of some length
  room.fightRate = 60 / fps
  temporary.scene = 'fight'
  Data.fdUtils.isComplete = true

  const board = stage.add(new FightMap())
  const scene = { getMapLayer: () => board }
  temporary.fightScene = new Proxy(scene, {
    get: (parts, name) => Reflect.get(parts, name) ?? silent,
  }) as unknown as FightScene

  const heroes = [
    ...own.map((h, i) => ({ u: OWN, h, cell: room.selfPosArr[i] })),
    ...enemies.map((h, i) => ({ u: ENEMY, h, cell: room.enemyPosArr[i] })),
  ]
  return {
    board,
    unit: (name: UnitId) => board.getHeroList()[`${heroes[name - 1].u}_${heroes[name - 1].h}`] as DragonHero,
    /** Replays a record in which all heroes stand on their places in the lineups with 1000 health. */
    fight(...entries: StateEntry[]) {
      const stand = heroes.map(
        ({ u, h, cell }, i): StateEntry => ({ s: 'standby', f: i + 1, u, h, hp: 1000, sf: 0, sx: cell.x, sy: cell.y }),
      )
      const totalFrame = [{ s: [...stand, ...entries] }]
      const record: FightRecord = { up: ENEMY, down: OWN, wid: 0, fuid: 1, record: {}, totalFrame }
      eventUtils.event(EventName.FIGHT_ANIMATION, [record])
    },
  }
}

type Strike = Partial<SkillEntry> & Pick<SkillEntry, 'f' | 'id' | 'sf' | 'es' | 'vs'>

/** A skill with its animation of 40 frames; the blow lands in the 22nd. */
export const strike = (entry: Strike): StateEntry[] => [
  { s: 'action', f: entry.f, id: entry.id, sf: entry.sf, ef: entry.sf + 40 },
  { s: 'skill', t: 5, bf: entry.f, ef: entry.sf + 40, hf: entry.sf + 22, hs: entry.vs, ht: 1, ...entry },
]
