import { toArray } from '../cells'
import { heroLevel, isOfClass } from '../heroes'
import { crOutSideConfig } from '../host'
import type { CardPlayerVO, Cell, EffectOptions, HeroEntry } from '../records'
import { type Condition, type Conditions, perStep, when } from './condition'

const ANY_CLASS = 100

let cardIDToHeroID: Map<string, Cell> | undefined

/** The hero of each card, gathered at the first call. */
function get_cardIDToHeroID() {
  cardIDToHeroID ??= new Map(
    Object.values(crOutSideConfig.hash_talentCard).flatMap(row =>
      row ? toArray(row.heroCardID).map(cardID => [cardID, row.heroID] as const) : [],
    ),
  )
  return cardIDToHeroID
}

type Levels = (options: EffectOptions) => number | undefined

const atLeast = (levels: Levels) => when((options, coe) => (levels(options) ?? Number.NaN) >= coe)
const atMost = (levels: Levels) => when((options, coe) => (levels(options) ?? Number.NaN) <= coe)

/** The level of the hero whose card this is. */
const owner: Levels = ({ ivo, cardData }) => {
  const heroID = get_cardIDToHeroID().get(String(cardData.cardID))
  return heroID === undefined ? undefined : heroLevel(ivo, heroID)
}

const total = (record: CardPlayerVO, heroes: HeroEntry[]) =>
  heroes.reduce((sum, { heroID }) => sum + heroLevel(record, heroID), 0)

/** Total level of the opponent's heroes on some of the places. The opponent's list stays sorted by place. */
const inPlaces =
  (first: number, end: number): Levels =>
  ({ evo }) => {
    evo.fightHeroVOS.sort((a, b) => a.position - b.position)
    return total(evo, evo.fightHeroVOS.slice(first, end))
  }

const front = inPlaces(0, 2)
const back = inPlaces(2, 5)
const own: Levels = ({ ivo }) => total(ivo, ivo.fightHeroVOS)
const theirs: Levels = ({ evo }) => total(evo, evo.fightHeroVOS)

/** Whether a hero of the given race or profession has gained experience since the last round. */
const gained: Condition = when(({ ivo }, coe) =>
  Object.entries(ivo.expArray).some(
    ([heroID, exp]) =>
      exp > 0 && exp !== ivo.lastRoundExpArray?.[heroID] && (coe === ANY_CLASS || isOfClass(heroID, coe)),
  ),
)

/** Levels and experience. */
export const heroes: Conditions = {
  f8: atLeast(owner),
  f9: atMost(owner),
  f10: atLeast(front),
  f11: atMost(front),
  f12: atLeast(back),
  f13: atMost(back),
  f14: atLeast(own),
  f15: atMost(own),
  f16: atLeast(theirs),
  f17: atMost(theirs),
  f26: gained,
  f27: gained,
  f54: perStep(({ ivo }) => ivo.hashCurRoundUplvHeroIDArray.length),
}
