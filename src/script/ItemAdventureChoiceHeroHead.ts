import { Data } from '../data/Data'
import type { HeroData } from '../data/rows'
import { setRes } from '../data/utils/pictures'
import { row } from '../framework/BaseScene'
import { EventName } from '../framework/EventName'
import { viewGray } from '../framework/utils/nodes'
import { BtnScript } from './BtnScript'
import { Hearing } from './Hearing'

/** The head of a hero in a lineup that can be looked at, or an empty place. */
export class ItemAdventureChoiceHeroHead extends row('item/ItemAdventureChoiceHeroHead') {
  /** Hears of taps on a hero. */
  response?: (hero: HeroData) => void
  #id = 0
  #isChecked = false

  override onAwake() {
    this.icon.attach(BtnScript).do(() => {
      const hero = Data.heroUtils.heroByID[this.#id]
      if (hero) this.response?.(hero)
    })
    this.attach(Hearing).to({ [EventName.HAVE_NEW_HERO]: () => this.#drawOwned() })
  }

  override onDisable() {
    this.response = undefined
  }

  override set dataSource(hero: { id?: number } | undefined) {
    this.#id = hero?.id ?? 0
    setRes(this.icon, this.#id ? `hero_head/img_${this.#id}.png` : '')
    this.checkout = false
  }

  /** Heroes that the player lacks are grey. */
  set checkout(value: boolean) {
    this.#isChecked = value
    this.#drawOwned()
  }

  #drawOwned() {
    const isMissing = this.#isChecked && this.#id > 0 && !Data.heroUtils.heroAll[this.#id]?.have
    viewGray(this.icon, isMissing, true)
  }
}
