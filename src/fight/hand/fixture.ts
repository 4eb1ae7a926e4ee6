/*
 * Builds the fight that the tests of the hand run in. `openTable` replaces the server and the
 * screens with recorders, fills in the players and the room, and puts a real `SelfHand` on the
 * stage. Tests then steer it with `finger` and `receive` and read `sent` and `asked`.
 */
import { vi } from 'vitest'
import { openClient } from '../../boot/fixture'
import { Control } from '../../control/Control'
import { Data, type FightScene } from '../../data/Data'
import { DisplayNode, stage } from '../../engine'
import { type GameServer, game } from '../../framework/game'
import { receiver } from '../../net/fixture'
import '..'
import '../../script'
import { readers } from '../readers'
import { SelfHand } from './SelfHand'

/** For tests: a running fight with the player's hand on the screen, and a server that is scripted. */

export const [OWN, ENEMY, MODE] = [5001, 5002, 7]

/** Lets a message of the server arrive. */
export const receive = receiver(...readers)

export function openTable() {
  vi.restoreAllMocks()
  vi.spyOn(console, 'warn').mockReturnValue()
  const finger = openClient({ files: () => undefined })
  /** Requests to the server, and what the screens were asked for. */
  const sent: unknown[][] = []
  const asked: unknown[][] = []
  game.server = { send: (...message: unknown[]) => sent.push(message) } as unknown as GameServer
  const note =
    (name: string | symbol) =>
    (...args: unknown[]) => {
      asked.push([name, ...args])
    }
  // As the prototype, the proxy answers for whatever `Control` does not have itself. Names that
  // end in `State` read as 0; any other name gives a function that records its call in `asked`.
  Object.setPrototypeOf(Control, new Proxy({}, { get: (_, name) => (/State$/.test(String(name)) ? 0 : note(name)) }))
  Object.assign(Data.user, { uid: OWN, star_number: 60 })
  Object.assign(Data.enemy, { uid: ENEMY, openGroup: 1 })
  Object.assign(Data.room, { model: MODE, isFight: true, round: 1 })
  Data.temporary.scene = 'fight'

  const cover = Object.assign(new DisplayNode(), { width: 1080, height: 1920 })
  const scene = stage.add(new DisplayNode())
  const hand = new SelfHand(1080, 1920)
  Data.temporary.fightScene = Object.assign(scene, {
    hand,
    getCardLayer: () => ({ selfHand: hand, enemyHand: { completeWait() {} } }),
    showGrayMark: () => scene.add(cover),
    clearGrayMark: () => cover.detach(),
    hidePlayGuide() {},
    removeHeroInfoPanel() {},
    makeRoom() {},
    showPlayGuide: note('showPlayGuide'),
    growCombatPrompt: note('growCombatPrompt'),
    showLookRecordCardPanel: note('showLookRecordCardPanel'),
  }) as unknown as FightScene
  scene.add(hand)
  // The scaled lower edge of the hand meets the lower edge of the screen.
  hand.y = 1920 - hand.height * hand.scaleY
  // Calls made while the table was set up do not count. The array is emptied in place because
  // `note` keeps writing to this one.
  asked.length = 0
  return { finger, hand, sent, asked, scene, cover }
}

export type Table = ReturnType<typeof openTable>
