/*
 * Draws one skin slot and turns a press on it into a choice or an offer to unlock. A press on an
 * open skin only sends CHOICE_HERO_SKIN; the rows that hear it, the pressed one included, then
 * update the choice in their own slot and redraw, so that choosing one skin clears the others. The
 * slot object is kept and changed in place.
 */
import { Control } from '../../../control/Control'
import { sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { SkinSlot } from '../../../data/proxy/skins'
import { getHeroSkin } from '../../../data/proxy/skins'
import { setRes } from '../../../data/utils/pictures'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'

const NOT_CHOSEN = -1

/** A skin of a hero, or a place where there may be one some day. */
export class ItemHeroSkin extends row('heroes/ItemHeroSkin') {
  #slot?: SkinSlot

  override onAwake() {
    this.attach(BtnScript).do(() => this.#choose())
    this.attach(Hearing).to({
      [EventName.CHOICE_HERO_SKIN]: (skinIndex: string) => {
        const slot = this.#slot
        if (!slot) return
        // With index '1' announced, the slot of skin 1 gets choice 1 and the slot of skin 0 gets
        // -1.
        slot.choice = sameId(slot.skinIndex, skinIndex) ? Number(skinIndex) : NOT_CHOSEN
        this.#draw(slot)
      },
    })
  }

  override set dataSource(slot: SkinSlot | undefined) {
    this.#slot = slot
    if (slot) this.#draw(slot)
  }

  #draw({ choice, id, lock, none, skinIndex, skinName }: SkinSlot) {
    // An empty place or a locked skin is not marked as chosen, even if its choice matches.
    const isChosen = !none && !lock && sameId(choice, skinIndex)
    setRes(this.skin, none ? '' : getHeroSkin(id, skinIndex))
    this.bg_lock.visible = this.wait.visible = none
    this.lock.visible = !none && lock
    this.band.visible = !none
    this.bg_choice.visible = isChosen
    this.bg.visible = !none && !isChosen
    this.txt_name.text = none ? '' : skinName || Words.TIPUTILS_TEXT_JD
  }

  #choose() {
    const slot = this.#slot
    if (!slot || slot.none) return
    if (slot.lock) Control.showUnlockHeroSkinPanel(slot)
    else if (slot.choice === NOT_CHOSEN) eventUtils.event(EventName.CHOICE_HERO_SKIN, [slot.skinIndex])
  }
}
