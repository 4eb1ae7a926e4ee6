/*
 * Replays a recorded fight one action at a time by turning each record into calls on the units of
 * the board. Units are looked up in the board's hero list by the only_id that the action carries.
 * Standing and hurting go their own ways, while the other kinds need a unit that is found and are
 * then dispatched by kind. Damage is also logged and added to the statistics of the unit that
 * caused it.
 */
import type { BoardCell } from '../../data/battle'
import { Data } from '../../data/Data'
import { currentDeck, isPlayer } from '../../data/proxy/decks'
import { setHeroStatistical } from '../../data/proxy/fight'
import type { Point } from '../../engine'
import { config, log } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { AppInterface } from '../../platform/AppInterface'
import type { Damage, FightAction, HurtAction, MoveAction, SkillAction, StandAction } from '../actions'
import { direction } from '../geometry'
import { mesh } from '../hexBoard'
import type { FightRecord } from '../record'
import type { DragonHero } from '../units/DragonHero'
import { logAction, logHurt, logMove, logRebound, logState } from './battleLog'
import type { FightMap } from './FightMap'

/** Makes a unit carry out its action. Actions of units that are missing are dropped. */
export function perform(board: FightMap, action: FightAction, record: FightRecord) {
  // These two cannot share the lookup below: standing enlists the unit first, and a hurt must
  // still reach its targets when the attacker is not found.
  if (action.action === 'stand') stand(board, action, record)
  else if (action.action === 'hurt') hurt(board, action)
  else {
    const unit = board.getHeroList()[action.only_id]
    if (unit) act(board, unit, action)
  }
}

function act(board: FightMap, unit: DragonHero, action: Exclude<FightAction, StandAction | HurtAction>) {
  switch (action.action) {
    case 'move':
      return move(unit, action)
    case 'action':
      logAction(unit, action)
      return unit.acts.attack(action)
    case 'action_cd':
      return unit.cooldown.resetCd(action)
    case 'action_jcd':
      return unit.cooldown.jcd(action)
    case 'overlying':
      return unit.blood?.overlying(action)
    case 'common_skill':
      return useSkill(board, unit, action)
    case 'buff_start':
      return unit.effects.useBuffEffect(action)
    case 'keep_start':
    case 'shield_effect':
      return unit.effects.useKeepBuffEffect(action)
    case 'keep_over':
      return unit.effects.keepBuffEffectEnd(action)
    case 'keep_state':
      return keepState(board, unit, action)
    case 'hit_cd':
      return unit.cooldown.__updateHeroSkillCD(action)
    case 'rebound':
      logRebound(unit, action)
      return unit.life.reBound(action)
    case 're_alive':
      unit.life.reAlive(action)
      board.heroLayer.add(unit)
      return
    case 'dead':
      return unit.life.godead()
  }
}

/** A unit takes its place for the fight. */
function stand(board: FightMap, action: StandAction, { fuid }: FightRecord) {
  const unit = board.lineups.enlist(action)
  log(`FUID：${fuid}`)
  if (!unit) {
    AppInterface.warn(`战斗英雄错误：${JSON.stringify(action)}`)
    AppInterface.warn(`己方战斗阵容：${JSON.stringify(currentDeck())}`)
    AppInterface.warn(`敌方战斗阵容：${JSON.stringify(Data.fightEnemyHero)}`)
    AppInterface.warn(`FUID：${fuid}`)
    return
  }
  if (config.fightDebugger) {
    eventUtils.event(EventName.UPDATE_HERO_EQUIP)
    eventUtils.event(EventName.UPDATE_ENEMY_HERO_EQUIP)
  }
  // The id of the action goes onto the enlisted unit, so this has to follow the check above;
  // without a unit there is nothing to place.
  unit.onlyId = action.only_id
  unit.cooldown.runSkillCd()
  jump(unit, action)
  unit.life.maxHP(action.maxHp, action.least)
  unit.getBlood()?.changeFight()
  unit.marks.clear()
}

function jump(unit: DragonHero, { x, y }: BoardCell) {
  // A cell for which mesh gives nothing leaves the unit where it is, because Object.assign skips
  // null and undefined sources.
  Object.assign(unit, mesh(x, y))
}

function turn(unit: DragonHero, to: Point) {
  // The side is measured from where the unit is now, so the position must be settled before this
  // call. Without a side, the unit keeps facing as it did.
  const side = direction(unit, to)
  if (side) unit.direction(side)
}

function move(unit: DragonHero, action: MoveAction) {
  const end = mesh(action.ex, action.ey)
  if (!end) return
  turn(unit, end)
  unit.acts.move()
  // The last argument is one less than the distance in frames: a move from frame 10 to frame 20
  // passes 9.
  unit.acts.movePosition(end.x, end.y, action.endFrame - action.startFrame - 1)
  logMove(unit, action)
}

function useSkill(board: FightMap, unit: DragonHero, action: SkillAction) {
  unit.skills.skill(action)
  if (action.transfer) {
    // The point of departure is copied before the jump overwrites x and y, since the leap needs
    // the old place.
    const { x, y } = unit
    // whoever stands already goes on casting the skill
    if (unit.acts.isMoving) unit.acts.stopMove()
    jump(unit, action.transfer)
    unit.sway.leap({ x, y })
  }
  // Only the first target decides the facing. An empty target list finds no unit and leaves the
  // facing alone. This comes after a transfer, so that the side is taken from the new place.
  const target = board.getHeroList()[action.attackTarget[0]?.target]
  if (target) turn(unit, target)
}

/** The damage of a projectile is dealt when it lands. */
function hurt(board: FightMap, action: HurtAction) {
  const units = board.getHeroList()
  const unit = units[action.only_id]
  if (action.isFly) unit?.skills.makeUp(action)
  else for (const target of action.attackTarget) units[target.target]?.life.cutBloodVolume(target)
  logHurt(unit, action, units)
  // Counted here for projectiles too, without waiting for the landing. Negative amounts count as
  // healing because of the last argument.
  for (const { hurt } of action.attackTarget) count(unit, hurt, action.hurt_type, true)
}

function keepState(board: FightMap, unit: DragonHero, action: SkillAction) {
  unit.life.cutBloodVolume(action)
  logState(unit, action)
  // The unit suffers the effect, but the statistics belong to the unit that caused it.
  const source = board.getHeroList()[action.origin_hid ?? '']
  count(source, action.hurt, action.hurt_type)
}

/** Adds to the statistics of the player's heroes. Healing over time is not counted. */
function count(unit: DragonHero | undefined, hurt: Damage['hurt'], type = 1, withCure = false) {
  if (!unit || !isPlayer(unit.heroUID)) return
  setHeroStatistical(unit.heroID, 'lv', unit.heroLevel)
  // A hurt of 50 with type 2 goes to hurt2 as 50; a hurt of -30 goes to cure as 30 if healing is
  // counted, and is dropped otherwise.
  if (hurt >= 0) setHeroStatistical(unit.heroID, `hurt${type}` as 'hurt1', hurt, true)
  else if (withCure) setHeroStatistical(unit.heroID, 'cure', -hurt, true)
}
