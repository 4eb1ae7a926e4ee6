/*
 * Builds a client into a temporary folder and runs the conversion on it against a real local
 * service whose converter each test chooses. Both tests share that folder, so the second sees what
 * the first has written.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, afterEach, beforeAll, beforeEach, expect, it } from 'vitest'
import { buildTables } from '../tables'
import { convertTexts } from './convert'
import { rebuildDictionary } from './rebuild'
import { startTextService } from './service'

let client: string
let lines: string[]
let close: (() => void) | undefined

beforeAll(() => {
  client = mkdtempSync(join(tmpdir(), 'texts-'))
  buildTables(client)
})
afterAll(() => rmSync(client, { recursive: true }))

beforeEach(() => {
  lines = []
})
// Runs after a failed test too, so no server is left listening.
afterEach(() => close?.())

const read = (file: string) => readFileSync(join(client, 'json', file), 'utf8')

/** Converts the texts of the client with a service that answers like this. */
async function convertWith(convert: (text: string) => string) {
  const service = await startTextService(convert)
  close = service.close
  return convertTexts(client, service.address, line => lines.push(line))
}

it('rebuilds the traditional dictionary and has every file converted in turn', async () => {
  rebuildDictionary(client)
  expect(read('i18n/tw.json')).toBe(read('i18n/cn.json'))

  // Changing a single character makes the expected result easy to derive from the simplified
  // files.
  expect(await convertWith(text => text.replaceAll('战', '戰'))).toBe(true)
  expect(lines).toEqual([
    'json/i18n/tw.json---> transform success.',
    'json/cn/cardExplain.json---> transform success.',
    'json/cn/guide.json---> transform success.',
    'json/cn/matchTips.json---> transform success.',
    '全部转换完成.',
  ])
  for (const file of ['i18n/?.json', '?/cardExplain.json', '?/guide.json', '?/matchTips.json']) {
    expect(read(file.replace('?', 'tw'))).toBe(read(file.replace('?', 'cn')).replaceAll('战', '戰'))
  }
})

it('keeps a file whose converted text is no document any more, and stops there', async () => {
  const before = read('tw/cardExplain.json')
  // Only the card texts contain keyWords, so the dictionary is replaced first and the second
  // answer fails to parse. Nothing is written before that check.
  expect(await convertWith(text => (text.includes('keyWords') ? '<html>' : text))).toBe(false)
  expect(lines).toEqual(['json/i18n/tw.json---> transform success.', '转换异常.'])
  expect(read('tw/cardExplain.json')).toBe(before)
})
