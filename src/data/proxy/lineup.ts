import { Control } from '../../control/Control'
import { game } from '../../framework/game'
import { copyObject } from '../../framework/utils/records'
import { CompareUtils } from '../CompareUtils'
import { Data } from '../Data'
import { addOnce, type Id, int } from '../ids'
import { LanguageUtils, Words } from '../LanguageUtils'
import type { LineupHero } from '../player'
import { currentDeck, isHero } from './decks'

const FULL_LINEUP = 5

/** Whether the player cannot field this hero as it is, since a card is not usable or a rune not owned. */
function isIncomplete({ id, talentArr = [], runeArr = [] }: LineupHero): boolean {
  const usable = Data.useTalentArr[id] ?? []
  return (
    talentArr.some(card => card.id && !CompareUtils.includes(usable, card.id)) ||
    runeArr.some(rune => !CompareUtils.includes(Data.runeData.have_list, rune))
  )
}

/** Copies a lineup for pasting, and offers to go to the decks at once. */
export function copyGroup(lineup: LineupHero[]): void {
  const text = lineup.some(isIncomplete) ? Words.TIPUTILS_TEXT_FZKZ_MISSTS : Words.TIPUTILS_TEXT_FZKZ_TS
  const openDecks = () => {
    Data.temporary.isShowHero = true
    Control.wait()
    game.server.send(2065)
  }
  Control.tips(LanguageUtils.fylabels(text), undefined, openDecks, Words.TIPUTILS_BTN_SHZT, Words.TIPUTILS_BTN_LJQW)
  // A copy of its own: the deck may change before it is pasted, and pasting sorts the list.
  Data.temporary.copyGroup = copyObject(lineup)
}

/** Places a hero into a deck. If the place is taken, the two heroes only swap ids: all else stays with the place. */
export function upHeroBattle(hero: LineupHero, deckIndex: number): void {
  const deck = Data.fightHero[deckIndex] ?? []
  Data.fightHero[deckIndex] = deck
  const there = deck.findLast(({ position }) => position === hero.position)
  if (there) {
    const own = deck.findLast(isHero(hero.id))
    if (!own) return
    own.id = there.id
    there.id = hero.id
  } else {
    const own = deck.find(isHero(hero.id))
    if (own) own.position = hero.position
    else deck.push(hero)
  }
}

/** Whether the hero stands in the deck in use. */
export const inBattle = (heroId: Id): boolean => currentDeck().some(isHero(heroId))

export const getBattleHeroList = (): number[] => currentDeck().map(({ id }) => id)

/** Whether the deck in use may go into a match, and what to say if not. */
export const fightPremise = (): { allow: boolean; question?: string } =>
  currentDeck().length >= FULL_LINEUP ? { allow: true } : { allow: false, question: Words.TIPUTILS_SZYXBZ }

interface LineupClasses {
  /** Number of heroes. */
  len: number
  /** Races, professions, and both with those of the preferred hero first. */
  kindArr: number[]
  professionArr: number[]
  allArr: number[]
}

/** The races and professions of a lineup: a given one, the opponent's, or a deck. */
export function battleHero(
  deckIndex: number,
  isEnemy = false,
  lineup?: readonly { id: Id }[],
  preferred?: Id,
): LineupClasses {
  const heroes = lineup ?? (isEnemy ? Data.fightEnemyHero : (Data.fightHero[deckIndex] ?? []))
  const classes: LineupClasses = { len: heroes.length, kindArr: [], professionArr: [], allArr: [] }
  const row = (id: Id) => Data.heroUtils.heroByID[int(id)]
  for (const hero of heroes.map(({ id }) => row(id))) {
    if (!hero) continue
    addOnce(classes.kindArr, hero.kind)
    addOnce(classes.professionArr, hero.profession)
    addOnce(classes.allArr, hero.kind)
    addOnce(classes.allArr, hero.profession)
  }
  const first = preferred && heroes.length ? row(preferred) : undefined
  if (first) classes.allArr = [...new Set([first.profession, first.kind, ...classes.allArr])]
  return classes
}

/** The lowest bond tiers of a lineup's races and professions. */
export function gain(...lineup: Parameters<typeof battleHero>): Record<'all' | 'kind' | 'profession', number[]> {
  const { kindArr, professionArr, allArr } = battleHero(...lineup)
  const tiers = (classes: number[]) => classes.flatMap(id => Data.buff[id]?.[0]?.id ?? [])
  const rising = (ids: number[]) => ids.sort((a, b) => a - b)
  return { all: tiers(allArr), kind: rising(tiers(kindArr)), profession: rising(tiers(professionArr)) }
}
