/*
 * Tests the queue in a headless lobby that is opened afresh for each test. The list done collects
 * the screen calls and requests that follow an action, and forget() empties it just before the
 * step under test.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../../data/Data'
import { clock, loader } from '../../engine'
import type { Hand } from '../../engine/headless'
import { sceneLayer } from '../../framework/sceneLayer'
import { getLocal, saveLocal } from '../../framework/utils/storage'
import { done, forget, openLobby, show } from '../../lobby/fixture'
import { askForMatch } from './askForMatch'
import type { MatchPanel } from './MatchPanel'
import '..'

const [CRAZY, FREE, RANKED] = [1, 2, 7]
const NOON = 12 * 3600 * 1000

let hand: Hand

/**
 * The mode is set first because the panel reads it in onEnable, for the cancel button, the
 * checkbox and what is loaded ahead.
 */
function open(mode: number) {
  Data.room.model = mode
  const panel = show<MatchPanel>('MatchPanel')
  hand.step()
  return panel
}

beforeEach(() => {
  hand = openLobby()
  Data.timerUtils.start()
})

it('a match cannot be asked for twice while the server is slow', () => {
  forget()
  askForMatch(RANKED)
  expect(done).toEqual(['matchPlayer', 'wait'])
})

it('the hero pick is loaded while the player waits for it, before the fight', () => {
  const load = vi.spyOn(loader, 'load')
  open(RANKED)
  const [entries, options] = load.mock.lastCall ?? []
  expect(entries?.map(({ url }) => url.split('?')[0])).toContain('common/banpick/img_herobg.png')
  expect(options).toEqual({ ahead: true })
})

it('the queue counts the seconds and gives up after 300', () => {
  Data.temporary.isShowHero = true
  const panel = open(RANKED)
  expect([panel.txt_time.text, Data.temporary.isShowHero]).toEqual(['0', false])
  forget()
  // After 299 seconds the limit stands at 1, so the label shows 300 - 1 = 299; the next second
  // brings it to 0 and #giveUp gets past its check.
  for (let second = 0; second < 299; second++) hand.step(1000)
  expect([panel.txt_time.text, done]).toEqual(['299', []])
  hand.step(1000)
  expect(done).toEqual(['showMain', '3002', '2400'])
  sceneLayer.remove('MatchPanel')
  expect(open(RANKED).txt_time.text).toBe('0')
})

it.each([
  ['in the tutorial', true, ['sTips 即将进入战斗，请稍候！']],
  ['elsewhere', false, ['wait', '3002']],
])('cancelling %s', (_, isGuide, leads) => {
  Data.user.isGuide = isGuide
  const panel = open(RANKED)
  forget()
  hand.tap(panel.btn_cancel)
  expect(done).toEqual(leads)
})

it('the queue of a free match cannot be left', () => {
  expect(open(FREE).btn_cancel.visible).toBe(false)
})

describe('real opponents only', () => {
  const today = () => new Date(clock.wall).setHours(12, 0, 0, 0) - clock.wall
  const KEY = 'vesk_match_real_man_state'

  it.each([
    ['in the legend window', CRAZY, 50, 0, true, ['3005 1']],
    ['with too few stars', CRAZY, 49, 0, false, []],
    ['outside the window', CRAZY, 60, 3 * 3600 * 1000, false, ['3005 0']],
    ['in another mode', FREE, 60, 0, false, []],
  ])('%s', (_, mode, stars, late, isOffered, told) => {
    // After noon today() is negative; the added day makes the step lead forward, to the next noon.
    // Three hours later is past the two-hour window.
    hand.step(today() + 86_400_000 + late)
    Data.matchData.legend = { start: NOON, end: NOON + 7_200_000, open: 0 }
    Data.user.star_number = stars
    saveLocal(KEY, 1)
    forget()
    const panel = open(mode)
    expect([panel.btn_cb.visible, done]).toEqual([isOffered, told])
    // Outside the window the box is unticked and onEnable saves that 0 over the stored 1. Where
    // #isRanked is false, onClick returns before saving and the 1 stays.
    expect(getLocal(KEY)).toBe(told[0] === '3005 0' ? '0' : '1')
    if (!isOffered) return
    hand.tap(panel.btn_cb)
    expect([done.at(-1), getLocal(KEY)]).toEqual(['3005 0', '0'])
  })
})
