import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { getNewHero, getNewTalent } from '../../data/proxy/marks'
import { type Picture, type Point, pool, Sprite, stage, timers, tweens } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { clearScript } from '../../framework/utils/nodes'
import { ButtonGroup } from '../../script/ButtonGroup'
import { Enlarge } from '../../script/Enlarge'
import { Hearing } from '../../script/Hearing'
import { Img_Origin } from '../../script/Img_Origin'

const FLYING = 'bottom_res'
const FLIGHT_MS = 300

/** The tabs in their order, and what they open. */
const TABS = [
  ['btn_card', 'showHero'],
  ['btn_main', 'showMain'],
  ['btn_bag', 'showBag'],
  ['btn_mall', 'showMall'],
  ['btn_challenge', 'showChallenge'],
] as const

type Tab = 'card' | 'main' | 'bag' | 'mall' | 'challenge'

/** The lobby's tabs. What was gained flies into them. */
export class BottomIcon extends scene('icon/BottomIcon', { layer: 'icon', bottom: true }) {
  readonly #group = this.attach(ButtonGroup)

  override onAwake() {
    const buttons = TABS.map(([button]) => this[button])
    this.#group.init(buttons, index => Control[TABS[index][1]]())
    this.attach(Hearing).to({
      [EventName.GET_PROP_TO_BAG_EFFECT]: (view, from, aim) => this.#fly(view, from, aim),
      [EventName.UPDATE_ORIGIN]: () => this.#markNews(),
      [EventName.HAVE_NEW_HERO_TALENT]: () => this.#markNews(),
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

  /** New heroes, runes and cards are looked at under the first tab. */
  #markNews() {
    const { btn_card } = this
    const { runeData } = Data
    clearScript(btn_card, Img_Origin)
    if (getNewHero() || runeData.getNew() || getNewTalent()) btn_card.attach(Img_Origin).position(-50, 20)
  }

  /** Sends a copy of a picture into a tab. Other bars know further aims. */
  #fly(view: Sprite | Picture, from: Point, aim: string = 'bag') {
    const tab = aim === 'bag' ? this.btn_bag : aim === 'card' ? this.btn_card : undefined
    if (!tab) return
    const { texture, width, height, scaleX, scaleY } = view
    const copy = pool.take(FLYING, () => new Sprite())
    Object.assign(copy, { texture, width, height, scaleX, scaleY, x: from.x, y: from.y, mouseEnabled: false })
    stage.add(copy)
    this.setChildIndex(tab, this.children.length - 2)
    const land = () => {
      copy.detach()
      pool.give(FLYING, copy)
      clearScript(tab, Enlarge)
      tab.attach(Enlarge).singleEnlargeTween(1.05)
    }
    const { x, y } = tab.toStage(tab.child('point') ?? { x: 0, y: 0 })
    tweens.to(copy, { x, y, scaleX: 0.2, scaleY: 0.2 }, FLIGHT_MS, { ease: 'quartIn', done: land })
  }
}
