/*
 * Runs the screen on which a deck is prepared for a crazy match. `onAwake` wires the buttons and
 * the events; `onEnable` sends requests, writes the labels and leaves the drawing to a free
 * moment. From there control runs down a chain: `#draw` adds the helps, `#changeDeck` turns the
 * tabs and empties the places, `#drawDeck` fills them again. Later events enter this chain at the
 * step they need. The parts read the deck from `Data`, so that has to be up to date before an
 * event asks for a redraw.
 */
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import { getTalentGroup } from '../../data/proxy/cards'
import { currentDeck, deckName } from '../../data/proxy/decks'
import { isFirstTime } from '../../data/records/EquipGuideExplainOpenNumber'
import { isFriendMode, RANK_CRAZY_MODEL, RANK_MODEL } from '../../data/roomModes'
import { timers } from '../../engine'
import { scene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { game } from '../../framework/game'
import { autoFontSize } from '../../framework/utils/shapes'
import { showBondsOnPostcard } from '../../match/bonds'
import { CreateFriendRoom, JoinFriendRoom } from '../../match/friends/buttons'
import { PropRow } from '../../match/pick/props/PropRow'
import { MatchScript } from '../../match/queue/MatchScript'
import { UIAdapter } from '../../script/bars/UIAdapter'
import { BtnScript } from '../../script/buttons/BtnScript'
import { coverStage } from '../../script/coverStage'
import { Hearing } from '../../script/Hearing'
import { DeckTabs } from './DeckTabs'
import { IdleHeroes } from './IdleHeroes'
import { writeDark } from './ItemTalentGroupH'
import { LineupPlaces } from './LineupPlaces'
import { pasteLineup } from './requests'

/** How far the heroes reach behind the bar below. */
const UNDER_BAR = 30
/** Font size of the deck's name; a long name is smaller. */
const NAME_SIZE = 48

/** Before a match of the crazy modes the player chooses a deck and puts it in order. */
export class MatchScene extends scene('lineups/MatchScene', { top: true, safeArea: true }) {
  /** The tabs that choose the deck in use. */
  readonly #tabs = new DeckTabs(this)
  /** The heroes of the deck. */
  readonly #lineup = new LineupPlaces(this, this.lineup_c)
  /** The heroes who could join the deck. */
  readonly #idle = new IdleHeroes(this)
  /** The helps for the coming match. */
  readonly #props = new PropRow(this)

  override onAwake() {
    this.rank.attach(MatchScript).model(RANK_CRAZY_MODEL)
    this.btn_create.attach(CreateFriendRoom)
    this.btn_join.attach(JoinFriendRoom)
    this.btn_paste.attach(BtnScript).do(() => pasteLineup())
    this.btn_setName.attach(BtnScript).do(() => Control.showSetHeroGroupNamePanel())
    this.btn_add.attach(BtnScript).do(() => Control.showAddHeroGroupPanel())
    this.btn_suggest.attach(BtnScript).do(() => Control.showHeroGroupSuggestPanel())
    this.btn_edit.attach(BtnScript).do(() => {
      Control.savePreScene(() => Control.showMatchScene())
      Control.showHeroCardEditScene()
    })
    this.attach(Hearing).to({
      [EventName.UPDATE_HERO_CARD]: () => {
        this.#drawName()
        this.#idle.draw()
      },
      // This event also follows a lineup that the server has refused. Drawing the deck again then
      // puts a hero that was dropped elsewhere back in its place.
      [EventName.UPDATE_BATTLE_CARD_ROLE]: () => this.#drawDeck(),
      [EventName.RESET_CARD_ROLE_BTN]: () => {
        for (const tile of [...this.#lineup.tiles, ...this.#idle.tiles]) tile.reset()
      },
      // Waits for the end of the frame, so that several of these events in one frame lead to a
      // single count of the cards.
      [EventName.UPDATE_BATTLE_HERO_TALENT_LIST]: () => timers.atFrameEnd(this, this.#drawCards),
      [EventName.CHANGE_FIGHT_GROUP]: () => this.#changeDeck(),
      // Draws the page that is open and does not jump to that of the deck in use, so the player's
      // place among the tabs is kept.
      [EventName.UPDATE_FIGHT_GROUP]: () => this.#tabs.draw(),
      [EventName.UPDATE_BATTLE_GROUP_NAME]: () => this.#drawName(),
    })
    writeDark(this.tg_list)
    this.#stretch()
  }

  override onEnable() {
    for (const id of [7950, 2844, 2847] as const) game.server.send(id)
    this.#write()
    if (isFirstTime('CRAZY_EXPLAIN')) Control.showModelExplainPanel(RANK_CRAZY_MODEL)
    const { model } = Data.room
    this.friend.visible = isFriendMode(model)
    // The opposite of the line above, so exactly one of the two ways into a match is on display.
    this.rank.visible = !this.friend.visible
    this.flameAni.play(0, true)
    // `onDisable` clears this same callback. A scene that is left before there was time for it
    // draws nothing.
    timers.whenFree(this, this.#draw)
    if ([RANK_MODEL, RANK_CRAZY_MODEL].includes(model)) Data.guide.next('showRankMatchScene')
  }

  override onDisable() {
    timers.clear(this, this.#draw)
    this.flameAni.stop()
    // Besides giving the tiles back, this cancels the places that were still waiting for their
    // turn.
    this.#lineup.clear()
    this.#idle.toTop()
  }

  override adapterUI() {
    coverStage(this.bg)
  }

  /** Gives the heroes the height that a taller screen has to spare. */
  #stretch() {
    // The bar goes to the bottom first, because the panel's height is measured from it. With 1500
    // free, a bar of 200 and a panel at 100, the bar stands at 1300 and the panel gets 1300 + 30 -
    // 100 = 1230.
    const { bottom, panel } = this
    bottom.y = UIAdapter.freeh() - bottom.height
    panel.height = bottom.y + UNDER_BAR - panel.y
  }

  #write() {
    this.txt_bonds.text = Words.TIPUTILS_TEXT_YXJB
    this.txt_cards.text = Words.TIPUTILS_TEXT_KPGC
    this.txt_idle.text = Words.TIPUTILS_TITLE_PLEASESELECTHERO
    this.btn_suggest.label = Words.TIPUTILS_TITLE_TJZR
    this.btn_edit.label = Words.TIPUTILS_BTN_REPLACECARD
    this.rank.label = Words.TIPUTILS_BTN_KSTZ
    this.btn_create.label = Words.TIPUTILS_BTN_CJFJ
    this.btn_join.label = Words.TIPUTILS_TITLE_JRFJ
  }

  #draw() {
    this.#props.draw()
    this.#changeDeck()
  }

  #changeDeck() {
    const { battleIndex } = Data.user
    this.#tabs.showCurrent()
    // whoever is still there after a tap on a tab would be moved in the new deck
    this.#lineup.clear()
    this.#drawDeck()
    // Asks for the state of a deck only while none is stored, so coming back to a known deck sends
    // nothing.
    if (!Data.heroGroupState.getInfo(battleIndex)) game.server.send(2846, battleIndex)
  }

  #drawDeck() {
    this.#drawName()
    this.#lineup.draw()
    // The idle heroes depend on the lineup: one that joins it has to leave their list, and one
    // that leaves it has to turn up there.
    this.#idle.draw()
    showBondsOnPostcard(this.bonds, currentDeck())
    timers.atFrameEnd(this, this.#drawCards)
  }

  #drawName() {
    autoFontSize(this.txt_name, deckName(), NAME_SIZE)
  }

  #drawCards() {
    this.tg_list.array = getTalentGroup(currentDeck())
  }
}
