import { BondTables } from '../data/catalogues'
import { Data } from '../data/Data'
import type { FieldedHero } from '../data/player'
import { currentDeck, isEnemy, isPlayer } from '../data/proxy/decks'
import { ADVENTURE_MODEL } from '../data/roomModes'
import type { BondTier, Cell } from '../data/rows'
import type { EventName } from '../framework/EventName'
import {
  BOND_FIELDS,
  type BondCounts,
  type BondField,
  baseFetters,
  bondOfEquip,
  lineupActiveFettersNumber,
} from './bondCounts'
import type { PlayerRecord } from './cardRoom/BuffData'
import type { ById } from './cards'
import { clamp } from './cards/utils'

/** The bonds of a player in an earlier round, with the races and professions that equipment gives to heroes. */
export type BondRecord = Pick<PlayerRecord, BondField | 'hashHeroExtraHaveRaceOrDuty'>

/** Progress of a bond. */
interface BondLevel {
  number: number
  list: number[] // three thresholds around the one reached
  listIndex: number // index of the reached one in the list, -1 for none
  activeIndex: number // its index among all thresholds
}

export interface BondRow {
  uid: Cell
  data: BondTier
  trigger_data: BondLevel
}

/** Thresholds of a bond that the tables do not know. */
const DEFAULT_TIERS = [2, 4, 7, 10]
const SHOWN_TIERS = 3

const isEmpty = (counts: object) => !Object.keys(counts).length

/** The bonds that heroes of one race or profession form. */
export class FettersUtils extends BondTables {
  /** Counts by race or profession. */
  selfFetters: BondCounts = {}
  #enemyFetters: BondCounts = {}
  /** New counts whose animation has not run yet. */
  selfChangeFetters: BondCounts = {}
  enemyChangeFetters: BondCounts = {}
  /** The bonds of the previous round. */
  selfLastRoundFetters: BondRecord = {}
  enemyLastRoundFetters: BondRecord = {}

  init() {
    this.clear()
  }

  /** Forgets the match; the skills of the tables stay. */
  clear() {
    this.selfFetters = {}
    this.enemyFetters = {}
    this.selfChangeFetters = {}
    this.enemyChangeFetters = {}
    this.selfLastRoundFetters = {}
    this.enemyLastRoundFetters = {}
  }

  /** The opponent's counts. Until they are known, those of the lineup without equipment. */
  get enemyFetters() {
    if (isEmpty(this.#enemyFetters)) this.#enemyFetters = baseFetters(Data.fightEnemyHero)
    return this.#enemyFetters
  }

  set enemyFetters(counts: BondCounts) {
    this.#enemyFetters = counts
  }

  get usableSelfFetters(): BondCounts {
    return isEmpty(this.selfFetters) ? baseFetters(currentDeck()) : this.selfFetters
  }

  /** Races and professions that equipment has given to the opponent's heroes, as far as the player may see them. */
  get enemyExtraRod() {
    return this.#visibleEnemy.hashHeroExtraHaveRaceOrDuty
  }

  // Tiers

  getFettersSplit(kop: Cell): number[] {
    return Data.buff[kop]?.map(({ level }) => level) ?? DEFAULT_TIERS
  }

  getFettersLevel(kop: Cell, fetters: BondCounts = this.selfFetters): BondLevel | undefined {
    const number = fetters[kop]
    if (number === undefined || number < 0) return undefined
    const tiers = this.getFettersSplit(kop)
    const activeIndex = tiers.findLastIndex(tier => number >= tier)
    const start = clamp(activeIndex - 1, 0, Math.max(0, tiers.length - SHOWN_TIERS))
    const list = tiers.slice(start, start + SHOWN_TIERS)
    return { number, list, listIndex: activeIndex < 0 ? -1 : activeIndex - start, activeIndex }
  }

  /** The bonds of a side for its list: those in force first, the largest on top. */
  filterTrue(fettersList: BondCounts, _isAll: boolean, uid: Cell): BondRow[] {
    if (!isPlayer(uid) && !isEnemy(uid)) return []
    const counts = isPlayer(uid) ? this.selfFetters : this.enemyFetters
    const rows = Object.keys(fettersList).flatMap(kop => {
      const level = this.getFettersLevel(kop, counts)
      const tier = level && Data.buff[kop]?.[Math.max(0, level.activeIndex)]
      return tier ? [{ uid, data: { ...tier }, trigger_data: level }] : []
    })
    const isActive = ({ trigger_data }: BondRow) => Number(trigger_data.activeIndex >= 0)
    return rows.sort(
      (a, b) => isActive(b) - isActive(a) || b.trigger_data.number - a.trigger_data.number || a.data.id - b.data.id,
    )
  }

  // Counts

  baseFetters = baseFetters
  lineupActiveFettersNumber = lineupActiveFettersNumber

  /** What blessings, pacts and equipment add to a bond. */
  extraFettersNumber(uid: Cell, rod: number): { rod: number; number: number } | undefined {
    if (!isPlayer(uid) && !isEnemy(uid)) return undefined
    const record = isPlayer(uid) ? Data.buffData.self_obj : this.#visibleEnemy
    const { hashRaceOrDutyNumExtra_advBlessDemon: blessed, hashRaceOrDutyNumExtra_equip: equipped } = record
    return { rod, number: (blessed?.[rod] ?? 0) + (equipped?.[rod] ?? 0) }
  }

  get #visibleEnemy(): BondRecord {
    const isVisible = Data.fdUtils.isComplete || Data.room.model === ADVENTURE_MODEL
    return isVisible ? Data.buffData.enemy_obj : this.enemyLastRoundFetters
  }

  // Changes

  /** Marks the bonds whose count differs from the one before. */
  setChange(uid: Cell, name: string, value: unknown) {
    if (Data.fdUtils.isComplete) {
      const { enemy_obj } = Data.buffData
      const { hashHeroExtraHaveRaceOrDuty } = enemy_obj
      this.enemyLastRoundFetters = { hashHeroExtraHaveRaceOrDuty }
      for (const field of BOND_FIELDS) this.enemyLastRoundFetters[field] = enemy_obj[field]
    }
    const field = BOND_FIELDS.find(known => known === name)
    const [marks, record] = this.#marksOf(uid)
    const before = field && record?.[field]
    if (!before) return
    for (const [rod, count] of Object.entries((value ?? {}) as BondCounts)) {
      if (count !== before[rod]) marks[rod] = count
    }
  }

  getChange(uid: Cell, value: Cell): boolean {
    return this.#marksOf(uid)[0][value] >= 0
  }

  clearChange(uid: Cell, value: Cell) {
    delete this.#marksOf(uid)[0][value]
  }

  /** The marks of a side, and what its counts are compared with. */
  #marksOf(uid: Cell): [marks: BondCounts, record?: BondRecord] {
    if (isPlayer(uid)) return [this.selfChangeFetters, Data.buffData.self_obj]
    if (isEnemy(uid)) return [this.enemyChangeFetters, this.enemyLastRoundFetters]
    return [{}]
  }

  // Nothing in the client calls these; the scripts of a host may

  /** Whether two lists hold the same counts. */
  ischange(list1?: BondCounts, list2?: BondCounts): boolean {
    if (!list1 || !list2) return false
    return Object.keys({ ...list1, ...list2 }).every(rod => list1[rod] === list2[rod])
  }

  /** Always empty, since a hero that reaches a new level changes no bond. */
  getFetterChangeList(): never[] {
    return []
  }

  // Heroes of a bond

  /** Heroes that have this race or profession by themselves. */
  suitRod(list: Pick<FieldedHero, 'id'>[], rod: Cell): number[] {
    return list.map(({ id }) => id).filter(id => isOfClass(id, rod))
  }

  /** Heroes that have this race or profession only through equipment. */
  extraActiveHero(object: ById<Cell[]> = {}, rod: Cell): number[] {
    return Object.entries(object)
      .filter(([, rods]) => Array.isArray(rods) && rods.map(String).includes(String(rod)))
      .map(([id]) => Number(id))
      .filter(id => Data.heroUtils.heroByID[id] && !isOfClass(id, rod))
  }

  /** The heroes of the highest level; heroes without a level are left out. */
  maxLevelList(hero_list: Cell[], level_list: Partial<ById>): Cell[] {
    const levels = hero_list.map(id => level_list[id] ?? -1)
    const highest = Math.max(0, ...levels)
    return hero_list.filter((_, index) => levels[index] === highest)
  }

  // Previews outside fights

  /** The races and professions that the heroes would have through their equipment. */
  setTempExtraRaceOrDuty(list?: FieldedHero[]) {
    if (!list) return
    const extra: ById<Cell[]> = {}
    for (const hero of list) {
      for (const equip of hero?.equipArr ?? []) {
        const rod = bondOfEquip(equip)?.rod
        if (rod) extra[hero.id] = [...new Set([...(extra[hero.id] ?? []), String(rod)])]
      }
    }
    Data.buffData.self_obj.hashHeroExtraHaveRaceOrDuty = extra
  }

  setTempActiveFetters(list?: FieldedHero[], bless_list?: Cell[], demon_list?: Cell[]) {
    if (!list) return
    for (const { id, number } of lineupActiveFettersNumber(list, bless_list, demon_list)) this.selfFetters[id] = number
  }

  setTempHeroLevelup(list?: FieldedHero[]) {
    for (const { id } of list ?? []) Data.room.selfHeroLevel[id] = 1
  }

  clearTempData() {
    Data.room.selfHeroLevel = {}
    this.selfFetters = {}
    delete Data.buffData.self_obj.hashHeroExtraHaveRaceOrDuty
  }
}

function isOfClass(id: Cell, rod: Cell) {
  const hero = Data.heroUtils.heroByID[id]
  return !!hero && (hero.kind === Number(rod) || hero.profession === Number(rod))
}

declare module '../framework/EventArgs' {
  interface EventArgs {
    [EventName.BANPICK_FETTERS]: [bond: BondRow, heroes: { hid: number; level: number }[]]
  }
}
