import type { Browser, Request } from 'playwright-core'
import { type Practice, startPractice } from '../practice'
import type { Options as PracticeOptions } from '../practice/server'
import type { TestHook } from '../src/boot/testHook'
import type { Control } from '../src/control/Control'
import type { Data } from '../src/data/Data'
import type { Label, TextInput } from '../src/engine'
import type { config } from '../src/framework/config'
import type { sound } from '../src/framework/sound'
import { launchBrowser } from './browser'
import { type Kind, serveClient } from './client'

declare global {
  interface Window {
    /** Missing while the page loads. */
    testHook?: TestHook
    /** What the client publishes for the hosts' scripts. */
    SceneControl: typeof Control
    Sound: typeof sound
    winData: typeof Data
    /** What the page has sent to the speaker within the last half second. */
    speaker?: AnalyserNode
  }
}

export interface GameOptions {
  /** The practice server of another game, which this player joins. It stays open when this game closes. */
  beside?: Practice
  /** Options of the practice server. */
  practice?: PracticeOptions
  /** Prepares the practice server before the page opens. */
  prepare?: (practice: Practice) => void
  /** The phone's window, small since drawing takes most of the time. A desktop has another `userAgent`. */
  width?: number
  height?: number
  userAgent?: string
  /** What the device has stored, such as the agreement and an identity. */
  stored?: Record<string, string>
  /** Settings of another build: `{ os: true }` is the overseas edition. */
  build?: Partial<typeof config>
  /** Files that the page cannot get. */
  missing?: RegExp
  /** Speed of the line in bytes a second, and the ms that each request waits. */
  line?: { speed: number; delay: number }
  /** Another browser than Chromium. */
  browser?: () => Promise<Browser>
  /** The client as players get it. Nodes cannot be reached by their paths in it. */
  release?: boolean
  /** Another build than that for the app's tests. */
  client?: Kind
}

const PHONE = 'Mozilla/5.0 (Linux; Android 14) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/120 Mobile Safari/537.36'

/** How long a step of the game may take, also on a busy machine. */
const PATIENCE = 60_000

const DRAG_MS = 250

/** What the device of a returning player has stored. */
export const KNOWN_PLAYER = {
  vesk_rider_agreement: 'true',
  vesk_rider_login_platform: '3',
  vesk_rider_login_openid: 'a-known-device',
  vesk_rider_login_name: 'Player1001',
}

/**
 * The whole game for a test: practice services on free ports, the built client, and a page of a real browser. Nodes are
 * named by paths of names or classes on the way to them: "AppLogin/list/0". Everything waits for what it needs.
 */
export async function openGame({
  beside,
  practice: practiceOptions,
  prepare,
  width = 360,
  height = 640,
  userAgent = PHONE,
  stored = {},
  build = {},
  missing,
  line,
  browser: launch = launchBrowser,
  release = false,
  client: kind = release ? 'production' : 'development',
}: GameOptions = {}) {
  const practice = beside ?? (await startPractice(practiceOptions))
  prepare?.(practice)
  const [client, browser] = await Promise.all([serveClient(kind, practice), launch()])
  const context = await browser.newContext({ viewport: { width, height }, userAgent, locale: 'zh-CN' })
  context.setDefaultTimeout(PATIENCE)
  const page = await context.newPage()
  if (missing) await page.route(missing, route => route.abort())
  if (line) {
    const session = await context.newCDPSession(page)
    const conditions = { offline: false, latency: line.delay, downloadThroughput: line.speed, uploadThroughput: -1 }
    await session.send('Network.emulateNetworkConditions', conditions)
  }

  const errors: Error[] = []
  const requests: Request[] = []
  page.on('pageerror', error => errors.push(error))
  // files from a bundle are opened as blobs, which are no requests to the server
  page.on('request', request => request.url().startsWith('http') && requests.push(request))

  await page.addInitScript(
    ({ stored, build }) => {
      // some browsers begin with an empty page, which may store nothing
      if (!location.host) return
      for (const [key, value] of Object.entries(stored))
        if (!localStorage.getItem(key)) localStorage.setItem(key, value)
      // registered before the client, which starts with the same event, if it has come
      window.addEventListener('load', () => Object.assign((window as { winConfig?: object }).winConfig ?? {}, build))
    },
    { stored, build: { errorInterface: `http://127.0.0.1:${practice.httpPort}/clientError/`, ...build } },
  )
  await page.addInitScript(() => {
    const { connect } = AudioNode.prototype
    AudioNode.prototype.connect = function (this: AudioNode, target: AudioNode) {
      if (target instanceof AudioDestinationNode) {
        if (window.speaker?.context !== this.context)
          window.speaker = new AnalyserNode(this.context, { fftSize: 32_768 })
        connect.call(this, window.speaker as AudioNode as never)
      }
      return connect.call(this, target as never)
    } as unknown as typeof connect
  })
  await page.goto(client.url)

  /** Makes an error that says what went wrong and what the player saw at that moment. */
  async function failure(what: string) {
    const shown = await page.evaluate(() => window.testHook?.shown().join(', ')).catch(() => 'nothing')
    return new Error([`${what}; on the stage: ${shown}`, ...errors].join('\n'))
  }

  /** The client has taken in what the server has told it: an answer that draws a screen anew would take a tap back. */
  const isUpToDate = () => !practice.unacknowledged.length

  const spotOf = async (path: string, isTapped = true): Promise<{ x: number; y: number }> => {
    await game.until(isUpToDate, 'the client to acknowledge all messages')
    const spot = await page
      .waitForFunction(([path, isTapped]) => window.testHook?.spot(path, isTapped), [path, isTapped] as const, {
        polling: 'raf',
      })
      .catch(async () => {
        throw await failure(`"${path}" cannot be ${isTapped ? 'tapped' : 'reached'}`)
      })
    return isUpToDate() ? ((await spot.jsonValue()) as { x: number; y: number }) : spotOf(path, isTapped)
  }

  /** A new screen that came between the look at a node and the press has dropped the press. */
  const isDropped = () =>
    page
      .evaluate(() => window.testHook?.isPressTaken() === false)
      // the press has led to another page
      .catch(() => false)

  const game = {
    page,
    practice,
    /** Errors of the page that nothing has caught. */
    errors,
    /** All requests of the page to the server. */
    requests,

    /** Waits until a node is on the stage and visible. */
    async sees(path: string) {
      await game.until(() => game.isShown(path), `"${path}" to appear`)
    },
    async misses(path: string) {
      await game.until(async () => !(await game.isShown(path)), `"${path}" to go away`)
    },
    isShown: (path: string) => page.evaluate(path => Boolean(window.testHook?.find(path)), path),

    /** The text of a label, a button or a field. */
    text: (path: string) =>
      page.evaluate(path => {
        const node = window.testHook?.find(path) as (Label & { label?: string }) | undefined
        return node?.text ?? node?.label
      }, path),
    /** Waits until a label or button says this. */
    async reads(path: string, text: string) {
      await game.until(async () => (await game.text(path)) === text, `"${path}" to read "${text}"`)
    },
    /** Waits until a short message has said this. It can be heard after it has gone. */
    async says(text: string) {
      await game.until(() => page.evaluate(text => window.testHook?.hasSaid(text), text), `"${text}" to be said`)
    },

    /** The middle of a node in the window, as soon as it can be tapped. */
    async spot(path: string): Promise<[x: number, y: number]> {
      const { x, y } = await spotOf(path)
      return [x, y]
    },
    /** Taps a node as soon as it stands still and nothing covers it. */
    async tap(path: string, button: 'left' | 'right' = 'left') {
      const { x, y } = await spotOf(path)
      await page.mouse.click(x, y, { button })
      if (button === 'left' && (await isDropped())) await game.tap(path)
    },
    /** Closes a panel by a tap beside it. */
    async closeBeside(panel: string) {
      await game.sees(panel)
      await game.until(async () => {
        // the panel only listens to taps from the frame after its opening on
        await page.evaluate(() => new Promise(next => requestAnimationFrame(() => requestAnimationFrame(next))))
        if (!(await game.isShown(panel))) return true
        await game.tapBeside()
      }, `"${panel}" to close`)
    },
    /** Taps near the lower edge, where popups leave the screen free. */
    tapBeside: () => page.mouse.click(width / 2, height - 6),
    /** Drags a node to another, as a finger does. Heroes of a lineup are lifted only by one that rests on them first. */
    async drag(from: string, to: string, restMs = 0) {
      const start = await spotOf(from)
      await page.mouse.move(start.x, start.y)
      await page.mouse.down()
      if (await isDropped()) {
        await page.mouse.up()
        await game.drag(from, to, restMs)
        return
      }
      await page.waitForTimeout(restMs)
      // some targets appear only when something is lifted
      const end = await spotOf(to, false)
      await page.mouse.move(end.x, end.y, { steps: 8 })
      // a shorter press would be a tap
      await page.waitForTimeout(DRAG_MS)
      await page.mouse.up()
    },
    /** Types into a field. */
    async type(path: string, text: string) {
      await game.tap(path)
      await page.keyboard.type(text)
      await page.waitForFunction(
        ([path, text]) => (window.testHook?.find(path) as TextInput | undefined)?.text.endsWith(text),
        [path, text],
      )
    },

    /** The highest amplitude that the speaker has been given within some seconds; beyond 1 the sound is cut off. */
    listen: (seconds: number) =>
      page.evaluate(async seconds => {
        const { speaker } = window
        if (!speaker) return 0
        const heard = new Float32Array(speaker.fftSize)
        let most = 0
        for (let end = Date.now() + seconds * 1000; Date.now() < end; ) {
          await new Promise(next => setTimeout(next, 100))
          speaker.getFloatTimeDomainData(heard)
          for (const swing of heard) most = Math.max(most, Math.abs(swing))
        }
        return most
      }, seconds),

    /** Waits until a condition holds, in the page or at the practice server. */
    async until(condition: () => unknown, what = String(condition)) {
      const end = Date.now() + PATIENCE
      while (!(await condition())) {
        if (Date.now() > end) throw await failure(`waited in vain for ${what}`)
        await new Promise(next => setTimeout(next, 20))
      }
    },
    /** Differences between account and lobby: stars of the current rank, cups of the current level, gold. */
    async difference(mode: 'ranked' | 'adventure' = 'ranked') {
      const paths = ['MainScene/rank/txt_pro', 'MainScene/btn_box/txt_cup_lv', 'HeadIcon/res_gold/txt_res']
      const shown = await Promise.all(
        paths.map(async path => Number.parseInt((await game.text(path))?.replaceAll(',', '') ?? '', 10)),
      )
      const { scores, cups, wallet } = practice.account
      return [scores[mode], cups, wallet.get(1) ?? 0].map((amount, i) => amount - shown[i]).join()
    },
    /** Waits until the client has the same currencies and items as the server. */
    async agrees() {
      const client = () =>
        page.evaluate(() => {
          const { bag, user } = window.winData
          const { dust, glory, gold, medal, us } = user
          return JSON.stringify([
            [gold, dust, medal, us, glory],
            Object.values(bag).map(entry => [entry?.id, entry?.num]),
          ])
        })
      const server = () => {
        const { bag, wallet } = practice.account
        return JSON.stringify([
          [1, 2, 3, 7, 8].map(id => wallet.get(id) ?? 0),
          [...bag].sort(([one], [two]) => one - two),
        ])
      }
      await game.until(async () => (await client()) === server(), 'the client to agree with the server')
    },
    /** Waits for a request of the client and gives its fields; `from` skips older ones. */
    async asked(id: number, from = 0) {
      const find = () => practice.received.slice(from).find(request => request.id === id)
      await game.until(find, `message ${id}`)
      return find()?.fields
    },

    async close() {
      await browser.close()
      await client.close()
      if (!beside) await practice.stop()
    },
  }
  return game
}

export type Game = Awaited<ReturnType<typeof openGame>>
