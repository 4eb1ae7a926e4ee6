/*
 * Opens a bubble below a tapped counter with the exact amount of a currency and a line on how to
 * get more. The exported classes differ in nothing but `currency`, which picks the row of TIPS as
 * well as the field of Data.user. A script builds its bubble at the first tap, keeps it, and
 * writes and places it anew at later taps. The bubble hangs in the owner's parent, so it has to be
 * taken away when the owner goes.
 */
import { Data } from '../../data/Data'
import { LanguageUtils, type WordKey, Words } from '../../data/LanguageUtils'
import { separatorNumber } from '../../data/utils/amounts'
import { Component, type DisplayNode, type Label, stage } from '../../engine'
import { config } from '../../framework/config'
import { clearScript } from '../../framework/utils/nodes'
import { explainRoundRect } from '../../framework/utils/shapes'
import { ClickStageRemove } from '../popups/ClickStageRemove'

type Counted = 'gold' | 'dust' | 'medal' | 'crystal' | 'us' | 'glory'

/** By currency: its name, the line on how it is earned, and the size of the bubble. */
const TIPS: Record<Counted, [name: WordKey, way: WordKey, width: number, height: number]> = {
  gold: ['TIPUTILS_RESOURCE_GOLD', 'TIPUTILS_TEXT_GOLD_GET_EXPLAIN', 360, 225],
  dust: ['TIPUTILS_RESOURCE_JC', 'TIPUTILS_TEXT_DUST_GET_EXPLAIN', 360, 225],
  medal: ['TIPUTILS_RESOURCE_XZ', 'TIPUTILS_TEXT_MEDAL_GET_EXPLAIN', 360, 180],
  crystal: ['TIPUTILS_RESOURCE_YJ', 'TIPUTILS_TEXT_CRYSTAL_GET_EXPLAIN', 380, 250],
  us: ['TIPUTILS_RESOURCE_WNQ', 'TIPUTILS_TEXT_US_GET_EXPLAIN', 360, 225],
  glory: ['TIPUTILS_RESOURCE_RYD', 'TIPUTILS_TEXT_GLORY_GET_EXPLAIN', 360, 180],
}

/** Space between a bubble and the right edge of the screen. */
const MARGIN = 12

const TEXT = { fontSize: 40, color: '#ffffff', align: 'left', valign: 'middle', leading: 5, wordWrap: true } as const

/** A tap on a counter tells the exact amount and how to get more. */
abstract class ResTips extends Component {
  protected abstract readonly currency: Counted
  #bubble?: DisplayNode

  override onClick() {
    const { owner } = this
    const { parent } = owner
    if (!parent) return
    const [name, way, width, height] = TIPS[this.currency]
    const shape = { width, height, radius: 8, color: '#000000', alpha: 0.9, edge: '#5466be' }
    // The shape counts at the first tap alone, which is enough because a script's currency, and
    // with it the size, stays the same.
    this.#bubble ??= explainRoundRect(shape, 'up', TEXT)
    const bubble = this.#bubble
    const amount = `${LanguageUtils.fylabels(Words[name])}：${separatorNumber(Data.user[this.currency])}`
    const text = bubble.child('txt') as Label
    text.text = `${amount}\n${LanguageUtils.fylabels(Words[this.#wayOf(way)])}`
    // The bubble is placed in the parent's coordinates, so the screen's edge has to be brought
    // there first.
    const edge = parent.toLocal({ x: stage.width, y: 0 }).x - MARGIN
    // Centred on the counter unless that passes the edge: for a counter at 900 that is 200 wide, a
    // bubble of 360 and an edge at 1068, the centred 820 gives way to 708.
    bubble.x = Math.min(owner.x + (owner.width - width) / 2, edge - width)
    bubble.y = owner.y + owner.height + 5
    parent.add(bubble)
    // The kept bubble may still carry the script of an earlier tap, and a second one would join
    // it.
    clearScript(bubble, ClickStageRemove)
    bubble.attach(ClickStageRemove).mousedownAsClick(owner)
  }

  override onDisable() {
    this.#bubble?.detach()
  }

  /** Overseas, medals can only be bought. */
  #wayOf(way: WordKey): WordKey {
    return config.os && this.currency === 'medal' ? 'TIPUTILS_TEXT_OS_MEDAL_GET_EXPLAIN' : way
  }
}

export class GoldTipsScript extends ResTips {
  protected readonly currency = 'gold'
}
export class DustTipsScript extends ResTips {
  protected readonly currency = 'dust'
}
export class MedalTipsScript extends ResTips {
  protected readonly currency = 'medal'
}
export class CrystalTipsScript extends ResTips {
  protected readonly currency = 'crystal'
}
export class UsTipsScript extends ResTips {
  protected readonly currency = 'us'
}
export class GloryTipsScript extends ResTips {
  protected readonly currency = 'glory'
}
