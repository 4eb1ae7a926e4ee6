/*
 * Keeps the local record of skins in step with the server. skinUsedList holds, for each hero, the
 * skin worn in each deck, while usedSkinArr holds the skin worn last and the skins owned. Data is
 * changed before an event is sent, so that listeners find the new state.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { addOnce } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { calcuCurrency } from '../../data/proxy/currency'
import { getHeroSkinInfo } from '../../data/proxy/skins'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup, refusalTip } from '../../net'
import { GRANTED } from '../../net/reply'

const LACKS_MONEY = -3

export const skins: ReaderGroup = {
  /** The skin that a hero wears in a deck, and those that the player owns. */
  read_2950() {
    const id = this.readInt()
    const group = this.readInt()
    const skinIndex = this.readString()
    Data.skinUsedList[id] ??= []
    const decks = Data.skinUsedList[id]
    const worn = decks.find(deck => deck.group === group)
    // Each deck has one entry per hero; a repeated message overwrites it instead of adding a
    // second.
    if (worn) worn.skinIndex = skinIndex
    else decks.push({ group, skinIndex })
    const openSkinArr = this.readList(this.readByte(), () => this.readString())
    Data.usedSkinArr[id] = { id, skinIndex, openSkinArr }
  },
  /** A skin was bought. */
  read_2951() {
    Control.removeWait()
    const code = this.readInt()
    refusalTip(2951, code)
    if (code === LACKS_MONEY) eventUtils.event(EventName.BUY_HERO_SKIN_RES_NOT_ENOUGH)
    // The id and the skin are read only after a success.
    if (code !== GRANTED) return
    const id = this.readInt()
    const skinIndex = this.readString()
    const { usedSkinArr } = Data
    // A hero without a record starts with skin '0' worn, and buying a skin does not put it on.
    usedSkinArr[id] ??= { id, skinIndex: '0', openSkinArr: [] }
    addOnce(usedSkinArr[id].openSkinArr, skinIndex)
    const price = getHeroSkinInfo(id, skinIndex)
    if (price) calcuCurrency(price.type, -Number(price.cost), true)
    eventUtils.event(EventName.BUY_HERO_SKIN_SUCCESS)
    Control.removeUnlockHeroSkinPanel()
    Control.showUnlockHeroSkinTipsPanel(id, skinIndex)
  },
  /** A hero has put a skin on, in all decks at once. */
  read_2952() {
    if (!accepted(this, 2952)) return
    Control.sTips(Words.TIPUTILS_SYCG)
    const id = this.readInt()
    const skinIndex = this.readString()
    const worn = { group: this.readInt(), skinIndex }
    const { skinUsedList, usedSkinArr } = Data
    const decks = skinUsedList[id] ?? []
    // Decks 1 and 2 wearing '0' both get '1'; a hero with no deck on record gets one entry for the
    // group in the message.
    skinUsedList[id] = decks.length ? decks.map(deck => ({ ...deck, skinIndex })) : [worn]
    usedSkinArr[id] = { id, skinIndex, openSkinArr: usedSkinArr[id]?.openSkinArr ?? [] }
    eventUtils.event(EventName.USE_HERO_SKIN_SUCCESS, [id, skinIndex])
  },
}
