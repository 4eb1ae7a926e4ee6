import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { NewsEntry } from '../../data/records/News'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { accepted, type MsgRead, type ReaderGroup } from '../../net'

/** The notice of an event with its gaps filled; empty while no table knows the event. */
function titleOf({ eType, ebId }: Pick<NewsEntry, 'eType' | 'ebId'>, gaps: string[]) {
  const notice = Data.horn.getNoticeData(eType, ebId)
  return notice ? Data.horn.replaceNotice(`【${notice.title}】${notice.content}`, ...gaps) : ''
}

/** Reads a page of headlines and adds it to those before it. Only the player's own headlines come with their likes. */
function readPage(message: MsgRead, known: NewsEntry[], isOwn: boolean) {
  Control.removeWait()
  const page = message.readList(message.readInt(), () => {
    const entry = {
      uid: message.readInt(),
      ebId: message.readInt(),
      eType: message.readByte(),
      eId: message.readInt(),
      time: message.readString(),
      ...(isOwn && { laudTime: message.readInt() }),
      ing: message.readByte(),
      ...(isOwn && { lauded: message.readByte() }),
    }
    const gaps = message.readList(message.readInt(), () => message.readString())
    return { ...entry, title: titleOf(entry, gaps) }
  })
  const isFirst = message.readInt() === 1
  return { page, all: isFirst ? page : [...known, ...page] }
}

function readRewards(message: MsgRead) {
  Data.news.setReward(message.readString(), message.readString())
}

/** Headlines, their likes, and the challenge in which players who like a headline support the player it is about. */
export const headlines: ReaderGroup = {
  read_5004() {
    Data.user.newsLaud = this.readInt()
    Data.user.laudTime = this.readInt()
    eventUtils.event(EventName.UPDATE_RES)
  },

  read_5005() {
    const { page, all } = readPage(this, Data.news.list, false)
    Data.news.list = all
    eventUtils.event(EventName.UPDATE_NEWS_LIST, [page])
  },
  read_5010() {
    const { page, all } = readPage(this, Data.news.ownlist, true)
    Data.news.ownlist = all
    eventUtils.event(EventName.UPDATE_NEWS_LIST, [page])
  },
  /** News of the world (1) or about the player (2). */
  read_5009() {
    const kind = this.readByte()
    if (kind === 1) Data.news.newWorldNews = true
    if (kind === 2) Data.news.newOwnNews = true
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** The player likes a headline. */
  read_5006() {
    if (!accepted(this, LIKE_REFUSALS)) return
    const headline = this.readInt()
    Data.user.laudTime--
    eventUtils.event(EventName.LAUD_EVENT, [headline])
  },

  /** A challenge has begun. */
  read_5001() {
    readRewards(this)
    Data.news.playeId = this.readInt()
  },
  /** A challenge was won or lost. */
  read_5002() {
    const { news, user } = Data
    user.newsLaud = -1
    eventUtils.event(EventName.UPDATE_RES)
    news.helperNumber = this.readInt()
    const isWon = this.readByte() === 1
    if (isWon) {
      readRewards(this)
      news.playSuccessEId = this.readInt()
    } else {
      news.videoAgain = this.readByte()
      news.playFailEId = this.readInt()
    }
  },
  /** Another try at a challenge. */
  read_5003() {
    if (this.readByte() !== 1) {
      Control.removeWait()
      return
    }
    Data.user.newsLaud = Data.news.helperNumber
    Control.matchPlayer()
  },
  read_5007() {
    if (!accepted(this)) return
    readRewards(this)
    Data.news.helperNumber = this.readInt()
    Data.news.getReward()
  },
  /** A reward that waits for the winner of a challenge. */
  read_5008() {
    const hasReward = this.readInt() === 1
    Data.news.playSuccessEId = this.readInt()
    if (!hasReward) return
    readRewards(this)
    Data.news.helperNumber = this.readInt()
  },
}

const LIKE_REFUSALS = {
  '-1': 'TIPUTILS_5006_1',
  '-2': 'TIPUTILS_5006_2',
  '-3': 'TIPUTILS_5006_3',
  '-4': 'TIPUTILS_5006_4',
} as const
