import { vi } from 'vitest'
import words from '../../assets/i18n/cn.json'
import type { Replies } from '../../practice/messages'
import { replies } from '../../practice/wire/catalogue'
import { readLayouts } from '../../tools/layouts'
import { readTables } from '../../tools/tables'
import { createStore } from '../boot/store'
import { Control } from '../control/Control'
import { Data } from '../data/Data'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { parseTables, type TableFile } from '../data/tables'
import { page, setLayouts } from '../engine'
import { startHeadless } from '../engine/headless'
import { eventUtils } from '../framework/events'
import { type GameServer, game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { fitScreen } from '../framework/startGame'
import { addReaders, Net, type ReaderGroup, Vesk_read } from '../net'
import '../script'
import '.'

/** Screens that were opened and requests that were sent, in order. */
export let done: string[] = []

export const forget = () => {
  done = []
}

const note = (name: string, args: unknown[]) =>
  done.push([name, ...args.filter(arg => !['function', 'object'].includes(typeof arg))].join(' '))

/** The lobby's room on a phone of this width: real layouts and tables, no pictures, and nobody behind the screens. */
export function openLobby(width = 1080) {
  vi.spyOn(console, 'warn').mockReturnValue()
  const hand = startHeadless({ files: () => undefined, width, height: 1920 })
  page.isAndroid = true
  eventUtils.clear()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  parseTables(readTables() as TableFile)
  setLayouts(readLayouts())
  fitScreen()
  sceneLayer.init()
  forget()
  const operation =
    (_: object, name: string) =>
    (...args: unknown[]) =>
      note(name, args)
  Object.setPrototypeOf(Control, new Proxy({}, { get: operation }))
  game.server = { send: (id: number, ...args: unknown[]) => note(String(id), args) } as unknown as GameServer
  Data.temporary.scene = 'main'
  return hand
}

export const show = <View>(name: string, ...args: unknown[]) => sceneLayer.add(name, args) as View

/** Messages of the server, as these readers take them. */
export function listen(readers: ReaderGroup[]) {
  addReaders(...readers)
  const net = new Net()
  net.registeReadList(Vesk_read)
  return <Id extends keyof Replies>(id: Id, fields: Replies[Id]) => {
    forget()
    net.readList.get(id)?.(replies.encode(id, fields))
    return done
  }
}
