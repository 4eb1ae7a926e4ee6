import { Words } from '../LanguageUtils'
import type { CollectItem } from '../rows'

/** A place on the emote bar: an emote, or nothing. */
export type FaceSlot = Pick<CollectItem, 'id' | 'icon'>

const emptySlot = (): FaceSlot => ({ id: 0, icon: '' })

/** The chat of a fight: six phrases, and the emotes on the bar. Any chat id that is no emote is a phrase. */
export class FightChatData {
  /** How long a bubble stays, and how long the chat button rests after sending, in ms. */
  showTime = 2000
  cdTime = 1000
  /** All emotes, the owned ones, and the four places of the bar. */
  faceList: CollectItem[] = []
  haveList: number[] = []
  useList: FaceSlot[] = []

  get wordList() {
    return [
      { id: 2001, content: Words.TIPUTILS_CHAT_NH },
      { id: 2002, content: Words.TIPUTILS_CHAT_ZNHY },
      { id: 2003, content: Words.TIPUTILS_CHAT_FXBZ },
      { id: 2004, content: Words.TIPUTILS_CHAT_LH },
      { id: 2005, content: Words.TIPUTILS_CHAT_CR },
      { id: 2006, content: Words.TIPUTILS_CHAT_JCDJ },
    ]
  }

  /** An empty bar. */
  get default(): FaceSlot[] {
    return Array.from({ length: 4 }, emptySlot)
  }

  get emptyPosition(): boolean {
    return this.useList.length < 4 || this.useList.some(slot => slot.id === 0)
  }

  /** The ids of the bar with an emote taken off (type 0) or put into the first empty place (type 1). */
  createUseList(type: number, id: number): number[] {
    const ids = this.useList.map(slot => slot.id)
    if (type === 0) return ids.map(face => (face === id ? 0 : face))
    const empty = ids.indexOf(0)
    return empty < 0 ? ids : ids.with(empty, id)
  }

  getType(id: number): 'face' | 'word' {
    return this.getFaceData(id).id ? 'face' : 'word'
  }

  getFaceData(id: number): FaceSlot {
    return this.faceList.find(face => face.id === id) ?? emptySlot()
  }

  getWordData(id: number) {
    return this.wordList.find(word => word.id === id) ?? null
  }
}
