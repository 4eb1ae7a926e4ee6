import { Control } from '../../control/Control'
import type { Id } from '../../data/ids'
import { bagList, lineupEquipList } from '../../data/proxy/equipment'
import { localToLayer } from '../../data/proxy/rects'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { DisplayNode } from '../../engine'
import { sound } from '../../framework/sound'

/** Explains a piece of equipment above its picture, and what it can become with the bag and heroes of the run. */
export function explainEquipment(id: Id, picture: DisplayNode, layer: string, height = picture.height) {
  sound.button()
  const tip = { id, bag: bagList(ADVENTURE_MODEL), useList: lineupEquipList(ADVENTURE_MODEL) }
  Control.showEquipTips(tip, localToLayer(picture, layer, { x: 0, y: -height / 2 }), layer)
}
