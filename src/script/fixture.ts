import { vi } from 'vitest'
import words from '../../assets/i18n/cn.json'
import { readLayouts } from '../../tools/layouts'
import { readTables } from '../../tools/tables'
import { createStore } from '../boot/store'
import '../control'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { parseTables, type TableFile } from '../data/tables'
import { DisplayNode, loader, setLayouts } from '../engine'
import { png } from '../engine/fixture'
import { startHeadless } from '../engine/headless'
import { eventUtils } from '../framework/events'
import { type GameServer, game } from '../framework/game'
import { sceneLayer } from '../framework/sceneLayer'
import { fitScreen } from '../framework/startGame'
import '.'

/** Ids of the messages that were sent. */
export const sent: number[] = []

/** Real layers, layouts, tables, texts and screen control; of the pictures, only those named here have a size. */
export function openScreens(pictures: Record<string, [width: number, height: number]> = {}) {
  vi.spyOn(console, 'warn').mockReturnValue()
  const hand = startHeadless({ files: url => (pictures[url] ? png(...pictures[url]) : undefined) })
  eventUtils.clear()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  parseTables(readTables() as TableFile)
  setLayouts(readLayouts())
  fitScreen()
  sceneLayer.init()
  sent.length = 0
  game.server = { send: (id: number) => sent.push(id) } as unknown as GameServer
  loader.load(Object.keys(pictures).map(url => ({ url, type: 'image' })))
  hand.step()
  return hand
}

/** Something in a scene that can be pressed. */
export const box = (x: number, y: number, width = 200, height = 100) =>
  sceneLayer.layerOf('bottom').c.add(Object.assign(new DisplayNode(), { x, y, width, height, mouseThrough: false }))
