import { EventName } from '../../framework/EventName'
import { CurrencyTypes } from '../CurrencyTypes'
import { Data } from '../Data'
import { type Id, int } from '../ids'
import { ItemType } from '../itemTypes'
import { LanguageUtils, type WordKey, Words } from '../LanguageUtils'
import type { PropData } from '../rows'

interface CurrencyFace {
  /** Where the account keeps the amount. */
  field: 'gold' | 'dust' | 'medal' | 'cup' | 'star_number' | 'silverStar' | 'us' | 'glory'
  name: WordKey
  /** Event that lets the counter run from the old to the new amount. */
  event?: string
  /** Small picture of buttons and price tags. */
  button: string
  /** Picture of the lobby's resource bar. */
  lobby?: string
  /** Large picture. */
  item: string
}

const FACES: Record<number, CurrencyFace> = {
  [CurrencyTypes.GOLD]: {
    field: 'gold',
    name: 'TIPUTILS_RESOURCE_GOLD',
    event: EventName.UPDATE_GOLD_RES,
    button: 'btnRes/img_jb.png',
    lobby: 'main_scene/ic_jb.png',
    item: 'prop_icon/Item_jb.png',
  },
  [CurrencyTypes.DUST]: {
    field: 'dust',
    name: 'TIPUTILS_RESOURCE_JC',
    event: EventName.UPDATE_DUST_RES,
    button: 'btnRes/img_jc.png',
    lobby: 'main_scene/ic_jc.png',
    item: 'prop_icon/Item_jc.png',
  },
  [CurrencyTypes.MEDAL]: {
    field: 'medal',
    name: 'TIPUTILS_RESOURCE_XZ',
    event: EventName.UPDATE_MEDAL_RES,
    button: 'btnRes/img_xz.png',
    lobby: 'main_scene/ic_xz.png',
    item: 'prop_icon/Item_xz.png',
  },
  [CurrencyTypes.CUP]: {
    field: 'cup',
    name: 'TIPUTILS_RESOURCE_JB',
    button: 'btnRes/img_jb.png',
    lobby: 'main_scene/ic_jb1.png',
    item: 'prop_icon/Item_jiangb.png',
  },
  [CurrencyTypes.STAR]: {
    field: 'star_number',
    name: 'TIPUTILS_RESOURCE_JX',
    button: 'btnRes/img_jx.png',
    lobby: 'main_scene/ic_star1.png',
    item: 'prop_icon/Item_jx.png',
  },
  [CurrencyTypes.SILVERSTAR]: {
    field: 'silverStar',
    name: 'TIPUTILS_RESOURCE_YX',
    button: 'btnRes/img_yx.png',
    lobby: 'main_scene/ic_starx2.png',
    item: 'prop_icon/Item_yx.png',
  },
  [CurrencyTypes.US]: {
    field: 'us',
    name: 'TIPUTILS_RESOURCE_WNQ',
    event: EventName.UPDATE_US_RES,
    button: 'btnRes/img_wnq.png',
    lobby: 'main_scene/ic_wnq.png',
    item: 'prop_icon/Item_Wnq.png',
  },
  [CurrencyTypes.GLORY]: {
    field: 'glory',
    name: 'TIPUTILS_RESOURCE_RYD',
    button: 'btnRes/img_ryd.png',
    item: 'prop_icon/Item_ryd.png',
  },
}

/** Privileges that are sold like items. */
const PRIVILEGES: Record<number, string> = {
  500001: 'prop_icon/ic_vipn.png',
  500002: 'prop_icon/Item_vip_sj.png',
  500003: 'prop_icon/Item_vip_yj.png',
}

/** What the item face shows. */
export interface PropFace {
  /** Path of the picture; empty for none. */
  skin: string
}

const faceOf = (id: Id): CurrencyFace | undefined => FACES[int(id)]

/** The player's amount of a currency. */
export function getResValue(id: Id): number {
  const face = faceOf(id)
  return face ? Data.user[face.field] : 0
}

/** The name of a currency; empty for any other id. */
export function getResName(id: Id): string {
  const face = faceOf(id)
  return face ? LanguageUtils.fylabels(Words[face.name]) : ''
}

/** The event that lets the currency's counter run; undefined if no counter shows the currency. */
export const getResEvent = (id: Id): string | undefined => faceOf(id)?.event

export const getButtonResSkin = (id: Id): string => faceOf(id)?.button ?? ''

/** Icon of a button that first plays a rewarded video. */
export const getVideoSkin = (): string => (Data.user.videoVip ? 'btnRes/img_vip.png' : 'btnRes/ic_sp.png')

export const isGameRes = (id: Id): boolean => faceOf(id) !== undefined

export const getResSkin = (id: Id): string => faceOf(id)?.lobby ?? ''

export const getResPropSkin = (id: Id): string => faceOf(id)?.item ?? PRIVILEGES[int(id)] ?? ''

/** The name of a currency or item. */
export const getName = (id: Id): string => getResName(id) || (Data.prop[id]?.name ?? '')

/** An item that stands for a hero may do without a picture of its own. */
const heroPicture = ({ type, useResult }: PropData) => (type === ItemType.HERO ? `hero_head/img_${useResult}.png` : '')

/** The picture of an item or currency; shops may have one of their own. */
export function getPropSkin(id: Id, inShop = false): PropFace {
  const fixed = getResPropSkin(id)
  if (fixed) return { skin: fixed }
  const item = Data.prop[id]
  const row = (inShop ? Data.shop.shopData[id] : undefined) ?? item
  const icon = row?.icon && row.icon !== '0' ? row.icon : item?.icon
  if (!row || !icon) return { skin: item ? heroPicture(item) : '' }
  return { skin: `${row.type === ItemType.BLESSING ? 'adventure_bless_icon' : 'prop_icon'}/${icon}.png` }
}

/** The same for whatever the player is given, which may have come with a later release. */
export const goodsSkin = (id: Id, inShop = false): string =>
  getPropSkin(id, inShop).skin || (int(id) ? 'prop_icon/unknown.png' : '')

/** The picture of an item or currency from a box, where dust and medals have pictures of their own. */
export function getBoxPropSkin(id: Id): PropFace {
  if (int(id) === CurrencyTypes.DUST) return { skin: 'prop_icon/ic_jc2.png' }
  if (int(id) === CurrencyTypes.MEDAL) return { skin: 'prop_icon/ic_heroxz.png' }
  const item = Data.prop[id]
  if (!item) return { skin: '' }
  return { skin: item.icon ? `prop_icon/${item.icon}.png` : heroPicture(item) }
}
