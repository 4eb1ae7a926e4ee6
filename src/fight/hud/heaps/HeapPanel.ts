import { Control } from '../../../control/Control'
import type { Id } from '../../../data/ids'
import { LanguageUtils, type WordKey, Words } from '../../../data/LanguageUtils'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import type { ItemChoiceCard } from '../choice/ItemChoiceCard'
import { Cloth, type HeapName } from './Cloth'

export interface Heap {
  cloth: HeapName
  title: WordKey
  cards: () => Id[]
  /** A button leads on to the cards that are out of the match. */
  leadsOn?: true
  /** Whether it lies over another heap. The tutorial then takes no notice of it. */
  isSecond?: true
}

const word = (key: WordKey) => LanguageUtils.fylabels(Words[key])

/** One of the player's own heaps, as it is when it is opened. */
export abstract class HeapPanel extends scene('fight/HeapPanel', { layer: 'panel_dark' }) {
  protected abstract readonly heap: Heap
  readonly #cloth = new Cloth(this, this.btn_throw)

  override onAwake() {
    this.attach(ClickStageRemove)
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_throw.label = word(OUT_OF_MATCH)
    this.btn_throw.attach(BtnScript).do(() => Control.showThrowCardHeapPanel())
    this.txt_none.text = word('TIPUTILS_TEXT_ZW') + word('TIPUTILS_TEXT_KP')
    this.list.onRender = ({ card }: ItemChoiceCard) => card.addClick()
  }

  override onEnable() {
    const { cards, cloth, isSecond, leadsOn, title } = this.heap
    const shown = cards()
    this.txt_title.label = word(title)
    this.btn_throw.visible = leadsOn === true
    this.txt_none.visible = !shown.length
    this.list.scroll.stop()
    this.list.array = shown
    this.#cloth.spread(cloth)
    if (!isSecond) Control.hideGuidePanel()
  }

  override onDisable() {
    if (!this.heap.isSecond) eventUtils.event(EventName.DO_GUIDE)
  }
}

export const OUT_OF_MATCH = 'TIPUTILS_BTN_YC'
