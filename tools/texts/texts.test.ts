import { cpSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { createServer, type Server } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { convertTexts } from './convert'
import { rebuildDictionary } from './rebuild'

let assets: string
let server: Server | undefined

beforeEach(() => {
  assets = mkdtempSync(join(tmpdir(), 'texts-'))
  for (const folder of ['i18n', 'texts']) {
    cpSync(join(import.meta.dirname, '../../assets', folder), join(assets, folder), { recursive: true })
  }
})

afterEach(() => {
  server?.close()
  rmSync(assets, { recursive: true })
})

const read = (file: string) => readFileSync(join(assets, file), 'utf8')

/** A text service with answers of its own. */
async function serve(answer: (txt: string) => unknown): Promise<string> {
  server = createServer(async (request, response) => {
    const { txt } = JSON.parse(Buffer.concat(await request.toArray()).toString())
    response.end(JSON.stringify(answer(txt)))
  })
  await new Promise<void>(done => server?.listen(0, '127.0.0.1', done))
  return `http://127.0.0.1:${(server.address() as AddressInfo).port}`
}

it('rebuilds the traditional dictionary and has every file converted in turn', async () => {
  rebuildDictionary(assets)
  expect(read('i18n/tw.json')).toBe(read('i18n/cn.json'))

  const lines: string[] = []
  const service = await serve(txt => ({ info: txt.replaceAll('战', '戰') }))
  await convertTexts(assets, service, line => lines.push(line))

  expect(lines).toHaveLength(5)
  expect(lines.at(-1)).toBe('全部转换完成.')
  expect(read('i18n/tw.json')).toBe(read('i18n/cn.json').replaceAll('战', '戰'))
  expect(read('texts/tw/guide.json')).toBe(read('texts/cn/guide.json').replaceAll('战', '戰'))
})

it('keeps a file whose converted text is no document any more, and stops there', async () => {
  const before = read('texts/tw/cardExplain.json')
  const lines: string[] = []
  const service = await serve(txt => ({ info: txt.includes('keyWords') ? '<html>' : txt }))
  await convertTexts(assets, service, line => lines.push(line))

  expect(lines).toEqual(['i18n/tw.json---> transform success.', '转换异常.'])
  expect(read('texts/tw/cardExplain.json')).toBe(before)
})
