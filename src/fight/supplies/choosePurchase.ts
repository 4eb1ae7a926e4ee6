import { Data } from '../../data/Data'
import { type Id, sameId } from '../../data/ids'
import { valuesOf } from '../../data/keyed'
import type { LineupHero } from '../../data/player'
import { getUsedRunes } from '../../data/proxy/runes'
import { randomArr } from '../../framework/utils/lists'
import { EquipUtils } from '../../rules/EquipUtils'
import type { BondRow } from '../../rules/FettersUtils'
import { HeroUtils } from '../../rules/HeroUtils'
import type { SupplyOffer } from '../MatchState'

/** Places that a hero has for equipment. */
const SLOTS = 3
/** Finished items that every other hero has to wear before support heroes get any. */
const FIRST_SERVED = 2

interface Purchase {
  /** Place of the offer. */
  index: number
  heroId: number
  runeId?: Id
}

const ids = (list: Id = '') => String(list).split('|').filter(Boolean)

/** Whether an item is an ingredient: it is worn like a finished item, and is part of several. */
export function isBase(item: Id): boolean {
  const row = Data.excal_equip[item]
  return row?.equipType === 1 && !row.equipBelong
}

/** Whether a hero is full. A worn ingredient leaves room for its counterpart, unless only the places count. */
const fullEquips = ({ equipArr: worn = [] }: LineupHero, byCount = false) =>
  worn.length >= SLOTS && (byCount || !worn.some(isBase))

const hasFreePlace = (hero: LineupHero) => !fullEquips(hero, true)

/** Place of the first wanted item on offer. An item that adds to a bond is also found by its race or profession. */
function getShopExistEquips(wanted: Id[], shop: SupplyOffer[]): number {
  const isOffered = (id: Id) => (offer: SupplyOffer) =>
    offer.status !== 1 && [offer.id, Data.excal_equip[offer.id]?.raceOrDuty].some(value => String(value) === String(id))
  for (const id of wanted) {
    const index = shop.findIndex(isOffered(id))
    if (index >= 0) return index
  }
  return -1
}

/** A purchase for the first hero who wants something that is on offer. */
function firstPurchase(
  heroes: LineupHero[],
  shop: SupplyOffer[],
  wants: (hero: LineupHero) => Id[],
): Purchase | undefined {
  for (const hero of heroes) {
    const index = getShopExistEquips(wants(hero), shop)
    if (index >= 0) return { index, heroId: hero.id }
  }
}

/** Ingredients that a hero lacks for its recommended items. An ingredient that it wears is completed first. */
export function getCanWearEquips({ id, ...hero }: LineupHero): Id[] {
  const rule = Data.supplyRule[id]
  if (!rule) return []
  const worn = hero.equipArr ?? []
  const recipes = [rule.SelectEquip1, rule.SelectEquip2, rule.SelectEquip3, rule.SelectEquip4].filter(recipe => {
    const made = recipe && valuesOf(Data.excal_equip).find(({ equipBelong }) => equipBelong === recipe)
    return made && !worn.some(item => sameId(item, made.equipID))
  })
  const owned = worn.filter(isBase)
  return recipes.flatMap(recipe => {
    const parts = ids(recipe)
    if (!owned.length) return parts
    const own = owned.map(item => parts.indexOf(String(item))).find(place => place >= 0)
    return own === undefined ? [] : parts.toSpliced(own, 1)
  })
}

/** The rune to buy for a hero: the one it has, by the id of its lowest level, or else the first that it could get. */
function wantedRune({ id }: LineupHero): Id | undefined {
  const { room, runeData, user } = Data
  const [rune] = getUsedRunes(room.model, user.uid, id)
  if (!rune) return ids(runeData.excal_belong_data[id]?.heroRuneID).find(owned => runeData.getHave(owned))
  return sameId(runeData._getMaxRuneId(rune), rune) ? undefined : runeData._getLowRuneId(rune)
}

function getBuyRune(heroes: LineupHero[], shop: SupplyOffer[]): Purchase | undefined {
  const index = getShopExistEquips([EquipUtils.FWYJ_ALIAS], shop)
  if (index < 0) return
  for (const hero of heroes) {
    const runeId = wantedRune(hero)
    if (runeId) return { index, heroId: hero.id, runeId }
  }
}

/** Heroes of a kind, the most experienced first; equals in any order. */
function getListByType(lineup: LineupHero[], kind: number): LineupHero[] {
  const experience = ({ id }: LineupHero) => Data.room.selfHeroExpArr[id] ?? 0
  const heroes = randomArr(lineup.filter(({ id }) => Data.heroUtils.heroAll[id]?.typeClass === kind))
  return heroes.sort((a, b) => experience(b) - experience(a))
}

/** Finds an ingredient of the items recommended to the heroes. */
const getBuyEquips = (heroes: LineupHero[], shop: SupplyOffer[]) =>
  firstPurchase(
    heroes.filter(hero => !fullEquips(hero)),
    shop,
    getCanWearEquips,
  )

/** Finds an item that strengthens a bond of the hero who gets it. */
const getBuyFetter = (heroes: LineupHero[], shop: SupplyOffer[]) =>
  firstPurchase(heroes.filter(hasFreePlace), shop, ({ id }) => {
    const hero = Data.heroUtils.heroAll[id]
    return hero ? [hero.profession, hero.kind] : []
  })

const getBuyFetterHeroId = (heroes: LineupHero[]) => heroes.find(hasFreePlace)?.id ?? 0

/** Finds an item that strengthens the first bond, for any hero with a free place. */
function getBuyStrongest(heroes: LineupHero[], shop: SupplyOffer[], [bond]: BondRow[]): Purchase | undefined {
  const index = getShopExistEquips([bond.data.raceDute], shop)
  const heroId = getBuyFetterHeroId(heroes)
  return index >= 0 && heroId ? { index, heroId } : undefined
}

/** Support heroes get equipment when all others have enough. */
const getAllowAssistantState = (fighters: LineupHero[]) =>
  fighters.every(({ equipArr = [] }) => equipArr.filter(item => !isBase(item)).length >= FIRST_SERVED)

/** What to buy next: equipment, first for heroes that deal or take damage; then items for bonds; then runes. */
export function choosePurchase(lineup: LineupHero[], shop: SupplyOffer[], bonds: BondRow[]): Purchase | undefined {
  const fighters = [...getListByType(lineup, HeroUtils.TYPECLASS_SC), ...getListByType(lineup, HeroUtils.TYPECLASS_TK)]
  const all = [...fighters, ...getListByType(lineup, HeroUtils.TYPECLASS_FZ)]
  const buyers = getAllowAssistantState(fighters) ? all : fighters
  return (
    getBuyEquips(buyers, shop) ??
    (bonds.length ? (getBuyStrongest(buyers, shop, bonds) ?? getBuyFetter(buyers, shop)) : undefined) ??
    getBuyRune(all, shop)
  )
}
