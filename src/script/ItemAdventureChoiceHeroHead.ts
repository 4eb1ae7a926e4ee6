import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { HEROINFOTYPE$1 } from '../data/HeroInfoType'
import type { HeroData } from '../data/rows'
import { setRes } from '../data/utils/pictures'
import type { List } from '../engine'
import { row } from '../framework/BaseScene'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { viewGray } from '../framework/utils/nodes'
import { BtnCrossScript } from './buttons/BtnScript'
import { Hearing } from './Hearing'

/** Arguments that open the hero information without other levels and without cards. */
const PLAIN_INFO = [0, true, HEROINFOTYPE$1.NOCARD] as const

/** Shows information about a hero above the panel in which he was tapped. */
export function lookAt(hero: HeroData) {
  eventUtils.event(EventName.STAGE_CLICK_PAUSE)
  Control.showHeroInfoPanel(hero, ...PLAIN_INFO)
}

/** Makes a list show a suggested lineup: heroes that the player lacks are grey, and a tap tells about the hero. */
export function offerHeads(list: List) {
  list.onRender = (head: ItemAdventureChoiceHeroHead) => {
    head.checkout = true
    head.response = lookAt
  }
}

/** The head of a hero in a lineup that can be looked at, or an empty place. */
export class ItemAdventureChoiceHeroHead extends row('script/ItemAdventureChoiceHeroHead') {
  /** Called with the hero at a tap on his head. */
  response?: (hero: HeroData) => void
  #id = 0
  #isChecked = false

  override onAwake() {
    // a press may begin a drag of the list around it
    this.icon.attach(BtnCrossScript).do(() => {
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

  /** Whether the hero is grey when the player lacks it. */
  set checkout(value: boolean) {
    this.#isChecked = value
    this.#drawOwned()
  }

  #drawOwned() {
    const isMissing = this.#isChecked && this.#id > 0 && !Data.heroUtils.heroAll[this.#id]?.have
    viewGray(this.icon, isMissing, true)
  }
}
