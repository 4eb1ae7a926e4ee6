import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { listOf } from '../../data/tables/cells'
import type { PanelEvent } from '../events/EventInfo'
import { priceAt } from '../rules/prices'

/** Something on offer in a run, as the cells of all merchants, boxes and choices draw it. */
export interface Offer {
  id: Id
  kind: 'card' | 'rune' | 'equipment' | 'training'
  /** A rune that would raise the one in use is shown at the level that it brings, with the star of that level. */
  shown: Id
  star: number
  /** In silver coins; missing where nothing is paid. */
  price?: number
}

/** Any card, rune or piece of equipment on offer. */
function offerOf(id: Id, price?: number): Offer {
  const { adventureUtils, cardDataArr, excal_equip, runeData } = Data
  const common = { id, price, star: 0, shown: id }
  if (cardDataArr[id]) return { ...common, kind: 'card' }
  if (excal_equip[id]) return { ...common, kind: 'equipment' }
  const raised = runeData.getUsedRunesCanUplv(adventureUtils.adventureFightHero, id)
  return { ...common, kind: 'rune', ...(raised && { shown: raised, star: runeData.getRuneLevelIndex(raised) }) }
}

/** What an event offers, in its order. */
export function offersOf({ type, info }: PanelEvent): Offer[] {
  const { adventureUtils, excal_equip } = Data
  const { excal_buyGrowCoeArr, excal_runeBuyGrowCoeArr, excal_train } = adventureUtils
  const { hasBuyNum = 0, talentCardArray = [], cardOrRuneArray, runeArray = [], equipIDArray = [], train = [] } = info
  switch (adventureUtils.eventTypeToName(type)) {
    case 'cardShop':
    case 'wiseShop':
      return talentCardArray.map(id => offerOf(id, priceAt(excal_buyGrowCoeArr, hasBuyNum)))
    case 'warriorShop':
      return runeArray.map(id => offerOf(id, priceAt(excal_runeBuyGrowCoeArr, hasBuyNum)))
    case 'equipment':
    case 'godEquipment':
      return equipIDArray.map(id => offerOf(id, excal_equip[id]?.price))
    case 'train':
      return train.map(({ trainID: id, hasTrainNum }) => {
        const price = priceAt(listOf(excal_train[id]?.trainCost ?? ''), hasTrainNum)
        return { id, shown: id, star: 0, kind: 'training', price }
      })
    default:
      return (cardOrRuneArray ?? talentCardArray).map(id => offerOf(id))
  }
}

/** What removing one more card costs at this forget water. */
export const removalPrice = ({ info }: PanelEvent) =>
  priceAt(Data.adventureUtils.excal_sellGrowCoeArr, info.hasDeleteCardNum ?? 0)

/** A price as a button says it. */
export const priceText = (price: number) => (price ? String(price) : Words.TIPUTILS_BTN_MF)
