/*
 * Shows the heroes and bonds of one shared deck and lets the player copy it once its runes are
 * known. Opening places pooled tiles for the heroes and sends the requests for their cards and
 * runes. The rune answers come as events, are written into the heroes of the given deck, and
 * decide whether the copy button appears. The tiles go back to the pool on closing, or before
 * another deck is placed.
 */
import { Data } from '../../../data/Data'
import { sameId } from '../../../data/ids'
import { Words } from '../../../data/LanguageUtils'
import type { LineupHero } from '../../../data/player'
import { getTalentGroup } from '../../../data/proxy/cards'
import { copyGroup } from '../../../data/proxy/lineup'
import type { SuggestedLineup } from '../../../data/records/HeroGroupData'
import { RANK_MODEL } from '../../../data/roomModes'
import { pool } from '../../../engine'
import { scene } from '../../../framework/BaseScene'
import { EventName } from '../../../framework/EventName'
import { game } from '../../../framework/game'
import { showBondsOnPostcard } from '../../../match/bonds'
import { BtnScript } from '../../../script/buttons/BtnScript'
import { Hearing } from '../../../script/Hearing'
import { HERO_PLACE } from '../../../script/HeroDrag'
import { ClickStageRemove } from '../../../script/popups/ClickStageRemove'
import { CloseScript } from '../../../script/popups/CloseScript'
import { ItemOthersHero } from '../ItemOthersHero'

const TILES = 'item_other_hero'
const SCALE = 0.92

/** The lineup of another player, to be looked at and copied. */
export class QueryHeroGroupPanel extends scene('lineups/QueryHeroGroupPanel', { layer: 'panel_dark' }) {
  #lineup: LineupHero[] = []
  #tiles: ItemOthersHero[] = []

  override onAwake() {
    this.btn_close.attach(CloseScript).initClose(this)
    this.attach(ClickStageRemove).pauseEvent()
    this.attach(Hearing).to({
      [EventName.UPDATE_HERO_TAKE_RUNE]: (heroId, runes) => {
        const hero = this.#lineup.find(({ id }) => sameId(id, heroId))
        if (hero) hero.runeArr = runes
        this.#offerCopy()
      },
    })
    this.btn_copy.attach(BtnScript).do(() => copyGroup(this.#lineup))
  }

  override addParam({ index, list = [], uid }: SuggestedLineup) {
    this.title.label = Words.TIPUTILS_TEXT_DZKZ
    this.fetter_name.text = Words.TIPUTILS_TEXT_YXJB
    this.cardgroup_name.text = Words.TIPUTILS_TEXT_KPGC
    this.btn_copy.label = Words.TIPUTILS_BTN_COPY
    // The list is kept, not copied: runes that arrive are written into the caller's hero objects,
    // so a deck that is opened again may already have them.
    this.#lineup = list
    this.#offerCopy()
    this.#clear()
    for (const hero of list) this.#place(hero, uid, index)
    showBondsOnPostcard(this.bonds, list)
    this.tg_list.array = getTalentGroup(list)
  }

  override onDisable() {
    this.#clear()
  }

  /** Shows a hero, and asks which of its cards the player owns and which runes it carries there. */
  #place(entry: LineupHero, uid: number, deckIndex: number) {
    const hero = Data.heroUtils.heroAll[entry.id]
    const place = this.child(`c_slot_${entry.position}`)
    // A hero that the tables lack, or a place that the panel lacks, gets no tile and no requests.
    if (!hero || !place) return
    const tile = place.add(
      Object.assign(
        pool.take(TILES, () => new ItemOthersHero()),
        HERO_PLACE,
      ),
    )
    tile.resizeScale(SCALE)
    tile.battle()
    tile.data(hero, Data.user.battleIndex, entry.position, entry)
    tile.showTalent()
    this.#tiles.push(tile)
    game.server.send(2821, entry.id)
    game.server.send(7404, uid, RANK_MODEL, entry.id, deckIndex)
  }

  /** The lineup can be copied when all its runes have been told. */
  #offerCopy() {
    // An empty rune array counts as told, for it is truthy; only a hero still without an array
    // holds the button back. The length check is needed because every() is true for an empty
    // lineup.
    this.btn_copy.visible = this.#lineup.length > 0 && this.#lineup.every(({ runeArr }) => runeArr)
  }

  #clear() {
    // splice(0) empties the array while handing out its tiles, so a second call finds nothing and
    // no tile is given to the pool twice.
    for (const tile of this.#tiles.splice(0)) {
      tile.detach()
      pool.give(TILES, tile)
    }
  }
}
