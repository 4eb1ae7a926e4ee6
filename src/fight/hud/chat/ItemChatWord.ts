/*
 * Shows one phrase as the label of a button, whose press sends the phrase's id.
 */
import { LanguageUtils } from '../../../data/LanguageUtils'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { say } from './say'

/** A phrase to send. */
export class ItemChatWord extends row('fight/item/ItemChatWord') {
  #id = 0

  override onAwake() {
    this.btn.attach(BtnScript).do(() => say(this.#id))
  }

  override set dataSource(phrase: { id: number; content: string } | undefined) {
    // Without a phrase the earlier id and label stay together.
    if (!phrase) return
    this.#id = phrase.id
    this.btn.label = LanguageUtils.fylabels(phrase.content)
  }
}
