import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { saveTalentCard } from '../../data/proxy/cards'
import { calcuCurrency } from '../../data/proxy/currency'
import { getResName } from '../../data/proxy/currencyFaces'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { codeTip, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'

const SUCCESS = 1
const POOR = -2

export const cardMaking: ReaderGroup = {
  /** A card was made. */
  read_2826() {
    umaSendEvent('consume12')
    Control.removeWait()
    const { talent } = Data
    const code = this.readInt()
    if (code === POOR) Control.sTips(getResName(talent.makeCostType) + Words.TIPUTILS_LACK_TAIL)
    codeTip(code, { '-1': 'TIPUTILS_YJYYCKP', '-3': 'TIPUTILS_SJBCZ', '-4': 'TIPUTILS_YXMYPZCTF' })
    if (code !== SUCCESS) return
    Control.removeTalentInfoPanel()
    this.readInt() // the hero to whom it belongs
    const card = this.readInt()
    Control.sTips(Words.TIPUTILS_ZZCG)
    saveTalentCard(card)
    calcuCurrency(talent.makeCostType, -talent.makeCost, true)
    eventUtils.event(EventName.MAKE_TALENT_CARD, [card])
  },
  /** Cards that the player owns. */
  read_2822() {
    for (const id of this.readList(this.readInt(), () => this.readInt())) {
      if (!Data.illUsedArr.includes(id)) Data.illUsedArr.push(id)
    }
  },
}
