import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { loader } from '../src/engine'
import type { Hand } from '../src/engine/headless'
import { host, useHost } from '../src/engine/host'

/** Bytes a second on a phone's slow line (1.6 Mbit), and ms until an answer begins. */
const SPEED = 200_000
const DELAY = 150

/** Files that servers send compressed. */
const TEXT = /\.(html|js|json)$/

interface Transfer {
  /** ms until the first byte arrives. */
  delay: number
  bytes: number
  done: () => void
}

/**
 * Lets the client without a window load the files of the built client over a slow line. The line runs by the client's
 * clock, so a busy machine changes nothing. Files that have arrived stay in a cache, as in a browser.
 */
export function useSlowLine(hand: Hand, folder: string) {
  let transfers: Transfer[] = []
  let total = 0
  const cache = new Map<string, Uint8Array<ArrayBuffer> | undefined>()

  function get(url: string, done: (content?: Uint8Array<ArrayBuffer>) => void) {
    if (cache.has(url)) return done(cache.get(url))
    const path = url.split('?')[0]
    const file = join(folder, path)
    const content = existsSync(file) ? new Uint8Array(readFileSync(file)) : undefined
    const bytes = content ? (TEXT.test(path) ? gzipSync(content) : content).length : 0
    total += bytes
    const arrive = () => {
      cache.set(url, content)
      done(content)
    }
    transfers.push({ delay: DELAY, bytes, done: arrive })
  }

  /** Lets time pass on the line, which all files under way share equally. */
  function pass(ms: number) {
    const begun = transfers.filter(({ delay }) => delay <= 0)
    for (const transfer of transfers) transfer.delay -= ms
    let left = SPEED * (ms / 1000)
    for (const [i, transfer] of begun.sort((one, other) => one.bytes - other.bytes).entries()) {
      const share = Math.min(transfer.bytes, left / (begun.length - i))
      transfer.bytes -= share
      left -= share
    }
    const arrived = begun.filter(({ bytes }) => bytes <= 0)
    transfers = transfers.filter(transfer => !arrived.includes(transfer))
    for (const { done } of arrived) done()
  }

  const { read } = host
  useHost({
    ...host,
    read(kind, url, done, bytes) {
      if (bytes) read(kind, url, done, bytes)
      else get(url, content => (content ? read(kind, url, done, content) : done()))
    },
  })
  const { step } = hand
  hand.step = (ms = 1000 / 60) => {
    pass(ms)
    step(ms)
  }
  const [release = ''] = /assets\/release[\w.]+/.exec(readFileSync(join(folder, 'index.html'), 'utf8')) ?? []
  loader.useRelease(release)
  return {
    /** Fetches files that the client without a window does not ask for: the page and its scripts. */
    getAll: (...urls: string[]) => Promise.all(urls.map(url => new Promise<unknown>(done => get(url, done)))),
    /** ms that everything fetched so far takes when it comes without a pause. */
    get bareMs() {
      return (total / SPEED) * 1000
    },
  }
}
