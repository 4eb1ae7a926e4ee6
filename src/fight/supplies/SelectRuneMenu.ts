/*
 * Offers a hero the runes it can receive and uses a rune stone for the one tapped. `addParam`
 * looks up the runes for the hero, sizes the menu around them or around a lone message, and places
 * it; the rows then carry hero and rune together to `useRuneStone`. Closing the menu resets the
 * shared drag state in `Data.temporary` and has the shop drawn anew, whether or not a rune was
 * chosen.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { type Point, timers } from '../../engine'
import { row, scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { HandAni } from '../../script/HandAni'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { useRuneStone } from './buySupply'
import { placeMenu } from './placeMenu'
import { refusesSupply } from './refusesSupply'

/** Longer names are cut to this many characters less one. */
const NAME_LENGTH = 4
/** Height of the menu with runes to choose from, and with its text alone, which stands lower then. */
const [FULL, EMPTY] = [330, 120]
const TEXT = { full: 22, empty: 36 }
/** How far the arrow reaches into it from below. */
const ARROW = 14

/** Asks which of its runes a hero gets. */
export class SelectRuneMenu extends scene('fight/SelectRuneMenu', { layer: 'panel', readAgain: 'closes' }) {
  /**
   * One hand serves the menu for its whole life: it is added when the tutorial needs it and
   * detached on closing.
   */
  readonly #hand = new HandAni()

  override onAwake() {
    // The hand lies over the first rune, so it must let presses through to the cell beneath.
    this.#hand.mouseEnabled = false
    this.attach(ClickStageRemove).mousedownAsClick().pauseEvent()
  }

  override onDisable() {
    this.#hand.detach()
    eventUtils.event(EventName.DO_GUIDE)
    // Both flags are reset before `UPDATE_SUPPLY_INFO` goes out, so whoever redraws on that event
    // finds the drop finished.
    Data.temporary.useSupplyDoSomething = false
    Data.temporary.dragged.hasActed = false
    eventUtils.event(EventName.UPDATE_SUPPLY_INFO)
    eventUtils.event(EventName.CLEAR_EQUIP_DRAG_VIEW)
  }

  override addParam(hid: Id, point: Point) {
    const { list, txt_tips } = this
    const { runeData, room } = Data
    const runes = runeData.getHaveByList(String(runeData.excal_belong_data[hid]?.heroRuneID ?? '').split('|'))
    txt_tips.text = runes.length ? Words.FUWENYINJI_MENU_EXPLAIN : Words.TIPUTILS_4309_13
    list.repeatX = runes.length
    list.array = runes.map((id): Choice => ({ hid, id }))
    // Needs the text and the list filled first, since the wider of the two decides. With a list at
    // x 20 that is 240 wide and a text of 180, the menu becomes 280 wide.
    this.width = this.bg.width = list.x * 2 + Math.max(list.width, txt_tips.width)
    this.height = this.bg.height = runes.length ? FULL : EMPTY
    // Follows the height just set: 316 for the menu with runes, 106 for the one with text alone.
    this.down.y = this.height - ARROW
    txt_tips.x = (this.width - txt_tips.width) / 2
    txt_tips.y = runes.length ? TEXT.full : TEXT.empty
    placeMenu(this, point)
    // Waits until the frame ends, when the list is filled and the menu placed, because the hand's
    // position is derived from where the first cell then stands.
    if (room.isGuide) timers.atFrameEnd(this, this.#pointAtFirst)
  }

  #pointAtFirst() {
    const cell = this.list.cellAt(0)
    if (!cell) return
    const hand = this.add(this.#hand)
    // The middle of the cell goes through stage coordinates into those of the menu, because the
    // hand is the menu's child and not the cell's.
    const { x, y } = this.toLocal(cell.toStage({ x: cell.width / 2, y: cell.height / 2 }))
    hand.x = x
    // Raises the hand by three quarters of its height: for a middle at 200 and a hand 80 high, its
    // y is 140.
    hand.y = y - hand.height * 0.75
  }
}

interface Choice {
  hid: Id
  id: Id
}

/** A rune that the hero could get. */
export class ItemSelectRuneMenu extends row('fight/item/ItemSelectRuneMenu') {
  #choice?: Choice

  override onAwake() {
    this.c.attach(BtnScript).do(() => this.#choose())
    this.btn_info.attach(BtnScript).do(() => {
      // the menu stays open beneath the information
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      if (this.#choice) Control.showRuneInfo(this.#choice.id)
    })
  }

  override set dataSource(choice: Choice | undefined) {
    // Stored before the row is looked up, so an emptied cell also loses its old choice and can no
    // longer be tapped to any effect.
    this.#choice = choice
    const row = choice && Data.runeData.excal_data[choice.id]
    if (!row) return
    setRes(this.icon, `runeIcon/${row.runeIcon}.png`)
    this.txt_name.text = UIAdapter.textOmit(row.runeName, NAME_LENGTH, NAME_LENGTH - 1)
  }

  #choose() {
    // Nothing is used while the cell is empty or `refusesSupply` objects; the choice stays, so a
    // later tap can try again.
    if (!this.#choice || refusesSupply()) return
    useRuneStone(this.#choice.hid, this.#choice.id)
  }
}
