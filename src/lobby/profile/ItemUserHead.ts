/*
 * Shows one picture with its name and state, and lets the player put it on. A tap brings the cell
 * to the front, clears the choice in other cells through the CLICKED event, and then shows the use
 * button or reports a missing picture to the callback from `show`. The use button sends the id to
 * the server, and UPDATE_PLAYER_INFO redraws the cell.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { setHeadRes } from '../../data/utils/pictures'
import type { Point } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { viewGray } from '../../framework/utils/nodes'
import { BtnCrossScript, BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { type Head, isWorn } from './heads'

const CLICKED = 'click_head_view'

/** Distance between a missing picture and the bubble that tells how to get it. */
const GAP = 10

/** A profile picture that the player can choose. */
export class ItemUserHead extends row('profile/ItemUserHead') {
  #head?: Head
  #missing?: (below: Point, name: string) => void

  override onAwake() {
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.btn_use.attach(ClickStageRemove).doSelf(() => this.#unselect())
    this.btn_use.attach(BtnScript).do(() => this.#use())
    this.headImg.attach(BtnCrossScript).do(() => this.#tap())
    this.attach(Hearing).to({
      [CLICKED]: () => this.#unselect(),
      [EventName.UPDATE_PLAYER_INFO]: () => this.#draw(),
    })
  }

  /** `missing` tells how to get a picture that the player lacks. */
  show(head: Head, missing: (below: Point, name: string) => void) {
    this.#head = head
    this.#missing = missing
    this.#draw()
  }

  #draw() {
    const head = this.#head
    if (!head) return
    // A redraw also drops a pending choice, so button and frame do not outlast the change.
    this.#unselect()
    setHeadRes(this.headImg, head.id)
    viewGray(this.headImg, !head.isOwned, true)
    this.txt_name.text = head.name
    this.txt_name.color = head.isOwned ? '#F7F5FF' : '#8FA2E8'
    this.used.visible = isWorn(head)
  }

  #unselect() {
    this.btn_use.detach()
    this.frame.visible = false
  }

  #tap() {
    const head = this.#head
    if (!head) return
    sound.button()
    // its button lies over the neighbours
    this.parent?.add(this)
    // Must come before the frame and button appear: this cell hears the event too and would hide
    // them again.
    eventUtils.event(CLICKED)
    if (isWorn(head)) return
    if (head.isOwned) {
      this.frame.visible = true
      this.add(this.btn_use)
    } else {
      // The point lies GAP below the middle of the picture's lower edge: a picture of 100 by 100
      // at 20, 10 gives 70, 120, which is then turned into stage coordinates.
      const { height, width, x, y } = this.headImg
      this.#missing?.(this.toStage({ x: x + width / 2, y: y + height + GAP }), head.name)
    }
  }

  #use() {
    if (!this.#head) return
    const { id } = this.#head
    Control.wait()
    Data.temporary.useTempHead = String(id)
    game.server.send(6503, id)
  }
}
