/*
 * Puts the shared client state in place in a fixed order: the headless engine first, then a fresh
 * store, then texts, tables and layouts, and last the stage and its layers.
 */
import words from '../../assets/i18n/cn.json'
import { readLayouts } from '../../tools/layouts'
import { readTables } from '../../tools/tables'
import { JsonUtils } from '../data/JsonUtils'
import { LanguageUtils, setWords } from '../data/LanguageUtils'
import { parseTables } from '../data/tables'
import { page, setLayouts } from '../engine'
import { startHeadless } from '../engine/headless'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { fitScreen } from '../framework/startGame'
import { createStore } from './store'

/** Sets up what every screen needs: a phone without a window, an empty store, real tables, texts and layouts. */
export function openClient(options?: Parameters<typeof startHeadless>[0]) {
  const hand = startHeadless(options)
  page.isAndroid = true
  // Listeners outlive a test, so those of an earlier one would still answer.
  eventUtils.clear()
  createStore()
  setWords(words)
  LanguageUtils.language = LanguageUtils.CHINESE
  JsonUtils.dataSource = readTables()
  parseTables(JsonUtils.dataSource)
  setLayouts(readLayouts())
  fitScreen()
  sceneLayer.init()
  // The caller moves the game on with it, as in `hand.run(50)`.
  return hand
}
