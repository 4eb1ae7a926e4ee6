/*
 * Lays a pulsing preview over a hero, chosen by the item passed to `use`; an item of neither kind
 * shows nothing. Both builders hand their view to `#show`, which keeps it so that disabling the
 * component can destroy it.
 */
import { Data } from '../../../data/Data'
import type { Id } from '../../../data/ids'
import { getRunes, getUsedRunes } from '../../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import { Component, type DisplayNode, tweens } from '../../../engine'
import { getMaxExp } from '../../../rules/attributes/bonusSources'
import { EquipUtils } from '../../../rules/EquipUtils'
import type { DragonHero } from '../DragonHero'
import { ExpComponent } from './ExpComponent'
import { RuneComponent } from './RuneComponent'

const PULSE_MS = 1000

/** Shows a hero's experience or rune while an item is dragged that would change it. */
export class HeroBuyLight extends Component {
  declare owner: DragonHero
  #preview?: DisplayNode

  use(item?: Id) {
    if (item === EquipUtils.LHMZ_ALIAS) this.#show(this.#experience())
    else if (item && Data.eu.isFWYJ(item)) this.#show(this.#rune())
  }

  override onDisable() {
    this.#preview?.destroy()
  }

  #experience() {
    const { exp, heroID } = this.owner
    const view = new ExpComponent()
    // The maximum has to come first: the `exp` setter caps at it, and with the initial 0 no
    // experience would show.
    view.maxExp = getMaxExp(heroID)
    view.exp = exp
    return view
  }

  #rune() {
    const { room, user } = Data
    const runes = room.model === ADVENTURE_MODEL ? getUsedRunes : getRunes
    const view = new RuneComponent()
    view.rune = runes(room.model, user.uid, this.owner.heroID)
    return view
  }

  #show(view: DisplayNode) {
    this.#preview = this.owner.add(view)
    view.x = -view.width / 2
    // Centres the view on the figure's middle: size 100 and height 40 give -70, so it spans -70 to
    // -30.
    view.y = -(this.owner.heroSize + view.height) / 2
    pulse(view)
  }
}

/** Fades a preview out and in, over and over. */
export function pulse(view: DisplayNode) {
  // One round lasts three seconds: one waiting, one fading out, one fading in.
  tweens.sequence(view).wait(PULSE_MS).to({ alpha: 0 }, PULSE_MS).to({ alpha: 1 }, PULSE_MS).play({ loop: true })
}
