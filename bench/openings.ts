import type { Page } from 'playwright-core'
import { buildClient } from '../e2e/client'
import { KNOWN_PLAYER, openGame } from '../e2e/game'
import { quick } from '../practice'
import type { Control } from '../src/control/Control'
import { RANK_MODEL } from '../src/data/roomModes'
import { isMain } from '../tools/isMain.mjs'
import { worked } from './phone'

const RUNS = 3
/** How much slower than this machine a weak phone is. */
const SLOWER = 4
const OPENING_MS = 6000
/** Share of what a screen shows at last from which it counts as whole: something always flickers. */
const WHOLE = 0.97

/** The scenes that these operations open, and at last a fight. */
const SCREENS = {
  hero: 'showHero',
  rune: 'showRune',
  bag: 'showBag',
  match: 'showMatchScene',
  edit: 'showHeroCardEditScene',
  head: 'showHead',
  ill: 'showPic',
  mall: 'showMall',
  main: 'showMain',
} satisfies Record<string, keyof typeof Control>

interface Frame {
  scene: string
  begin: number
  end: number
  /** Corners of all that was drawn. */
  corners: number
  /** Pictures that have reached the graphics memory. */
  pictures: number
}

declare global {
  interface Window {
    drawn: Frame[]
  }
}

/** Notes what each frame draws. `atOnce`: time stands still within a frame, so that nothing is put off. */
function watch(atOnce: boolean) {
  const clock = performance.now.bind(performance)
  const request = requestAnimationFrame.bind(window)
  let begin = 0
  let [corners, pictures] = [0, 0]
  window.drawn = []
  window.requestAnimationFrame = callback =>
    request(time => {
      begin = clock()
      if (atOnce) performance.now = () => begin
      callback(time)
      performance.now = clock
      window.drawn.push({ scene: window.winData?.temporary.scene, begin, end: clock(), corners, pictures })
      corners = pictures = 0
    })
  // without it the library decodes each picture when it is drawn
  if (atOnce) Reflect.deleteProperty(window, 'createImageBitmap')

  // biome-ignore lint/suspicious/noExplicitAny: every call has arguments of its own
  const context = WebGL2RenderingContext.prototype as any
  for (const name of ['drawElements', 'texImage2D', 'texSubImage2D']) {
    const original = context[name]
    context[name] = function (...args: unknown[]) {
      const last = args.at(-1)
      if (name === 'drawElements') corners += args[1] as number
      else if (last instanceof HTMLImageElement || `${last}` === '[object ImageBitmap]') pictures++
      original.apply(this, args)
    }
  }
}

/** Time from the opening of a scene until it is drawn with all its nodes and pictures. */
function wholeAfter(frames: Frame[], scene: string): number {
  const own = frames.filter(frame => frame.scene === scene)
  const shown = own.findLast(({ corners }) => corners)?.corners ?? Number.POSITIVE_INFINITY
  const last = own.findLastIndex(({ pictures }) => pictures)
  const whole = own.find(({ corners }, i) => i >= last && corners >= shown * WHOLE)
  return whole ? whole.end - own[0].begin : Number.POSITIVE_INFINITY
}

function fight(page: Page) {
  return page.evaluate(model => {
    const { room, temporary } = window.winData
    room.model = model
    temporary.doMatchIng = true
    window.SceneControl.matchPlayer()
  }, RANK_MODEL)
}

/** For each screen, the longest time for which its first opening blocks a weak phone, and that until it is whole. */
async function openAll(atOnce: boolean) {
  const { page, close } = await openGame({
    release: true,
    stored: KNOWN_PLAYER,
    width: 540,
    height: 960,
    practice: { match: { ...quick, pickMs: 0, chooseMs: 0, turnMs: 600_000 } },
  })
  await page.addInitScript(watch, atOnce)
  await page.reload()
  await page.waitForFunction(() => window.winData?.temporary.scene === 'main')
  await page.waitForTimeout(OPENING_MS)
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER })

  const measured: { scene: string; block: number; whole: number }[] = []
  const measure = async (scene: string, open: () => Promise<unknown>) => {
    await page.evaluate(() => {
      window.drawn = []
    })
    const [longest] = await worked(page, 'task', async () => {
      await open()
      await page.waitForFunction(scene => window.winData.temporary.scene === scene, scene)
      await page.waitForTimeout(OPENING_MS)
    })
    const whole = wholeAfter(await page.evaluate(() => window.drawn), scene)
    measured.push({ scene, block: longest, whole })
  }
  for (const [scene, operation] of Object.entries(SCREENS))
    await measure(scene, () => page.evaluate(name => void window.SceneControl[name](), operation))
  await measure('fight', () => fight(page))
  await close()
  return measured
}

const sum = (values: number[]) => values.reduce((one, other) => one + other, 0)

/**
 * The longest block, divided by the time for a known piece of work, and the time until all screens are whole, divided by
 * that when each is drawn at once. A screen counts with its best run, since something else on the machine may delay the
 * others.
 */
export async function benchOpenings() {
  await buildClient('production')
  const runs: Awaited<ReturnType<typeof openAll>>[][] = [[], []]
  for (let i = 0; i < RUNS; i++) for (const atOnce of [false, true]) runs[Number(atOnce)].push(await openAll(atOnce))
  const [own, atOnce] = runs.map(all =>
    all[0].map(({ scene }, i) => ({
      scene,
      block: Math.min(...all.map(run => run[i].block)),
      whole: Math.min(...all.map(run => run[i].whole)),
    })),
  )
  if (isMain(import.meta.filename))
    console.table(own.map((row, i) => ({ ...row, blockAtOnce: atOnce[i].block, wholeAtOnce: atOnce[i].whole })))
  return {
    block: Math.max(...own.map(({ block }) => block)),
    delay: sum(own.map(({ whole }) => whole)) / sum(atOnce.map(({ whole }) => whole)),
  }
}

if (isMain(import.meta.filename)) console.log(await benchOpenings())
