import { draw, type Random } from '../../random'
import { heroes, runes } from '../../world'
import { lineupOf, type Match, type Offer, Phase, type Side } from '../Match'
import { countBonds } from './bonds'
import { isWorn, putInBag, wear } from './gear'
import { equipment, firstRune, nextRune, runeTable } from './tables'

/** Silver of each round; what is left over stays. */
const SILVER = 80
const RUNE_PRICE = 30
const PROP_PRICE = 30

const SOUL_SPELL = 'prop_changeExp'
const RUNE_SEAL = 'prop_uplvRune'

/** Kinds of bought help that change the supplies. */
const MORE_OFFERS = 1
const KEEPS_REFRESHES = 3

const basics = [...equipment.values()].filter(row => row.equipType === 1 && !row.equipBelong)
const badges = [...equipment.values()].filter(row => row.equipType === 5)
/** Blessings, the dismantler and the resetter: they go into the bag. */
const tools = [...equipment.values()].filter(({ equipType }) => equipType >= 2 && equipType <= 4)

const toOffer = (type: Offer['type'], { equipID, price }: { equipID: number; price: number }): Offer => ({
  id: String(equipID),
  type,
  price,
  bought: false,
})

/** Whether a hero can take a rune: any of his own when he carries none, else only the same one, to raise it. */
function canTake({ runes: worn }: Side, hero: number, rune: string): boolean {
  const current = worn.get(hero)
  return !current || (firstRune(current) === firstRune(rune) && nextRune(current) !== undefined)
}

function runeOffers(side: Side, count: number, random: Random): Offer[] {
  const fitting = lineupOf(side).flatMap(({ heroID }) =>
    (heroes.get(heroID)?.runes ?? []).filter(rune => canTake(side, heroID, rune)),
  )
  return draw(fitting, count, random).map(id => ({ id, type: 'rune', price: RUNE_PRICE, bought: false }))
}

/** Puts new supplies on offer. */
export function fillShelf(side: Side) {
  const { random, props } = side
  const classes = Object.keys(side.record.hashRaceOrDutyNumBase).map(Number)
  const [prop] = draw([SOUL_SPELL, RUNE_SEAL], 1, random)
  const fitting = badges.filter(({ raceOrDuty }) => classes.includes(raceOrDuty))
  side.offers = [
    ...draw(basics, props.has(MORE_OFFERS) ? 5 : 3, random).map(row => toOffer('equip', row)),
    ...draw(tools, 1, random).map(row => toOffer('equip', row)),
    ...draw(fitting, 1, random).map(row => toOffer('fetter', row)),
    ...runeOffers(side, 1, random),
    { id: prop, type: 'prop', price: PROP_PRICE, bought: false },
  ]
}

/** Brings the silver and the supplies of a round, and a refresh to exchange them. */
export function supply(side: Side) {
  side.silver += SILVER
  side.refreshes = side.props.has(KEEPS_REFRESHES) ? side.refreshes + 1 : 1
  fillShelf(side)
}

interface Purchase {
  index: number
  hero: number
  otherHero: number
  rune: string
}

/** The hero who gets an offer; 0 for tools, which go into the bag wherever they are dropped. */
export const receiverOf = ({ id, type }: Offer, hero: number) => (type === 'equip' && !isWorn(Number(id)) ? 0 : hero)

const fields = (side: Side, heroId: number) => lineupOf(side).some(({ heroID }) => heroID === heroId)

/** Buys an offer, for the bag or for a hero; gives the code of the answer. */
export function buy(match: Match, side: Side, { index, hero, otherHero, rune }: Purchase): number {
  const offer = side.offers[index]
  if (match.phase !== Phase.play || side.finished) return -6
  if (!offer || (hero && !fields(side, hero))) return -5
  if (offer.bought) return -7
  if (offer.price > side.silver) return -4
  const code = deliver(side, offer, { hero: receiverOf(offer, hero), otherHero, rune })
  if (code !== 1) return code
  offer.bought = true
  side.silver -= offer.price
  side.tally.supplies++
  return 1
}

function deliver(side: Side, { id, type }: Offer, { hero, otherHero, rune }: Omit<Purchase, 'index'>) {
  if (type === 'rune') return runes.get(firstRune(id)) === hero ? raiseRune(side, hero, id) : -11
  if (id === RUNE_SEAL) return seal(side, hero, rune)
  if (id === SOUL_SPELL) return moveSoul(side, hero, otherHero)
  if (!hero) return putInBag(side.gear, Number(id)) ? 1 : -8
  const result = wear(side.gear, hero, Number(id))
  if (!result) return -8
  if (result.replaced) side.tally.composed++
  countBonds(side)
  return 1
}

/** Uses a rune seal: raises the rune that a hero has, or gives him one that he may carry. */
function seal(side: Side, hero: number, rune: string) {
  const row = runeTable.get(rune)
  if (!row) return -9
  if (row.runeBelong !== hero) return -10
  return raiseRune(side, hero, rune)
}

/** The first level of a rune for a hero who has none, or the next level of his own. */
function raiseRune(side: Side, hero: number, rune: string) {
  const current = side.runes.get(hero)
  if (current && firstRune(current) !== firstRune(rune)) return -11
  const next = current ? nextRune(current) : firstRune(rune)
  if (!next) return -12
  side.runes.set(hero, next)
  return 1
}

function moveSoul({ record: { expArray } }: Side, from: number, to: number) {
  if (from === to || expArray[from] === undefined || expArray[to] === undefined) return -5
  expArray[to] += expArray[from]
  expArray[from] = 0
  return 1
}
