import { kindNumber } from '../../src/adventure/events/kinds'
import type { Host } from '../host'
import { type Match, standing } from '../match/Match'
import { firstRune, runeTable } from '../match/rules/tables'
import type { Replies } from '../messages'
import { draw } from '../random'
import { equipmentOf, finish, runesFor } from './events'
import { addSilver, costOfRefresh, gainEquipment, gainRune, payRefresh, takeOut } from './holdings'
import type { LevelUp, Run } from './state'
import { cardsOf, levelAt, silverWith } from './tables'

/** What a victory brings, by the kind of its opponent. */
const VICTORIES = {
  enemyNormal: { exp: 25, silver: 30 },
  bossNormal: { exp: 45, silver: 60 },
  bossFinal: { exp: 60, silver: 0 },
}

const CHANCE_OF_RUNE = 0.4
const SILVER_OF_LEVEL = 25
/** Every third level lets the player remove a card, or brings one more refill each round. */
const SPECIAL = 3

type Victory = keyof typeof VICTORIES

/** Settles a fight of the run; gives the fields that its result adds to the message. */
export function settleFight(host: Host, { own }: Match, won: boolean): Partial<Replies[4010]> {
  const { run } = host.account.adventure
  const event = run && [...run.board.values()].find(({ id }) => id === run.fighting)
  if (!run || !event) return {}
  run.fighting = undefined
  run.hasFought ||= won || !standing(own)
  const { kind } = event
  const common = { eventType: kindNumber(kind), refreshCost: costOfRefresh(run) }
  if (!won) {
    run.alive = false
    return { ...common, money: 0, equipId: 0, runeId: '0', levelUp: 0, newExp: run.exp }
  }
  const { exp, silver } = VICTORIES[kind as Victory]
  const level = levelAt(run.exp)
  run.exp += exp
  const isFinal = kind === 'bossFinal'
  run.gains = isFinal ? undefined : spoils(host, run, silver)
  if (levelAt(run.exp) > level && !isFinal) run.levelUp = newLevel(host, run)
  if (isFinal) {
    run.canSettle = true
    run.board.clear()
  } else finish(host, run, event)
  const { levelUp, gains = { silver: 0, equipId: 0, runeId: '0' } } = run
  return {
    ...common,
    money: gains.silver,
    equipId: gains.equipId,
    runeId: gains.runeId,
    levelUp: Number(!!levelUp),
    ...(levelUp && {
      extraDraws: Number(levelUp.isSpecial),
      cardDeletions: Number(levelUp.isSpecial),
      extraCurrency: levelUp.silver,
      cards: levelUp.cards,
    }),
    newExp: run.exp,
  }
}

function spoils({ random }: Host, run: Run, silver: number) {
  const raises = (rune: string) => {
    const used = run.runes.get(runeTable.get(rune)?.runeBelong ?? 0)
    return !used || firstRune(used) === rune
  }
  const [equip] = draw(equipmentOf(run.isDivine), 1, random)
  const [rune] = random() < CHANCE_OF_RUNE ? draw(runesFor(run).filter(raises), 1, random) : []
  const money = silverWith([...run.blessings, ...run.pacts], silver + 10 * run.chapter)
  return { silver: money, equipId: equip.equipID, runeId: rune ?? '0' }
}

function newLevel({ random }: Host, run: Run): LevelUp {
  const isSpecial = levelAt(run.exp) % SPECIAL === 0
  return isSpecial
    ? { isSpecial, silver: 0, cards: [] }
    : { isSpecial, silver: SILVER_OF_LEVEL, cards: draw(cardsOf(run.lineup), 1, random) }
}

/** Gives the player what the last fight has brought, but only once; returns the silver. */
export function takeGains(host: Host, run: Run): number[] {
  const { gains } = run
  run.gains = undefined
  if (!gains) return []
  gainEquipment(host, run, gains.equipId)
  gainRune(run, gains.runeId)
  addSilver(host, run, gains.silver)
  return [gains.silver]
}

/** Exchanges the equipment that a fight has brought, for universal tickets, as long as it isn't taken. */
export function refreshGains(host: Host, run: Run): Replies[20023] {
  if (!run.alive) return { code: -4 }
  if (!run.gains) return { code: -2 }
  if (!payRefresh(host, run)) return { code: -3 }
  const others = equipmentOf(run.isDivine).filter(({ equipID }) => equipID !== run.gains?.equipId)
  run.gains.equipId = draw(others, 1, host.random)[0].equipID
  return { code: 1, equipId: run.gains.equipId, cost: costOfRefresh(run) }
}

/** Gives a card and silver for a new level; `given` is a card of the run that the player exchanges for it. */
export function takeLevel(host: Host, run: Run, given = 0): Replies[20059] {
  const { levelUp } = run
  if (!levelUp || levelUp.isSpecial || (given && !takeOut(run.cards, given))) return { code: -1 }
  run.levelUp = undefined
  const [gainedCardId] = levelUp.cards
  run.cards.push(gainedCardId)
  addSilver(host, run, levelUp.silver)
  return { code: 1, gainedCardId, givenCardId: given }
}

/** Puts other cards on offer for a new level, for universal tickets. */
export function refreshLevel(host: Host, run: Run): Replies[20029] {
  const { levelUp } = run
  if (!levelUp || levelUp.isSpecial) return { code: -1 }
  if (!payRefresh(host, run)) return { code: -2 }
  const others = cardsOf(run.lineup).filter(card => !levelUp.cards.includes(card))
  levelUp.cards = draw(others, levelUp.cards.length, host.random)
  return { code: 1, cards: levelUp.cards, cost: costOfRefresh(run) }
}

/** Settles a special level: removes a card, or adds a refill to each round when none is named. */
export function takeSpecialLevel(run: Run, removed?: number) {
  if (!run.levelUp?.isSpecial) return -1
  if (removed !== undefined && !takeOut(run.cards, removed)) return -1
  if (removed === undefined) run.refills++
  run.levelUp = undefined
  return 1
}

/** Settles a level whose choice the player has left open with the reward that needs none. */
export function closeLevel(host: Host, run: Run) {
  if (run.levelUp?.isSpecial) takeSpecialLevel(run)
  else takeLevel(host, run)
}
