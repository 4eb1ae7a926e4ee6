import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { calcuCurrency } from '../../data/proxy/currency'
import { saveUsedRunes, setRunes } from '../../data/proxy/runes'
import { RANK_MODEL } from '../../data/roomModes'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { accepted, type ReaderGroup } from '../../net'
import { GRANTED } from '../../net/reply'

const WRONG = 'TIPUTILS_SJCW'

/** Runes that heroes carry, and those that the player owns. */
export const runes: ReaderGroup = {
  /** The runes in effect for a hero in a room, each at its level. */
  read_7402() {
    const uid = this.readInt()
    const rune = () => String(Data.runeData.runeUpLevel(this.readString(), this.readByte()))
    const list = this.readList(this.readInt(), rune)
    const heroId = this.readInt()
    saveUsedRunes(this.readByte(), uid, heroId, list)
  },

  /** A rune was made. */
  read_7403() {
    const { runeData } = Data
    const { make_type, make_cost } = runeData
    if (!accepted(this, { '-1': WRONG, '-2': WRONG, '-3': WRONG, '-5': WRONG }, { '-4': make_type })) return
    Control.removeRuneInfo()
    this.readInt() // the hero to whom it belongs
    const rune = this.readString()
    Control.sTips(Words.TIPUTILS_ZZCG)
    runeData.newSign(rune)
    runeData.save(rune)
    calcuCurrency(make_type, -make_cost, true)
    eventUtils.event(EventName.MAKE_RUNE, [rune])
  },

  /** The runes that a hero carries. */
  read_7404() {
    if (this.readInt() !== GRANTED) return
    const uid = this.readInt()
    const heroId = this.readInt()
    this.readInt() // the deck; the runes go to the lineup of the current room
    const list = this.readList(this.readByte(), () => this.readString())
    setRunes(uid, heroId, list)
    eventUtils.event(EventName.UPDATE_HERO_TAKE_RUNE, [heroId, list])
  },

  /** A hero carries another rune. */
  read_7405() {
    if (!accepted(this)) return
    const heroId = this.readInt()
    const rune = this.readString()
    game.server.send(7404, Data.user.uid, RANK_MODEL, heroId, this.readInt())
    eventUtils.event(EventName.REPLACE_HERO_TAKE_RUNE, [heroId, rune])
  },

  /** All runes that the player owns. */
  read_7406() {
    const { runeData } = Data
    runeData.have_list = []
    for (const rune of this.readList(this.readInt(), () => this.readString())) runeData.save(rune)
    // after a lost line, an open screen may not know them yet
    eventUtils.event(EventName.RUNE_HAVE_CHECKOUT)
  },
}
