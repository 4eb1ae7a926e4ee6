import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { Words } from '../../data/LanguageUtils'
import type { LineupHero } from '../../data/player'
import { currentDeck, isHero } from '../../data/proxy/decks'
import { game } from '../../framework/game'
import { Confirm } from '../../script/popups/Confirm'

const PLACES = [1, 2, 3, 4, 5]

/** Sends the whole lineup. The deck changes when the server has confirmed it. */
function send(lineup: LineupHero[]) {
  Control.wait()
  game.server.send(2068, lineup)
}

/** Asks to put a hero on the first free place of a deck. Gives false if it cannot join. */
export function addToLineup(heroId: number, deckIndex: number): boolean {
  const deck = Data.fightHero[deckIndex] ?? []
  const position = PLACES.find(place => !deck.some(hero => hero.position === place))
  if (!position || deck.length >= PLACES.length) {
    Control.sTips(Words.TIPUTILS_ZRYXCCSL)
    return false
  }
  if (deck.some(isHero(heroId))) return false
  send([...deck, { id: heroId, position }])
  return true
}

/** Empties a place; the others stay where they are. */
export function removeFromLineup(position: number, deckIndex: number) {
  send((Data.fightHero[deckIndex] ?? []).filter(hero => hero.position !== position))
}

/** A copied lineup takes the place of the deck in use, if the player wants it. */
export function pasteLineup() {
  const { copyGroup } = Data.temporary
  if (!copyGroup) {
    Control.sTips(Words.TIPUTILS_MYKZTDKZ)
    return
  }
  Confirm.warn(Words.TIPUTILS_PASTE_GROUP, () => {
    Control.wait()
    game.server.send(2829, Data.user.battleIndex, copyGroup)
  })
}

/** Exchanges the heroes of two places of the deck in use. One of the places may be empty. */
export function changePlaces(one: number, other: number) {
  const moved: Record<number, number> = { [one]: other, [other]: one }
  send(currentDeck().map(hero => ({ ...hero, position: moved[hero.position] ?? hero.position })))
}
