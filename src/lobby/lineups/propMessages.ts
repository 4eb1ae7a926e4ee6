import { Data } from '../../data/Data'
import { calcuCurrency } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { codeTip, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'

const PROPS = 4

/** Helps that are bought for the next match. */
export const deckProps: ReaderGroup = {
  /** How often each help was bought. */
  read_2844() {
    Data.heroGroupState.propsUseTime = this.readList(PROPS, () => this.readInt())
    eventUtils.event(EventName.HERO_GROUP_UPDATE_PROP)
  },

  /** The helps bought for the next match. */
  read_2847() {
    Data.heroGroupState.propsBuyed = this.readList(this.readByte(), () => this.readByte())
    eventUtils.event(EventName.HERO_GROUP_UPDATE_PROP)
  },

  read_2842() {
    const code = this.readInt()
    if (code === GRANTED) {
      const prop = this.readByte()
      const price = Data.heroGroupState.priceOf(prop)
      Data.heroGroupState.propsBuyed.push(prop)
      if (price) calcuCurrency(price.id, -price.number, true)
      eventUtils.event(EventName.HERO_GROUP_BUY_PROP, [prop])
    } else codeTip(code, { '-2': 'TIPUTILS_COMMON_LACK_GOLD' })
  },

  /** A help was given back. If its picture is still there, the coins fly from it to their counter. */
  read_2843() {
    if (this.readInt() !== GRANTED) return
    const { heroGroupState } = Data
    const { propsBuyed } = heroGroupState
    const prop = this.readByte()
    const price = heroGroupState.priceOf(prop)
    if (propsBuyed.includes(prop)) propsBuyed.splice(propsBuyed.indexOf(prop), 1)
    if (price) calcuCurrency(price.id, price.number)
    if (!eventUtils.event(EventName.HERO_GROUP_SELL_PROP, [prop])) eventUtils.event(EventName.SYNC_RES)
  },
}
