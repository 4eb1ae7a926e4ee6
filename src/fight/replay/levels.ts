import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import { heroLevelTotal, setHeroStatistical } from '../../data/proxy/fight'
import type { Point } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { Lineups } from './Lineups'

/** Heroes get their levels from the experience that is stored in the room. */

/** After a reconnection, new levels are not announced. */
export function refreshOwn(lineups: Lineups, isReconnected = false) {
  const { room } = Data
  for (const unit of valuesOf(lineups.selfHeroArr)) {
    unit.growth.setExp(room.selfHeroExpArr[unit.heroID] ?? 0)
    setHeroStatistical(unit.heroID, 'lv', unit.heroLevel)
    room.selfHeroLevel[unit.heroID] = unit.heroLevel
    if (isReconnected) unit.growth.animationToNextLevel = false
  }
  heroLevelTotal(lineups.enemyHeroArr, lineups.selfHeroArr)
}

export function refreshEnemies(lineups: Lineups) {
  const { room } = Data
  for (const unit of valuesOf(lineups.enemyHeroArr)) {
    unit.growth.setExp(room.enemyHeroExpArr[unit.heroID] ?? 0)
    room.enemyHeroLevel[unit.heroID] = unit.heroLevel
  }
  heroLevelTotal(lineups.enemyHeroArr, lineups.selfHeroArr)
}

/** Updates only the heroes, and not the levels that are stored in the room. */
export function refreshAttributes({ selfHeroArr, enemyHeroArr }: Lineups) {
  const { selfHeroExpArr, enemyHeroExpArr } = Data.room
  for (const [units, exp] of [
    [selfHeroArr, selfHeroExpArr],
    [enemyHeroArr, enemyHeroExpArr],
  ] as const) {
    for (const unit of valuesOf(units)) unit.growth.setExp(exp[unit.heroID] ?? 0)
  }
}

/** Called when experience has reached its hero: heroes with a new level show it, and the bonds are shown anew. */
export function celebrate({ selfHeroArr }: Lineups, heroId: Id, point: Point) {
  for (const unit of valuesOf(selfHeroArr)) unit.growth.uplvAni()
  eventUtils.event(EventName.REFRESH_SELF_TEAM_LEVEL, [true, heroId, point])
}
