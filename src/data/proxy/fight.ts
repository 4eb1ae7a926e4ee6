import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import type { HeroStatistics } from '../battle'
import { Data } from '../Data'
import { type Id, int } from '../ids'
import { type Keyed, valuesOf } from '../keyed'
import type { HeroSkill } from '../rows'
import { currentDeck, isPlayer } from './decks'

/** What these operations read of a hero on the fight board. */
interface BoardHero {
  heroLevel: number
  exp: number
  /** Race id and profession id. */
  heroKind: number
  heroProfession: number
}

type Side = 'self' | 'enemy'

/** Starts the statistics of a fight phase: a row for each hero of the deck in use. */
export function resetStatistical(): Keyed<HeroStatistics> {
  const rows: Keyed<HeroStatistics> = {}
  Data.room.statistical = rows
  const board: { selfHeroArr: Keyed<BoardHero> } | undefined = Data.temporary.fightScene?.getMapLayer?.()
  const lineup = currentDeck()
  if (!board || !lineup.length) return rows
  for (const { id } of lineup) {
    rows[id] = { hid: id, hurt1: 0, hurt2: 0, hurt3: 0, cure: 0, lv: board.selfHeroArr[id]?.heroLevel ?? 1 }
  }
  eventUtils.event(EventName.FIGHT_STATISTICAL)
  return rows
}

/** Changes a value of a hero's statistics, or adds to it. */
export function setHeroStatistical(heroId: Id, field: keyof HeroStatistics, value: number, add = false): void {
  const row = Data.room.statistical[heroId]
  if (!row) return
  if (field in row) row[field] = add ? row[field] + value : value
  eventUtils.event(EventName.FIGHT_STATISTICAL)
}

export const getStatistical = (): HeroStatistics[] => valuesOf(Data.room.statistical)

/** Experience by race and by profession. */
function experience(heroes: Keyed<BoardHero>): Keyed<number> {
  const sums: Keyed<number> = {}
  for (const { exp, heroKind, heroProfession } of valuesOf(heroes)) {
    for (const id of [heroKind, heroProfession]) sums[id] = (sums[id] ?? 0) + exp
  }
  return sums
}

/** Adds up the experience of both sides. */
export function heroLevelTotal(enemies: Keyed<BoardHero>, own: Keyed<BoardHero>): void {
  Data.room.enemyHeroLevelArr = experience(enemies)
  Data.room.selfHeroLevelArr = experience(own)
}

/** The strength of a side by its hero levels. */
export function getHeroLevel(uid: Id): number {
  const levels = isPlayer(uid) ? Data.room.selfHeroLevel : Data.room.enemyHeroLevel
  return valuesOf(levels).reduce((sum, level) => sum + heroLevelChangeAbility(level), 0)
}

/** Each level, 1 to 5, is worth twice the one below. */
export const heroLevelChangeAbility = (level: number): number => 2 ** (level - 1)

const towers = (side: Side) => (side === 'self' ? Data.room.selfTowerHp : Data.room.enemyTowerHp)

const standing = (side: Side) => valuesOf(towers(side)).filter(hp => hp > 0).length

/** Health of a tower: 1 and 2 are the small ones, 3 the big one. */
export const getTowerHp = (index: number, side: string): number =>
  side === 'self' || side === 'enemy' ? (towers(side)[index] ?? 0) : 0

/** Number of towers that still stand. */
export const getSelfAliveTower = (): number => standing('self')
export const getEnemyAliveTower = (): number => standing('enemy')

/** The one skill of a hero that is no common attack; its cooldowns drive the skill bar. */
export function getSkillCdInfo(skills: Id): HeroSkill | undefined {
  const active = String(skills)
    .split('|')
    .filter(id => id && !id.endsWith('01'))
  if (active.length !== 1) throw new Error('英雄技能长度错误！')
  return Data.heroUtils.heroSkill[int(active[0])]
}
