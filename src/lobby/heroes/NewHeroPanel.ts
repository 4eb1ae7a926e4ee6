import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { getHeroSkin } from '../../data/proxy/skins'
import { timers } from '../../engine'
import { BtnScript } from '../../script/buttons/BtnScript'
import { dismiss } from '../../script/popups/dismiss'
import { Greeting } from './Greeting'

/** A hero joins the player. A tap on it tells more. */
export class NewHeroPanel extends Greeting {
  #id: Id = 0

  override onAwake() {
    super.onAwake()
    this.closer.doSelf(() => this.#greetNext())
    this.roleImg.attach(BtnScript).do(() => this.#explain())
  }

  override addParam(id: Id) {
    this.#id = id
    this.greet('tt_xyx', getHeroSkin(id), Data.heroUtils.heroByID[id]?.name ?? '')
  }

  /** Only the player leads to the next greeting, not a scene that replaces the panel. */
  #greetNext() {
    timers.afterFrames(1, this, Control.greetNextHero)
  }

  /** Opens the hero's information; during the tutorial its pages cannot be turned to other heroes. */
  #explain() {
    const { heroUtils, user } = Data
    const hero = heroUtils.heroByID[this.#id]
    if (!hero) return
    dismiss(this)
    this.#greetNext()
    if (user.isGuide) Control.showHeroInfoPanel(hero, 1, true)
    else Control.showHeroInfoPanel(hero)
  }
}
