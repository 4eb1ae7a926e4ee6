import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { createCanvas, GlobalFonts } from '@napi-rs/canvas'
import { resetEngine, runFrame } from './engine'
import { sendErrorsTo } from './errors'
import { imageSize } from './files/imagesize'
import { type FileContents, type Host, useHost } from './host'
import { DisplayNode } from './node'
import type { TextInput } from './nodes/input'
import { type Page, usePage } from './page'
import { pointer } from './pointer'
import { clock, FRAME_MS, resetClock, TOLERANCE } from './time/clock'

const FONT = 'Headless Sans'
const FONTS = join(import.meta.dirname, '../../node_modules/@embedpdf/fonts-sc/fonts')
/** Where the wall clock stands at the start: 2024-01-01, 12:00 UTC. */
const START = Date.UTC(2024, 0, 1, 12)

interface HeadlessOptions {
  /** Size of the device's window. */
  width?: number
  height?: number
  /** Folder of the files, or a function that gives a file's content; for a missing file it gives nothing or throws. */
  files?: string | ((url: string) => Uint8Array | string | undefined)
}

/** A played file. A test calls `end` where the sound would end by itself, or fail. */
interface PlayedSound {
  url: string
  strength: number
  end: (isComplete?: boolean) => void
  state: 'playing' | 'paused' | 'stopped'
}

/** Starts the engine anew in Node, with a clock and a pointer driven by hand. */
export function startHeadless({ width = 1080, height = 1920, files = '.' }: HeadlessOptions = {}) {
  const errors: unknown[] = []
  const sounds: PlayedSound[] = []
  const pageCalls: [name: string, ...args: string[]][] = []
  let now = 0
  let start = START

  const content = typeof files === 'function' ? files : (url: string) => readFileSync(join(files, url.split('?')[0]))

  resetEngine()
  resetClock({ elapsed: () => now, wall: () => start + now })
  sendErrorsTo(error => errors.push(error))
  useHost(makeHost(content, sounds))
  usePage(describePage(width, height, pageCalls))

  /** Does something and throws the errors that were reported meanwhile. */
  const watch = <T>(act: () => T): T => {
    const result = act()
    const [first, ...more] = errors.splice(0)
    if (more.length) throw new AggregateError([first, ...more], `${more.length + 1} errors, the first: ${first}`)
    if (first) throw first
    return result
  }

  const hand = {
    /** Runs one frame. */
    step(ms = FRAME_MS) {
      now += ms
      watch(runFrame)
    },
    /** Lets time go by without a frame. */
    pass(ms: number) {
      now += ms
    },
    /** Runs frames until this time has passed. */
    run(ms: number) {
      const end = now + ms
      while (end - now > TOLERANCE) hand.step(Math.min(FRAME_MS, end - now))
    },

    press: (x: number, y: number) => watch(() => pointer.press(x, y)),
    move: (x: number, y: number) => watch(() => pointer.move(x, y)),
    /** Lifts the finger where it is. */
    release: () =>
      watch(() => {
        pointer.release()
        pointer.leave()
      }),
    releaseOutside: () =>
      watch(() => {
        pointer.releaseOutside()
        pointer.leave()
      }),
    /** The system takes the touch away. */
    cancel: () =>
      watch(() => {
        pointer.cancel()
        pointer.leave()
      }),
    /** Taps a point of the stage, or the middle of a node. */
    tap(...spot: [DisplayNode] | [x: number, y: number]) {
      const { x, y } = place(spot)
      hand.press(x, y)
      hand.release()
    },
    rightTap(...spot: [DisplayNode] | [x: number, y: number]) {
      const { x, y } = place(spot)
      watch(() => pointer.rightClick(x, y))
    },
    /** Replaces the text of a field, as if typed. */
    type: (input: TextInput, text: string) => watch(() => input.enter(text)),

    /** Every file that was played. */
    sounds,
    /** Every call to the page, with its arguments. */
    pageCalls,
    /** ms since 1970; a test may set it. */
    get wall() {
      return clock.wall
    },
    set wall(value: number) {
      start = value - now
    },
  }
  return hand
}

export type Hand = ReturnType<typeof startHeadless>

const place = (spot: [DisplayNode] | [number, number]) => {
  const [first, y] = spot
  if (!(first instanceof DisplayNode)) return { x: first, y: y as number }
  return first.toStage({ x: first.width / 2, y: first.height / 2 })
}

function makeHost(content: (url: string) => Uint8Array | string | undefined, sounds: PlayedSound[]): Host {
  function play(url: string, end: (isComplete: boolean) => void, _fromSeconds = 0, strength = 1) {
    const played: PlayedSound = { url, strength, end: (isComplete = true) => end(isComplete), state: 'playing' }
    const turn = (state: PlayedSound['state']) => () => {
      played.state = state
    }
    sounds.push(played)
    return { pause: turn('paused'), resume: turn('playing'), stop: turn('stopped') }
  }
  if (!GlobalFonts.has(FONT)) {
    for (const weight of ['Regular', 'Bold'])
      GlobalFonts.registerFromPath(join(FONTS, `NotoSansHans-${weight}.otf`), FONT)
  }
  const read = (kind: keyof FileContents, file: Uint8Array | string | undefined): unknown => {
    if (file === undefined) return
    const bytes = typeof file === 'string' ? new TextEncoder().encode(file) : file
    if (kind === 'image') return imageSize(bytes)
    if (kind === 'sound') return true
    // a copy, since Node may keep several small files in one buffer
    if (kind === 'buffer') return new Uint8Array(bytes).buffer
    const text = new TextDecoder().decode(bytes)
    return kind === 'json' ? JSON.parse(text) : text
  }
  return {
    font: `"${FONT}"`,
    context: createCanvas(1, 1).getContext('2d') as unknown as Host['context'],
    read(kind, url, done, bytes) {
      let result: unknown
      try {
        result = read(kind, bytes ?? content(url))
      } catch {
        // a missing or broken file is a failed load
      }
      done(result as FileContents[typeof kind] | undefined)
    },
    play,
    edit: () => () => {},
  }
}

const describePage = (width: number, height: number, calls: [string, ...string[]][]): Page => ({
  userAgent: 'headless',
  language: 'zh-CN',
  width,
  height,
  isAndroid: false,
  isIOS: false,
  url: 'http://localhost/',
  reload: () => calls.push(['reload']),
  open: url => calls.push(['open', url]),
  alert: text => calls.push(['alert', text]),
  ask: (text, answer) => calls.push(['ask', text, answer]),
})
