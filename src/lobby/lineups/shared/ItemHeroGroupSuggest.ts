/*
 * Draws one row of the list of shared decks and offers to look at the deck or to take it over. A
 * row gets its deck before the heroes are known, so it first shows five empty places and question
 * marks. When the heroes arrive by event, it stores them in the deck and draws again. Taking over
 * goes through a confirmation and then message 2841.
 */
import { Control } from '../../../control/Control'
import { Data } from '../../../data/Data'
import { Words } from '../../../data/LanguageUtils'
import { getTalentGroup } from '../../../data/proxy/cards'
import type { SuggestedLineup } from '../../../data/records/HeroGroupData'
import { row } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { game } from '../../../framework/game'
import { autoFontSize } from '../../../framework/utils/shapes'
import { BtnCrossScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { offerHeads } from '../../../script/ItemAdventureChoiceHeroHead'
import { Confirm } from '../../../script/popups/Confirm'
import { writeDark } from '../ItemTalentGroupH'

/** Font size of the author's name; a long name is smaller. */
const AUTHOR_SIZE = 36

/** What a deck shows until its heroes arrive. */
const NO_HEROES = Array.from({ length: 5 }, () => ({}))
const UNKNOWN_KINDS = [1, 2, 3].map(id => ({ id, num: '?' }))

/** A deck that another player shares. */
export class ItemHeroGroupSuggest extends row('lineups/ItemHeroGroupSuggest') {
  #deck?: SuggestedLineup

  override onAwake() {
    this.btn_info.label = Words.TIPUTILS_BTN_XQ
    this.btn_use.label = Words.TIPUTILS_BTN_SY
    this.btn_info.attach(BtnCrossScript).do(() => {
      eventUtils.event(EventName.STAGE_CLICK_PAUSE)
      Control.showHeroGroup(this.#deck)
    })
    // The deck is read at the tap, so a row that has been given another deck since acts on the new
    // one.
    this.btn_use.attach(BtnCrossScript).do(() => Confirm.lineup(this.#deck?.list ?? [], () => this.#use()))
    this.attach(Hearing).to({
      [EventName.HERO_GROUP_SUGGEST_UPDATE_LINEUP]: (uid, index, heroes) => {
        // The event names a deck by owner and index, and rows with another deck ignore it. A row
        // without a deck leaves at the first comparison, so the second may read it directly.
        if (this.#deck?.uid !== uid || this.#deck.index !== index) return
        this.#deck.list = heroes
        this.#drawHeroes()
      },
    })
    offerHeads(this.list)
    writeDark(this.tg_list)
  }

  override set dataSource(deck: SuggestedLineup | undefined) {
    if (!deck) return
    this.#deck = deck
    autoFontSize(this.txt_author, `${deck.author} | ${deck.uid}`, AUTHOR_SIZE)
    this.txt_hot.text = deck.hot
    this.#drawHeroes()
  }

  #drawHeroes() {
    const heroes = this.#deck?.list
    // Only a missing list brings the placeholders; a deck that arrived with no heroes is drawn as
    // empty.
    this.list.array = heroes ?? NO_HEROES
    this.tg_list.array = heroes ? getTalentGroup(heroes) : UNKNOWN_KINDS
  }

  #use() {
    const { uid, index } = this.#deck as SuggestedLineup
    Control.wait()
    game.server.send(2841, Data.user.battleIndex, uid, index)
  }
}
