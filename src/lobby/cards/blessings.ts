import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import { Words } from '../../data/LanguageUtils'
import { amountOf } from '../../data/prices'
import { calcuCurrency } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'

/** Adds a blessing or a pact to the player's collection; any other id is dropped. */
function collect(id: number) {
  const { adventureUtils, blessCollectData } = Data
  if (adventureUtils.excal_bless[id]) blessCollectData.bless.push(id)
  else if (adventureUtils.excal_demon[id]) blessCollectData.demon.push(id)
}

/** Blessings and pacts that the player has for the adventure. */
export const blessings: ReaderGroup = {
  /** All blessings and pacts that the player has. */
  read_7100() {
    Control.removeWait()
    const { blessCollectData } = Data
    Object.assign(blessCollectData, { bless: [], demon: [] })
    for (const id of this.readList(this.readInt(), () => this.readInt())) collect(id)
    const price = amountOf(JsonUtils.getValue('bless_make_cost'))
    if (price) Object.assign(blessCollectData, { makeCostType: price.id, makeCost: price.number })
    eventUtils.event(EventName.UPDATE_COLLECT_BLESS)
  },

  /** A blessing or pact was made. */
  read_7101() {
    umaSendEvent('consume13')
    if (!accepted(this, { '-2': 'TIPUTILS_YJHD', '-3': 'TIPUTILS_SJCW' })) return
    Control.removeTalentMakeDecomPanel()
    Control.sTips(Words.TIPUTILS_ZZCG)
    collect(this.readInt())
    const { makeCost, makeCostType } = Data.blessCollectData
    calcuCurrency(makeCostType, -makeCost, true)
    eventUtils.event(EventName.UPDATE_COLLECT_BLESS)
  },
}
