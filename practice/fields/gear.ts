/*
 * Handles equipment and runes for two kinds of owner: the player's side in a running match, and an
 * adventure run between its fights. Changes to worn pieces and the bag mostly go through act(),
 * which picks the owner, checks the turn in a match, carries out the given action and then
 * refreshes bonds and cards. Selling for silver and rune stones bypass it and work on the run
 * alone. The queries for worn pieces and runes change nothing.
 */
import { addSilver, gainRune } from '../adventure/holdings'
import type { Field, Host } from '../host'
import { hasEntered } from '../match/entry'
import { type Gear, lineupOf, type Match, Mode, Phase, type Side, sideOf } from '../match/Match'
import { runningIn } from '../match/Matches'
import { countBonds } from '../match/rules/bonds'
import { bless } from '../match/rules/cards'
import { gearActions, Kind, kindOf, wornList } from '../match/rules/gear'
import { cardTable, equipment, firstRune, runeTable } from '../match/rules/tables'
import { tellCards } from '../match/tell'
import type { Random } from '../random'

/** Added to the id of a blessing from the bag, it gives the id of the card with the same effects. */
const BLESSING_CARDS = 99001 - 12001

/** Equipment and runes in a match. */
export const gear: Field = {
  7301: ({ mode }, host) => {
    const match = runningIn(host.matches, mode)
    // The gear of a running match takes precedence; the run's is used only when there is no match.
    const gear = match?.own.gear ?? runIn(host, mode)?.gear
    if (!gear) return { code: -1 }
    // This query has an effect as well: during a match it reports the player as entered.
    if (match) hasEntered(host, match)
    const { worn, bag } = gear
    return { code: 1, mode, worn: wornList(worn), bag: [...bag].map(([bagPos, equipId]) => ({ bagPos, equipId })) }
  },
  7302: (ask, host) =>
    act(host, ask, owner => {
      // wear receives only the gear, so whether the hero belongs to the owner's lineup has to be
      // checked here.
      const isFielded = heroesOf(owner).includes(ask.heroId)
      return isFielded ? gearActions.wear(owner.gear, ask.heroId, ask.bagPosition) : { code: -1 }
    }),
  7303: (ask, host) => act(host, ask, ({ gear }) => gearActions.dismantle(gear, ask.heroId, ask.bagPosition)),
  7304: (ask, host) =>
    act(host, ask, ({ gear, random }) => gearActions.reset(gear, ask.heroId, ask.bagPosition, random)),
  7306: (ask, host) =>
    act(host, ask, (side, match) => {
      const { bagPosition: bagPos } = ask
      const id = side.gear.bag.get(bagPos)
      // The offset is 87000, so blessing 12003 leads to card 99003. An empty slot is looked up as
      // id 0 and refused by the next test.
      const card = cardTable.get((id ?? 0) + BLESSING_CARDS)
      // Only a match side has a record, so a blessing can't be used from a run between fights.
      if (!id || !('record' in side) || !match) return { code: -1 }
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

  /** Only the adventure buys equipment back and has rune stones. */
  7315: ({ mode, bagPosition: bagPos }, host) => {
    const run = runIn(host, mode)
    // An empty slot, an unknown piece and a piece without a sale value all leave sold empty or
    // zero and are refused together.
    const { sold } = equipment.get(run?.gear.bag.get(bagPos) ?? 0) ?? {}
    if (!run || !sold) return { code: -1 }
    run.gear.bag.delete(bagPos)
    addSilver(host, run, sold)
    return { code: 1, mode, bagPos, coins: sold }
  },
  7318: ({ mode, bagPosition: bagPos, runeId }, host) => {
    const run = runIn(host, mode)
    // gainRune stands last because it changes the run: it is reached only when the slot holds a
    // rune stone, and the stone is removed only if the rune was accepted.
    if (!run || kindOf(run.gear.bag.get(bagPos)) !== Kind.runeStone || !gainRune(run, firstRune(runeId)))
      return { code: -1 }
    run.gear.bag.delete(bagPos)
    return { code: 1, mode, bagPos, runeId }
  },

  7402: ({ uid, mode, heroId }, host) => {
    const match = runningIn(host.matches, mode)
    const rune = (match ? sideOf(match, uid) : runIn(host, mode))?.runes.get(heroId)
    const level = rune && runeTable.get(rune)?.runeLv
    // The rune is sent as its firstRune id together with its level. Without a rune or a known
    // level the list is empty.
    return { uid, mode, heroId, runes: rune && level ? [{ runeId: firstRune(rune), level }] : [] }
  },
}

/** The run of an adventure, whose heroes can be equipped between its fights, too. */
const runIn = ({ account }: Host, mode: number) => (mode === Mode.adventure ? account.adventure.run : undefined)

/**
 * Actions must cope with both forms. The run's form has no match state, which is why 7306 tests
 * for a record first.
 */
type Owner = Side | { gear: Gear; lineup: readonly number[]; random: Random }

/**
 * A lineup field marks the run's form, which already holds plain hero ids; for a match side they
 * are drawn from its heroes.
 */
const heroesOf = (owner: Owner) => ('lineup' in owner ? owner.lineup : lineupOf(owner).map(({ heroID }) => heroID))

/** Carries out an action with the player's equipment; in a fight only while his turn lasts. */
function act<T extends { code: number }>(
  host: Host,
  { mode }: { mode: number },
  action: (owner: Owner, match?: Match) => T,
) {
  const match = runningIn(host.matches, mode)
  const run = runIn(host, mode)
  // Between fights there is no turn to check and there are no bonds or cards to refresh, so the
  // action's answer goes straight back.
  if (!match && run) {
    const answer = action({ gear: run.gear, lineup: run.lineup, random: host.random })
    return answer.code < 0 ? { code: answer.code } : { ...answer, mode }
  }
  if (match?.phase !== Phase.play || match.own.finished) return { code: -3 }
  const answer = action(match.own, match)
  if (answer.code < 0) return { code: answer.code }
  // Code 2 and an answer with newEquipId both mean that a piece was composed, whichever action led
  // to it.
  if (answer.code === 2 || 'newEquipId' in answer) match.own.tally.composed++
  // Bonds are recounted after the action, which may have changed what heroes wear, and before
  // tellCards, so that the pushed state includes them.
  countBonds(match.own)
  tellCards(host, match, match.own)
  return { ...answer, mode }
}

/**
 * The callback chooses between the present and the earlier equipment, so 7310 and 7311 share the
 * lookup of the side. A missing match or side gives -1.
 */
function wornBy(host: Host, ask: { mode: number; opponentUid: number }, of: (side: Side) => Map<number, number[]>) {
  const match = runningIn(host.matches, ask.mode)
  const side = match && sideOf(match, ask.opponentUid)
  return side ? { code: 1, mode: ask.mode, worn: wornList(of(side)) } : { code: -1 }
}
