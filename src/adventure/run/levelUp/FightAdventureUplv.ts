import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { setRes } from '../../../data/utils/pictures'
import { type Label, timers } from '../../../engine'
import type { FightResult } from '../../../fight/result'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { type GameRequest, game } from '../../../framework/game'
import { sceneLayer } from '../../../framework/sceneLayer'
import { askUntilAnswered, isUnanswered } from '../../../net'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { flyInto, photograph } from '../../../script/gains/flight'
import { Hearing } from '../../../script/Hearing'
import { popUp } from '../../../script/popups/popUp'
import { layOffers } from '../layOffers'
import { TicketRefresh } from '../TicketRefresh'
import { AdventureResultType, type LevelOption, type Operation } from './AdventureResultType'
import type { ItemAdventureUplv } from './ItemAdventureUplv'

const { ADDCARD, DELETE, REPLACE, YB } = AdventureResultType

/** The requests with the player's choice. */
const CHOICES = [20058, 20059, 20060] as const
const [REMOVE, TAKE, DRAW_MORE] = CHOICES
const NONE = 0
const PAUSE_MS = 500
/** The two options of a special level are larger than cards. */
const [CARD_SIZE, SPECIAL_SIZE] = [1, 1.35]

/** The first choice counts, also after a lost line: the server carries out none twice. */
function choose(...request: GameRequest) {
  if (!isUnanswered(...CHOICES)) askUntilAnswered(request, { after: EventName.SIGNED_IN })
}

/**
 * A new level of the run. It brings cards and silver, and the player may drop a card of the run for them. Special
 * levels offer a choice of two changes instead.
 */
export class FightAdventureUplv extends scene('run/FightAdventureUplv', {
  layer: 'panel_dark',
  ani: 2,
  readAgain: 'stays',
}) {
  override onAwake() {
    this.attach(TicketRefresh)
    this.btn_replace.label = Words.TIPUTILS_BTN_REPLACECARD
    this.btn_get.label = Words.TIPUTILS_BTN_GET
    this.btn_do.label = Words.TIPUTILS_BTN_QR
    const deck = this.btn_card.child<Label>('txt') as Label
    deck.text = Words.TIPUTILS_TITLE_KP
    this.btn_card.attach(BtnScript).do(() => Control.showAdventureCardPanel())
    this.btn_refresh.attach(BtnScript).do(() => {
      Control.wait()
      game.server.send(20029)
    })
    this.btn_get.attach(BtnScript).do(() => choose(TAKE, this.#offer, NONE))
    this.btn_replace.attach(BtnScript).do(() => {
      this.#pickCard(REPLACE, card => choose(TAKE, this.#offer, card))
    })
    this.btn_do.attach(BtnScript).do(() => this.#carryOut())
    this.list.onRender = (cell: ItemAdventureUplv) => {
      cell.doSelect = this.#isSpecial
    }
    this.attach(Hearing).to({
      [EventName.REFRESH_ADVENTURE_LEVELUP]: ({ extraCards }) => {
        this.#result.extraCards = extraCards
        this.#draw()
      },
      [EventName.ADVENTURE_UPLV_SELECT]: () => this.#collect(),
      // the line was lost, and if nothing was chosen, the time to choose is over
      [EventName.SIGNED_IN]: () => isUnanswered(...CHOICES) || this.leave(),
    })
  }

  override onEnable() {
    this.#draw()
    this.lightAni.play(0, true)
    this.starAni.play()
  }

  override onDisable() {
    game.server.send(20030)
    Control.clearEt()
    this.lightAni.stop(0)
    timers.clearAll(this)
  }

  get #result(): Partial<FightResult> {
    return Data.room.fightResultData ?? {}
  }

  get #isSpecial() {
    const { addCard, deleteCard } = this.#result
    return !!addCard && !!deleteCard
  }

  get #offer() {
    return this.#result.extraCards ?? []
  }

  #draw() {
    const { btn_card, common, container, list, special, txt_lv, typeView } = this
    const isSpecial = this.#isSpecial
    Data.guide.next('adventure_levelup')
    txt_lv.text = Data.adventureUtils.getLevelData()?.levelID ?? ''
    container.visible = true
    special.visible = isSpecial
    common.visible = btn_card.visible = !isSpecial
    setRes(typeView, `adventure_result/img_${isSpecial ? 'qxzy' : 'sjjl'}.png`)
    layOffers(list, this.#options(), isSpecial ? SPECIAL_SIZE : CARD_SIZE)
    popUp(list.cells)
  }

  #options(): LevelOption[] {
    const { extra_money = 0 } = this.#result
    return this.#isSpecial ? [{ id: DELETE }, { id: ADDCARD }] : [...this.#offer, { id: YB, number: extra_money }]
  }

  /** Lets the player pick a card of the run, look at it, and confirm. */
  #pickCard(operation: Operation, confirmed: (card: number) => void) {
    if (isUnanswered(...CHOICES)) return
    Control.showAdventureCardPanel(
      (card: number) => Control.showCardOperationPanel(card, operation, confirmed),
      Words.TIPUTILS_SELECTCARD,
    )
  }

  /** Nothing is left to be chosen. */
  leave() {
    this.#closePickers()
    Control.removeAdventureUplv()
  }

  #closePickers() {
    Control.removeAdventureCardPanel()
    Control.removeCardOperationPanel()
  }

  /** Carries out the chosen change of a special level. */
  #carryOut() {
    const chosen = (this.list.cells as ItemAdventureUplv[]).map(cell => cell.getSelect).find(Boolean)
    if (typeof chosen !== 'object') return
    if (chosen.id === ADDCARD) choose(DRAW_MORE)
    else {
      this.#pickCard(DELETE, card => {
        choose(REMOVE, card)
        this.#closePickers()
      })
    }
  }

  /** Lets all gains fly into the deck, then closes the panel. */
  #collect() {
    const { btn_card, common, container, list, special } = this
    this.#closePickers()
    btn_card.visible = true
    const pictures = list.cells.map(photograph)
    let left = pictures.length
    const landed = () => {
      if (--left === 0) timers.once(PAUSE_MS, this, () => Control.removeAdventureUplv())
    }
    for (const { from, view } of pictures) flyInto(btn_card, view, from, undefined, landed)
    common.visible = special.visible = container.visible = false
    list.array = []
    sceneLayer.demoteOrclearMark(this.params.layer)
  }
}
