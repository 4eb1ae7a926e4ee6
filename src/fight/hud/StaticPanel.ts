import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { isEnemy, isPlayer } from '../../data/proxy/decks'
import { ADVENTURE_MODEL, FRIEND_MODEL, RANK_MODEL } from '../../data/roomModes'
import { setRes } from '../../data/utils/pictures'
import { type DisplayNode, Picture, timers } from '../../engine'
import { row, safeArea } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { Btn_Scale } from '../../script/buttons/Btn_Scale'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { BuffColumn } from './buffs/BuffColumn'
import type { ItemDrawBuff } from './buffs/ItemDrawBuff'
import { RecordCardPanel } from './log/RecordCardPanel'

const MARGIN = 10
const TOP = 35
/** The opponent's buffs hang below the log, the own ones stand above the clock. */
const BELOW_LOG = 350
const CLOCK_TOP = 550

/** What always lies over the board: settings, the cards played, and the buffs of both sides. */
export class StaticPanel extends row('fight/StaticPanel') {
  readonly #settings = this.add(new Picture())
  readonly recordCardPanel = this.add(new RecordCardPanel())
  readonly #enemyBuffs = this.add(
    new BuffColumn({ uid: () => Data.enemy.uid, buffs: () => Data.room.enemyBuffArr, way: 1, uncounted: 1 }),
  )
  readonly #ownBuffs = this.add(
    new BuffColumn({ uid: () => Data.user.uid, buffs: () => Data.room.selfBuffArr, way: -1, uncounted: 0 }),
  )

  override onAwake() {
    this.mouseThrough = true
    setRes(this.#settings, 'fight/bt_set.png')
    this.#settings.attach(Btn_Scale)
    this.#settings.attach(BtnScript).do(() => Data.temporary.fightScene?.showFightSet())
    this.attach(Hearing).to({
      [EventName.FIGHT_BUFF_VIEW]: (uid?: Id, count?: number) => this.#showBuffs(uid, count),
      [EventName.UPDATE_CUSTOM_BUFF]: (hasChanged?: boolean) => this.#showDraws(hasChanged),
      [EventName.FIGHT_EVE_WAIT]: () => {
        if (Data.room.model !== ADVENTURE_MODEL) this.#enemyBuffs.visible = false
      },
      [EventName.FIGHT_EVE_OVER]: () => {
        if (Data.room.model !== ADVENTURE_MODEL) this.#enemyBuffs.reveal()
      },
    })
  }

  override onEnable() {
    this.#enemyBuffs.clear()
    this.#enemyBuffs.visible = true
    this.#ownBuffs.clear()
    timers.atFrameEnd(this, this.#placeBuffs)
  }

  override adapterUI() {
    const button = this.#settings
    const log = this.recordCardPanel
    button.x = this.#left + MARGIN + button.width / 2
    button.y = this.#top + TOP + safeArea.height / game.scale + button.height / 2
    log.x = button.x + button.width / 2 + MARGIN
    log.y = button.y - log.height / 2
  }

  roundStart() {
    this.recordCardPanel.updateRoundText()
  }

  clearAll() {
    this.recordCardPanel.clearAll()
  }

  /** Parts that stand on the clock and move with it. */
  get aboveClock(): DisplayNode[] {
    return [this.custom_list, this.#ownBuffs]
  }

  /** Edges of the screen in the coordinates of this panel. */
  get #left() {
    return (this.width - UIAdapter.getw()) / 2
  }
  get #top() {
    return (this.height - UIAdapter.geth()) / 2
  }

  #placeBuffs() {
    const { custom_list, recordCardPanel: log } = this
    this.#enemyBuffs.x = this.#left + MARGIN
    this.#enemyBuffs.y = log.y + log.height + BELOW_LOG
    custom_list.x = this.width - this.#left - MARGIN - custom_list.width
    custom_list.y = this.height - this.#top - CLOCK_TOP - MARGIN - custom_list.height
    this.#ownBuffs.x = custom_list.x + custom_list.width
    this.#ownBuffs.y = custom_list.y
  }

  /** Draws attention to the `count` newest buffs of a player. Without a player all buffs are brought up to date. */
  #showBuffs(uid?: Id, count = 0) {
    if (uid === undefined) {
      this.#ownBuffs.refresh()
      this.#enemyBuffs.refresh()
    } else if (isPlayer(uid)) this.#ownBuffs.announce(count)
    else if (isEnemy(uid)) this.#enemyBuffs.announce(count)
  }

  /** Shows the number of cards dealt in this round and its limit, which matters only in some room modes. */
  #showDraws(hasChanged?: boolean) {
    const { custom_list } = this
    const { customBuff, isGuide, model } = Data.room
    const isHidden = isGuide || [RANK_MODEL, FRIEND_MODEL, ADVENTURE_MODEL].includes(model)
    custom_list.array = isHidden ? [] : customBuff.list
    custom_list.cellAt<ItemDrawBuff>(0)?.effectHandler(hasChanged)
    this.#placeBuffs()
  }
}
