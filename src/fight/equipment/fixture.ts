/*
 * Sets up a match for tests without a network: `openMatch` fills the global `Data` with two
 * lineups, opens the real fight scene and swaps `game.server` for a recorder. A test then acts
 * through the returned object, with `drag` and `unfold` for the player's side and `receive` for
 * the server's, and checks `sent`, `tips` or the scene. `Data`, `Control` and `game` are shared
 * globals, so a second call overwrites the match of the first.
 */
import { vi } from 'vitest'
import constants from '../../../assets/constants.json'
import type { Replies } from '../../../practice/messages'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import type { Id } from '../../data/ids'
import { EquipGuideExplainOpenNumber } from '../../data/records/EquipGuideExplainOpenNumber'
import type { DisplayNode } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import '../../lobby'
import { receiver } from '../../net/fixture'
import { openScreens } from '../../script/fixture'
import { readers } from '..'
import type { FightScene } from '../scene/FightScene'
import type { DragonHero } from '../units/DragonHero'

/** For tests: a match in its real scene, a finger, and a scripted server. */

export const [OWN, ENEMY, RANKED, ADVENTURE] = [5001, 5002, 7, 6]

/** The player's heroes: two hunters, a mage, a knight and a priest. */
export const HEROES = [120701, 120201, 120301, 110201, 110101]
const ENEMIES = [130101, 130201]

const receive = receiver(...readers)

export function openMatch(model = RANKED) {
  // Spies of an earlier match are undone first, so that the new spy on `sTips` starts without old
  // calls.
  vi.restoreAllMocks()
  const hand = openScreens()
  Object.assign(EquipGuideExplainOpenNumber, { PVP: 1, PVE: 1 })
  const sent: unknown[][] = []
  game.server = { awaited: [], send: (...message: unknown[]) => sent.push(message) } as unknown as GameServer
  const tips = vi.spyOn(Control, 'sTips').mockReturnValue()
  const { room, user, enemy, temporary, fdUtils } = Data
  Object.assign(user, { uid: OWN, star_number: 500 })
  Object.assign(enemy, { uid: ENEMY })
  Object.assign(room, { model, isFight: true, round: 2, operationTime: 30 })
  // The index becomes the position, so the third id stands at position 2. Each call builds new
  // heroes with their own `equipArr`, so dressing a hero in one lineup leaves the others alone.
  const lineup = (ids: number[]) => ids.map((id, position) => ({ id, position, equipArr: [] as number[] }))
  Data.fightHero[0] = lineup(HEROES)
  temporary.lastFightHero = lineup(HEROES)
  // `gearOf` reads this lineup in the adventure, so it is filled whatever the model.
  Data.adventureUtils.adventureFightHero = lineup(HEROES)
  Data.fightEnemyHero = lineup(ENEMIES)
  room.selfPosArr = [1, 2, 3, 4, 5].map(place => constants.fight_position_xy.down[`${place as 1}`])
  room.enemyPosArr = ENEMIES.map((_, x) => ({ x, y: 1 }))
  fdUtils.isComplete = false
  temporary.scene = 'main'
  Control.showFightScene()
  hand.run(300)
  // Drops what was sent during the opening. The array is emptied in place because the fake `send`
  // and the returned object hold this same one.
  sent.length = 0
  const scene = temporary.fightScene as unknown as FightScene

  // A hero is aimed at half its size above its origin: a `heroSize` of 100 gives y = -50. Other
  // nodes are measured from their upper left corner, so one of 80 by 60 gives (40, 30).
  const point = (target: DisplayNode | DragonHero) =>
    'heroSize' in target
      ? target.toStage({ x: 0, y: -target.heroSize / 2 })
      : target.toStage({ x: target.width / 2, y: target.height / 2 })

  return {
    hand,
    sent,
    scene,
    /** Texts of the toasts. */
    tips: () => tips.mock.calls.map(([text]) => text),
    view: <T extends DisplayNode>(name: string) => sceneLayer.get(name) as unknown as T,
    unit: (id: Id) => scene.map.selfHeroArr[id] as DragonHero,

    /** Unfolds the bag or the supplies. */
    unfold(panel: 'bag' | 'supplies') {
      eventUtils.event(panel === 'bag' ? EventName.FIGHT_SHOW_BAG : EventName.SHOW_SUPPLY_PANEL)
      hand.run(300)
    },

    /** The finger takes something by its middle and lets it go over something else, once the panels stand still. */
    drag(from: DisplayNode, to: DisplayNode | DragonHero, ms = 300) {
      hand.run(200)
      // Both points are fixed before the press, so the finger doesn't follow a target that moves
      // during the drag.
      const [start, end] = [point(from), point(to)]
      hand.press(start.x, start.y)
      hand.step()
      hand.move(end.x, end.y)
      hand.run(ms)
      hand.release()
      hand.step()
    },

    /** The server answers. */
    receive<Message extends keyof Replies>(id: Message, fields: Replies[Message]) {
      receive(id, fields)
      // Some readers put their events off to the end of the frame, as `read_7312` does, so a step
      // follows before the test looks.
      hand.step()
    },
  }
}

export type Match = ReturnType<typeof openMatch>
