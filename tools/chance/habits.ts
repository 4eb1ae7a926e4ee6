/*
 * Works out from the scene on show which moves make sense now, as one place to tap or a pair of
 * places, from and to. Picking heroes comes before the fight, and undefined means that neither
 * offers a move at this moment.
 */
import { Phase } from '../../practice/match/Match'
import { Data } from '../../src/data/Data'
import { valuesOf } from '../../src/data/keyed'
import { type DisplayNode, stage } from '../../src/engine'
import type { FightBag } from '../../src/fight/equipment/FightBag'
import type { ItemFightBag } from '../../src/fight/equipment/ItemAdventureGridEquip'
import type { FightScene } from '../../src/fight/scene/FightScene'
import type { FightSupply } from '../../src/fight/supplies/FightSupply'
import type { ItemSupply } from '../../src/fight/supplies/ItemSupply'
import { sceneLayer } from '../../src/framework/sceneLayer'
import { BanPickData } from '../../src/match/pick/BanPickData'
import type { FightPickScene } from '../../src/match/pick/FightPickScene'
import { isTurnOf, self } from '../../src/match/pick/sides'
import type { Client } from '../client'
import type { Move } from './moves'
import { nameOf, type Place } from './places'

/**
 * The centre is converted from the node's own coordinates, so nested nodes give stage positions
 * too.
 */
const middle = (node: DisplayNode): Place => ({
  name: nameOf(node),
  ...node.toStage({ x: node.width / 2, y: node.height / 2 }),
})

/** Picks heroes until there are enough, and confirms them. */
function pickMoves({ btn_sure, list_pool }: FightPickScene): Move[] | undefined {
  if (!isTurnOf(self) || !list_pool.visible) return
  const { choiceList, choiceNumber } = BanPickData
  // With 2 of 3 heroes chosen each cell is a move; with 3 of 3 only the confirmation is left.
  return choiceList.length === choiceNumber ? [[middle(btn_sure)]] : list_pool.cells.map(cell => [middle(cell)])
}

/** Buys what the open shop offers, or puts on what lies in the open bag. */
function gearMoves(heroes: Place[]): Move[] {
  const bag = sceneLayer.shown<FightBag>('FightBag')
  const shop = sceneLayer.shown<FightSupply>('FightSupply')
  // Cells without an equipId hold nothing to put on.
  const worn = bag?.state ? (bag.list.cells as ItemFightBag[]).filter(({ equipId }) => equipId) : []
  const sold = shop?.state ? (shop.list.cells as ItemSupply[]).filter(({ visible }) => visible) : []
  // Each item is paired with each hero: 2 items and 3 heroes give 6 moves, and no heroes give
  // none.
  return [...worn, ...sold.map(({ icon }) => icon)].flatMap(item => heroes.map((hero): Move => [middle(item), hero]))
}

/**
 * Moves of a sensible player: he picks heroes, plays a card or throws it away, lets two heroes change places, equips
 * them, or ends the turn.
 */
export function habits({ practice }: Client): Move[] | undefined {
  const picking = sceneLayer.shown<FightPickScene>('FightPickScene')
  if (picking) return pickMoves(picking)
  const { hand, map } = (Data.temporary.fightScene as FightScene | undefined) ?? {}
  if (!map || !hand?.onDisplay || practice.running?.phase !== Phase.play) return
  const { btn_over, discard_left, itemArr } = hand
  const board = { name: 'the board', x: stage.width / 2, y: stage.height / 2 }
  // While this button shows, it is the only move, whatever cards or gear there are.
  if (btn_over.visible) return [[middle(btn_over)]]
  // A negative y lies above the unit's origin: a heroSize of 80 aims 40 above it.
  const heroes = valuesOf(map.selfHeroArr).map(unit => ({
    name: nameOf(unit),
    ...unit.toStage({ x: 0, y: -unit.heroSize / 2 }),
  }))
  // The board is listed twice, so an even draw plays a card twice as often as it discards one: 5
  // cards give 10 moves to the board and 5 to the discard pile.
  const cards = itemArr.flatMap(card => [board, board, middle(discard_left)].map((to): Move => [middle(card), to]))
  return [...gearMoves(heroes), ...cards, [heroes[0], heroes[1]]]
}
