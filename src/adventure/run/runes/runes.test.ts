/*
 * Plays through the rune panels and the record of trainings as a player would, by taps and server
 * messages. The tests share a lineup of two heroes, of whom only the priest has a rune in effect.
 * Offers and counts are set directly in the shared data before a panel opens, because the panels
 * read them from there.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../../data/Data'
import { saveUsedRunes } from '../../../data/proxy/runes'
import { ADVENTURE_MODEL } from '../../../data/roomModes'
import type { DisplayNode } from '../../../engine'
import type { Hand } from '../../../engine/headless'
import { listen, open, openLobby, tap } from '../../../lobby/fixture'
import { readers } from '../..'
import { kindNumber } from '../../events/kinds'
import { AdventureSelectData } from '../AdventureSelectData'
import type { AdventureTrainRecordPanel, ItemAdventureTrainRecord } from '../AdventureTrainRecordPanel'
import type { AdventureRunePanel, ItemAdventureRune } from './AdventureRunePanel'
import type { AdventureSelectRunePanel } from './AdventureSelectRunePanel'
import type { ItemAdventureHeroRuneInfo } from './ItemAdventureHeroInfo'

const [PRIEST, MAGE] = [110101, 120401]
/**
 * Three runes for four cells, so that one cell has to stay hidden.
 */
const OFFER = ['101011', '204011', '101021']

const receive = listen(readers)
let hand: Hand

beforeEach(() => {
  hand = openLobby()
  Data.adventureUtils.adventureFightHero = [
    { id: PRIEST, position: 1, usedRuneArr: ['101012'] },
    { id: MAGE, position: 2 },
  ]
})

it('the player chooses as many runes as the stage gives, in the order of his taps', () => {
  AdventureSelectData.list = OFFER
  // Entry 5 is the one that the panel looks up, and its value of 2 is the number of runes to
  // choose.
  Data.adventureMapPointTempData.props = { 5: { value: 2, price: '1|100', unlockStage: 1 } } as never
  Data.adventureUtils.needSelectRune = 2
  const panel = open<AdventureSelectRunePanel>('AdventureSelectRunePanel')
  const { btn_select, r1, r2, r3, r4, title } = panel
  // The last five characters of the title are the count, such as "(0/2)"; the four ticks follow.
  const ticked = () => [title.label.slice(-5), ...[r1, r2, r3, r4].map(({ tick }) => tick.visible)]
  expect([r3.visible, r4.visible, ticked()]).toEqual([true, false, ['(0/2)', false, false, false, false]])
  tap(r3)
  // One of two is not enough, so a tip appears and nothing is sent.
  expect(tap(btn_select)).toEqual(['sTips 还有符文未选择'])
  tap(r1)
  expect(tap(r2)).toEqual(['sTips 选择数量已达上限'])
  expect(ticked()).toEqual(['(2/2)', true, false, true, false])
  expect(tap(btn_select)).toEqual(['wait', '20042'])
  // The order of the taps, r3 before r1, and not that of the cells.
  expect(AdventureSelectData.selectlist).toEqual([OFFER[2], OFFER[0]])

  // with other runes on offer, the choice begins anew
  receive(20043, { code: 1, runes: OFFER.slice(1), cost: 5 })
  // Two runes are left on offer, so the third cell is hidden now, and the earlier ticks are gone.
  expect([r3.visible, ticked()]).toEqual([false, ['(0/2)', false, false, false, false]])
  tap(r2)
  // The success closes the panel and clears the debt, so the choice isn't asked for again.
  expect([receive(20042, { code: 1, runes: [OFFER[2]] }).at(-1), Data.adventureUtils.needSelectRune]).toEqual([
    'removeAdventureSelectRunePanel',
    0,
  ])
})

// These refusals also close the panel and set the debt to 0; otherwise the request would remain
// owed.
it.each([-3, -4])('nobody is asked again to choose runes if there are none: %i', code => {
  Data.adventureUtils.needSelectRune = 2
  expect(receive(20042, { code })).toEqual(['removeWait', 'removeAdventureSelectRunePanel'])
  expect(Data.adventureUtils.needSelectRune).toBe(0)
})

it('the runes in effect are shown for all heroes, or for the one that is tapped', () => {
  const panel = open<AdventureRunePanel>('AdventureRunePanel')
  const heads = panel.heroList.cells as ItemAdventureHeroRuneInfo[]
  const runes = () => (panel.list.cells as ItemAdventureRune[]).filter(({ visible }) => visible).length
  // The heads stand for all heroes, the priest and the mage, in that order.
  expect([heads.map(({ txt_num }) => txt_num.text), runes()]).toEqual([['1', '1', '0'], 1])
  tap(heads[2].btn)
  expect(runes()).toBe(0)
  // the server tells late of a rune that the hero has got
  saveUsedRunes(ADVENTURE_MODEL, Data.user.uid, MAGE, ['204011'])
  // All counts are renewed, but the list stays with the mage who was tapped: it shows 1 rune
  // although there are 2 in all.
  expect([heads.map(({ txt_num }) => txt_num.text), runes()]).toEqual([['2', '1', '1'], 1])
  tap(heads[0].btn)
  expect(tap(panel.list.cellAt(0) as DisplayNode)).toEqual(['showRuneInfo 101012'])
  // a tap beside the panel closes it, but not while the information lies above it
  open('RuneInfoPanel', '101012')
  hand.tap(540, 1915)
  hand.run(500)
  expect(panel.onDisplay).toBe(true)
})

it('trainings are counted, in the order of their ids, also one whose answer comes later', () => {
  // Id 3 occurs once and id 7 twice, hence the counts 1 and 2 in the order of ids.
  Data.adventureUtils.trainArr = [7, 3, 7]
  const panel = open<AdventureTrainRecordPanel>('AdventureTrainRecordPanel')
  const counts = () => (panel.list.cells as ItemAdventureTrainRecord[]).map(({ txt_num }) => txt_num.text)
  expect(counts()).toEqual(['1次', '2次'])
  // The answer adds a second training 3 while the panel is open, which raises the first count to
  // 2.
  receive(20008, { code: 1, result: { eventID: 'a', eventType: kindNumber('train'), newAddBuffID: 3 } })
  expect(counts()).toEqual(['2次', '2次'])
})
