import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { holdBackUntaken } from '../../data/gains'
import { JsonUtils } from '../../data/JsonUtils'
import { LanguageUtils, Words } from '../../data/LanguageUtils'
import { config, log } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { hearServerTime } from '../../framework/utils/times'
import { takeConstants } from '../constants'
import { HeartBeat } from '../HeartBeat'
import type { ReaderGroup } from '../MsgRead'
import { SocketEvent } from '../SocketEvent'
import { SocketEventStateUtils } from '../SocketEventStateUtils'

const SYSTEM_NOTICE = 4

/**
 * The server has sent the client off: both connections are made anew, and the player may try again or go to the login
 * screen. A player who is banned, or who meets maintenance, is there already.
 */
function sentOff(reason: string, atLogin: boolean) {
  const { login, user } = Data
  game.server.clear()
  eventUtils.event(SocketEventStateUtils.SOCKET_FAIL_TO_CLEAR_SOMETHING)
  if (login.step !== 'login') {
    if (atLogin) {
      user.uid = 0
      Control.showLogin()
    }
    // whoever tries again is signed in again
    login.reach('connecting')
  }
  const leave = () => {
    user.uid = 0
    eventUtils.event(SocketEventStateUtils.SOCKET_TO_CONNECT)
  }
  const { askPlayer, tryAgain } = SocketEventStateUtils
  askPlayer(reason, tryAgain, leave, Words.TIPUTILS_BTN_QD, Words.TIPUTILS_BTN_QX)
}

function testVersion(versions: string) {
  let list: unknown
  try {
    list = versions ? JSON.parse(versions) : undefined
  } catch (error) {
    console.error(error)
    eventUtils.event(SocketEvent.FAIL)
    return
  }
  eventUtils.event(SocketEventStateUtils.TEST_GAME_VERSION, [list])
}

/** Delivery, the server's own notices, and its settings. */
export const system: ReaderGroup = {
  read_99() {
    this.net.acknowledged(this.readInt())
  },
  read_998() {
    HeartBeat.read()
    // with a new line everything is read anew, also how long it still takes
    if (hearServerTime(this.readLong())) eventUtils.event(SocketEvent.SILENT)
  },

  /** Signed in on another device. */
  read_88() {
    if (Data.login.step !== 'login') sentOff(Words.TIPUTILS_ANOTHERLOCATIONLOGIN, false)
  },
  /** Banned. */
  read_89() {
    sentOff(Words.TIPUTILS_ACCENT_CLOSE, true)
  },
  /** Maintenance. */
  read_90() {
    sentOff(this.readString(), true)
  },

  /** The version service: may this version play, and where? */
  read_1041() {
    const versions = this.readString()
    config.dynamic_port = this.readInt()
    const isBanned = this.readByte() === 1
    const ban = this.readString()
    log('版本信息：', versions, config.dynamic_port, isBanned, ban)
    if (!config.dynamic_port) {
      // closed for good: a connection that is lost later would be made anew behind the panel
      this.net.close()
      Control.removeWait()
      Control.showAppVersitonUpdate()
    } else if (isBanned) sentOff(ban, false)
    else testVersion(versions)
  },

  /** The server's constants. */
  read_1050() {
    const text = this.readString()
    JsonUtils.config = text ? JSON.parse(text) : undefined
    takeConstants()
  },

  /** The currencies as the server has them. */
  read_10001() {
    for (const currency of ['gold', 'dust', 'medal', 'us', 'glory'] as const) {
      Data.user[currency] = Number(this.readString()) || 0
    }
    Data.delayUtils.told('CURRENCIES', 'GOLD', 'DUST', 'MEDAL')
    holdBackUntaken()
    eventUtils.event(EventName.SYNC_RES)
  },

  /** An announcement, shown at once; the notice of the day only in the lobby, now or later. */
  read_2410() {
    const { temporary } = Data
    const isAsked = temporary.notice === 'asked'
    const isMissed = isAsked && temporary.scene !== 'main'
    temporary.notice = isMissed ? 'missed' : undefined
    // nobody waits for the notice of the day, but perhaps for something else
    if (!isAsked) Control.removeWait()
    Data.notice = this.readString()
    if (!isMissed) Control.showNoticePanel()
  },

  /** A broadcast: a notice from the tables for the headline ticker, or a system notice for the bar. */
  read_2080() {
    const simplified = this.readString()
    const repeats = this.readByte()
    const eId = this.readInt()
    const kind = this.readByte()
    const ebId = this.readInt()
    log('广播：', simplified, repeats, eId, kind, ebId)
    const repeat = <T>(entry: T) => Array<T>(repeats).fill(entry)
    if (ebId) {
      const values = this.readList(this.readInt(), () => this.readString())
      const row = Data.horn.getNoticeData(kind, ebId)
      if (row) {
        const notice = Data.horn.replaceNotice(`【${row.title}】${row.content}`, ...values)
        if (!Data.horn.localSet) Data.horn.list.push(...repeat({ eId, ebId, notice }))
        eventUtils.event(EventName.NEWS)
        log(notice)
      }
    }
    const traditional = this.readString()
    if (kind !== SYSTEM_NOTICE) return
    Data.hornArr.push(...repeat(LanguageUtils.language === LanguageUtils.CHINESE ? simplified : traditional))
    eventUtils.event(EventName.HORN)
  },

  read_1040() {},
}
