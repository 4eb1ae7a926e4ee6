import type { CardSlot } from '../player'
import type { Cell } from './cell'

/** A hero at one level as the table holds it; the card effect engine reads these. */
export interface HeroRow {
  /** Six digits, the last one is the level. */
  heroID: number
  heroName: string
  heroDescribe: string
  typeClass: number
  race: number
  duty: number
  level: number
  hp: number
  atkType: number
  atk: number
  atkSpeed: number
  shot: number
  atkCount: number
  def: number
  mdef: number
  speed: number
  /** Chances to hit, to dodge and to hit critically, the factor of a critical hit, and tenacity. */
  hi: number
  dog: number
  critical: number
  crt: number
  str: number
  heroAccess: number
  heroPrice: string
  skill: Cell
  /** Spell power. */
  Color: number
  /** Experience that leads from this level to the next. */
  UpLvNum: number
  heroType: string
}

/** A hero at one level. */
export interface HeroData {
  id: number
  name: string
  des: string
  /** 1 tank, 2 damage dealer, 3 support. */
  typeClass: number
  /** Race id, 51 to 55. */
  kind: number
  /** Profession id, 11 to 17. */
  profession: number
  level: number
  hp: number
  attackType: number
  attack: number
  attack_speed: number
  attack_dis: number
  attack_mode: number
  physics_defense: number
  magic_defense: number
  move_speed: number
  hit: number
  dodge: number
  crit: number
  critHurt: number
  tenacity: number
  cd: number
  /** Physical and magic penetration. */
  pt: number
  mt: number
  /** 1 comes with the account, 2 bought, 3 obtained in other ways. */
  heroAccess: number
  /** The price, or how to obtain the hero. */
  heroPrice: string
  /** Skill ids joined by "|". */
  skill: Cell
  spellPower: number
  /** Experience that leads from this level to the next. */
  uplvColor: number
  /** What the hero is good at, joined by "；". */
  type: string
  /** The id without its level digit: the hero line. */
  levelPrefix: string
}

/** A hero line in the collection, filed under the id of its level 1, with what the player has of it. */
export interface HeroLine extends HeroData {
  /** The player owns the hero. */
  have?: boolean
  /** Highest level reached in fights, 1 to 5. */
  maxLevel?: number
  /** Card slots in the current deck and in the bounty mode. */
  talentArr?: CardSlot[]
  bountyTalentArr?: CardSlot[]
}

export interface HeroSkill {
  id: number
  name: string
  icon: string
  /** The text, with placeholders for the effect values. */
  des: string
  /** 0 common attack, 3 passive skill. */
  skillType: number
  /** 1 active skill; 2 counts attacks, 3 works by chance. */
  cdType: number
  commonCd: number
  firstCd: number
  /** Values joined by "|". */
  skillEffect: Cell
  /** Skill-buff ids joined by "|". */
  skillBuff: Cell
  /** Not 0: the effect shows also when the skill comes from equipment. */
  equipEffect: number
  /** Share of the attack animation that passes before the hit lands. */
  preRatio: number
}

export interface SkillBuffRow {
  skillID: number
  skillEffect: Cell
}

/** Which cards belong to a hero, each list joined by "|". */
export interface TalentRow {
  heroID: number
  heroCardID: Cell
  /** The cards with which the hero starts. */
  baseCardID: Cell
  /** The cards offered in the hero pick. */
  selectPvpCard: Cell
}

export interface SkinRow {
  hid: number
  skinName: string
  /** 0 is the default skin. */
  id: string
  /** Currency id of the price. */
  type: string
  cost: string
}
