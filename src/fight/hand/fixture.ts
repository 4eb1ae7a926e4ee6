import { vi } from 'vitest'
import words from '../../../assets/i18n/cn.json'
import type { Replies } from '../../../practice/messages'
import { replies } from '../../../practice/wire/catalogue'
import { readLayouts } from '../../../tools/layouts'
import { readTables } from '../../../tools/tables'
import { createStore } from '../../boot/store'
import { Control } from '../../control/Control'
import { Data, type FightScene } from '../../data/Data'
import { LanguageUtils, setWords } from '../../data/LanguageUtils'
import { parseTables } from '../../data/tables'
import { DisplayNode, setLayouts, stage } from '../../engine'
import { startHeadless } from '../../engine/headless'
import { eventUtils } from '../../framework/events'
import { type GameServer, game } from '../../framework/game'
import { sceneLayer } from '../../framework/sceneLayer'
import { addReaders, Net, Vesk_read } from '../../net'
import '..'
import '../../script'
import { readers } from '../readers'
import { SelfHand } from './SelfHand'

/** For tests: a running fight with the player's hand on the screen, and a server that is scripted. */

export const [OWN, ENEMY, MODE] = [5001, 5002, 7]

const [layouts, tables] = [readLayouts(), readTables()]
addReaders(...readers)
const net = new Net()
net.registeReadList(Vesk_read)

/** The message arrives. */
export const receive = <Id extends keyof Replies>(id: Id, fields: Replies[Id]) =>
  net.readList.get(id)?.(replies.encode(id, fields))

export function openTable() {
  vi.restoreAllMocks()
  vi.spyOn(console, 'warn').mockReturnValue()
  const finger = startHeadless({ files: () => undefined })
  eventUtils.clear()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  setLayouts(layouts)
  parseTables(tables)
  sceneLayer.init()
  /** Requests, and what the screens were asked for. */
  const sent: unknown[][] = []
  const asked: unknown[][] = []
  game.server = { send: (...message: unknown[]) => sent.push(message) } as unknown as GameServer
  const note =
    (name: string | symbol) =>
    (...args: unknown[]) => {
      asked.push([name, ...args])
    }
  Object.setPrototypeOf(Control, new Proxy({}, { get: (_, name) => (/State$/.test(String(name)) ? 0 : note(name)) }))
  Object.assign(Data.user, { uid: OWN, star_number: 60 })
  Object.assign(Data.enemy, { uid: ENEMY, openGroup: 1 })
  Object.assign(Data.room, { model: MODE, isFight: true, round: 1 })
  Data.temporary.scene = 'fight'

  const cover = Object.assign(new DisplayNode(), { width: 1080, height: 1920 })
  const scene = stage.add(new DisplayNode())
  const hand = new SelfHand(1080, 1920)
  Data.temporary.fightScene = Object.assign(scene, {
    getCardLayer: () => ({ selfHand: hand, enemyHand: { completeWait() {} } }),
    showGrayMark: () => scene.add(cover),
    clearGrayMark: () => cover.detach(),
    hidePlayGuide() {},
    showPlayGuide: note('showPlayGuide'),
    growCombatPrompt: note('growCombatPrompt'),
  }) as unknown as FightScene
  scene.add(hand)
  hand.y = 1920 - hand.height * hand.scaleY
  asked.length = 0
  return { finger, hand, sent, asked, scene, cover }
}

export type Table = ReturnType<typeof openTable>
