/*
 * Plays through the rune screens in a headless lobby, with a hand that taps and lets time pass,
 * and with answers fed to the message readers. Each test starts with one rune owned, one missing
 * and enough dust to make it. The tests then compare what the screens show with the data, and what
 * was sent or opened with the record in done.
 */
import { beforeEach, expect, it } from 'vitest'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { valuesOf } from '../../data/keyed'
import type { Hand } from '../../engine/headless'
import { readers } from '..'
import { done, listen, openLobby, show } from '../fixture'
import type { ItemCollectRune } from './ItemCollectRune'
import type { NewRunePanel } from './NewRunePanel'
import type { RuneInfoPanel } from './RuneInfoPanel'
import type { RuneScene } from './RuneScene'

/** Both runes of one hero. */
const [OWNED, MISSING] = ['101011', '101021']
/**
 * Positions of the filter's tabs, which serve both as child index for the tap and as selectedIndex
 * for filterRune.
 */
const [ALL, COLLECTED, NOT_COLLECTED] = [0, 1, 2]

const answer = listen(readers)
let hand: Hand

beforeEach(() => {
  hand = openLobby()
  Data.runeData.save(OWNED)
  Object.assign(Data.runeData, { make_type: CurrencyTypes.DUST, make_cost: 500 })
  Data.user.dust = 800
})

it('the collection counts the runes of the chosen heroes, and a rune that is made counts as owned', () => {
  const scene = show<RuneScene>('RuneScene')
  // The scene fills its list at the end of a frame, so time must pass before anything can be read
  // from it.
  hand.run(500)
  const seen = () => [scene.list.array.length, scene.count.txt_owned.text + scene.count.txt_all.text]
  const choose = (tab: number) => {
    hand.tap(scene.btn_filter.children[tab])
    hand.run(500)
    return seen()
  }
  const all = valuesOf(Data.runeData.excal_data).filter(({ runeLv }) => runeLv === 1).length
  // The tab changes the length of the list but not the counts: with one rune owned, the tabs list
  // 1, all - 1 and all runes, each beside 1/all.
  expect([choose(COLLECTED), choose(NOT_COLLECTED), choose(ALL)]).toEqual([
    [1, `1/${all}`],
    [all - 1, `1/${all}`],
    [all, `1/${all}`],
  ])
  // A filter on the picture marks a rune that the player lacks.
  const greys = () => (scene.list.cells as ItemCollectRune[]).slice(0, 2).map(({ rune }) => rune.filters.length > 0)
  expect(greys()).toEqual([false, true])
  hand.tap((scene.list.cells as ItemCollectRune[])[1].rune)
  expect(done.at(-1)).toBe(`showRuneInfo ${MISSING} true`)
  answer(7403, { code: 1, heroId: 110101, runeId: MISSING })
  // The answer redraws the list at once, without waiting for a frame. The cost of 500 leaves 300
  // of the 800 dust.
  expect([greys(), seen(), Data.user.dust]).toEqual([[false, false], [all, `2/${all}`], 300])
  expect(choose(COLLECTED)).toEqual([2, `2/${all}`])
})

// The price needs both conditions: the rune is missing and the caller offers to make it. An owned
// rune stays without a price even when offered.
it.each([
  [MISSING, true, true],
  [MISSING, false, false],
  [OWNED, true, false],
])('rune %s, to be made: %s, shows its price: %s', (rune, offersMaking, isOffered) => {
  const panel = show<RuneInfoPanel>('RuneInfoPanel', rune, offersMaking)
  expect([panel.c_make.visible, panel.txt_des.text]).toEqual([isOffered, Data.runeData.getMaxRuneDes(rune)])
  if (isOffered) {
    hand.run(100)
    hand.tap(panel.btn_make)
    expect([panel.txt_number.text, done.slice(-2)]).toEqual(['800', ['wait', `7403 110101 ${rune}`]])
  }
})

it('what a rune does is as large in its own panel as among the others', () => {
  // Text may be fitted by font size or by scale, so their product is compared.
  const size = ({ rune }: RuneInfoPanel | ItemCollectRune) => {
    const { fontSize, scaleX } = rune.txt_explain
    return fontSize * scaleX
  }
  const { list } = show<RuneScene>('RuneScene')
  hand.run(500)
  const [first] = list.cells as ItemCollectRune[]
  expect(size(show<RuneInfoPanel>('RuneInfoPanel', OWNED))).toBe(size(first))
})

it('a new rune is explained each time, until the first press', () => {
  const greet = () => show<NewRunePanel>('NewRunePanel', OWNED)
  const panel = greet()
  hand.run(500)
  hand.tap(panel.rune)
  expect([panel.onDisplay, panel.des.visible]).toEqual([true, false])
  hand.tap(panel.btn_sure)
  expect([panel.onDisplay, greet().des.visible]).toEqual([false, true])
})

it('a rune that was made when the line was lost is no longer offered', () => {
  const scene = show<RuneScene>('RuneScene')
  const panel = show<RuneInfoPanel>('RuneInfoPanel', MISSING, true)
  hand.run(500)
  // This answer replaces the whole list of owned runes. It still lacks the missing one, so the
  // offer stays; the next answer contains it and withdraws the offer.
  answer(7406, { runes: [OWNED] })
  expect([panel.c_make.visible, scene.count.txt_owned.text]).toEqual([true, '1'])
  answer(7406, { runes: [OWNED, MISSING] })
  expect([panel.c_make.visible, scene.count.txt_owned.text]).toEqual([false, '2'])
})
