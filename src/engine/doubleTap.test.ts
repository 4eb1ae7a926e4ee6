/*
 * Checks on a headless stage when a second tap in the same place is dropped and when it counts. A
 * large button counts its clicks in `taps`, and `act` sets what else a click does, such as sending
 * a request. The tests tap after measured pauses, report answers and changes to doubleTap
 * themselves, and compare the count.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DisplayNode, doubleTap, Panel, Picture, stage } from '.'
import { type Hand, startHeadless } from './headless'

const SPOT = [500, 500] as const
const ASKED = 1

let hand: Hand
let taps: number
/** What a tap on the button does beside being counted. */
let act: () => void

beforeEach(() => {
  hand = startHeadless()
  taps = 0
  act = () => {}
  const button = stage.add(Object.assign(new Picture(), { width: 1000, height: 1000 }))
  button.on('click', () => {
    taps++
    act()
  })
})

/** Taps the same spot after each of these pauses in ms, and gives the number of taps that counted. */
function tapAfter(...pauses: number[]) {
  for (const ms of pauses) {
    hand.run(ms)
    hand.tap(...SPOT)
  }
  return taps
}

test('what a tap changes by itself never holds back the next one', () => {
  expect(tapAfter(0, 50, 50, 50)).toBe(4)
})

test('a tap in the same spot waits for the answer to the one before, and until it has been seen', () => {
  act = () => doubleTap.asked(ASKED)
  tapAfter(0, 120, 800)
  // Request 2 is sent while the answer to 1 is read, so it belongs to the same tap: 400 ms later
  // the notice time of 300 is over, yet the tap is still dropped. After the last answer 280 ms are
  // too few, 280 + 40 are enough.
  doubleTap.answered(ASKED, () => doubleTap.asked(ASKED + 1)) // the same tap asks on
  tapAfter(400)
  doubleTap.answered(ASKED + 1, () => {})
  expect(tapAfter(280)).toBe(1)
  expect(tapAfter(40)).toBe(2)
})

test('an answer that does not come holds back for two seconds', () => {
  act = () => doubleTap.asked(ASKED)
  expect(tapAfter(0, 1900)).toBe(1)
  expect(tapAfter(200)).toBe(2)
})

test('a phone with long frames gives the player as much time', () => {
  const FRAME = 60
  act = () => doubleTap.changed()
  hand.step(FRAME)
  hand.pass(55)
  hand.tap(...SPOT)
  hand.step(5)
  for (let frame = 0; frame < 4; frame++) hand.step(FRAME)
  // 5 + 4 × 60 + 35 makes 280 ms since the first tap, under the 300 of NOTICE_MS. Counted from the
  // frame before that tap, the 55 ms would come on top and let the second one through.
  hand.pass(35)
  expect(tapAfter(0)).toBe(1)
})

test('nobody waits for what is asked without a tap, nor elsewhere, nor after a drag', () => {
  tapAfter(0)
  // Outside a handler `isActing` is false, so this request is not recorded and its answer marks no
  // change.
  doubleTap.asked(ASKED)
  doubleTap.answered(ASKED, () => {})
  expect(tapAfter(50)).toBe(2)

  act = () => doubleTap.asked(ASKED)
  tapAfter(50)
  hand.tap(600, 500)
  expect(taps).toBe(4)

  hand.press(...SPOT)
  hand.move(700, 500)
  hand.release()
  const before = taps
  // Releasing 200 units away has reset the place to NaN, and no point is near that.
  expect(tapAfter(50)).toBe(before + 1)
})

test('a button that has gone with its own tap has to be missed, but nobody waits for its answer', () => {
  const menu = stage.add(new DisplayNode())
  const leave = menu.add(Object.assign(new Picture(), { width: 1000, height: 1000 }))
  leave.on('click', () => {
    doubleTap.asked(ASKED)
    menu.visible = false
  })
  expect(tapAfter(0, 120)).toBe(0)
  doubleTap.answered(ASKED, () => {})
  // This is 320 ms after the tap that hid the menu. Had the late answer marked a change, 200 ms
  // would not be enough.
  expect(tapAfter(200)).toBe(1)
})

test('a finger can scroll from the spot of a tap at once, but then it taps nothing', () => {
  const panel = Object.assign(stage.add(new Panel()), { width: 1000, height: 1000 })
  const row = panel.add(Object.assign(new Picture(), { width: 1000, height: 3000 }))
  const pressed = vi.fn()
  row.on('mousedown', pressed)
  row.on('click', () => doubleTap.asked(ASKED))
  tapAfter(0)
  hand.press(...SPOT)
  hand.move(500, 300)
  expect(panel.scroll.value).toBeGreaterThan(0)
  hand.release()
  expect(pressed).toHaveBeenCalledOnce()
})

test('a tap on the neighbouring button counts while the button before is still in reach', () => {
  const clicked: number[] = []
  const [, right] = [400, 500].map(x => {
    const tab = stage.add(Object.assign(new Picture(), { x, y: 450, width: 100, height: 100 }))
    tab.on('click', () => {
      clicked.push(x)
      doubleTap.asked(ASKED)
    })
    return tab
  })
  hand.tap(480, 500)
  // The two taps are 40 units apart, well within SPOT, but this one hits the other tab.
  hand.tap(520, 500)
  expect(clicked).toEqual([400, 500])
  right.visible = false
  hand.tap(480, 500)
  expect(clicked).toEqual([400, 500])
})

test('a tap in the same spot waits until a screen that has come or gone has been seen, unless it is only shown anew', () => {
  const screen = new DisplayNode()
  const isHeldBackBy = (change: () => void) => {
    tapAfter(500)
    change()
    const before = taps
    tapAfter(100)
    return taps === before
  }
  const change = () => doubleTap.changed(screen)
  expect(isHeldBackBy(change)).toBe(true)
  // Both calls fall in one frame, so the second removes the entry that the first has made.
  const redraw = () => [change(), change()]
  expect(isHeldBackBy(redraw)).toBe(false)
})
