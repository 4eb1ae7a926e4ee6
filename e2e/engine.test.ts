/*
 * Checks the engine without the game, on a page that draws one fixed scene and sets its title to
 * ready when the scene is complete. The first test compares single pixels of a screenshot with a
 * table of expected colours, before and after the graphics memory is lost. The others resize the
 * window and count drawings, and send made-up pointer events. All of them wait for the title
 * first, since earlier the scene may be only partly drawn.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { stage as stageOfPage } from '../src/engine'
import { openPage } from './page'

/**
 * Exists only in the page, which publishes it on its window; functions handed to evaluate may use
 * it, the test's own code may not.
 */
declare const stage: typeof stageOfPage

const [red, green, blue, white, night] = ['#ff0000', '#00ff00', '#0000ff', '#ffffff', '#202040']

/** What the test page has to show at some of its points. */
const points: [what: string, x: number, y: number, color: string][] = [
  ['nine-slice: the edge keeps its width', 5, 50, red],
  ['nine-slice: the middle is stretched', 15, 15, green],
  ['a plain picture is stretched as a whole', 240, 50, red],
  ['a child is not stretched with it', 325, 55, red],
  ['a child is not stretched with it', 340, 70, green],
  ['a scrolled panel shows the part in its window', 50, 130, green],
  ['a scrolled panel shows the part in its window', 50, 200, red],
  ['a scrolled panel clips', 50, 230, night],
  ['a clip shows its rectangle', 125, 125, red],
  ['a clip hides the rest', 180, 180, night],
  ['a dim covers', 250, 130, blue],
  ['a dim has a hole', 340, 170, night],
  ['one of many files', 305, 375, '#0014ff'],
  ['grey', 5, 245, '#373737'],
  ['silhouette', 80, 260, '#ff00ff'],
  ['a snapshot has the scale of its node, not its turn', 365, 245, red],
  ['a snapshot has the children', 400, 280, white],
  ['a snapshot begins at its offset', 463, 243, white],
  ['a picture that was moved while hidden', 185, 305, red],
  ['its old place', 5, 305, night],
  ['a picture whose file was dropped', 65, 305, night],
  ['a destroyed snapshot', 125, 305, night],
]

async function look(page: Page) {
  const picture = await loadImage(await page.screenshot())
  const context = createCanvas(picture.width, picture.height).getContext('2d')
  context.drawImage(picture, 0, 0)
  return context
}

/** The colours at these points of the page. */
async function colours(page: Page, at: typeof points) {
  const context = await look(page)
  return at.map(([what, x, y]) => {
    const [r, g, b] = context.getImageData(x, y, 1, 1).data
    // The result has the shape of the table, so a failure names the point. Padding keeps leading
    // zeros: swatch 20 is rgb(0, 20, 255), which gives 14ff and becomes #0014ff.
    return [what, x, y, `#${((r << 16) | (g << 8) | b).toString(16).padStart(6, '0')}`]
  })
}

/** The places of texts that look like the first one, pixel by pixel. */
async function sameTexts(page: Page) {
  const context = await look(page)
  const text = (x: number) => Buffer.from(context.getImageData(x, 590, 180, 90).data)
  // The text at 0 is the model, drawn at its own size; the others start 200 pixels apart and must
  // match it in every byte.
  return [200, 400, 600].filter(x => text(x).equals(text(0)))
}

/** Takes the graphics memory away and gives it back, as the system does to a game in the background. */
const loseGraphicsMemory = () =>
  new Promise<void>(done => {
    const canvas = document.querySelector('canvas') as HTMLCanvasElement
    // Asking a canvas again for the same kind of context returns the one the engine already draws
    // with, so this takes away the engine's own memory.
    const memory = canvas.getContext('webgl2')?.getExtension('WEBGL_lose_context')
    // The timeout lets all listeners of the loss finish before the context comes back.
    canvas.addEventListener('webglcontextlost', () => setTimeout(() => memory?.restoreContext()))
    // Waits another 100 ms so that the engine can draw again before the next screenshot.
    canvas.addEventListener('webglcontextrestored', () => setTimeout(done, 100))
    memory?.loseContext()
  })

test('the engine draws every kind of picture right, also after it has lost the graphics memory', async () => {
  const { page, errors, close } = await openPage('e2e/engine.ts')
  try {
    await page.waitForFunction(() => document.title === 'ready')
    expect([await colours(page, points), errors]).toEqual([points, []])
    // The page counts failed loads of a missing sound and starts the second only after the first
    // has failed, so 2 means that both were reported.
    await page.waitForFunction(() => document.body.dataset.failures === '2')
    // Polled, because one of the texts is still growing by an animation and the others may be
    // redrawn later.
    await expect.poll(() => sameTexts(page), { timeout: 30_000 }).toEqual([200, 400, 600])

    await page.evaluate(loseGraphicsMemory)
    // Leaves out the four points whose description mentions a snapshot; the other 18 must look as
    // before.
    const lasting = points.filter(([what]) => !what.includes('snapshot'))
    expect([await colours(page, lasting), errors]).toEqual([lasting, []])
  } finally {
    await close()
  }
})

test('in a window of any size the engine fills the canvas, and draws only when something has changed', async () => {
  const { page, close } = await openPage('e2e/engine.ts')
  try {
    await page.waitForFunction(() => document.title === 'ready')
    // the stage is 1012.5 pixels wide then
    await page.setViewportSize({ width: 540, height: 900 })
    await page.waitForFunction(() => stage.frame.scale < 0.5)
    const drawn = await page.evaluate(async () => {
      const frames = async (count: number) => {
        for (let i = 0; i < count; i++) await new Promise(requestAnimationFrame)
      }
      // Lets the drawing caused by the new size finish, so that it is not counted.
      await frames(5)
      const canvas = document.querySelector('canvas') as HTMLCanvasElement
      const gl = canvas.getContext('webgl2') as WebGL2RenderingContext
      let count = 0
      // Replaces the method on the engine's own context, so each clearing is counted instead of
      // done.
      gl.clear = () => count++
      await frames(20)
      return [canvas.width, count]
    })
    // A canvas has a whole number of pixels, so 1012.5 becomes 1012. The 0 means that nothing was
    // cleared in 20 frames without a change.
    expect(drawn).toEqual([1012, 0])
  } finally {
    await close()
  }
})

test('a press counts whatever clock its time is from, and goes back when the system takes it away', async () => {
  const { page, errors, close } = await openPage('e2e/engine.ts')
  try {
    await page.waitForFunction(() => document.title === 'ready')
    const ends = await page.evaluate(() => {
      const canvas = document.querySelector('canvas') as HTMLCanvasElement
      const touch = (type: string, clientX: number, timeStamp: number) => {
        const event = new PointerEvent(type, { pointerId: 1, pointerType: 'touch', clientX, clientY: 100 })
        // The time of an event is read-only, so a property of its own hides the built-in one.
        Object.defineProperty(event, 'timeStamp', { value: timeStamp })
        canvas.dispatchEvent(event)
        // Turns the stage position back into window pixels, which makes it comparable with
        // clientX; rounding removes the error of the division.
        return [stage.pressed, Math.round(stage.pointer().x * stage.frame.scale + stage.frame.x)]
      }
      // the browser captures none but its own pointers
      canvas.setPointerCapture = () => {}
      const hide = () => {
        window.dispatchEvent(new Event('visibilitychange'))
        return [stage.pressed, Math.round(stage.pointer().x * stage.frame.scale + stage.frame.x)]
      }
      // Three clocks are tried: one that stands at 0, one counting from 1970 and one counting from
      // the page's start. The first round ends by hiding the page, the other two by a cancelled
      // pointer.
      return [0, Date.now(), performance.now()].flatMap((time, i) => [
        touch('pointerdown', 100, time),
        // nobody holds a finger quite still
        touch('pointermove', 106, time),
        touch('pointermove', 300, time),
        i ? touch('pointercancel', 300, time) : hide(),
      ])
    })
    // A move of 6 pixels leaves the pointer at 100, one of 200 takes it to 300, and losing the
    // press puts it back where it began.
    const each = [
      [true, 100],
      [true, 100],
      [true, 300],
      [false, 100],
    ]
    expect([ends, errors]).toEqual([[...each, ...each, ...each], []])
  } finally {
    await close()
  }
})
