/*
 * Reads the server's answers about shared decks. A page brings no heroes, so reading an entry at
 * once sends 2828 for them, and that answer fills in the deck later. Data.heroGroup keeps the
 * pages by number, and the screens learn of a new page by event. Taking a deck over changes no
 * deck here: all decks are asked for anew.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import type { CardSlot, LineupHero } from '../../../data/player'
import type { SuggestedLineup } from '../../../data/records/HeroGroupData'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { accepted, type MsgRead, type ReaderGroup } from '../../../net'
import { GRANTED } from '../../../net/reply'

function readEntry(message: MsgRead): SuggestedLineup {
  // The properties are evaluated from top to bottom, and each read moves on in the message, so
  // their order must stay that of the fields.
  const entry = {
    uid: message.readInt(),
    index: message.readInt(),
    author: message.readString(),
    hot: message.readInt(),
  }
  game.server.send(2828, entry.uid, entry.index)
  return entry
}

function readHero(message: MsgRead): LineupHero {
  const hero = { id: message.readInt(), position: message.readByte(), skinIndex: message.readString() }
  const card = (): CardSlot => ({ id: message.readInt(), position: message.readByte(), lock: false })
  // runeArr stays unset: runes are not part of this message, and the lineup panel takes a missing
  // array as not yet told.
  return { ...hero, talentArr: message.readList(message.readByte(), card) }
}

/** Decks that other players share. */
export const sharedDecks: ReaderGroup = {
  /** A page of shared decks. Their heroes are asked for deck by deck. */
  read_2839() {
    Control.removeWait()
    const page = this.readInt()
    const entries = this.readList(this.readByte(), () => readEntry(this))
    Data.heroGroup.suggestlist[page] = entries
    eventUtils.event(EventName.HERO_GROUP_SEARCH_RESULT, [entries, page])
  },

  /** The heroes of a shared deck. */
  read_2828() {
    // A refusal is passed over without a tip, and the row keeps its placeholders.
    if (this.readInt() !== GRANTED) return
    const uid = this.readInt()
    const index = this.readInt()
    Data.heroGroup.setSuggestLineup(
      uid,
      index,
      this.readList(this.readByte(), () => readHero(this)),
    )
  },

  /** A shared deck has taken the place of the deck in use. */
  read_2841() {
    if (!accepted(this, 2841)) return
    game.server.send(2065)
    Control.sTips(Words.TIPUTILS_SYCG)
  },
}
