import { Data } from '../Data'
import { type Id, int } from '../ids'
import { valuesOf } from '../keyed'
import type { SkinRow } from '../rows'
import { currentDeck, isHero } from './decks'

/** A place on the skin tab of the hero information. */
export interface SkinSlot {
  /** There is no skin for this place. */
  none: boolean
  /** The player does not own it. */
  lock: boolean
  /** Hero id. */
  id: Id
  skinName: string
  skinIndex: string
  /** Number of this place's skin if the hero wears it, else -1. */
  choice: number
}

const SKIN_SLOTS = 4

const skinTail = (skinIndex: Id = 0) => (int(skinIndex) > 0 ? `_${int(skinIndex)}` : '')

/** Picture of a hero in a skin; the default skin has no number. */
export const getHeroSkin = (heroId: Id, skinIndex?: Id, prefix = 'piece_panel/'): string =>
  `${prefix}${heroId}${skinTail(skinIndex)}.png`

/** Picture of a hero in the given skin, or else in the skin that the hero wears. */
export function getHeroCardSkin(prefix: string, heroId: Id, skinIndex?: Id): string {
  const worn = () => Data.usedSkinArr[heroId]?.skinIndex || currentDeck().find(isHero(heroId))?.skinIndex
  return getHeroSkin(heroId, int(skinIndex || 0) ? skinIndex : worn(), prefix)
}

/** The skin that a hero wears. */
export const getHeroSkinIndex = (heroId: Id): number => int(Data.skinUsedList[heroId]?.[0]?.skinIndex || 0)

export const getHeroSkinInfo = (heroId: Id, skinIndex: Id): SkinRow | undefined =>
  Data.skinArr[heroId]?.find(({ id }) => int(id) === int(skinIndex))

/** The places of the skin tab: the default skin and up to three more. */
export function getHeroSkinList(heroId: Id): SkinSlot[] {
  const skins = Data.skinArr[heroId]
  const owned = Data.usedSkinArr[heroId]
  return Array.from({ length: SKIN_SLOTS }, (_, place) => {
    const skin = skins?.[place]
    const skinIndex = skin?.id ?? '0'
    const worn = owned ? int(owned.skinIndex) === int(skinIndex) : place === 0
    return {
      none: skins ? !skin : place > 0,
      lock: int(skinIndex) !== 0 && !owned?.openSkinArr.includes(skinIndex),
      id: heroId,
      skinName: skin?.skinName ?? '',
      skinIndex,
      choice: worn || !skins ? int(skinIndex) : -1,
    }
  })
}

/** Id of the item that is a hero's skin; 0 without one. */
export const skinToPropID = (heroId: Id, skinIndex: Id): number =>
  valuesOf(Data.prop).find(({ useResult }) => useResult === `${heroId}|${skinIndex}`)?.id ?? 0

/** Puts the collection in order, owned heroes first, and counts them. */
export function reSortHero(): void {
  const { heroUtils, user } = Data
  heroUtils.heroActual.sort((a, b) => Number(b.have ?? false) - Number(a.have ?? false) || a.id - b.id)
  user.haveHero = heroUtils.heroActual.filter(({ have }) => have).length
}

/** Colours of a hero's strengths, named as in the simplified and the traditional hero table. */
const ROLE_COLORS: Record<string, string> = {
  坦克: '#f85151',
  控制: '#986fbb',
  爆发: '#ffc13d',
  爆發: '#ffc13d',
  治疗: '#fc99ac',
  治療: '#fc99ac',
  输出: '#f58a2b',
  輸出: '#f58a2b',
  增益: '#c76ca1',
  生存: '#c29585',
  召唤: '#b7c205',
  召喚: '#b7c205',
  减益: '#6188c2',
  減益: '#6188c2',
  群伤: '#c76ca1',
  群傷: '#c76ca1',
}

export const getHeroTypeColor = (role: string): string => ROLE_COLORS[role] ?? '#000000'
