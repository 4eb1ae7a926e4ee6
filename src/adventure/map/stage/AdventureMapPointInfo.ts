/*
 * Shows a stage before a run, and sends the requests to draw its lineup anew or to begin. The
 * panel, its row of heroes and the difficulty share the state in Data.adventureMapPointTempData.
 * On opening the lineup either rolls or is shown at once; both ways end in group.show, whose event
 * leads to #finishRoll and so to the bonds and the record. The record also needs the server's
 * answer, so the later of the two writes it. Closing the panel resets the shared state.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { timers } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { sceneLayer } from '../../../framework/sceneLayer'
import { getLocal, saveLocal } from '../../../framework/utils/storage'
import { showBonds } from '../../../match/bonds'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { ButtonUtils } from '../../../script/buttons/ButtonUtils'
import { Hearing } from '../../../script/Hearing'
import { Backdrop } from '../../../script/popups/Backdrop'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { StageNumber } from '../StageNumber'
import type { ItemAdventureMapPointHeroAni } from './ItemAdventureMapPointHeroAni'
import { StageLevel } from './StageLevel'

/** Lower edge and scale of the stage's number on the plate. */
const NUMBER = { y: 120, scaleX: 1.2, scaleY: 1.2 }
const BONDS_IN_ROW = 8
const MARK_GAP = 10
const TIPS_MARGIN = 44

/** The panel of a stage before a run: its lineup, helps that can be bought, and the difficulty. */
export class AdventureMapPointInfo extends scene('map/AdventureMapPointInfo', {
  layer: 'panel_low',
  readAgain: 'stays',
}) {
  declare group: ItemAdventureMapPointHeroAni
  readonly #number = this.add(Object.assign(new StageNumber(), NUMBER))
  /**
   * A change of difficulty redraws the marks, because passview also depends on whether the chosen
   * rank is lower than the player's own.
   */
  readonly #level = new StageLevel(this, () => this.#drawMarks())

  override onAwake() {
    this.#number.x = this.width / 2
    this.attach(Backdrop)
    this.attach(ClickStageRemove).pauseEvent()
    this.btn_hot.attach(BtnScript).do(() => {
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showAdventureHotLineup()
    })
    this.btn_explain.attach(BtnScript).do(() => {
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showPropExplain(Data.adventureMapPointTempData.props)
    })
    this.btn_change.attach(BtnScript).do(() => this.#redraw())
    this.btn_start.attach(BtnScript).do(() => this.#start())
    this.passview.attach(BtnScript).do(() => this.#explain(Words.TIPUTILS_TEXT_ADVENTURE_MAP_PASS_EXPLAIN))
    this.doubleBox.attach(BtnScript).do(() => this.#explain(Words.TIPUTILS_TEXT_ADVENTURE_MAP_DOUBLEBOX_EXPLAIN))
    this.attach(Hearing).to({
      // Any press takes the explanation away; the click that follows on passview or doubleBox can
      // put it back.
      [EventName.STAGE_MOUSE_DOWN]: () => this.tips.detach(),
      // the line was lost, and the last request may or may not have been carried out
      [EventName.SIGNED_IN]: () => sceneLayer.remove(this),
      [EventName.UPDATE_ADVENTURE_GROUP_CROSS_INFO]: () => this.#drawRecord(),
      [EventName.ADVENTURE_REFRESH_LINEUP]: () => this.#roll(),
      [EventName.ADVENTURE_REPLACE_LINEUP]: () => this.#replace(),
      [EventName.ADVENTURE_SHOW_MAPINFO_GROUP]: () => this.#finishRoll(),
    })
  }

  /** Waits for the end of the frame, since events of the lineup are heard only once all parts are enabled. */
  override addParam() {
    timers.atFrameEnd(this, this.#open)
  }

  override onDisable() {
    // Cancels an opening that still waits for the end of the frame, so that a panel closed before
    // then doesn't draw from the data that is reset here.
    timers.clear(this, this.#open)
    this.#level.reset()
    Data.adventureMapPointTempData.reset()
  }

  /** The player has already seen how the lineup of the stage was drawn. */
  get #isDrawn() {
    return getLocal(this.#drawnKey) === 'true'
  }
  /**
   * User, mode and stage make up the key, as in 1234_ADVENTURE_EASY6_point_animations, so each
   * user sees the draw once for each stage of each mode.
   */
  get #drawnKey() {
    const { adventureMapData: map, adventureMapPointTempData: stage, user } = Data
    return `${user.uid}_${map.model}${stage.number}_point_animations`
  }

  #open() {
    const { adventureMapData: map, adventureMapPointTempData: stage } = Data
    this.btn_start.label = Words.TIPUTILS_BTN_KSTZ
    this.btn_hot.label = Words.TIPUTILS_TITLE_TJZR
    ButtonUtils.content(this.btn_change, Words.TIPUTILS_BTN_SX, ButtonUtils.usButtonSkin, map.refreshUsCost)
    this.tips.detach()
    // Must come before group.show, whose event fills the bonds and the record; cleared afterwards,
    // they would stay empty.
    this.#clear()
    if (this.#isDrawn) this.group.show(stage.lineup)
    else {
      this.#roll()
      // Saved when the roll starts, not when it ends: a panel closed halfway shows the lineup at
      // once the next time.
      saveLocal(this.#drawnKey, true)
    }
    this.#number.show(stage.number)
    this.list_prop.array = stage.props
    this.us.visible = this.btn_hot.visible = map.changeLineupState
    this.#level.offer()
  }

  // The lineup

  #roll() {
    this.#clear()
    this.group.start(Data.adventureMapPointTempData.lineup)
  }

  /**
   * A replaced lineup doesn't roll. The event of group.show still leads to #finishRoll, which
   * writes the record if no answer is awaited.
   */
  #replace() {
    this.txt_world.text = ''
    this.#drawBonds()
    this.group.show(Data.adventureMapPointTempData.lineup)
  }

  #clear() {
    this.txt_world.text = ''
    this.passview.visible = this.doubleBox.visible = false
    this.c_fetters.array = []
  }

  #finishRoll() {
    // Has to be false before #drawRecord, which returns at once while heroes roll.
    Data.adventureMapPointTempData.scrolling = false
    this.#drawBonds()
    this.#drawRecord()
  }

  #drawBonds() {
    const { c_fetters, icon } = this
    showBonds(c_fetters, Data.adventureMapPointTempData.unrealLineup)
    // The columns follow the number of bonds up to the limit: 3 bonds give 3 columns, 11 give 8.
    // They are set before the size of the list is read to centre it on the icon.
    c_fetters.repeatX = Math.min(c_fetters.array.length, BONDS_IN_ROW)
    c_fetters.x = icon.x - (c_fetters.width * c_fetters.scaleX) / 2
    c_fetters.y = icon.y - (c_fetters.height * c_fetters.scaleY) / 2
  }

  /** Tells who was the first to clear with this lineup, once the heroes have stopped and the server has answered. */
  #drawRecord() {
    const stage = Data.adventureMapPointTempData
    if (stage.scrolling || stage.queryWorldCrossIng) return
    const { TIPUTILS_TEXT_UNREAL_CHALLENGE_1: before, TIPUTILS_TEXT_UNREAL_CHALLENGE_2: after } = Words
    // With an unrealCrossNumber of 15 and no world_record, the text gets a second line that tells
    // of the 15; with a record, the name stands alone.
    const nobody = `${Words.TIPUTILS_TEXT_ZW}\n${before}${stage.unrealCrossNumber}${after}`
    this.txt_world.text = `${Words.TIPUTILS_TEXT_WORLDFIRST}:${stage.world_record ? stage.world_name : nobody}`
    this.#drawMarks()
  }

  /** Marks what is special about a clear: no stars, or double boxes. */
  #drawMarks() {
    const { doubleBox, passview } = this
    const { boxRate, self_record } = Data.adventureMapPointTempData
    // The player's own clear shows passview and hides doubleBox, whatever the rate. A lower rank
    // shows passview but leaves doubleBox alone, so both can be visible.
    passview.visible = Boolean(self_record) || this.#level.isLower
    doubleBox.visible = !self_record && boxRate > 1
    // With doubleBox visible at 400 and a passview 100 wide, passview goes to 400 - 100 - 10 =
    // 290; without doubleBox it takes its place at 400.
    passview.x = doubleBox.visible ? doubleBox.x - passview.width - MARK_GAP : doubleBox.x
  }

  #explain(text: string) {
    const { tips, txt_box_explain } = this
    txt_box_explain.text = text
    // The text is set first, because the height of the box follows that of the text.
    tips.height = txt_box_explain.height + TIPS_MARGIN
    this.add(tips)
  }

  // Requests

  #redraw() {
    const { adventureMapData: map, adventureMapPointTempData: stage } = Data
    Control.wait()
    game.server.send(20040, stage.number, map.getType(), String(map.refreshUsCost))
  }

  #start() {
    const level = this.#level.id
    // Without a table of ranks there is no level to send; the tap then ends here, before the wait
    // begins that only an answer would end.
    if (!level) return
    Control.wait()
    game.server.send(20002, 0, Data.adventureMapData.getType(), Data.adventureMapPointTempData.number, level)
  }
}
