import { CompareUtils } from '../data/CompareUtils'
import { RuneTables } from '../data/catalogues'
import { Data } from '../data/Data'
import type { Id } from '../data/ids'
import { valuesOf } from '../data/keyed'
import { Words } from '../data/LanguageUtils'
import type { FieldedHero } from '../data/player'
import type { RuneRow } from '../data/rows'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sameId } from './cards/cells'
import { listedIds } from './listedIds'

/** Filtered runes; `cur` counts the owned ones and `all` the whole selection before the filter by ownership. */
type RuneCollection = RuneRow[] & { cur: number; all: number }

const COLLECTED = 1
const NOT_COLLECTED = 2

const runeEffects = listedIds<RuneRow>('runeEffect')

const isFirstLevel = ({ runeAdv }: RuneRow) => !Number(runeAdv)

/** Runes of the game and of the player. The levels of a rune are runes of their own, each naming the one below. */
export class RuneData extends RuneTables {
  /** Runes with a red dot. */
  new_list: Id[] = []
  /** Currency and price of making a rune. */
  make_type = 0
  make_cost = 0

  /** Resets everything that has been read. */
  init() {
    Object.assign(this, new RuneData())
  }

  /** Reads a currency id and an amount joined by "|"; an empty value changes nothing. */
  setMake(value?: string) {
    if (value) [this.make_type, this.make_cost = 0] = value.split('|').map(Number)
  }

  // Levels

  /** The level above, or the same rune at its top level. */
  _getNextRuneId(id: Id): Id {
    return valuesOf(this.excal_data).find(row => !isFirstLevel(row) && sameId(row.runeAdv, id))?.id ?? id
  }

  /** All levels from the lowest. */
  _getRuneList(runeId: Id): Id[] {
    const list = [this._getLowRuneId(runeId)]
    for (let next = this._getNextRuneId(list[0]); !sameId(next, list.at(-1)); next = this._getNextRuneId(next)) {
      list.push(next)
    }
    return list
  }

  _getMaxRuneId(id: Id): Id {
    return this._getRuneList(id).at(-1) ?? id
  }

  /** The rune at this level; without that level the rune itself. */
  runeUpLevel(runeId: Id, lv: number): Id {
    return this._getRuneList(runeId).find(id => this.excal_data[id]?.runeLv === Number(lv)) ?? runeId
  }

  /** Index of the rune among its levels. */
  getRuneLevelIndex(runeId: Id): number {
    return this._getRuneList(runeId).findIndex(id => sameId(id, runeId))
  }

  /** The stars of a rune: one for each level, 1 when it is reached. */
  getRuneLevelStar(runeId: Id, empty = false): number[] {
    const reached = empty ? -1 : this.getRuneLevelIndex(runeId)
    return this._getRuneList(runeId).map((_, index) => Number(index <= reached))
  }

  /** What the rune does at its top level. */
  getMaxRuneDes(runeId: Id): string {
    const top = this.excal_data[this._getMaxRuneId(runeId)]
    return top ? Words.TIPUTILS_FINALEFFECT + top.runeIntroduction : ''
  }

  /** The level to which an offered rune would raise the one that a hero already uses; undefined at the top level. */
  getUsedRunesCanUplv(list: FieldedHero[], runeId: Id): Id | undefined {
    const used = list.flatMap(({ usedRuneArr }) => usedRuneArr ?? []).find(id => sameId(this._getLowRuneId(id), runeId))
    const next = used && this._getNextRuneId(used)
    return sameId(next, used) ? undefined : next
  }

  /** Whether a rune causes this effect. */
  isRuneByEffect(effect: Id): boolean {
    return runeEffects(this.excal_data).has(String(effect))
  }

  // Collection

  getHave(runeId: Id): boolean {
    return CompareUtils.includes(this.have_list, runeId)
  }

  getHaveByList<T extends Id>(list: T[]): T[] {
    return list.filter(id => this.getHave(id))
  }

  save(runeId: Id) {
    if (!this.getHave(runeId)) this.have_list.push(runeId)
  }

  /** Marks a rune as new, before it is saved: one that the player owns gets no mark. */
  newSign(runeId: Id) {
    if (CompareUtils.includes(this.new_list, runeId) || this.getHave(runeId)) return
    this.new_list.push(runeId)
    eventUtils.event(EventName.UPDATE_ORIGIN)
    eventUtils.event(EventName.HAVE_NEW_HERO_RUNE)
  }

  /** Whether there are new runes: of this hero, or of any hero. */
  getNew(hid?: Id): boolean {
    return hid ? this.new_list.some(this.#isOf(hid)) : this.new_list.length > 0
  }

  deleteNew(hid: Id) {
    const isOf = this.#isOf(hid)
    this.new_list = this.new_list.filter(id => !isOf(id))
    eventUtils.event(EventName.HAVE_NEW_HERO_RUNE)
  }

  #isOf = (hid: Id) => (runeId: Id) => sameId(this.excal_data[runeId]?.runeBelong, hid)

  /** Runes at their first level, by ownership (1 collected, 2 not, else all), race and profession (0 for any). */
  filterRune(collectIndex: number, zzIndex: number, zyIndex: number): RuneCollection {
    const fits = ({ runeBelong }: RuneRow) => {
      if (zzIndex <= 0 && zyIndex <= 0) return zzIndex === 0 && zyIndex === 0
      const hero = Data.heroUtils.heroByID[runeBelong]
      return !!hero && (zzIndex <= 0 || hero.kind === zzIndex) && (zyIndex <= 0 || hero.profession === zyIndex)
    }
    const runes = valuesOf(this.excal_data).filter(row => isFirstLevel(row) && fits(row))
    const isOwned = ({ id }: RuneRow) => this.getHave(id)
    const shown = runes.filter(row => {
      if (collectIndex === COLLECTED) return isOwned(row)
      return collectIndex !== NOT_COLLECTED || !isOwned(row)
    })
    return Object.assign(shown, { cur: runes.filter(isOwned).length, all: runes.length })
  }
}
