import { HeroClasses } from './heroClasses'
import type { Id } from './ids'
import type { Keyed } from './keyed'
import type { HeroData, HeroLine, HeroRow, HeroSkill, RuneOwnerRow, RuneRow, SkillBuffRow } from './rows'

/** The parts of records that the game tables fill. The records themselves extend these classes in other rooms. */

export class HeroTables extends HeroClasses {
  /** Every hero at every level, in table order and by id, and the rows as the table holds them. */
  hero: HeroData[] = []
  heroByID: Keyed<HeroData> = {}
  heroBaseData: Keyed<HeroRow> = {}
  /** One record for each hero line by the id of its level 1, and the same records in the order of the screens. */
  heroAll: Keyed<HeroLine> = {}
  heroActual: HeroLine[] = []
  /**
   * Files by hero line: `res_0` and `img_0` are the skeleton of the hero and its picture, `tail_0` and `tailImg_0`
   * those of the hero's effects. Names with 1 to 3 are the files of the other skins.
   */
  idToHero: Keyed<Record<string, string | undefined>> = {}
  /** Number of skins that a hero can have, the default one included. */
  maxSkin = 4
  heroSkill: Keyed<HeroSkill> = {}
  heroSkillBuff: Keyed<SkillBuffRow> = {}
}

export class BondTables {
  /** Ids of all bond skills. */
  ids: string[] = []
}

export class RuneTables {
  excal_data: Keyed<RuneRow> = {}
  /** The runes of each hero. */
  excal_belong_data: Keyed<RuneOwnerRow> = {}
  /** First-level ids of the runes that the player owns. */
  have_list: Id[] = []

  /** Id of the rune's first level. */
  _getLowRuneId(id: Id): Id {
    const below = this.excal_data[id]?.runeAdv
    return below && below !== '0' ? this._getLowRuneId(below) : id
  }
}
