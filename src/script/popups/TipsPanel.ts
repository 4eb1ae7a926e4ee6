import { Words } from '../../data/LanguageUtils'
import type { DisplayNode, StageEvent } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { sceneLayer } from '../../framework/sceneLayer'
import { Backdrop } from './Backdrop'

export type Answer = () => void

/** Space above and below the text. */
const MARGIN = 28

/** A question with two answers. Nothing below it can be pressed. */
export class TipsPanel extends scene('script/TipsPanel', { layer: 'panel_np', ani: 2 }) {
  #sure_call?: Answer
  #cancel_call?: Answer

  /** Nodes that grow with a long text, and nodes that then move down, with their original height or place. */
  readonly #tall: { node: DisplayNode; height: number }[] = [this, this.bg, this.paper, this.txt_tips].map(node => ({
    node,
    height: node.height,
  }))
  readonly #low = [this.btn_sure, this.btn_cancel].map(node => ({ node, y: node.y }))

  override onAwake() {
    this.attach(Backdrop)
  }

  override addParam(
    tips: string,
    sure_call?: Answer,
    cancel_call?: Answer,
    sureName = Words.TIPUTILS_BTN_QD,
    cancelName = Words.TIPUTILS_BTN_QX,
  ) {
    this.txt_tips.text = tips
    this.#fit()
    this.#sure_call = sure_call
    this.#cancel_call = cancel_call
    this.btn_sure.label = sureName
    this.btn_cancel.label = cancelName
  }

  override onEnable() {
    this.btn_sure.on('click', this.sureHandler, this)
    this.btn_cancel.on('click', this.cancelHandler, this)
  }

  override onDisable() {
    this.btn_sure.off('click', this.sureHandler, this)
    this.btn_cancel.off('click', this.cancelHandler, this)
    this.#sure_call = this.#cancel_call = undefined
  }

  sureHandler(event?: StageEvent) {
    this.#answer(this.#sure_call, event)
  }

  cancelHandler(event?: StageEvent) {
    this.#answer(this.#cancel_call, event)
  }

  /** A long text makes the panel higher. */
  #fit() {
    const { paper, txt_tips } = this
    for (const { node, height } of this.#tall) node.height = height
    const more = Math.max(txt_tips.textHeight + 2 * MARGIN - paper.height, 0)
    for (const { node, height } of this.#tall) node.height = height + more
    for (const { node, y } of this.#low) node.y = y + more
    this.relocation()
  }

  #answer(call: Answer | undefined, event?: StageEvent) {
    event?.stop()
    sceneLayer.remove(this)
    call?.()
  }
}
