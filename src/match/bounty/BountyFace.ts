/*
 * Draws one hero entry on the node that owns the component, and keeps that entry so later events
 * can redraw parts of it. `show` sets picture, skin and runes; after that a skin event repeats
 * only the skin, and a rune event only the runes.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { setHeroRes, setHeroRune, setHeroSkin } from '../../data/faces/heroes'
import { HEROINFOTYPE$1 } from '../../data/HeroInfoType'
import { sameId } from '../../data/ids'
import type { FieldedHero } from '../../data/player'
import { Component } from '../../engine'
import { EventName } from '../../framework/EventName'
import { Hearing } from '../../script/Hearing'

/** Shows a hero of the run on its owner, in the skin that the player has chosen and with its runes. */
export class BountyFace extends Component {
  #entry?: Omit<FieldedHero, 'position'>

  override onAwake() {
    this.owner.attach(Hearing).to({
      [EventName.USE_HERO_SKIN_SUCCESS]: () => this.#dress(),
      [EventName.UPDATE_HERO_TAKE_RUNE]: (heroId, runes) => {
        // The event names one hero, so faces showing another ignore it. Before the first `show`
        // the id compared is 0.
        if (sameId(heroId, this.#entry?.id ?? 0)) this.#showRunes(runes)
      },
    })
  }

  show(entry: Omit<FieldedHero, 'position'>) {
    this.#entry = entry
    setHeroRes(this.owner, this.#hero)
    this.#dress()
    this.#showRunes()
  }

  lookAt() {
    if (this.#hero) Control.showHeroInfoPanel(this.#hero, undefined, true, HEROINFOTYPE$1.BOUNTY)
  }

  get #hero() {
    return Data.heroUtils.heroAll[this.#entry?.id ?? 0]
  }

  #dress() {
    setHeroSkin(this.owner, this.#hero)
  }

  /**
   * Without an argument the runes come from the entry; the event passes its own instead.
   */
  #showRunes(runes = this.#entry?.runeArr) {
    setHeroRune(this.owner, runes)
  }
}
