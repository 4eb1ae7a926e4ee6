import { gain, has, pay } from '../account/holdings'
import { amountOf, Currency } from '../amounts'
import type { Host } from '../host'
import type { Replies, Requests } from '../messages'
import { draw } from '../random'
import { constants, heroes } from '../world'
import { EASY, type Progress, type Stage } from './state'

const HEROES = 5
const ISLAND = 10
const KNIGHT = 12

const mapOf = ({ account }: Host, difficulty: number): Progress | undefined => account.adventure.maps[difficulty]

/** The player can go to cleared stages and to the next one, but not past an island whose box still waits. */
const isOpen = ({ cleared, boxes }: Progress, stage: number) => {
  const before = Math.floor((stage - 1) / ISLAND) * ISLAND
  return stage > 0 && stage <= cleared + 1 && (!before || boxes.includes(before) || stage <= cleared)
}

const isKnight = (id: number) => Number(heroes.get(id)?.profession === KNIGHT)

/** Draws the heroes who aren't locked. Knights come first, since the first places are those in front. */
function drawLineup({ account, random }: Host, locked: readonly number[] = []) {
  const others = [...account.heroes.keys()].filter(id => !locked.includes(id))
  const lineup = [...locked, ...draw(others, HEROES - locked.length, random)]
  return lineup.sort((a, b) => isKnight(b) - isKnight(a) || a - b)
}

/** A stage that the player can go to; its lineup is drawn when it is first asked for. */
export function stageAt(host: Host, difficulty: number, number: number): Stage | undefined {
  const map = mapOf(host, difficulty)
  if (!map || !isOpen(map, number)) return
  const stage = map.stages.get(number) ?? {
    lineup: drawLineup(host),
    isDrawn: true,
    since: host.now(),
    locked: [],
    props: new Set(),
  }
  map.stages.set(number, stage)
  return stage
}

const isCleared = (host: Host, difficulty: number, number: number) => number <= (mapOf(host, difficulty)?.cleared ?? 0)

export const boxRateOf = ({ isDrawn }: Stage) => (isDrawn ? 2 : 1)

/** Draws a new lineup for a stage that isn't cleared yet, for universal tickets. */
export function redraw(host: Host, { point, difficulty }: Requests[20040]): Replies[20040] {
  const stage = stageAt(host, difficulty, point)
  if (!mapOf(host, difficulty)) return { code: -5 }
  if (!stage) return { code: -6 }
  if (isCleared(host, difficulty, point)) return { code: -2 }
  const price = { id: Currency.ticket, count: constants.adv_modify_fightLineupCost_uc }
  if (!pay(host.account, price)) return { code: -1 }
  Object.assign(stage, { lineup: drawLineup(host, stage.locked), isDrawn: true, since: host.now() })
  return { code: 1, lineup: stage.lineup.join('|'), cost: `${price.id}|${price.count}` }
}

/** Sets the lineup that the player has chosen for a stage. */
export function replaceLineup(host: Host, { point, difficulty, heroes }: Requests[20047]): Replies[20047] {
  const stage = stageAt(host, difficulty, point)
  const isWhole = heroes.length === HEROES && new Set(heroes).size === HEROES
  const isSound = isWhole && heroes.every(id => host.account.heroes.has(id))
  if (!stage || isCleared(host, difficulty, point) || !isSound) return { code: -1 }
  Object.assign(stage, { lineup: [...heroes], isDrawn: false, since: host.now() })
  return { code: 1, stage: point, type: difficulty, heroes }
}

export function lockHeroes(host: Host, { stage: point, type, heroes }: Requests[20046]): Replies[20046] {
  const stage = stageAt(host, type, point)
  if (!stage || heroes.some(id => !stage.lineup.includes(id))) return { code: -1 }
  stage.locked = [...new Set(heroes)]
  return { code: 1, stage: point, type, heroes }
}

type PropRequest = Requests[20038]

const settings = constants.adv_prop as Record<string, { value: number; price: string; unlockStage: number }>

/** Buys help for the next run at a stage, or gives it back. Each kind is free until it was used once. */
export function tradeProp(
  host: Host,
  { point, difficulty, propIndex }: PropRequest,
  isBought: boolean,
): Replies[20038] {
  const { account } = host
  const stage = stageAt(host, difficulty, point)
  const prop = settings[propIndex]
  if (!mapOf(host, difficulty)) return { code: -2 }
  if (!stage) return { code: -1 }
  if (!prop) return { code: -3 }
  if (prop.unlockStage > account.adventure.maps[EASY].cleared) return { code: -7 }
  if (stage.props.has(propIndex) === isBought) return { code: -5 }
  const price = amountOf(prop.price)
  const isFree = !account.stagePropUses[propIndex - 1]
  if (isBought && !isFree && !has(account, price)) return { code: -6 }
  if (!isFree) gain(account, { ...price, count: isBought ? -price.count : price.count })
  if (isBought) stage.props.add(propIndex)
  else stage.props.delete(propIndex)
  return { code: 1, prop: propIndex }
}

/** Gives what lies in the box at the end of an island. */
export function takeBox(host: Host, { difficulty, island }: Requests[20035]): Replies[20035] {
  const map = mapOf(host, difficulty)
  if (!map || island < 1 || island % ISLAND || island > map.cleared) return { code: -1 }
  if (map.boxes.includes(island)) return { code: -3 }
  map.boxes.push(island)
  for (const text of constants.adv_stageLoopReward) gain(host.account, amountOf(text))
  return { code: 1, type: difficulty, stage: island }
}
