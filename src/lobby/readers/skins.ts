import { Data } from '../../data/Data'
import type { ReaderGroup } from '../../net'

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
}
