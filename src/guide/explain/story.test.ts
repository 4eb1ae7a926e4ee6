/*
 * Plays the story panel with simulated taps and time, and reads its labels, its buttons and the
 * calls recorded in done. Each test starts with a new panel in a lobby whose tutorial has been
 * chosen.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { type Label, stage } from '../../engine'
import type { Hand } from '../../engine/headless'
import { done, openLobby } from '../../lobby/fixture'
import '..'
import { GameExplainPanel } from './GameExplainPanel'

let hand: Hand
let panel: GameExplainPanel

const TAP = [540, 1700] as const

beforeEach(() => {
  hand = openLobby()
  Data.guide.route = Data.guide.PVP
  panel = stage.add(new GameExplainPanel())
})

const lines = () => panel.c_chapter2.children.map(line => (line as Label).text)
const length = (words: readonly string[]) => words.join('').length

it('types a hundred milliseconds for each character, then offers to begin', () => {
  hand.tap(...TAP)
  expect([panel.btn_chapter1.visible, panel.txt_ap.visible, done]).toEqual([true, false, []])
  hand.tap(panel.btn_chapter1)
  hand.run(250)
  expect(lines()).toEqual(['很久'])
  hand.run(10_000)
  const whole = lines()
  expect([whole.length, panel.btn_chapter2.visible]).toEqual([8, true])

  // The same panel must begin again with all its lines, though the first showing has used them up.
  panel.detach()
  stage.add(panel)
  expect([panel.c_chapter1.visible, panel.btn_chapter2.visible]).toEqual([true, false])
  hand.tap(...TAP)
  hand.tap(panel.btn_chapter1)
  // Moving to the next line costs no extra tick, so the total is exactly 100 ms for each
  // character.
  hand.run(length(whole) * 100 - 50)
  expect(panel.btn_chapter2.visible).toBe(false)
  hand.run(100)
  expect(panel.btn_chapter2.visible).toBe(true)
})

it('completes a sentence with a tap; the next one begins after a pause', () => {
  hand.tap(...TAP)
  hand.tap(panel.btn_chapter1)
  hand.run(250)
  hand.tap(...TAP)
  expect(lines()).toEqual(['很久以前，五大种族', '共同守护着这片大陆。', ''])
  // The pause takes 300 ms and the first character another 100: nothing after 380 ms, one
  // character after 430.
  hand.run(380)
  expect(lines()[2]).toBe('')
  hand.run(50)
  expect(lines()[2]).toBe('直')
})

it.each([
  [0, 1, ['2090 1']],
  [1, 1, []],
])('ends only its own step: from %i to %i', (step, next, saved) => {
  Data.guide.step = step
  // Forgets earlier calls, so that only closing the panel counts.
  done.length = 0
  panel.detach()
  expect([Data.guide.step, done]).toEqual([next, saved])
})
