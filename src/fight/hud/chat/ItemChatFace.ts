/*
 * Shows one emote of a list and sends its id on a press. The emote is borrowed from a factory and
 * handed back on disabling or before new data is drawn.
 */
import type { FaceSlot } from '../../../data/records/FightChatData'
import { row } from '../../../framework/BaseScene'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { type FaceDragon, FaceFactory } from '../../../script/FaceFactory'
import { say } from './say'

const SCALE = 0.25

/** An emote to send, or an empty place. */
export class ItemChatFace extends row('fight/item/ItemChatFace') {
  #id = 0
  #face?: FaceDragon | null

  override onAwake() {
    this.btn.attach(BtnScript).do(() => say(this.#id))
  }

  override onDisable() {
    this.#park()
  }

  override set dataSource(slot: FaceSlot | undefined) {
    // Must come before the field is overwritten, or the old emote could no longer be handed back.
    this.#park()
    this.#id = slot?.id ?? 0
    this.#face = FaceFactory.getDragon(this.#id, SCALE)
    if (!this.#face) return
    this.add(this.#face).mouseEnabled = false
    this.#face.x = this.icon.x
    this.#face.y = this.icon.y
  }

  #park() {
    FaceFactory.recover(this.#face)
    this.#face = undefined
  }
}
