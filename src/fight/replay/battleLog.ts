/*
 * Turns the actions of a fight into coloured lines for the log. Each exported function takes the
 * unit concerned and its action, picks the colour by the side of that unit, and passes one
 * finished text to a shared writer. Moves and rebounds are written in any fight, the other actions
 * only while `config.fightDebugger` is set.
 */
import { Data } from '../../data/Data'
import type { Keyed } from '../../data/keyed'
import { isPlayer } from '../../data/proxy/decks'
import { config, log } from '../../framework/config'
import type { AttackAction, HurtAction, MoveAction, SkillAction } from '../actions'
import type { DragonHero } from '../units/DragonHero'

/** Writes a fight into the developers' log: the player's side in green, the opponent's in red. */

const GREEN = 'color: #5fbc67'
const RED = 'color: #fb5252'

/**
 * `%c` applies the CSS in the second argument to the text after it.
 */
const write = (isGreen: boolean, text: string) => log(`%c${text}`, isGreen ? GREEN : RED)

const isOwn = ({ heroUID }: DragonHero) => isPlayer(heroUID)
const nameOf = ({ info, heroID }: DragonHero) => info?.name ?? heroID
const skillName = ({ skillID }: SkillAction) => Data.heroUtils.heroSkill[skillID]?.name ?? skillID

export const logMove = (unit: DragonHero, { ex, ey }: MoveAction) =>
  write(isOwn(unit), `${nameOf(unit)}移动位置[${ex},${ey}]`)

/**
 * The unit passed in is the one that suffers the rebound, so the colour is that of the other side.
 */
export const logRebound = (unit: DragonHero, action: SkillAction) =>
  write(!isOwn(unit), `${skillName(action)}对${nameOf(unit)}反弹伤害-${action.rebound_hp}`)

// Only in the fight test

export function logAction(unit: DragonHero, { common }: AttackAction) {
  if (config.fightDebugger) write(isOwn(unit), nameOf(unit) + (common ? '普通公鸡' : '释放技能'))
}

export function logHurt(unit: DragonHero | undefined, action: HurtAction, units: Keyed<DragonHero>) {
  if (!config.fightDebugger || !unit) return
  // Targets missing from `units` drop out of the list. The sign shows the effect on health: a
  // `hurt` of 120 becomes "-120", and -30, a healing, becomes "+30".
  const targets = action.attackTarget.flatMap(({ target, hurt }) => {
    const hit = units[target]
    return hit ? `${nameOf(hit)}${hurt >= 0 ? '-' : '+'}${Math.abs(hurt)}` : []
  })
  const kind = action.common ? '普通攻击' : '技能效果'
  write(isOwn(unit), `${nameOf(unit)}${kind}[${targets.join()}]-伤害类型：${action.hurt_type}`)
}

export function logState(unit: DragonHero, action: SkillAction) {
  if (!config.fightDebugger) return
  const { hurt, hurt_type } = action
  const effect = hurt >= 0 ? `造成伤害-${hurt}-伤害类型：${hurt_type}` : `造成治疗+${-hurt}`
  write(isOwn(unit), `${skillName(action)}对${nameOf(unit)}${effect}`)
}
