/*
 * Shows the emotes as two lists drawn from `Data.fcdUtils`: the bar in use, and below it the rest,
 * filtered by the ownership tab. Opening the scene draws the count and both lists. The event for a
 * changed bar redraws both lists, since an emote moves from one to the other, while a change of
 * tab redraws only the lower one.
 */
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { FaceSlot } from '../../data/records/FightChatData'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { coverStage } from '../../script/coverStage'
import { FaceFactory } from '../../script/FaceFactory'
import { Hearing } from '../../script/Hearing'
import type { Collected } from './Collected'
import type { CollectedFace } from './ItemCollectFace'
import { offerOwnership, ofTab } from './ownership'

/** How far the list reaches behind the lobby's tabs. */
const UNDER_TABS = 45

const placed = (faces: readonly FaceSlot[], isUsed: boolean) => faces.map((face): CollectedFace => ({ face, isUsed }))

/** The emotes: above those that the player takes into a fight, below all others. */
export class FaceScene extends scene('collections/FaceScene', { top: true, safeArea: true, readAgain: 'draws' }) {
  declare count: Collected

  override onAwake() {
    const { list } = this
    offerOwnership(this.btn_tab, () => this.#drawOthers())
    this.attach(Hearing).to({
      [EventName.FACE_UPDATE_USE]: () => {
        this.#drawBar()
        this.#drawOthers()
      },
    })
    list.height = UIAdapter.freeh() - UIAdapter.mainBottomSize + UNDER_TABS - list.y
  }

  override onEnable() {
    const { faceList, haveList } = Data.fcdUtils
    // The count depends on ownership alone, so changes of the bar need not refresh it.
    this.count.show(haveList.length, faceList.length, this.bar)
    this.#drawBar()
    this.#drawOthers()
  }

  override onDisable() {
    // Emote resources live as long as the scene; the next opening loads them anew.
    FaceFactory.release()
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  #drawBar() {
    this.use_list.array = placed(Data.fcdUtils.useList, true)
  }

  #drawOthers() {
    const { faceList, haveList, useList } = Data.fcdUtils
    const { btn_tab, list } = this
    const others = faceList.filter(({ id }) => !useList.some(face => face.id === id))
    // The scroll is stopped before it is reset, so that a glide still running cannot carry the new
    // list away from its top.
    list.scroll.stop()
    list.scroll.value = 0
    list.array = placed(
      ofTab(others, btn_tab.selectedIndex, ({ id }) => haveList.includes(id)),
      false,
    )
    this.txt_none.text = list.array.length ? '' : Words.TIPUTILS_TEXT_KKRY
  }
}
