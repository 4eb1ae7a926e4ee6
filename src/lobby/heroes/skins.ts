import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type ReaderGroup } from '../../net'

export const skins: ReaderGroup = {
  /** The skin that a hero wears in a deck, and those that the player owns. */
  read_2950() {
    const id = this.readInt()
    const group = this.readInt()
    const skinIndex = this.readString()
    Data.skinUsedList[id] ??= []
    const decks = Data.skinUsedList[id]
    const worn = decks.find(deck => deck.group === group)
    if (worn) worn.skinIndex = skinIndex
    else decks.push({ group, skinIndex })
    const openSkinArr = this.readList(this.readByte(), () => this.readString())
    Data.usedSkinArr[id] = { id, skinIndex, openSkinArr }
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
    skinUsedList[id] = decks.length ? decks.map(deck => ({ ...deck, skinIndex })) : [worn]
    usedSkinArr[id] = { id, skinIndex, openSkinArr: usedSkinArr[id]?.openSkinArr ?? [] }
    eventUtils.event(EventName.USE_HERO_SKIN_SUCCESS, [id, skinIndex])
  },
}
