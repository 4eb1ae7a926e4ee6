/*
 * Runs one emote cell, on the bar or in the list below it. New data gives the old animation back
 * to the factory, hides all offers and fetches the animation for the new id. A tap plays it and
 * shows the fitting button or the source hint. The buttons send the complete new bar to the
 * server, and nothing in the data is changed here.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { FaceSlot } from '../../data/records/FightChatData'
import { setRes } from '../../data/utils/pictures'
import { pointer } from '../../engine'
import { row } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { sound } from '../../framework/sound'
import { viewGray } from '../../framework/utils/nodes'
import { BtnCrossScript, BtnScript } from '../../script/buttons/BtnScript'
import { type FaceDragon, FaceFactory } from '../../script/FaceFactory'
import { Hearing } from '../../script/Hearing'
import type { SourceHint } from './SourceHint'

const SCALE = 0.3

/** Changes of the bar. */
const TAKE_OFF = 0
const PUT_ON = 1

/** An emote, on the bar or among the others. */
export interface CollectedFace {
  face: FaceSlot
  isUsed: boolean
}

/** The place of an emote. A tap plays it and offers to change the bar, or tells where it can be had. */
export class ItemCollectFace extends row('collections/ItemCollectFace') {
  /**
   * `declare` emits no field; a real one could be initialised after the base constructor and
   * overwrite the node.
   */
  declare tips: SourceHint
  #id = 0
  #isUsed = false
  #dragon?: FaceDragon | null

  override onAwake() {
    this.attach(BtnCrossScript).do(() => this.#tap())
    this.btn_off.attach(BtnScript).do(() => this.#takeOff())
    this.btn_use.attach(BtnScript).do(() => this.#putOn())
    // Any press outside the cell ends the offer. A press inside must not, or the button would be
    // hidden before its click arrives.
    this.attach(Hearing).to({ [EventName.STAGE_MOUSE_DOWN]: () => pointer.isKeptIn(this) || this.#close() })
  }

  override onDisable() {
    this.#park()
  }

  override set dataSource({ face, isUsed }: CollectedFace) {
    // The old animation goes back first, since the reference to it is overwritten below.
    this.#park()
    this.#close()
    this.#id = face.id
    this.#isUsed = isUsed
    // `#isOwned` looks up `#id`, so this has to follow the assignment of the new id.
    setRes(this.bg, `bag_scene/${isUsed ? 'seat' : this.#isOwned ? 'cushion1' : 'cushion2'}.png`)
    this.#dragon = FaceFactory.getDragon(face.id, SCALE)
    if (!this.#dragon) return
    this.icon.add(this.#dragon).mouseEnabled = false
    viewGray(this.icon, !this.#isOwned)
  }

  get #isOwned() {
    return Data.fcdUtils.haveList.includes(this.#id)
  }

  #tap() {
    // Id 0 marks an empty place on the bar, which has nothing to play or offer.
    if (!this.#id) return
    sound.button()
    if (this.#isOwned) {
      this.btn_off.label = Words.TIPUTILS_BTN_XX
      this.btn_use.label = Words.TIPUTILS_BTN_SY
      this.btn_off.visible = this.#isUsed
      this.btn_use.visible = !this.#isUsed
    } else {
      this.tips.tell(Data.fcdUtils.faceList.find(({ id }) => id === this.#id))
      this.tips.visible = true
    }
    this.#dragon?.play()
    this.parent?.add(this)
  }

  #takeOff() {
    this.#change(TAKE_OFF)
  }

  #putOn() {
    if (Data.fcdUtils.emptyPosition) this.#change(PUT_ON)
    else Control.sTips(Words.TIPUTILS_BQLYM)
    this.#close()
  }

  /** Asks for the change. The bar shows it when the server has confirmed it. */
  #change(how: number) {
    Control.wait()
    // With 200001 alone on the bar, putting on 200005 sends 200001, 200005, 0, 0.
    game.server.send(7005, Data.fcdUtils.createUseList(how, this.#id))
    this.#close()
  }

  #close() {
    this.btn_off.visible = this.btn_use.visible = this.tips.visible = false
  }

  #park() {
    FaceFactory.recover(this.#dragon)
    // Forgetting the reference keeps a later call, such as new data after `onDisable`, from
    // returning the same animation twice.
    this.#dragon = undefined
  }
}
