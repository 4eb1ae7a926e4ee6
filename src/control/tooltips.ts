import type { Cell } from '../data/rows'
import { type Point, pool, tweens } from '../engine'
import type { BaseScene } from '../framework/BaseScene'
import { game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { viewClass } from '../framework/views'
import { Control } from './Control'

/** An item of equipment, and where the tooltip looks for what it can be composed with. */
export interface EquipmentTip {
  id: Cell
  /** Whether the tooltip offers to use the item. */
  btn?: boolean
  /** Whether a hero wears the item; else it lies at `bagIndex` in the bag. */
  wear?: boolean
  bagIndex?: number
  bag?: unknown[]
  useList?: unknown[]
}

interface EquipTips extends BaseScene {
  init(value: EquipmentTip): void
  /** Data that the caller adds for the use button. */
  info?: unknown
}

/** A tooltip on display, with the name of its layer. */
interface ShownTooltip {
  e: EquipTips
  layer: string
}

const SIGNS = { etd: 'EQUIPTIPS', eftd: 'EQUIPFUSETIPS' }
const MARGIN = 10
const MOVE_MS = 150

const widthOf = (tip: EquipTips) => tip.width * game.scale

/** Prepares an invisible tooltip, whose x and y are those of the middle of its top edge. */
function take(field: keyof typeof SIGNS, value: EquipmentTip, layer: string): EquipTips {
  const e = pool.take(SIGNS[field], () => new (viewClass('EquipTips'))() as EquipTips)
  e.init(value)
  e.pivotX = e.width / 2
  e.pivotY = 0
  e.alpha = 0
  Control[field] = { e, layer }
  return e
}

function clear(field: keyof typeof SIGNS) {
  const shown = Control[field]
  if (!shown) return
  shown.e.detach()
  pool.give(SIGNS[field], shown.e)
  tweens.clear(shown.e)
  sceneLayer.clear(shown.layer)
  Control[field] = undefined
}

/** The tooltip of an item of equipment, and beside it a second one of what can be made of it. */
export const tooltips = {
  etd: undefined as ShownTooltip | undefined,
  eftd: undefined as ShownTooltip | undefined,

  /** Shows a tooltip above a point of the layer, inside the screen; where it has no room, it begins at `low`. */
  showEquipTips(value: EquipmentTip, point: Point, layer: string, low = 0) {
    Control.clearEt()
    const tip = take('etd', value, layer)
    const half = widthOf(tip) / 2
    tip.x = Math.min(Math.max(point.x, half + MARGIN), game.width - MARGIN - half)
    const y = point.y - tip.height * tip.scaleY
    tip.y = y < 0 ? low : y
    sceneLayer.layerOf(layer).c.add(tip)
    tweens.to(tip, { alpha: 1 }, MOVE_MS)
  },

  /** Shows a second tooltip to the right of the first one, else to its left; if neither fits, the first one moves. */
  showFuseEquipTips(value: EquipmentTip, { e: first, layer }: ShownTooltip) {
    Control.clearFuseEquipTips()
    const tip = take('eftd', value, layer)
    tip.x = first.x
    tip.y = first.y
    sceneLayer.layerOf(layer).c.add(tip)

    const width = widthOf(tip)
    const right = first.x + widthOf(first) / 2
    const left = first.x - widthOf(first) / 2
    const border = game.width - MARGIN
    let x = border - width / 2
    if (right + width <= border) x = right + width / 2
    else if (left - width > MARGIN) x = left - width / 2
    else tweens.to(first, { x: border - width - widthOf(first) / 2 }, MOVE_MS)
    tweens.to(tip, { x, alpha: 1 }, MOVE_MS)
  },

  clearEquipTips() {
    clear('etd')
  },
  clearFuseEquipTips() {
    clear('eftd')
  },
  clearEt() {
    clear('etd')
    clear('eftd')
  },
}
