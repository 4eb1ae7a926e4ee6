import { Data } from '../../data/Data'
import { gainCurrency } from '../../data/gains'
import { ItemType } from '../../data/itemTypes'
import type { Amount } from '../../data/prices'
import { putInBag } from '../../data/proxy/bag'
import { getPropSkin, isGameRes } from '../../data/proxy/currencyFaces'
import { guideChange } from '../../data/proxy/rects'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, Picture } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'

/** Credits an attachment of a mail and lets it fly to where it belongs. */
export function receiveAttachment({ id, number }: Amount, from: DisplayNode) {
  if (isGameRes(id)) gainCurrency(id, number, from)
  const item = Data.prop[id]
  if (!item) return
  const isHero = item.type === ItemType.HERO
  if (!isHero) putInBag(id, number)
  const picture = new Picture()
  setRes(picture, getPropSkin(id).skin)
  eventUtils.event(EventName.GET_PROP_TO_BAG_EFFECT, [picture, guideChange(from), isHero ? 'card' : 'bag'])
}
