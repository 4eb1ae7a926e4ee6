import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import type { FieldedHero } from '../../data/player'
import { currentDeck, isEnemy, isHero, isPlayer } from '../../data/proxy/decks'
import { lineupEquipList } from '../../data/proxy/equipment'
import { getUsedRunes } from '../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { BondTier, Cell } from '../../data/rows'
import type { ShownBuff } from '../cardRoom/shownBuffs'
import { type AdvBuff, type ById, type CardBuff, enumx } from '../cards'
import { toArray } from '../cards/cells'

/** A gain or loss of an attribute, as card buffs carry it: `target` is a hero, race or profession. */
export type AttributeBonus = Required<Pick<CardBuff, 'target' | 'values' | 'percentAdd' | 'isAdd'>>

const gain = (target: Cell, values: Cell): AttributeBonus => ({
  target,
  values: String(values),
  percentAdd: 1,
  isAdd: 1,
})

const flat = (target: Cell, attribute: Cell, amount: Cell) => gain(target, `${attribute}|1|${amount}`)

/** The gains of a table cell. */
const gainsOf = (target: Cell, cell?: Cell) => toArray(cell, '_').map(values => gain(target, values))

/** The races and professions that only equipment has given to a side's heroes. */
export function extraClasses(uid: Cell): ById<Cell[]> | undefined {
  if (isPlayer(uid)) return Data.buffData.self_obj.hashHeroExtraHaveRaceOrDuty
  return isEnemy(uid) ? Data.fetters.enemyExtraRod : undefined
}

const heroOf = (uid: Cell, hid: Cell): FieldedHero | undefined =>
  (isPlayer(uid) ? lineupEquipList() : Data.fightEnemyHero).findLast(isHero(hid))

// Experience beyond the last level

/** The experience that fills a hero's five levels. */
export function getMaxExp(hid: Cell): number {
  const { heroByID } = Data.heroUtils
  const line = heroByID[hid]?.levelPrefix
  return [1, 2, 3, 4, 5].reduce((sum, level) => sum + (heroByID[`${line}${level}`]?.uplvColor ?? 0), 0)
}

/** How often experience beyond the last level has strengthened a hero. */
export function getExpOverflowLevel(hid: Cell, exp: number): number {
  const step = Number.parseInt(String(JsonUtils.getValue('cardRoom_overExpBuff_needHowMuchExp')), 10)
  return step > 0 ? Math.max(0, Math.floor((exp - getMaxExp(hid)) / step)) : 0
}

function overflowGains(uid: Cell, hid: Cell): AttributeBonus[] {
  const { selfHeroExpArr, enemyHeroExpArr } = Data.room
  const experience = isPlayer(uid) ? selfHeroExpArr : isEnemy(uid) ? enemyHeroExpArr : {}
  const gains = JsonUtils.getValue<Record<string, number>>('cardRoom_overExpBuff_buff') ?? {}
  return Array.from({ length: getExpOverflowLevel(hid, experience[hid] ?? 0) }).flatMap(() =>
    Object.entries(gains).map(([attribute, amount]) => flat(hid, attribute, amount)),
  )
}

// The sources of bonuses

/** Cards, and experience beyond the last level. */
export const getHeroAddAttr = (attributes: ShownBuff[], uid: Cell, hid: Cell): AttributeBonus[] => [
  ...attributes.map(({ target = 0, values = '', percentAdd = 1, isAdd = 0 }) => ({
    target,
    values,
    percentAdd,
    isAdd,
  })),
  ...overflowGains(uid, hid),
]

/** Attribute id and amount of each gain of a tier. */
const gainsOfTier = ({ addAttr_1, addAttr_2 }: BondTier) =>
  [addAttr_1, addAttr_2].map(cell => toArray(cell)).filter(([, amount]) => amount)

/** Bonds: some strengthen all their heroes, others share the gain among those of the highest level. */
export function getFettersAddAttr(uid: Cell, hid: Cell): AttributeBonus[] {
  const { adventureUtils, fetters, fightEnemyHero, room, temporary } = Data
  const isOwn = isPlayer(uid)
  const inAdventure = temporary.scene === 'adventure_challenge' && room.model === ADVENTURE_MODEL
  const ownLineup = inAdventure ? adventureUtils.adventureFightHero : currentDeck()
  const lineup = isOwn ? ownLineup : fightEnemyHero
  const levels = isOwn ? room.selfHeroLevel : room.enemyHeroLevel

  const strongest = (rod: number) => {
    const extra = fetters.extraActiveHero(extraClasses(uid), rod)
    return fetters.maxLevelList([...new Set([...fetters.suitRod(lineup, rod), ...extra])], levels).map(Number)
  }
  return fetters
    .filterTrue(isOwn ? fetters.selfFetters : fetters.enemyFetters, false, uid)
    .filter(({ trigger_data }) => trigger_data.activeIndex >= 0)
    .flatMap(({ data }) => {
      const { raceDute, isDivide } = data
      if (isDivide === 0) return gainsOfTier(data).map(([attribute, amount]) => flat(raceDute, attribute, amount))
      const heroes = isDivide === 1 ? strongest(raceDute) : []
      if (!heroes.includes(Number(hid))) return []
      return gainsOfTier(data).map(([attribute, amount]) =>
        flat(hid, attribute, Number((Number(amount) / heroes.length).toFixed(2))),
      )
    })
}

export const getEquipAddAttr = (uid: Cell, hid: Cell): AttributeBonus[] =>
  (heroOf(uid, hid)?.equipArr ?? []).flatMap(id => gainsOf(hid, Data.excal_equip[id]?.attribute))

/** Trainings of the adventure strengthen a race or profession; the fight counts them itself. */
export function getTrainAddAttr(uid: Cell, hid: Cell): AttributeBonus[] {
  const { adventureUtils, heroUtils, temporary } = Data
  const hero = heroUtils.heroByID[hid]
  if (temporary.scene === 'fight' || !isPlayer(uid) || !hero) return []
  return adventureUtils.trainArr
    .flatMap(id => adventureUtils.excal_train[id] ?? [])
    .filter(({ trainBelong }) => [hero.kind, hero.profession].includes(Number(trainBelong)))
    .map(({ trainBelong, attribute }) => gain(trainBelong, attribute))
}

/** Runes count in fights only. What a rune costs is written as a negative gain. */
export function getRuneAddAttr(uid: Cell, hid: Cell): AttributeBonus[] {
  if (Data.temporary.scene !== 'fight') return []
  return getUsedRunes(Data.room.model, uid, hid).flatMap(id => {
    const rune = Data.runeData.excal_data[id]
    return [...gainsOf(hid, rune?.runeVale), ...gainsOf(hid, rune?.runeCut)]
  })
}

/** Each temple of the adventure that stands open gives the next of the blessings in turn. */
export function getTempleAddAttr(uid: Cell, hid: Cell): AttributeBonus[] {
  const { adventureUtils, room } = Data
  const blessings = Object.entries(JsonUtils.getValue<Record<string, number>>('adv_temple_buffAttriAdd') ?? {})
  if (room.isFight || room.model !== ADVENTURE_MODEL || !isPlayer(uid) || !blessings.length) return []
  return Array.from({ length: adventureUtils.templeUnlockNumber }, (_, temple) => {
    const [name, amount] = blessings[temple % blessings.length]
    return flat(hid, name.slice(1), amount)
  })
}

const WHOLE_LINEUP = 100

/** Buffs of the adventure. */
export const getBuffAddAttr = (list: AdvBuff[] | undefined, _uid: Cell, hid: Cell): AttributeBonus[] =>
  (list ?? [])
    .filter(({ type }) => type === enumx.cardRoomAdvBuffType.addHeroAttribute)
    .map(({ target = 0, values = '', isAdd }) => ({
      ...gain(Number(target) === WHOLE_LINEUP ? hid : target, values),
      isAdd: isAdd === 0 ? 0 : 1,
    }))
