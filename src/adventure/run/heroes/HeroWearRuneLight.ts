/*
 * Listens for a dragged rune stone while its hero card is enabled, and lays a pulsing picture of
 * the hero's rune over the card. One preview node is reused: showing starts by hiding, and
 * disabling hides it too.
 */
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { getUsedRunes } from '../../../data/proxy/runes'
import { Component, tweens } from '../../../engine'
import { pulse } from '../../../fight/units/hero/HeroBuyLight'
import { RuneComponent } from '../../../fight/units/hero/RuneComponent'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import type { ItemAdventureHero } from './ItemAdventureHero'

/** While a rune stone is dragged, shows on a hero which rune it would raise. */
export class HeroWearRuneLight extends Component {
  declare owner: ItemAdventureHero
  readonly #preview = Object.assign(new RuneComponent(), { mouseEnabled: false })

  override onEnable() {
    eventUtils.on(EventName.ADVENTURE_DRAG_FWYJ, this, this.#show)
  }

  override onDisable() {
    eventUtils.off(EventName.ADVENTURE_DRAG_FWYJ, this, this.#show)
    this.#hide()
  }

  override onDestroy() {
    // A hidden preview has no parent, so it must be destroyed here and not with the owner's
    // children.
    this.#preview.destroy()
  }

  #show(item?: Id) {
    this.#hide()
    if (!item || !Data.eu.isFWYJ(item)) return
    const { owner } = this
    const preview = owner.add(this.#preview)
    preview.rune = getUsedRunes(Data.room.model, Data.user.uid, owner.heroId)
    preview.x = (owner.width - preview.width) / 2
    preview.y = owner.c.y - preview.height / 2
    pulse(preview)
  }

  #hide() {
    // The tween is stopped before alpha is reset, or it could change the value again.
    tweens.clear(this.#preview)
    this.#preview.alpha = 1
    this.#preview.detach()
  }
}
