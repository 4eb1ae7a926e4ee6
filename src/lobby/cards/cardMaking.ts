import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { gainCurrency } from '../../data/gains'
import { Words } from '../../data/LanguageUtils'
import { deleteTalentCard, saveTalentCard } from '../../data/proxy/cards'
import { calcuCurrency } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'

export const cardMaking: ReaderGroup = {
  /** A card was made. */
  read_2826() {
    umaSendEvent('consume12')
    const { talent } = Data
    const tips = { '-1': 'TIPUTILS_YJYYCKP', '-3': 'TIPUTILS_SJBCZ', '-4': 'TIPUTILS_YXMYPZCTF' } as const
    if (!accepted(this, tips, { '-2': talent.makeCostType })) return
    Control.removeTalentInfoPanel()
    this.readInt() // the hero to whom it belongs
    const card = this.readInt()
    Control.sTips(Words.TIPUTILS_ZZCG)
    saveTalentCard(card)
    calcuCurrency(talent.makeCostType, -talent.makeCost, true)
    eventUtils.event(EventName.MAKE_TALENT_CARD, [card])
  },
  /** A card was broken down. */
  read_2827() {
    const tips = {
      '-1': 'TIPUTILS_MYCKP',
      '-2': 'TIPUTILS_CSKPBKFJ',
      '-3': 'TIPUTILS_SJBCZ',
      '-4': 'TIPUTILS_YXMYPZCTF',
    } as const
    if (!accepted(this, tips)) return
    Control.removeTalentMakeDecomPanel()
    this.readInt() // the hero to whom it belonged
    deleteTalentCard(this.readInt())
    gainCurrency(Data.talent.decomGetType, Data.talent.decomGet)
    Control.sTips(Words.TIPUTILS_FJCG)
  },
  /** All cards that the player owns. Everybody owns some, so an empty list tells nothing. */
  read_2822() {
    const owned = this.readList(this.readInt(), () => this.readInt())
    if (owned.length) Data.illUsedArr = [...new Set(owned)]
  },
}
