import { Data } from '../../data/Data'
import { ItemType } from '../../data/itemTypes'
import type { Amount } from '../../data/prices'
import { receive } from '../../data/proxy/bag'
import { getPropSkin } from '../../data/proxy/currencyFaces'
import { guideChange } from '../../data/proxy/rects'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, Picture } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'

/** Credits an attachment of a mail. If the mail is still open, it flies from there to where it belongs. */
export function receiveAttachment({ id, number }: Amount, from?: DisplayNode) {
  const item = Data.prop[id]
  if (!receive(id, number, from) || !item || !from) return
  const picture = new Picture()
  setRes(picture, getPropSkin(id).skin)
  const aim = item.type === ItemType.HERO ? 'card' : 'bag'
  eventUtils.event(EventName.GET_PROP_TO_BAG_EFFECT, [picture, guideChange(from), aim])
}
