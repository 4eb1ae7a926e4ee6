import type { Keyed } from './keyed'
import { LanguageUtils, type WordKey, Words } from './LanguageUtils'
import type { Cell, HeroLine } from './rows'

interface HeroClass {
  id: number
  name: string
  /** Its picture is "race_class_icon/" + icon + ".png". */
  icon: string
}

const named = (icon: string, keys: Record<number, WordKey>): HeroClass[] =>
  Object.entries(keys).map(([id, key]) => ({ id: Number(id), name: Words[key], icon: icon + id }))

/** The races and professions of heroes. Ids may be numbers or their texts. */
export abstract class HeroClasses {
  abstract heroAll: Keyed<HeroLine>

  get heroRace() {
    return named('race_icon_', {
      51: 'TIPUTILS_HERO_YSZ',
      52: 'TIPUTILS_HERO_RZ',
      53: 'TIPUTILS_HERO_MZ',
      54: 'TIPUTILS_HERO_JXZ',
      55: 'TIPUTILS_HERO_LZ',
    })
  }

  get heroProfession() {
    return named('class_icon_', {
      11: 'TIPUTILS_HERO_ZS',
      12: 'TIPUTILS_HERO_QS',
      13: 'TIPUTILS_HERO_CK',
      14: 'TIPUTILS_HERO_LR',
      15: 'TIPUTILS_HERO_FS',
      16: 'TIPUTILS_HERO_SS',
      17: 'TIPUTILS_HERO_MS',
    })
  }

  get professionType(): number[] {
    return this.heroProfession.map(({ id }) => id)
  }

  /** All races, then all professions. */
  get allRod(): number[] {
    return [...this.heroRace.map(({ id }) => id), ...this.professionType]
  }

  isRace(id: Cell): boolean {
    return this.heroRace.some(race => race.id === Number(id))
  }

  isProfession(id: Cell): boolean {
    return this.professionType.includes(Number(id))
  }

  /** The name of a race, a profession or a hero line; empty for anything else. */
  valueToName(id: Cell): string {
    const found = this.#find(id) ?? this.heroAll[id]
    return found ? LanguageUtils.fylabels(found.name) : ''
  }

  valueToIcon(id: Cell): string {
    return this.#find(id)?.icon ?? ''
  }

  #find(id: Cell) {
    return [...this.heroRace, ...this.heroProfession].find(entry => entry.id === Number(id))
  }
}
