/*
 * Checks the way from built data files into the store, and the choice of language, on a headless
 * engine. `start` loads the named files; the tests then call the initialisers in their order of
 * dependence: the language first, because it gives the folder of tips and tables, then the
 * configuration and the tables. `page`, `loader` and `config` are shared between tests, so changes
 * to them carry over unless they are set anew.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeEach, describe, expect, it, vi } from 'vitest'
import settings from '../../assets/config.json'
import cardRows from '../../assets/tables/excel_battleCard211114.json'
import { buildTables, readWords } from '../../tools/tables'
import { traditional } from '../../tools/traditional'
import { createStore } from '../boot/store'
import { loader, page } from '../engine'
import { startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { eventUtils } from '../framework/events'
import { saveLocal } from '../framework/utils/storage'
import { dataFile } from './configFile'
import { Data } from './Data'
import { JsonUtils } from './JsonUtils'
import { LanguageUtils, setWords } from './LanguageUtils'

/**
 * Built once while the file is being read, before any test runs, and deleted after the last one.
 */
const out = mkdtempSync(join(tmpdir(), 'tables-'))
buildTables(out)
afterAll(() => rmSync(out, { recursive: true }))

/** Starts anew with the data files of the given folder. */
function start(files: string | ((url: string) => string), urls: [string, 'json' | 'text'][]) {
  const hand = startHeadless({ files })
  createStore()
  loader.load(urls.map(([url, type]) => ({ url: dataFile(url), type })))
  // Callers read the files as soon as this helper returns, so loading has to be finished within
  // these two steps.
  hand.step()
  hand.step()
}

describe('the files of a build', () => {
  it('fill the store in the language of the device', () => {
    start(out, [
      ['json/config.json', 'json'],
      ['json/tw/matchTips.json', 'text'],
      ['json/excel/in/tw/excel_json.json', 'text'],
    ])
    // The entry for zh-HK leads to the folder tw/, which is why the files above come from there.
    // Without a language set, `separator` throws.
    page.language = 'zh-HK'
    LanguageUtils.init()
    setWords(readWords('tw'))
    JsonUtils.initConfig()
    JsonUtils.init()

    expect(config.socketVersionAddress).toBe(settings.socket_version)
    expect(JsonUtils.mainNoticeUrl).toBe(settings.updateNoticeUrl)
    expect(Data.matchTipsArr).toHaveLength(8)
    const [{ cardID, cardName }] = cardRows
    expect(Data.cardDataArr[cardID]?.name).toBe(traditional(cardName))

    // `initExcel` parses the constants when it is called, so they must be set before it; the text
    // '10' comes out as the number 10.
    JsonUtils.config = { cardRoom_curAddCardNum_max: '10' }
    const engine = JsonUtils.initExcel()
    expect(engine.cardRoom_curAddCardNum_max).toBe(10)
    expect(engine.getHeroDataByHeroID('110101')?.race).toBe(51)
    expect(engine.array_heroLvBuff).toHaveLength(48)
  })

  it('are asked for again when one is missing or broken', () => {
    vi.spyOn(console, 'error').mockImplementation(() => {})
    const failed = vi.fn()
    eventUtils.on('socketFail', null, failed)
    // No configuration file is requested, so `initConfig` fires socketFail and returns. The tables
    // arrive but can't be decoded, so `init` drops them from the loader, and a later load can
    // fetch them again.
    start(url => (url.includes('excel') ? 'broken' : ''), [['json/excel/in/cn/excel_json.json', 'text']])
    LanguageUtils.init()
    JsonUtils.initConfig()
    expect(failed).toHaveBeenCalledOnce()
    expect([JsonUtils.init(), loader.has(dataFile('json/excel/in/cn/excel_json.json'))]).toEqual([false, false])
    eventUtils.clear()
    vi.restoreAllMocks()
  })
})

describe('the language', () => {
  beforeEach(() => startHeadless())

  // Columns: device, stored choice, fallback number, then the expected language, folder and server
  // code. A stored choice beats the device. An unknown code such as en-US takes the fallback,
  // where 1 means traditional and any other number, such as 7, simplified.
  it.each([
    ['zh-CN', '', 0, 'zh-CN', 'cn/', 'cn'],
    ['zh-HK', '', 0, 'zh-TW', 'tw/', 'tc'],
    ['zh-HK', 'zh-CN', 1, 'zh-CN', 'cn/', 'cn'],
    ['en-US', '', 0, 'zh-CN', 'cn/', 'cn'],
    ['en-US', '', 1, 'zh-TW', 'tw/', 'tc'],
    ['en-US', 'en-US', 7, 'zh-CN', 'cn/', 'cn'],
  ])(
    'of a %s device that stored "%s", with the fallback %s, is %s',
    (device, stored, code, language, folder, server) => {
      start(() => JSON.stringify({ defaultLanguageCode: code }), [['json/config.json', 'json']])
      page.language = device
      if (stored) saveLocal('local_saved_language', stored)
      LanguageUtils.init()
      expect([LanguageUtils.language, LanguageUtils.separator]).toEqual([language, folder])
      expect(LanguageUtils.serverLang(LanguageUtils.language)).toBe(server)
      expect(LanguageUtils.othersKeyword).toEqual([folder === 'cn/' ? 'tw/' : 'cn/'])
    },
  )
  it('of a start without settings is that of the edition', () => {
    page.language = 'en-US'
    // Without a configuration file the fallback is `Number(config.os)`: 0 gives zh-CN, 1 gives
    // zh-TW. The second pass works because `init` first resets the remembered index to -1.
    const languages = [false, true].map(os => {
      config.os = os
      LanguageUtils.init()
      return LanguageUtils.language
    })
    // Reset before the check, so that a failure can't leave the overseas edition set for later
    // tests.
    config.os = false
    expect(languages).toEqual(['zh-CN', 'zh-TW'])
  })
})
