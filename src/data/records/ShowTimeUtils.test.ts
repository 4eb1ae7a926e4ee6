/*
 * Checks which achievements can be shared, using the real Chinese texts and a clock moved by hand.
 * A shown tier is remembered twice, by its flag in memory and by a stored daily record, and the
 * tests separate the two by resetting the flags.
 */
import { beforeEach, expect, it } from 'vitest'
import words from '../../../assets/i18n/cn.json'
import { createStore } from '../../boot/store'
import { startHeadless } from '../../engine/headless'
import { Data } from '../Data'
import { setWords } from '../LanguageUtils'
import { ShowTimeUtils } from './ShowTimeUtils'

let hand: ReturnType<typeof startHeadless>

beforeEach(() => {
  hand = startHeadless()
  createStore()
  setWords(words)
  // The tiers are built once per module and outlive createStore, so flags would leak between
  // tests. The words must be set first, because this first access fixes the names.
  for (const tier of ShowTimeUtils.level) tier.do = false
})

it.each([
  [195, undefined], // the lowest tier is never shown
  [349, undefined],
  [350, '亮银'],
  [360, '亮银'],
  [361, undefined],
  [2130, '传说'],
])('%s stars reach the tier %s', (stars, name) => {
  const id = ShowTimeUtils.fitLevel(stars)
  expect(id && ShowTimeUtils.getLevelInfoById(id)?.name).toBe(name)
})

it('shows a tier once a day to each player, also after a restart', () => {
  const restart = () => {
    for (const tier of ShowTimeUtils.level) tier.do = false
  }
  Data.user.uid = 1
  ShowTimeUtils.saveLevelById(2)
  expect(ShowTimeUtils.fitLevel(350)).toBeUndefined()
  // With the flag cleared, the stored record alone must hold the tier back.
  restart()
  expect(ShowTimeUtils.fitLevel(350)).toBeUndefined()
  Data.user.uid = 2
  expect(ShowTimeUtils.fitLevel(350)).toBe(2)
  Data.user.uid = 1
  hand.step(86_400_000)
  expect(ShowTimeUtils.fitLevel(350)).toBe(2)
})

it('knows the streaks to share, and has a packed picture for every milestone', () => {
  expect([3, 7, 8, 12, 20, 30].filter(ShowTimeUtils.fitRank)).toEqual([3, 7, 12, 20, 30])
  const { shareObject, level, rank, bounty, adventure } = ShowTimeUtils
  const pictures = [...bounty, ...rank, ...level, ...adventure].map(({ shareNumber }) => shareObject[shareNumber].local)
  expect(pictures).toEqual(
    '01 02 03 04 05 06 07 08 09 10 11 13 14 15 16 17 18 19 20 23 24'.split(' ').map(number => `img_${number}.png`),
  )
  // Numbers 0 to 24 without 12 give 24 templates; the invitation adds its own key though it reuses
  // picture 24.
  expect(Object.keys(shareObject)).toHaveLength(25)
})
