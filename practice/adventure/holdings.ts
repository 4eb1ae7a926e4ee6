import { refreshPrice } from '../../src/adventure/rules/prices'
import { judgeRune } from '../../src/adventure/rules/runes'
import { pay } from '../account/holdings'
import { Currency } from '../amounts'
import type { Host } from '../host'
import { putInBag } from '../match/rules/gear'
import { equipment, firstRune, nextRune, runeTable } from '../match/rules/tables'
import type { Run } from './state'
import { ownerOf, refreshRates } from './tables'

/** Changes the silver of the run, and tells the client. */
export function addSilver({ push }: Host, run: Run, silver: number) {
  run.silver += silver
  push(20018, { silver: run.silver })
}

/** Takes a price off the silver; false, and no change, when there is too little. */
export function spend(host: Host, run: Run, price: number) {
  if (run.silver < price) return false
  if (price) addSilver(host, run, -price)
  return true
}

export const costOfRefresh = ({ refreshes }: Run) => refreshPrice(refreshes, refreshRates)

/** Pays for one more refresh with universal tickets; the first ones of a run are free. */
export function payRefresh({ account }: Host, run: Run) {
  if (!pay(account, { id: Currency.ticket, count: costOfRefresh(run) })) return false
  run.refreshes++
  return true
}

/** Takes one copy of something out of a list; false when there is none. */
export function takeOut<T>(list: T[], item: T) {
  const place = list.indexOf(item)
  if (place >= 0) list.splice(place, 1)
  return place >= 0
}

const chains = {
  _getLowRuneId: (id: number | string) => firstRune(String(id)),
  _getMaxRuneId(id: number | string): string {
    const next = nextRune(String(id))
    return next ? chains._getMaxRuneId(next) : String(id)
  },
}

/**
 * Gives a hero a rune in place of his own. One that he has already rises a level; false when it is at the highest, or
 * belongs to nobody in the lineup.
 */
export function gainRune({ lineup, runes }: Run, rune: string) {
  const hero = runeTable.get(rune)?.runeBelong ?? 0
  if (!lineup.includes(hero)) return false
  const used = runes.get(hero)
  if (judgeRune(rune, used ? [used] : [], chains) === 'full') return false
  const raised = used && firstRune(used) === firstRune(rune) ? nextRune(used) : undefined
  runes.set(hero, raised ?? rune)
  return true
}

/** Puts equipment into the bag, or sells it when the bag is full. */
export function gainEquipment(host: Host, run: Run, id: number) {
  if (!putInBag(run.gear, id)) addSilver(host, run, equipment.get(id)?.sold ?? 0)
}

/** Gives the run a card, or a rune when no card has this id. */
export function gainCardOrRune(run: Run, id: number) {
  if (ownerOf(id)) run.cards.push(id)
  else return gainRune(run, String(id))
  return true
}
