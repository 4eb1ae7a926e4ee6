/*
 * Checks how the stage is sized for a window and how it gives way to a keyboard.
 */
import { expect, test } from 'vitest'
import { page, stage } from '.'
import { startHeadless } from './headless'
import type { FitMode } from './stage'

// The tall phone gives 1080 * 1920 / 2340 = 886.2, rounded up to 887, and 887 / 1080 = 0.821 of
// the design width.
test.each<[device: string, width: number, height: number, mode: FitMode, size: number[], factor: number]>([
  ['tall phone', 1080, 2340, 'fixedheight', [887, 1920], 0.821],
  ['narrow window', 260, 520, 'fixedheight', [960, 1920], 0.889],
  ['tablet', 1536, 2048, 'fixedwidth', [1080, 1440], 0.75],
  ['desktop window', 1600, 900, 'showall', [1080, 1920], 1],
])('the stage fits a %s', (_, width, height, mode, size, factor) => {
  const hand = startHeadless({ width, height })
  stage.fit(mode)
  expect([stage.width, stage.height]).toEqual(size)
  expect(Math.min(stage.width / stage.designWidth, stage.height / stage.designHeight)).toBeCloseTo(factor, 3)
  // the middle of the window is the middle of the stage
  const middle = stage.fromWindow(width / 2, height / 2)
  expect([2 * middle.x, 2 * middle.y].map(Math.round)).toEqual([stage.width, stage.height])
  hand.step()
})

test('the keyboard moves the stage up by as much as the field needs, and makes it no smaller', () => {
  startHeadless({ width: 540, height: 960 })
  stage.fit('fixedheight')
  // Changes the page without a refit, so `makeRoom` still compares it with the 540 x 960 in which
  // the stage was placed.
  const after = (width: number, height: number, bottom: number) => {
    Object.assign(page, { width, height })
    return [stage.makeRoom(bottom), stage.frame.y, stage.frame.scale]
  }
  // At scale 0.5 a field ending at 1000 lies at 500, within the 600 left. One ending at 1400 lies
  // at 700, so the stage moves up by 100.
  expect(after(540, 600, 1000)).toEqual([true, 0, 0.5])
  expect(after(540, 600, 1400)).toEqual([true, -100, 0.5])
  expect(after(540, 960, 1400)).toEqual([true, 0, 0.5])
  // the phone was turned meanwhile
  expect(after(960, 540, 1400)[0]).toBe(false)
})
