/*
 * Turns the tables of heroes, skills, bonds, cards and runes into records of the `Data` store.
 * `toHero`, `toSkill` and `toBond` rename columns and fill in fields that the tables lack, while
 * card and rune rows are only keyed. The hero table yields one record per level and another per
 * hero line. Bond tiers need a second pass, since their places are known only after sorting.
 */
import { deleRepeat } from '../../framework/utils/lists'
import { copyObject } from '../../framework/utils/records'
import { Data } from '../Data'
import { type Keyed, keyBy, valuesOf } from '../keyed'
import type {
  BondRow,
  BondTier,
  Cell,
  HeroData,
  HeroLine,
  HeroRow,
  HeroSkill,
  RuneOwnerRow,
  RuneRow,
  SkillBuffRow,
  TalentRow,
} from '../rows'

interface SkillRow {
  skillID: number
  skillName: string
  skillIcon: string
  skillDescribe: string
  skillType: number
  cdType: number
  skillCD: number
  startCD: number
  skillEffect: Cell
  skillBuff: Cell
  parameter11: Cell
  atk_prev: number
  atk_after: number
}

/**
 * The table has no columns for `cd`, `pt` and `mt`, so they start at 0. Hero id 100123 gives the
 * prefix "10012".
 */
const toHero = (row: HeroRow): HeroData => ({
  id: row.heroID,
  name: row.heroName,
  des: row.heroDescribe,
  typeClass: row.typeClass,
  kind: row.race,
  profession: row.duty,
  level: row.level,
  hp: row.hp,
  attackType: row.atkType,
  attack: row.atk,
  attack_speed: row.atkSpeed,
  attack_dis: row.shot,
  attack_mode: row.atkCount,
  physics_defense: row.def,
  magic_defense: row.mdef,
  move_speed: row.speed,
  hit: row.hi,
  dodge: row.dog,
  crit: row.critical,
  critHurt: row.crt,
  tenacity: row.str,
  cd: 0,
  pt: 0,
  mt: 0,
  heroAccess: row.heroAccess,
  heroPrice: row.heroPrice,
  skill: row.skill,
  spellPower: row.Color,
  uplvColor: row.UpLvNum,
  type: row.heroType,
  levelPrefix: String(row.heroID).slice(0, -1),
})

/** The share of an attack that passes before its hit; the usual share for a skill without lengths. */
function preRatio({ atk_prev, atk_after }: SkillRow): number {
  // Lengths 30 and 70 give 0.3. With both at 0 the division would give NaN, hence the fixed share.
  const length = atk_prev + atk_after
  return length ? atk_prev / length : 0.55
}

/**
 * `equipEffect` takes the leading whole number of its cell, so "3|5" gives 3, and a cell without
 * one gives 0.
 */
const toSkill = (row: SkillRow): HeroSkill => ({
  id: row.skillID,
  name: row.skillName,
  icon: row.skillIcon,
  des: row.skillDescribe,
  skillType: row.skillType,
  cdType: row.cdType,
  commonCd: row.skillCD,
  firstCd: row.startCD,
  skillEffect: row.skillEffect,
  skillBuff: row.skillBuff,
  equipEffect: Number.parseInt(String(row.parameter11), 10) || 0,
  preRatio: preRatio(row),
})

/**
 * `index` is only a placeholder here; `excel_heroLvBuff` sets it once the tiers are sorted.
 */
const toBond = (row: BondRow): BondTier => ({
  id: row.buffID,
  name: row.buffID,
  des: row.buffDescribe,
  info: row.buffDescribe1,
  icon: row.skillIcon,
  level: row.nextLevel,
  isDivide: row.isDivide,
  raceDute: row.needClass,
  addAttr_1: row.effect1,
  addAttr_2: row.effect2,
  skillID_1: row.effect3,
  skillID_2: row.effect4,
  skillID_3: row.effect5,
  index: 0,
})

/** Heroes and their skills, bonds, cards and runes. */
export const heroTables = {
  excel_hero(rows: HeroRow[]) {
    const hero = rows.map(toHero)
    // The lobby marks what the player owns, so each hero line has a record of its own.
    const heroAll: Keyed<HeroLine> = {}
    const heroActual: HeroLine[] = []
    for (const data of hero) {
      // Ids 100121 to 100125 all lead to the line "100121". The first row met supplies the line's
      // values, so level 1 has to stand before the higher levels in the table.
      const id = `${data.levelPrefix}1`
      if (heroAll[id]) continue
      const line = copyObject(data)
      heroAll[id] = line
      // The same record goes into both collections, so a mark set through one shows in the other.
      heroActual.push(line)
    }
    // Replaces just these five fields; the skills and skill buffs that other methods put into
    // `heroUtils` stay.
    Object.assign(Data.heroUtils, {
      hero,
      heroByID: keyBy(hero, 'id'),
      heroBaseData: keyBy(rows, 'heroID'),
      heroAll,
      heroActual,
    })
  },

  excel_heroskill(rows: SkillRow[]) {
    Data.heroUtils.heroSkill = keyBy(rows.map(toSkill), 'id')
  },

  excel_heroskillbuff(rows: SkillBuffRow[]) {
    Data.heroUtils.heroSkillBuff = keyBy(rows, 'skillID')
  },

  excel_heroLvBuff(rows: BondRow[]) {
    const tiers = rows.map(toBond)
    Data.buffByID = keyBy(tiers, 'id')
    // Emptied first, or a second run would append every tier to its bond again.
    Data.buff = {}
    for (const tier of tiers) {
      const bond = Data.buff[tier.raceDute] ?? []
      Data.buff[tier.raceDute] = bond
      bond.push(tier)
    }
    for (const bond of valuesOf(Data.buff)) {
      // Must come before the numbering: tiers that need 6, 2 and 4 points become 2, 4, 6 with the
      // places 1, 2, 3.
      bond.sort((a, b) => a.level - b.level)
      bond.forEach((tier, place) => {
        tier.index = place + 1
      })
    }
    // Ids become text before repeats are dropped, so 301 and "301" count as one.
    Data.fetters.ids = deleRepeat(tiers.flatMap(tier => [tier.skillID_1, tier.skillID_2, tier.skillID_3].map(String)))
  },

  excel_talentCard(rows: TalentRow[]) {
    Data.talentArr = keyBy(rows, 'heroID')
  },

  excel_rune(rows: RuneRow[]) {
    Data.runeData.excal_data = keyBy(rows, 'id')
  },

  excel_rune_belong(rows: RuneOwnerRow[]) {
    Data.runeData.excal_belong_data = keyBy(rows, 'heroID')
  },
}
