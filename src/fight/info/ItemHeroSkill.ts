import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { type AttributeSource, HeroSkillAnalysisUtils } from './HeroSkillAnalysisUtils'

/** Skills that wait for something else than time. */
const WITHOUT_COOLDOWN = [2, 3, 8]

/** A skill of a hero in the fight. */
export class ItemHeroSkill extends scene('fight/item/ItemHeroSkill', { rp: false, scaleX: 1, scaleY: 1 }) {
  override set dataSource(entry: { id: Id; source: AttributeSource } | undefined) {
    const skill = entry && Data.heroUtils.heroSkill[entry.id]
    if (!skill) return
    setRes(this.icon, `hero_skill_icon/${skill.icon}.png`)
    this.txt_name.text = skill.name
    const { TIPUTILS_TEXT_LQ: cooldown, TIPUTILS_TEXT_M: seconds, TIPUTILS_TEXT_WLQ: none } = Words
    const waits = !WITHOUT_COOLDOWN.includes(skill.cdType)
    this.txt_cd.text = waits ? `${cooldown}：${skill.commonCd}${seconds}` : none
    HeroSkillAnalysisUtils.show(this.skill_txt, skill, '#ffffff', entry.source)
  }
}
