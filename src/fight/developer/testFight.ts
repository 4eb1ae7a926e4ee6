import { Control } from '../../control/Control'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { int } from '../../data/ids'
import { isPlayer } from '../../data/proxy/decks'
import { log } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { getLocal, saveLocal } from '../../framework/utils/storage'
import type { FightRecord } from '../record'
import { HeroFactory } from '../units/HeroFactory'
import { SkillFactory } from '../units/SkillFactory'
import { readStoredFight, storedFight } from './storedFight'

/** One side of a test fight, as typed: ids joined by "|", those of heroes followed by "_" and the skin. */
export interface TestLineup {
  id: string
  card: string
  equip: string
  rune: string
}

const FIELDS = ['id', 'card', 'equip', 'rune'] as const

type Side = 'self' | 'enemy'
const keyOf = (side: Side, field: string) => `${side}_list_${field}_local`

export const loadLineup = (side: Side) =>
  Object.fromEntries(FIELDS.map(field => [field, getLocal(keyOf(side, field)) ?? ''])) as unknown as TestLineup

function saveLineup(side: Side, lineup: TestLineup) {
  for (const field of FIELDS) {
    saveLocal(keyOf(side, field), lineup[field])
    log(keyOf(side, field), lineup[field])
  }
}

const listOf = (text: string) => (text ? text.split('|') : [])

/** Reads a typed hero: the id of its level 1, and its skin. */
export function parseHero(text: string) {
  const [id, skinIndex = '0'] = text.split('_')
  return { id: int(`${id.slice(0, -1)}1`), skinIndex }
}

/** Heroes of a lineup; their places are counted from 1. */
export const parseLineup = (text: string) =>
  listOf(text).map((hero, index) => ({ ...parseHero(hero), position: index + 1 }))

/** Replays a test fight, in which the opponent is the lower player of the record. */
export function showTestFight(record: FightRecord) {
  Data.enemy.uid = Number(record.down)
  log('5000 战斗数据：', record)
  eventUtils.event(EventName.FIGHT_ANIMATION, [record])
}

/** Has the server work out a fight, or replays a stored one. `warmUp` plays all effects and heroes once before. */
export function startTestFight(own: TestLineup, enemy: TestLineup, warmUp: boolean) {
  saveLineup('self', own)
  saveLineup('enemy', enemy)
  Data.temporary.fightTestSelfEquip = listOf(own.equip)
  Data.temporary.fightTestEnemyEquip = listOf(enemy.equip)
  if (!own.id || !enemy.id) {
    Control.sTips('出战英雄不可以为空')
    return
  }
  Control.wait()
  Data.temporary.fightScene?.getMapLayer().resultToStopFight()
  if (storedFight()) {
    readStoredFight(record => {
      Control.removeWait()
      if (!record) return
      Data.room.reverseTransform = isPlayer(record.up)
      showTestFight(record)
    })
    return
  }
  const heroes = [...parseLineup(own.id), ...parseLineup(enemy.id)]
  const ask = () => game.server.send(5000, ...heroesOf(own), ...heroesOf(enemy), ...outfits(own, enemy))
  resManager.loadFight(heroes, () => {
    if (!warmUp) ask()
    else if (heroes.every(({ id }) => Data.heroUtils.heroByID[id])) {
      SkillFactory.cache(resManager.getSkillResByHeroId(heroes), () => HeroFactory.cache(heroes, ask))
    } else Control.removeWait()
  })
}

/** The heroes as typed, with an empty record of adjustments for each of them. */
const heroesOf = ({ id }: TestLineup) => [id, listOf(id).map(() => ({}))] as const

const outfits = (own: TestLineup, enemy: TestLineup) =>
  (['card', 'equip', 'rune'] as const).flatMap(field => [own[field], enemy[field]])
