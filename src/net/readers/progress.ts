import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import type { MsgRead, ReaderGroup } from '../MsgRead'
import { codeTip } from '../reply'

/** A zone of the shop has new goods. */
function zoneRefreshed(message: MsgRead) {
  Control.removeWait()
  const code = message.readInt()
  codeTip(code, { '-1': 'TIPUTILS_2074_1' })
  if (code !== 1) return
  game.server.send(2070)
  game.server.send(2077)
}

/** Small messages of the lobby: name, ranks, mail, news, tasks, shop, win boxes and tutorial. */
export const progress: ReaderGroup = {
  /** How often the name was changed. */
  read_6501() {
    Data.user.nameChangeTime = this.readInt()
  },
  /** Wins in the ranked mode with hero pick. */
  read_7950() {
    Data.user.rankWinNumber = this.readInt()
  },

  /** New mail has come. */
  read_2700() {
    Data.email.newEmail = 1
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },
  read_2711() {
    Data.email.allPage = this.readInt()
    eventUtils.event(EventName.UPDATE_EMAIL_MAX_PAGE)
  },
  read_2740() {
    Data.email.newEmail = this.readInt()
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** News of the world (1) or about the player (2). */
  read_5009() {
    const kind = this.readByte()
    if (kind === 1) Data.news.newWorldNews = true
    if (kind === 2) Data.news.newOwnNews = true
    eventUtils.event(EventName.UPDATE_ORIGIN)
  },

  /** A task's reward was claimed. */
  read_2012() {
    Control.removeWait()
    const code = this.readInt()
    codeTip(code, { '-1': 'TIPUTILS_COMMON_GET_FAIL' })
    eventUtils.event(EventName.GET_TASK_REWARD, [code])
  },
  /** A task was replaced. */
  read_2540() {
    Control.removeWait()
    codeTip(this.readInt(), { '-1': 'TIPUTILS_YJSXGGRW', '-2': 'TIPUTILS_GRWYWC' })
  },
  /** A video has unlocked a clue. */
  read_6604() {
    Control.removeWait()
    if (this.readInt() !== 1) return
    game.server.send(6605)
    eventUtils.event(EventName.STORY_CHAPTER_VIDEO_CLUE)
  },
  /** The free ad skips of today are used up. */
  read_6703() {
    Data.user.coupons = 0
  },

  read_2074() {
    zoneRefreshed(this)
  },
  read_2087() {
    zoneRefreshed(this)
  },
  /** The shop has changed. */
  read_2076() {
    game.server.send(2077)
  },

  /** A win box was thrown away. */
  read_6305() {
    Control.removeWait()
    if (this.readInt() !== 1) return
    Control.hideWinBoxPanel()
    game.server.send(6301)
  },

  /** The tutorial gives a hero. */
  read_2091() {
    if (this.readInt() > 0) Control.showNewHeroPanel(this.readInt())
  },

  // Nothing to do: rank tables, silver stars, a mail marked as read, the tutorial's route
  read_2005() {},
  read_2010() {},
  read_2340() {},
  read_6901() {},
  read_2720() {},
  read_2092() {},
}
