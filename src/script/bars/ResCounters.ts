import { Data } from '../../data/Data'
import { resNumber } from '../../data/utils/amounts'
import { setRes } from '../../data/utils/pictures'
import { Component, type DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { ScreenRect } from '../../framework/utils/geometry'
import { type Currency, counterOf, pop, ResAnimation, SKINS } from '../gains/ResAnimation'
import { DustTipsScript, GoldTipsScript, MedalTipsScript, UsTipsScript } from './ResTips'

const COUNTERS: Record<Currency, { event: string; tips: new () => Component }> = {
  gold: { event: EventName.UPDATE_GOLD_RES, tips: GoldTipsScript },
  dust: { event: EventName.UPDATE_DUST_RES, tips: DustTipsScript },
  medal: { event: EventName.UPDATE_MEDAL_RES, tips: MedalTipsScript },
  us: { event: EventName.UPDATE_US_RES, tips: UsTipsScript },
}
/** Currencies that change together, in the order of the arguments of UPDATE_RES. */
const TOLD: Currency[] = ['gold', 'dust', 'medal']

/** Events that tell of the server's amounts, which come alone or with the player's record after a login. */
const AMOUNTS = [EventName.SYNC_RES, EventName.UPDATE_PLAYER_INFO] as const

/**
 * The counters of currencies on a bar. Every animated change ends with asking the server for the true amounts, and its
 * answer is shown as it is.
 */
export class ResCounters extends Component {
  /** Currencies that the bar counts. */
  currencies = TOLD

  override onAwake() {
    for (const currency of this.currencies) {
      const { counter, icon } = counterOf(this.owner, currency)
      counter.attach(COUNTERS[currency].tips)
      setRes(icon, SKINS[currency])
    }
  }

  override onEnable() {
    this.#draw()
    for (const event of AMOUNTS) eventUtils.on(event, this, this.#draw)
    eventUtils.on(EventName.UPDATE_RES, this, this.#change)
    if (this.currencies.includes('us')) eventUtils.on(EventName.UPDATE_US_INFO, this, this.#draw)
    for (const currency of this.currencies) eventUtils.on(COUNTERS[currency].event, this, this.#gains[currency])
  }

  override onDisable() {
    for (const event of AMOUNTS) eventUtils.off(event, this, this.#draw)
    eventUtils.off(EventName.UPDATE_RES, this, this.#change)
    eventUtils.off(EventName.UPDATE_US_INFO, this, this.#draw)
    for (const currency of this.currencies) eventUtils.off(COUNTERS[currency].event, this, this.#gains[currency])
  }

  /** The icon of a counter, for rewards that fly into it. */
  getRes(type: string): DisplayNode | null {
    return this.currencies.includes(type as Currency) ? counterOf(this.owner, type as Currency).icon : null
  }

  requestRes() {
    game.server.send(10001)
  }

  /** Ends a change. The bar may be gone by then, since the player has been signed out. */
  readonly #settle = () => {
    if (this.owner.onDisplay) this.requestRes()
  }

  #draw() {
    for (const currency of this.currencies) this.#write(currency)
  }

  #write(currency: Currency) {
    const { label } = counterOf(this.owner, currency)
    label.text = resNumber(Data.user[currency])
    return label
  }

  /** A missing or negative amount means that the currency has not changed. */
  #change(...amounts: (number | string | null | undefined)[]) {
    TOLD.forEach((currency, i) => {
      const amount = Number(amounts[i] ?? -1)
      if (!(amount >= 0) || !this.currencies.includes(currency)) return
      Data.user[currency] = amount
      pop(this.#write(currency), this.#settle)
    })
  }

  readonly #gains = {
    gold: this.#gainOf('gold'),
    dust: this.#gainOf('dust'),
    medal: this.#gainOf('medal'),
    us: this.#gainOf('us'),
  }

  /** `isTrue` marks an amount that the server itself has told, so that it need not be asked for. */
  #gainOf(currency: Currency) {
    return (before: number | string, after: number | string, origin?: ScreenRect, isTrue?: boolean) => {
      if (Number(before) === Number(after)) return
      const asked = isTrue ? () => {} : this.#settle
      this.owner.attach(ResAnimation).start(before, after, currency, origin, asked)
    }
  }
}
