import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { WordKey } from '../../data/LanguageUtils'
import { collectBlessing } from '../../data/proxy/bag'
import { saveTalentCard } from '../../data/proxy/cards'
import { calcuUs } from '../../data/proxy/currency'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'
import { umaSendEvent } from '../../platform/MiniInterface'

/** Kinds of things that `NewBlessOrCardPanel` shows. */
const CARD = 1
const BLESSING = 2

/** Receives what was drawn for tickets. The sync takes off their price. */
function drawn(message: MsgRead, tips: Record<number, WordKey>, receive: () => void) {
  if (!accepted(message, tips)) return
  receive()
  game.server.send(10001)
}

/** Universal tickets: how to get them, and what they buy. */
export const tickets: ReaderGroup = {
  /** How often tickets were claimed today. */
  read_7201() {
    Data.us.getTime = this.readInt()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  /** Tickets for a video. */
  read_7200() {
    if (!accepted(this, { 1: 'TIPUTILS_COMMON_GET_SUCCESS', '-1': 'TIPUTILS_CSBZ' })) return
    Control.removeUsVideoGetPanel()
    calcuUs(this.readInt())
    Data.us.getTime++
    eventUtils.event(EventName.UPDATE_ORIGIN)
    eventUtils.event(EventName.UPDATE_US_INFO)
  },

  /** A random card. */
  read_7203() {
    umaSendEvent('consume14')
    drawn(this, { '-1': 'TIPUTILS_COMMON_LACK_WNQ', '-2': 'TIPUTILS_KPYQBYY' }, () => {
      const card = this.readInt()
      saveTalentCard(card)
      Control.showNewBlessOrCardPanel(CARD, card)
    })
  },
  /** A random rune. */
  read_7204() {
    drawn(this, { '-1': 'TIPUTILS_COMMON_LACK_WNQ', '-2': 'TIPUTILS_FWYQBYY' }, () => {
      const rune = this.readString()
      Data.runeData.newSign(rune)
      Data.runeData.save(rune)
      Control.showNewRunePanel(rune)
    })
  },
  /** A random blessing or pact. */
  read_7202() {
    umaSendEvent('consume15')
    drawn(this, { '-2': 'TIPUTILS_ZFYQBYY' }, () => {
      const blessing = this.readInt()
      collectBlessing(blessing)
      Control.showNewBlessOrCardPanel(BLESSING, blessing)
    })
  },
}
