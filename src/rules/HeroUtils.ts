import { HeroTables } from '../data/catalogues'
import { valuesOf } from '../data/keyed'
import type { FieldedHero } from '../data/player'
import { currentDeck } from '../data/proxy/decks'
import type { Cell, HeroData } from '../data/rows'
import { heroFiles } from './heroSkeletons'
import {
  absorbBulletData,
  absorbEffectData,
  buffEffectData,
  customEffectData,
  hitBuffEffectData,
  skillBuffData,
} from './skillEffects/buffs'
import type { EffectRow } from './skillEffects/EffectTable'
import { bulletEffectData, hitEffectData, tracerEffectData } from './skillEffects/hits'

const orNothing = (rows: EffectRow[]) => (rows.length ? rows : undefined)

/** The heroes of the game, and what their skills look like on the board. */
export class HeroUtils extends HeroTables {
  /** How a hero is obtained. */
  static readonly ACCESSTYPE_DEFAULT = 1
  static readonly ACCESSTYPE_BUY = 2
  static readonly ACCESSTYPE_OTHER = 3
  /** What a hero is for: tank, damage, support. */
  static readonly TYPECLASS_TK = 1
  static readonly TYPECLASS_SC = 2
  static readonly TYPECLASS_FZ = 3

  /** The player may drag the own heroes on the board. */
  heroDrag = true
  override idToHero = heroFiles
  /** The heroes in the order in which the hero information turns its pages. */
  sortArr: number[] = []

  /** A hero at a level. */
  getHeroInfo(hid: Cell): HeroData | undefined {
    return this.heroByID[hid]
  }

  /** Pages: first the lineup by position (the list itself is sorted), then the player's other heroes, then the rest. */
  reSort(fightList: FieldedHero[] = currentDeck()) {
    fightList.sort((a, b) => a.position - b.position)
    const lines = valuesOf(this.heroAll)
    const pages = [...fightList, ...lines.filter(({ have }) => have), ...lines]
    this.sortArr = [...new Set(pages.map(({ id }) => id))]
  }

  // Effects by skill, placed for a unit of the given height

  /** Whether the skill has a projectile, and hurts only when that arrives. */
  isFlySkill(sID?: Cell): boolean {
    return bulletEffectData.has(sID)
  }

  getBulletData(sID?: Cell, height?: number): EffectRow | undefined {
    return bulletEffectData.find(sID, height)[0]
  }

  getTracerData(sID: Cell, height: number): EffectRow | undefined {
    return tracerEffectData.find(sID, height)[0]
  }

  getHitData(sID?: Cell, height?: number): EffectRow | undefined {
    const isPlain = !hitEffectData.has(sID) && this.heroSkill[sID ?? '']?.skillType === 0
    return hitEffectData.find(isPlain ? 'attack' : sID, height)[0]
  }

  getSkillBuffData(sID?: Cell, height?: number): EffectRow[] {
    return skillBuffData.find(sID, height)
  }

  getBuffData(sID?: Cell, height?: number): EffectRow[] {
    return buffEffectData.find(sID, height)
  }

  getHitBuffData(sID?: Cell, height?: number): EffectRow[] {
    return hitBuffEffectData.find(sID, height)
  }

  getCustomData(sID?: Cell, height?: number): EffectRow[] | undefined {
    return orNothing(customEffectData.find(sID, height))
  }

  getAbsorbBulletData(sID?: Cell, height?: number): EffectRow[] | undefined {
    return orNothing(absorbBulletData.find(sID, height))
  }

  getAbsorbBuffData(sID?: Cell, height?: number): EffectRow[] | undefined {
    return orNothing(absorbEffectData.find(sID, height))
  }

  /** Name of an effect's skeleton for a hero in this skin. */
  getDragonSkinName(data?: Pick<EffectRow, 'dragonSkin' | 'indefinite'>, skinIndex = 0): string {
    if (!data) return ''
    return data.indefinite && skinIndex > 0 ? `${data.dragonSkin}_skin${skinIndex}` : data.dragonSkin
  }
}
