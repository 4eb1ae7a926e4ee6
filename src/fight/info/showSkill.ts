import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import type { DisplayNode, Label, Picture, RichText } from '../../engine'
import { type AttributeSource, HeroSkillAnalysisUtils } from './HeroSkillAnalysisUtils'

/** A skill, and the source of the hero's attributes for its text. */
export interface ShownSkill {
  id: Id
  source: AttributeSource
}

interface SkillRow extends DisplayNode {
  icon: Picture
  txt_name: Label
  txt_cd: Label
  skill_txt: RichText
}

/** Types of cooldown that do not run by time. */
const WITHOUT_COOLDOWN = [2, 3, 8]

/** Common attacks need no explanation. */
const isCommonAttack = (skill: string) => skill.endsWith('01')

const { COUNT_TYPE_ATTACK, COUNT_TYPE_MAGIC_ATTACK, COUNT_TYPE_REAL_ATTACK, COUNT_TYPE_REAL_MAGIC_ATTACK } =
  HeroSkillAnalysisUtils
const ATTACK: string[] = [COUNT_TYPE_ATTACK, COUNT_TYPE_REAL_ATTACK]
const SPELL_POWER: string[] = [COUNT_TYPE_MAGIC_ATTACK, COUNT_TYPE_REAL_MAGIC_ATTACK]

const valueIn = ({ text }: Label) => text.split('：')[1]

/** The part of a panel that shows a hero's attributes, each as "name：value". */
interface Sheet {
  txt_attack: Label
  txt_spell_power: Label
}

/** An attribute as a panel shows it, for the texts of skills. */
export function shownAttribute({ txt_attack, txt_spell_power }: Sheet, type: string): string | undefined {
  if (ATTACK.includes(type)) return valueIn(txt_attack)
  if (SPELL_POWER.includes(type)) return valueIn(txt_spell_power)
}

/** The skills of a hero that need an explanation. */
export const shownSkills = (skills: Id = '', source: AttributeSource): ShownSkill[] =>
  String(skills)
    .split('|')
    .filter(id => id && !isCommonAttack(id))
    .map(id => ({ id, source }))

/** Fills the row of a skill. A skill that the tables lack hides its row. `color` is that of the text. */
export function showSkill(row: SkillRow, { id, source }: ShownSkill, color: string) {
  const skill = Data.heroUtils.heroSkill[id]
  row.visible = skill !== undefined
  if (!skill) return
  setRes(row.icon, `hero_skill_icon/${skill.icon}.png`)
  row.txt_name.text = skill.name
  const { TIPUTILS_TEXT_LQ: cooldown, TIPUTILS_TEXT_M: seconds, TIPUTILS_TEXT_WLQ: none } = Words
  const waits = !WITHOUT_COOLDOWN.includes(skill.cdType)
  row.txt_cd.text = waits ? `${cooldown}：${skill.commonCd}${seconds}` : none
  HeroSkillAnalysisUtils.show(row.skill_txt, skill, color, source)
}
