import type { Field, Host } from '../host'
import { hasEntered } from '../match/entry'
import { type Match, Phase, type Side, sideOf } from '../match/Match'
import { runningIn } from '../match/Matches'
import { countBonds } from '../match/rules/bonds'
import { bless } from '../match/rules/cards'
import { gearActions, Kind, kindOf, wornList } from '../match/rules/gear'
import { cardTable, firstRune, runeTable } from '../match/rules/tables'
import { tellCards } from '../match/tell'

/** Blessings from the bag work like the cards of these ids. */
const BLESSING_CARDS = 99001 - 12001

/** Equipment and runes in a match. */
export const gear: Field = {
  7301: ({ mode }, host) => {
    const match = runningIn(host.matches, mode)
    if (!match) return { code: -1 }
    hasEntered(host, match)
    const { worn, bag } = match.own.gear
    return { code: 1, mode, worn: wornList(worn), bag: [...bag].map(([bagPos, equipId]) => ({ bagPos, equipId })) }
  },
  7302: (ask, host) => act(host, ask, ({ gear }) => gearActions.wear(gear, ask.heroId, ask.bagPosition)),
  7303: (ask, host) => act(host, ask, ({ gear }) => gearActions.dismantle(gear, ask.heroId, ask.bagPosition)),
  7304: (ask, host) =>
    act(host, ask, ({ gear, random }) => gearActions.reset(gear, ask.heroId, ask.bagPosition, random)),
  7306: (ask, host) =>
    act(host, ask, (side, match) => {
      const { bagPosition: bagPos } = ask
      const id = side.gear.bag.get(bagPos)
      const card = cardTable.get((id ?? 0) + BLESSING_CARDS)
      if (!id) return { code: -1 }
      if (kindOf(id) !== Kind.blessing || !card) return { code: -2 }
      side.gear.bag.delete(bagPos)
      bless(match, side, card)
      return { code: 1, bagPos }
    }),
  7308: (ask, host) => {
    const { type, heroId, bagPosition, target } = ask
    return act(host, ask, ({ gear }) => gearActions.compose(gear, type, heroId, bagPosition, target))
  },
  7312: (ask, host) => act(host, ask, ({ gear }) => gearActions.move(gear, ask.fromPosition, ask.toPosition)),
  7316: (ask, host) => {
    const { heroId, equipId, bagPosition } = ask
    return act(host, ask, ({ gear }) => gearActions.takeOff(gear, heroId, equipId, bagPosition))
  },

  7310: (ask, host) => wornBy(host, ask, ({ gear }) => gear.worn),
  7311: (ask, host) => wornBy(host, ask, ({ wornBefore }) => wornBefore),

  7402: ({ uid, mode, heroId }, host) => {
    const match = runningIn(host.matches, mode)
    const rune = match && sideOf(match, uid)?.runes.get(heroId)
    const level = rune && runeTable.get(rune)?.runeLv
    return { uid, mode, heroId, runes: rune && level ? [{ runeId: firstRune(rune), level }] : [] }
  },
}

/** Does something with the player's equipment while his turn lasts. */
function act<T extends { code: number }>(
  host: Host,
  { mode }: { mode: number },
  action: (side: Side, match: Match) => T,
) {
  const match = runningIn(host.matches, mode)
  if (match?.phase !== Phase.play || match.own.finished) return { code: -3 }
  const answer = action(match.own, match)
  if (answer.code < 0) return { code: answer.code }
  if (answer.code === 2 || 'newEquipId' in answer) match.own.tally.composed++
  countBonds(match.own)
  tellCards(host, match, match.own)
  return { ...answer, mode }
}

function wornBy(host: Host, ask: { mode: number; opponentUid: number }, of: (side: Side) => Map<number, number[]>) {
  const match = runningIn(host.matches, ask.mode)
  const side = match && sideOf(match, ask.opponentUid)
  return side ? { code: 1, mode: ask.mode, worn: wornList(of(side)) } : { code: -1 }
}
