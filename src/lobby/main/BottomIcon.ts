import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { getNewHero, getNewTalent } from '../../data/proxy/marks'
import { type Picture, type Point, type Sprite, timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { clearScript } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { ButtonGroup } from '../../script/buttons/ButtonGroup'
import { flyInto } from '../../script/gains/flight'
import { Hearing } from '../../script/Hearing'

/** The tabs in their order, and what they open. */
const TABS = [
  ['btn_card', 'showHero'],
  ['btn_main', 'showMain'],
  ['btn_bag', 'showBag'],
  ['btn_mall', 'showMall'],
  ['btn_challenge', 'showChallenge'],
] as const

type Tab = 'card' | 'main' | 'bag' | 'mall' | 'challenge'

/** The lobby's tabs. Gains fly into them. */
export class BottomIcon extends scene('main/BottomIcon', { layer: 'icon', bottom: true }) {
  readonly #group = this.attach(ButtonGroup)

  override onAwake() {
    const buttons = TABS.map(([button]) => this[button])
    this.#group.init(buttons, index => Control[TABS[index][1]]())
    this.attach(Hearing).to({
      [EventName.GET_PROP_TO_BAG_EFFECT]: (view, from, aim) => this.#fly(view, from, aim),
      [EventName.UPDATE_ORIGIN]: () => this.#markNews(),
      [EventName.HAVE_NEW_HERO_TALENT]: () => this.#markNews(),
      [EventName.HAVE_NEW_HERO_RUNE]: () => this.#markNews(),
    })
  }

  override onEnable() {
    timers.afterFrames(1, this, this.#markNews)
  }

  override addParam(tab = -1) {
    if (tab >= 0) this.#group.selected(tab)
  }

  /** Where a tab stands on the screen. */
  btnPoint(tab: Tab): Point | undefined {
    const button = this.child(`btn_${tab}`)
    return button?.toStage(button.child('point') ?? { x: 0, y: 0 })
  }

  /** Marks the first tab, under which new heroes, runes and cards are found. */
  #markNews() {
    const { btn_card } = this
    const { runeData } = Data
    clearScript(btn_card, Img_Origin)
    if (getNewHero() || runeData.getNew() || getNewTalent()) btn_card.attach(Img_Origin).position(-80, 44)
  }

  /** Lets a copy of a picture fly into a tab. Aims that are not known here belong to other bars. */
  #fly(view: Sprite | Picture, from: Point, aim: string = 'bag') {
    const tab = aim === 'bag' ? this.btn_bag : aim === 'card' ? this.btn_card : undefined
    if (!tab) return
    this.setChildIndex(tab, this.children.length - 2)
    flyInto(tab, view, from, tab.toStage(tab.child('point') ?? { x: 0, y: 0 }))
  }
}
