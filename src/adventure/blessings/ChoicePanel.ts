import { Control } from '../../control/Control'
import type { Id } from '../../data/ids'
import { type WordKey, Words } from '../../data/LanguageUtils'
import { setRes } from '../../data/utils/pictures'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { viewGray } from '../../framework/utils/nodes'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { Hearing } from '../../script/Hearing'
import { ClickStageRemove } from '../../script/popups/ClickStageRemove'
import { CloseScript, close } from '../../script/popups/CloseScript'
import type { ActionResult, PanelEvent } from '../events/EventInfo'
import { kindNumber } from '../events/kinds'
import { OpenEvent } from '../merchants/OpenEvent'
import { layOffers } from '../run/layOffers'
import { TicketRefresh } from '../run/TicketRefresh'
import type { ItemAdventureChoiceBless } from './ItemAdventureChoiceBless'

/** What the player does with cards that belong to a choice: remove them from his deck, or take them. */
const [REMOVE, TAKE] = [1, 2]

interface Mood {
  name: 'bless' | 'demon'
  title: WordKey
  /** Asks for a choice. */
  ask: WordKey
  /** Vertical position of the eyes or the halo. */
  eyes: number
}

/**
 * Closes the panels with the cards of a choice. They don't outlive their offer, nor a lost line, with which the choice
 * itself may have been lost.
 */
function closeCards() {
  Control.closeAdventureEventBox()
  Control.closeAdventureDiscardPanel()
  Control.closeAdventureWiseMall()
}

/** The player chooses one of a few blessings or pacts, which a statue or a demon offers. */
export abstract class ChoicePanel extends scene('blessings/ChoicePanel', { layer: 'panel_dark', readAgain: 'stays' }) {
  protected abstract readonly mood: Mood
  readonly #open = this.attach(OpenEvent)
  protected event!: PanelEvent

  override onAwake() {
    this.attach(TicketRefresh)
    this.attach(ClickStageRemove).pauseEvent()
    this.btn_close.attach(CloseScript).initClose(this)
    this.btn_refresh.attach(BtnScript).do(() => this.#open.renew())
    this.btn_choice.attach(BtnScript).do(() => this.#confirm())
    this.list.onRender = (cell: ItemAdventureChoiceBless) => {
      cell.mood = this.mood.name
      cell.clickHandler = marked => this.mark(marked)
    }
    this.attach(Hearing).to({
      [EventName.ADVENTURE_BLESS_OR_DEMON]: result => this.#finish(result),
      [EventName.READ_AGAIN]: closeCards,
    })
  }

  override onEnable() {
    const { eyes, name, title } = this.mood
    setRes(this.ground, `adventure_choice/${name}.jpg`)
    setRes(this.figure, `adventure_choice/img_${name}.png`)
    setRes(this.eye, `adventure_choice/img_eye_${name}.png`)
    this.eye.y = eyes
    this.claws.visible = name === 'demon'
    this.title.label = Words[title]
    if (name === 'bless') this.floatAni.play(0, true)
  }

  override onDisable() {
    this.floatAni.stop(0)
    closeCards()
  }

  /** The background covers screens of all shapes. */
  override adapterUI() {
    this.ground.width = Math.max(UIAdapter.getw(), this.width)
  }

  override addParam(event: PanelEvent) {
    this.event = event
    this.#open.follow(event, () => this.#draw())
  }

  /** Runs after an offer was marked, or has lost its mark. */
  protected mark(cell: ItemAdventureChoiceBless) {
    this.txt_des.text = cell.isChoice ? cell.blessing.what : ''
  }

  /** Lays the offers out, none of them marked. */
  protected fill() {
    layOffers(this.list, this.event.info.itemList ?? [])
  }

  #draw() {
    closeCards()
    this.txt_des.text = ''
    this.refresh.visible = !this.event.info.youSelectID
    this.btn_choice.label = Words.TIPUTILS_BTN_QD
    viewGray(this.btn_choice, false)
    this.fill()
    this.#cells[0]?.choiceHandler()
  }

  get #cells() {
    return this.list.cells as ItemAdventureChoiceBless[]
  }

  #confirm() {
    const marked = this.#cells.find(({ isChoice }) => isChoice)
    if (marked) this.#choose(marked)
    else Control.sTips(Words[this.mood.ask])
  }

  /** Sends the choice, also when the player returns to it. Its cards are then removed or taken one by one. */
  #choose({ blessing, value }: ItemAdventureChoiceBless) {
    if (!this.#open.isSettled) return
    const { blessOrDemonID, deleteCardNum = 0, talentCardArray = [] } = value
    const title = blessing.name
    const act = (actionType: number) => (card: Id) => this.#open.act({ blessOrDemonID, actionType, talentCardID: card })
    this.#open.act({ blessOrDemonID })
    if (deleteCardNum > 0) {
      const water = { title, type: kindNumber('forgetWater'), info: { hasDeleteCardNum: 0, deleteCardNum } }
      Control.showAdventureDiscardPanel(water, act(REMOVE))
    } else if (talentCardArray.length) {
      const shop = { title, type: kindNumber('cardShop'), info: { hasBuyNum: 0, talentCardArray } }
      Control.showAdventureWiseMall(shop, act(TAKE))
    }
  }

  /** Closes the panel when no card is left that the player has to remove or may take. */
  #finish({ blessOrDemonID, deleteTalentCardID, newAddTalentCardID }: ActionResult) {
    const cell = this.#cells.find(({ value }) => value.blessOrDemonID === blessOrDemonID)
    if (!cell) return
    const { deleteCardNum, talentCardArray } = cell.value
    if (deleteTalentCardID ? deleteCardNum : newAddTalentCardID && talentCardArray?.length) return
    cell.toBottomBless()
    close(this)
  }
}
