/*
 * Checks how the client copes with the browsers and windows of phones: missing functions, an
 * unreadable script, turning, unfolding, a window without size and the keyboard. Each test opens
 * its own game through `open` and compares the canvas or the text field, as measured by `placeOf`,
 * with the window. Tests that change the page's globals install the change first and then reload,
 * because an init script acts from the next load on.
 */
import { afterEach, expect, test } from 'vitest'
import { type Game, type GameOptions, KNOWN_PLAYER, openGame } from './game'

let game: Game

async function open(options: GameOptions = {}) {
  game = await openGame({ stored: KNOWN_PLAYER, ...options })
  return game.page
}

// Returns the promise, so the runner waits for the close. Errors are not checked here, since the
// first test deliberately serves a script that cannot be parsed.
afterEach(() => game.close())

test('a browser from before 2023 gets the functions that it lacks, and one that cannot read the client says so', async () => {
  const page = await open()
  await page.addInitScript(() => {
    const lacking = ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']
    for (const name of lacking) Reflect.deleteProperty(Array.prototype, name)
    Reflect.deleteProperty(Object, 'hasOwn')
  })
  await page.reload()
  await game.sees('MainScene')
  expect(game.errors).toEqual([])

  const contentType = 'text/javascript'
  await page.route(/assets\/index-/, route => route.fulfill({ contentType, body: 'class { syntax of tomorrow }' }))
  await page.reload()
  await page.getByText('浏览器版本太旧，无法打开游戏，请更新系统或浏览器').waitFor()
})

/** Place and size of an element in the window, in whole pixels. */
async function placeOf(selector: string) {
  const box = await game.page.locator(selector).boundingBox()
  // Gives null while the element is missing or not visible. Inside a template string this becomes
  // `null`, so a wait that compares texts simply goes on.
  return box && [box.x, box.y, box.width, box.height].map(Math.round)
}

test('the game fills a phone that is turned upright or unfolded', async () => {
  const page = await open({ width: 640, height: 360 })
  await game.sees('MainScene')
  // the whole upright game shows in the middle
  expect(await placeOf('canvas')).toEqual([219, 0, 203, 360])

  await page.setViewportSize({ width: 360, height: 600 })
  await game.until(async () => `${await placeOf('canvas')}` === '0,0,360,600')
  await game.sees('MainScene')

  // The window passes through several widths in quick succession, and the canvas must end up with
  // the last one.
  for (const width of [450, 540, 580]) await page.setViewportSize({ width, height: 620 })
  await game.until(async () => `${await placeOf('canvas')}` === '0,0,580,620')
  await game.sees('MainScene')
})

test('in a web view that has no size yet the game begins with the first one', async () => {
  const page = await open()
  await page.addInitScript(() => {
    // Plain writable values replace the browser's own getters, so the sizes stay 0 until the test
    // assigns others. The browser does not announce that change, hence the `resize` event sent by
    // hand below.
    for (const side of ['innerWidth', 'innerHeight']) Object.defineProperty(window, side, { value: 0, writable: true })
  })
  await page.reload()
  await game.until(() => page.locator('canvas').count())
  await page.evaluate(() => {
    Object.assign(window, { innerWidth: 360, innerHeight: 640 })
    window.dispatchEvent(new Event('resize'))
  })
  await game.sees('MainScene')
  expect(await placeOf('canvas')).toEqual([0, 0, 360, 640])
})

test('the keyboard leaves the game as large as it is, and the field shows above it', async () => {
  const page = await open()
  await game.tap('NoticePanel/btn_close')
  await page.evaluate(() => window.SceneControl.showAppExchangeCode())
  const [x, y] = await game.spot('AppExchangeCode/txt_code')

  // a phone opens its keyboard only if the field has the focus when the event ends, also after a finger that trembles
  await page.mouse.move(x, y)
  // All three events and the look at the focus happen in one synchronous run. A client that set
  // the focus in a later task would not give `INPUT` here.
  const focused = await page.evaluate(
    ([x, y]) => {
      const finger = { pointerId: 1, clientX: x, clientY: y, bubbles: true }
      const canvas = document.querySelector('canvas')
      for (const type of ['pointerdown', 'pointermove', 'pointerup'])
        canvas?.dispatchEvent(new PointerEvent(type, finger))
      return document.activeElement?.tagName
    },
    [x, y],
  )
  expect(focused).toBe('INPUT')

  const [left, top, width, height] = (await placeOf('input')) as number[]
  // Ends the window 100 pixels above the lower edge of the field. A field at 300 with a height of
  // 40 gives a window of 240, and must rise by at least 100 but less than 120.
  const keyboardTop = top + height - 100
  await page.setViewportSize({ width: 360, height: keyboardTop })
  const risen = async () => top - ((await placeOf('input')) as number[])[1]
  // the field rises by the height that the keyboard has covered, and a little more
  await game.until(async () => (await risen()) >= 100, 'the field to rise above the keyboard')
  const rise = await risen()
  expect(rise).toBeLessThan(120)
  expect(await placeOf('input')).toEqual([left, top - rise, width, height])
  // The canvas keeps its 360 × 640 and moves up by exactly as much as the field, so the two stay
  // aligned.
  expect(await placeOf('canvas')).toEqual([0, -rise, 360, 640])

  // so Safari reports the key that has confirmed a Chinese text
  await page.locator('input').dispatchEvent('keydown', { key: 'Enter', keyCode: 229 })
  // The code 229 marks a key that the input method is still handling, so the field must stay
  // although the key is called Enter.
  expect(await page.locator('input').count()).toBe(1)
  await page.keyboard.press('Enter')
  await page.setViewportSize({ width: 360, height: 640 })
  await game.until(async () => `${await placeOf('canvas')}` === '0,0,360,640')
})
