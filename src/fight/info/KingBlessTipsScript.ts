/*
 * Hangs a bubble under its owner at a tap. The bubble is built at the first tap and kept, so its
 * text is fixed from then on, while its place is worked out anew each time. Disabling the
 * component detaches it but does not discard it.
 */
import { JsonUtils } from '../../data/JsonUtils'
import { Words } from '../../data/LanguageUtils'
import { Component, type DisplayNode, type Label, type StageEvent, stage } from '../../engine'
import { explainRoundRect } from '../../framework/utils/shapes'
import { getElementName } from '../../rules/attributes/attributes'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'

const SHAPE = { width: 350, height: 150, radius: 8, color: '#000000', alpha: 0.9, edge: '#5466be' }
const TEXT = { fontSize: 40, color: '#ffffff', align: 'left', valign: 'middle', leading: 5, wordWrap: true } as const
const BELOW = 15
/** Least distance from the right edge of the screen. */
const MARGIN = 10

/** A tap on the badge tells what experience beyond the last level brings. */
export class KingBlessTipsScript extends Component {
  #bubble?: DisplayNode

  override onClick(event?: StageEvent) {
    event?.stop()
    this.#bubble ??= this.#make()
    const { parent } = this.owner
    const bubble = this.#bubble
    const { x, y, width, height } = this.owner.bounds()
    // The screen's edge in the parent's coordinates, because the bubble is added to the parent.
    const edge = (parent?.toLocal({ x: stage.width, y: 0 }).x ?? 0) - MARGIN
    // Centred unless that passes the edge: for x 600, width 50, a bubble 350 wide and an edge at
    // 700, 450 gives way to 350.
    bubble.x = Math.min(x + (width - bubble.width) / 2, edge - bubble.width)
    bubble.y = y + height + BELOW
    parent?.add(bubble)
  }

  override onDisable() {
    this.#bubble?.detach()
  }

  #make() {
    const bubble = explainRoundRect(SHAPE, 'up', TEXT)
    const gains = JsonUtils.getValue<Record<string, number>>('cardRoom_overExpBuff_buff') ?? {}
    const list = Object.entries(gains).map(([attribute, amount]) => amount + getElementName(attribute))
    const label = bubble.child('txt') as Label
    label.text = `${Words.TIPUTILS_ATTRIBUTE_WZCF}：${Words.TIPUTILS_WZCF_EXPLAIN}${list.join('、')}`
    bubble.attach(ClickStageRemove).mousedownAsClick(this.owner)
    return bubble
  }
}
