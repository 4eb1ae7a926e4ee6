import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { Words } from '../../data/LanguageUtils'
import { isFirstTime } from '../../data/records/EquipGuideExplainOpenNumber'
import { ADVENTURE_MODEL } from '../../data/roomModes'
import type { Point } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { BtnScript } from '../../script/buttons/BtnScript'
import { spread } from '../../script/buttons/spread'
import { Hearing } from '../../script/Hearing'
import type { SupplyOffer } from '../MatchState'
import { isPlayTime, tellToWait } from '../playTime'
import { redden } from '../redden'
import { SideFold } from '../SideFold'
import { type ItemSupply, isAffordable, isBought } from './ItemSupply'
import { SupplyGuide } from './SupplyGuide'

const ROWS = 2
const LEAST_COLUMNS = 4

/** The hero for whom each offer of the first match is meant. */
const TARGETS: Record<string, number> = { 10002: 120701, 10006: 120701, prop_uplvRune: 120201, 35301: 120301 }

const refreshPrice = () => Number(JsonUtils.getValue('universalCoupon_refreshSupplyPackage_cost') ?? 0)

/** What the match sells, for its own money. */
export class FightSupply extends scene('fight/FightSupply', { layer: 'free', bottom: true }) {
  readonly #fold = this.attach(SideFold)
  /** 1: the unfolded panel has come to rest. */
  status = 0

  constructor() {
    super()
    this.attach(SupplyGuide)
    this.btn_hide.attach(BtnScript).do(() => {
      if (Data.guide.step >= Data.guide.closeSupplyStep) this.hide()
    })
    spread(this.btn_refresh)
    this.btn_refresh.attach(BtnScript).do(() => {
      // the next round may begin before the request arrives, with offers that the player has yet to see
      if (!isPlayTime()) return tellToWait()
      // until the new offers have come, a purchase would get what then lies in its place
      Control.wait()
      game.server.send(4313, Data.room.model)
    })
    this.list.onRender = (cell: ItemSupply, index: number) => {
      cell.index = index
    }
    this.attach(Hearing).to({
      [EventName.SHOW_SUPPLY_PANEL]: () => this.show(),
      [EventName.HIDE_SUPPLY_PANEL]: () => this.hide(),
      [EventName.UPDATE_SUPPLY_INFO]: () => this.updateInfo(),
      [EventName.SYNC_RES]: () => this.initView(),
      [EventName.UPDATE_US_INFO]: () => this.initView(),
    })
  }

  get state() {
    return this.#fold.state
  }

  override onEnable() {
    this.status = 0
    this.txt_price.text = refreshPrice()
    this.txt_none.text = Words.TIPUTILS_SUPPLY_SOLD_OUT
  }

  override onDisable() {
    this.status = 0
    Control.clearEt()
  }

  show() {
    if (this.state) return
    const fill = () => {
      this.updateInfo()
      this.initSize()
    }
    this.#fold.unfold(fill, () => {
      this.status = 1
      Data.guide.next('showSupplyPanel')
      eventUtils.event(EventName.DO_GUIDE)
    })
    this.#explain()
  }

  hide() {
    if (!this.#fold.fold()) return
    this.status = 0
    Control.clearEt()
    Control.removeFingerPanel()
    eventUtils.event(EventName.DO_GUIDE)
  }

  updateInfo() {
    this.initView()
    this.initBag()
  }

  initView() {
    const { room, user } = Data
    this.txt_money.text = room.supplyMoney
    this.refresh_c.visible = !room.isGuide && room.supplyRefreshTime > 0
    redden(this.txt_price, user.us < refreshPrice())
  }

  initSize() {
    const { list, c } = this
    list.repeatX = Math.max(Math.ceil(Data.room.supplylist.length / ROWS), LEAST_COLUMNS)
    list.x = (c.width - list.width) / 2
  }

  initBag() {
    const { supplylist } = Data.room
    this.list.array = supplylist
    this.txt_none.visible = supplylist.length > 0 && supplylist.every(isBought)
  }

  // What the tutorial points at

  /** Whether the player can pay for any offer that is left. */
  enoughMoney(): boolean {
    return Data.room.supplylist.some(offer => !isBought(offer) && isAffordable(offer))
  }

  /** The first offer that is left. */
  getCellValue(): SupplyOffer | undefined {
    return this.#firstCell()?.value
  }

  getCellPoint({ x, y }: Point = { x: 0, y: 0 }): Point | undefined {
    const icon = this.#firstCell()?.icon
    return icon?.toStage({ x: icon.width / 2 + x, y: icon.height / 2 + y })
  }

  /** The middle of the hero for whom the first offer that is left is meant. */
  getHeroPoint(): Point | undefined {
    const hero = TARGETS[this.getCellValue()?.id ?? '']
    const unit = hero && Data.temporary.fightScene?.getMapLayer().selfHeroArr[hero]
    return unit ? unit.toStage({ x: 0, y: -unit.heroSize / 2 }) : undefined
  }

  getClosePoint(): Point | undefined {
    const { parent, x, y } = this.btn_hide
    return parent?.toStage({ x, y })
  }

  #firstCell() {
    return this.list.cellAt<ItemSupply>(Data.room.supplylist.findIndex(offer => !isBought(offer)))
  }

  /** Explains equipment once for each account. */
  #explain() {
    if (Data.room.model === ADVENTURE_MODEL || !isFirstTime('PVP')) return
    Control.showEquipExplainPanel('Pvp')
    eventUtils.event(EventName.PVP_EQUIP_GUIDE_DONE)
  }
}
