import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import type { Label, Picture, RichText } from '../../engine'
import { type AttributeSource, HeroSkillAnalysisUtils } from './HeroSkillAnalysisUtils'

/** A skill, and where its text finds the hero's attributes. */
export interface ShownSkill {
  id: Id
  source: AttributeSource
}

interface SkillRow {
  icon: Picture
  txt_name: Label
  txt_cd: Label
  skill_txt: RichText
}

/** Skills stand on paper, where the colours of their values can be read. */
const INK = '#321e17'

/** Skills that wait for something else than time. */
const WITHOUT_COOLDOWN = [2, 3, 8]

/** Common attacks explain themselves. */
const isCommonAttack = (skill: string) => skill.endsWith('01')

/** The part of a panel that shows a hero's attributes, each as "name：value". */
interface Sheet {
  txt_attack: Label
  txt_spell_power: Label
}

/** An attribute as a panel shows it, for the texts of skills. */
export function shownAttribute({ txt_attack, txt_spell_power }: Sheet, type: string): string | undefined {
  const label = { 1: txt_attack, 2: txt_spell_power, 3: txt_attack, 4: txt_spell_power }[type]
  return label?.text.split('：')[1]
}

/** The skills that are worth a row, from a hero's list. */
export const shownSkills = (skills: Id = '', source: AttributeSource): ShownSkill[] =>
  String(skills)
    .split('|')
    .filter(id => id && !isCommonAttack(id))
    .map(id => ({ id, source }))

/** Fills the row of a skill. */
export function showSkill(row: SkillRow, { id, source }: ShownSkill) {
  const skill = Data.heroUtils.heroSkill[id]
  if (!skill) return
  setRes(row.icon, `hero_skill_icon/${skill.icon}.png`)
  row.txt_name.text = skill.name
  const { TIPUTILS_TEXT_LQ: cooldown, TIPUTILS_TEXT_M: seconds, TIPUTILS_TEXT_WLQ: none } = Words
  const waits = !WITHOUT_COOLDOWN.includes(skill.cdType)
  row.txt_cd.text = waits ? `${cooldown}：${skill.commonCd}${seconds}` : none
  HeroSkillAnalysisUtils.show(row.skill_txt, skill, INK, source)
}
