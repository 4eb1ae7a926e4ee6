import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type Picture, type Point, pool, Sprite, stage, tweens } from '../../engine'
import { allUrl } from '../../framework/addresses'
import { row } from '../../framework/BaseScene'
import { CommonDragon } from '../../framework/CommonDragon'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { clearScript } from '../../framework/utils/nodes'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Enlarge } from '../../script/Enlarge'
import { Hearing } from '../../script/Hearing'
import { EquipMouseOverView } from '../equipment/EquipMouseOverView'
import { CommonDrag } from '../supplies/CommonDrag'
import { SupplyDragOver } from '../supplies/SupplyDragOver'

const MARGIN = 10

const GLOW = 'effect_fight_bag'
const FLYING = 'fight_bag_prop'
const SHOW_MS = 500
const PAUSE_MS = 300
const FLIGHT_MS = 300

/** Supplies that can be bought into the bag. */
const STORABLE = ['equip', 'fetter']

/** The bag and the statistics of a fight. What is gained flies into the bag. */
export class FightIcon extends row('fight/FightIcon') {
  #glow?: CommonDragon

  override onAwake() {
    this.mouseThrough = true
    this.btn_bag.attach(BtnScript).do(() => {
      Control.showFightBag()
      eventUtils.event(EventName.FIGHT_SHOW_BAG)
    })
    this.btn_show.attach(BtnScript).do(() => {
      // they open by themselves when a fight is replayed
      if (Control.statisticalState) return eventUtils.event(EventName.FIGHT_HIDE_STATISTICAL)
      Control.showFightStatistical()
      eventUtils.event(EventName.FIGHT_SHOW_STATISTICAL)
    })
    this.btn_bag.attach(EquipMouseOverView)
    this.buyView.attach(SupplyDragOver)
    this.attach(Hearing).to({
      [EventName.UPDATE_BAG_EQUIP]: () => this.#count(),
      [EventName.GET_PROP_TO_BAG_EFFECT]: (view, from, _, stop) => this.#fly(view, from, stop),
      [EventName.EQUIP_DRAG_WEAR]: () => this.#light(),
      [EventName.EQUIP_DRAG_END]: () => this.#darken(),
      [CommonDrag.COMMONDRAGDOWN]: (kind: string) => this.#offer(STORABLE.includes(kind)),
      [CommonDrag.COMMONDRAGUP]: () => this.#offer(false),
    })
  }

  /** Puts both buttons at the edges of the screen, the bag between the towers and the hand. */
  override adapterUI() {
    const { width, btn_bag, btn_show } = this
    const beyond = (UIAdapter.getw() - width) / 2
    btn_bag.x = MARGIN + btn_bag.width / 2 - beyond
    btn_show.x = width + beyond - btn_show.width / 2 - MARGIN
  }

  override onEnable() {
    this.#count()
    this.#darken()
    this.#offer(false)
  }

  #count() {
    const count = Data.room.getEquipNumber
    clearScript(this.btn_bag, Img_Origin)
    if (count > 0) this.btn_bag.attach(Img_Origin).position(-25, 0).number(count)
  }

  /** Lights up the closed bag, on which an item that a hero wears can be dropped. */
  #light() {
    if (Control.bagState) return
    this.#darken()
    const glow = pool.take(GLOW, () => new CommonDragon())
    this.#glow = this.add(glow)
    glow.x = this.btn_bag.x
    glow.y = this.btn_bag.y
    glow.init(allUrl('dragon/trxx.sk'), 1.5, undefined, GLOW, true)
  }

  #darken() {
    this.#glow?.stop()
    this.#glow = undefined
  }

  /** Shows whether the dragged supply can be dropped into the bag. */
  #offer(value: boolean) {
    this.buyView.visible = value
    if (value) this.buyAni.play(0, true)
    else this.buyAni.stop(0)
  }

  /** Lets a copy of the picture fly into the bag. If `stop` is given, the copy first goes there. */
  #fly({ texture, width, height }: Picture | Sprite, from: Point, stop?: Partial<Point>) {
    const { btn_bag } = this
    const copy = pool.take(FLYING, () =>
      Object.assign(new Sprite(), { anchorX: 0.5, anchorY: 0.5, mouseEnabled: false }),
    )
    Object.assign(copy, { texture, width, height, ...from, scaleX: 1, scaleY: 1, alpha: 1 })
    stage.add(copy)
    const land = () => {
      copy.detach()
      pool.give(FLYING, copy)
      clearScript(btn_bag, Enlarge)
      btn_bag.attach(Enlarge).singleEnlargeTween(1.05)
    }
    const goOn = () => {
      const bag = { ...this.toStage({ x: btn_bag.x, y: btn_bag.y }), alpha: 0, scaleX: 0.2, scaleY: 0.2 }
      tweens.to(copy, bag, FLIGHT_MS, { delay: PAUSE_MS, ease: 'quartIn', done: land })
    }
    if (stop) tweens.to(copy, stop, SHOW_MS, { ease: 'quartOut', done: goOn })
    else goOn()
  }
}
