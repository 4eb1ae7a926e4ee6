/*
 * Checks how the loader fetches files that a release has packed or renamed. A headless host serves
 * a bundle of three small files and notes the addresses in `reads`; `load` runs a list to its end
 * and gives the number of its files that are held. Single tests damage the bundle, hold answers
 * back or let a real server stall.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { beforeEach, expect, test, vi } from 'vitest'
import { type FileEntry, loader, sound } from '..'
import { png } from '../fixture'
import { type Hand, startHeadless } from '../headless'
import { host, useHost } from '../host'
import { request } from './request'

const picture = png(8, 4)
const small: Record<string, Uint8Array> = {
  'one.txt': new TextEncoder().encode('战'),
  'two.txt': new TextEncoder().encode('two'),
  'three.png': picture,
}
/**
 * The bundle has no index of its own: files are cut out by position, so the order here has to
 * match `sizes`. Both texts take 3 bytes, so the picture starts at byte 6.
 */
const whole = Buffer.concat(Object.values(small))
const sizes = Object.entries(small).map(([path, { length }]) => [path, length])
const entries: FileEntry[] = [
  { url: 'one.txt?v=1', type: 'text' },
  { url: 'two.txt?v=1', type: 'text' },
  { url: 'three.png?v=1', type: 'image' },
  { url: 'large.txt', type: 'text' },
]

let hand: Hand
let reads: string[]
let bundle: Uint8Array | undefined
beforeEach(() => {
  reads = []
  bundle = whole
  vi.spyOn(console, 'warn').mockReturnValue()
  hand = startHeadless({
    files(url) {
      reads.push(url)
      // Turns a stamped name back into its path: "assets/two.1.txt" becomes "two.txt".
      const path = url.split('?')[0].replace(/^assets\/(\w+)\.1/, '$1')
      if (path === 'release.json')
        return JSON.stringify({ bundles: { 'small.bin': sizes }, stamps: { 'two.txt': '1', 'large.txt': '1' } })
      return path === 'small.bin' ? bundle : (small[path] ?? path)
    },
  })
  loader.useRelease('release.json')
  hand.step()
  reads = []
})

function load(list: FileEntry[]) {
  const done = vi.fn()
  loader.load(list, { done })
  hand.run(50)
  expect(done).toHaveBeenCalledTimes(1)
  return list.filter(({ url }) => loader.has(url)).length
}

test('small files come in one bundle, which is not fetched again for a file that was dropped', () => {
  expect([load(entries), reads]).toEqual([4, ['small.bin', 'assets/large.1.txt']])
  expect(loader.get('one.txt?v=1')).toBe('战')
  loader.drop('two.txt?v=1')
  // The dropped file is opened again from the bytes kept of the bundle, so the number of reads
  // stays at 2.
  expect([load(entries), loader.get('two.txt?v=1'), reads.length]).toEqual([4, 'two', 2])
})

test('a file is asked for and played under the name that it has until it changes', () => {
  loader.formatUrl = url => url.replace('cdn:', '')
  load(['cdn:large.txt?v=2', 'new.txt?v=2', 'large.txt'].map(url => ({ url, type: 'text' })))
  expect(reads).toEqual(['assets/large.1.txt', 'new.txt?v=2', 'assets/large.1.txt'])

  const [read, play] = [vi.spyOn(host, 'read'), vi.spyOn(host, 'play')]
  load([...entries, { url: 'two.txt?v=2', type: 'sound' }])
  sound.effect('two.txt?v=2')
  const [, known] = read.mock.calls.find(([kind]) => kind === 'sound') ?? []
  expect([known, play.mock.calls[0][0]]).toEqual(['assets/two.1.txt', 'assets/two.1.txt'])
})

test('one small file alone is not worth the bundle', () => {
  // Its 3 bytes are less than half of the bundle, so `take` leaves the bundle closed.
  expect([load(entries.slice(1, 2)), reads]).toEqual([1, ['assets/two.1.txt']])
})

// A bundle of the wrong length is not opened at all. In the last row the length is right and only
// the picture, from byte 6 on, is zeroed, so the two texts are still used.
test.each<[what: string, content: Uint8Array | undefined, single: string[]]>([
  ['cannot be had', undefined, ['one.txt?v=1', 'assets/two.1.txt', 'three.png?v=1']],
  ['ends too early', whole.subarray(0, 20), ['one.txt?v=1', 'assets/two.1.txt', 'three.png?v=1']],
  ['holds a damaged picture', Buffer.from(whole).fill(0, 6), ['three.png?v=1']],
])('if a bundle %s, its files come on their own', (_, content, single) => {
  bundle = content
  expect([load(entries), reads.filter(url => !url.includes('large'))]).toEqual([4, ['small.bin', ...single]])
})

test('files for later leave room for files needed now, and of those for later the latest list comes first', () => {
  const asked: string[] = []
  const answers: (() => void)[] = []
  const { read } = host
  useHost({
    ...host,
    read(kind, url, done, bytes) {
      asked.push(url)
      answers.push(() => read(kind, url, done, bytes))
    },
  })
  const answer = () => {
    const urls = asked.splice(0)
    for (const next of answers.splice(0)) next()
    return urls
  }
  const list = (...urls: string[]) => urls.map(url => ({ url, type: 'text' as const }))
  loader.load(list('a', 'b', 'c', 'd', 'e', 'f'), { ahead: true })
  loader.load(list('d', 'g'), { ahead: true })
  expect(asked).toEqual(['a', 'b'])
  // `f` was queued for later and is now needed, so it takes the third place, which files for later
  // leave free. Answering a, b and f then lets in `now` and, once two places are free, `d` from
  // the latest list.
  loader.load(list('now', 'f'))
  expect([answer(), answer(), answer(), answer()]).toEqual([['a', 'b', 'f'], ['now', 'd'], ['g', 'c'], ['e']])
})

test('a file fails when no more of it arrives', async () => {
  const server = createServer((_, response) => void response.write('the first half')).listen(0)
  const url = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`
  await expect(request(url, 50)).rejects.toThrow()
  // The response never ends, so its connection has to be cut for the server to close.
  server.closeAllConnections()
  server.close()
})
