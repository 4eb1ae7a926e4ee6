/*
 * Drives the album scene with taps and frame steps in a headless lobby, and compares its list and
 * counter with the card data. The scene redraws at the end of a frame, so a choice shows only
 * after hand.step(). Each test starts with 70 owned cards and an emptied record of calls in done.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../../data/Data'
import { setNewCardDes } from '../../../data/faces/cards'
import { cardAll, saveTalentCard } from '../../../data/proxy/cards'
import type { DisplayNode, RichText } from '../../../engine'
import type { Hand } from '../../../engine/headless'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { CustomCombox } from '../../../script/lists/CustomCombox'
import { done, forget, openLobby, show } from '../../fixture'
import type { ItemIll } from './ItemIll'
import type { PicScene } from './PicScene'

const [HUMANS, MAGES, SPELLS] = [52, 15, 4]
const [ALL, OWNED, MISSING] = [0, 1, 2]

let hand: Hand
let scene: PicScene

const count = () => scene.count.txt_owned.text + scene.count.txt_all.text
/**
 * Holds just the pages added so far, not the whole selection: 60 of the 70 owned cards at first.
 */
const shown = () => scene.list.array.length

function choose(button: 'c_zy' | 'c_zz' | 'c_type', id: number) {
  scene[button].component(CustomCombox)?.select(id)
  hand.step()
}

beforeEach(() => {
  hand = openLobby()
  // 70 is more than one page of 60, so the tab of owned cards needs a second page, of 10.
  Data.illUsedArr = cardAll()
    .slice(0, 70)
    .map(({ id }) => id)
  scene = show<PicScene>('PicScene')
  hand.step()
  forget()
})

it('counts what the player has of the chosen kind, whatever tab is open', () => {
  const all = cardAll()
  expect(count()).toBe(`70/${all.length}`)
  hand.tap(scene.btn_tab.children[OWNED])
  hand.step()
  expect([shown(), count()]).toEqual([60, `70/${all.length}`])
  choose('c_zz', HUMANS)
  choose('c_zy', MAGES)
  choose('c_type', SPELLS)
  const heroes = Data.heroUtils.heroActual.filter(({ kind, profession }) => kind === HUMANS && profession === MAGES)
  // A hero without talent data yields the text 'undefined', for which no card is found and no
  // keyword matches, so it drops out without an error.
  const spells = heroes
    .flatMap(({ id }) => String(Data.talentArr[id]?.heroCardID).split('|'))
    .filter(id => String(Data.cardDataArr[id]?.cardKeyWord).includes(`${SPELLS}`))
  expect(count()).toBe(`0/${spells.length}`)
  expect(shown()).toBe(0)
})

it('adds a page whenever the player arrives at the end, and begins again with another choice', () => {
  const { scroll } = scene.list
  const toEnd = () => {
    scroll.value = scroll.max
    hand.step()
  }
  expect(shown()).toBe(60)
  toEnd()
  expect([shown(), done]).toEqual([120, ['wait']])
  // The second page is there at once, 60 + 60 = 120, but the wait is lifted only while this time
  // runs.
  hand.run(800)
  expect([shown(), done]).toEqual([120, ['wait', 'removeWait']])
  hand.tap(scene.btn_tab.children[MISSING])
  hand.step()
  expect([shown(), scroll.value]).toEqual([60, 0])
  hand.tap(scene.btn_tab.children[OWNED])
  hand.step()
  toEnd()
  expect(shown()).toBe(70)
  // All 70 owned cards are shown by now, so one more arrival at the end must not even begin a
  // wait.
  forget()
  toEnd()
  expect(done).toEqual([])
})

it('a card that the player lacks is grey until it is made', () => {
  hand.tap(scene.btn_tab.children[MISSING])
  hand.step()
  const cell = scene.list.cells[0] as ItemIll
  const [{ id }] = scene.list.array
  expect(cell.card.filters).toHaveLength(1)
  hand.tap(cell.card)
  expect(done.at(-1)).toBe('showTalentInfoPanel true')
  saveTalentCard(id)
  eventUtils.event(EventName.MAKE_TALENT_CARD, [id])
  hand.step()
  // The made card no longer belongs on the tab of missing cards, so the redraw puts another one
  // first.
  expect(scene.list.array[0].id).not.toBe(id)
})

it('keeps its tab from visit to visit, and no other choice', () => {
  hand.tap(scene.btn_tab.children[OWNED])
  choose('c_zz', HUMANS)
  scene.detach()
  scene = show<PicScene>('PicScene')
  hand.step()
  expect([scene.btn_tab.selectedIndex, count()]).toEqual([OWNED, `70/${cardAll().length}`])
  // The chosen tab outlives the scene, so ALL is chosen again to keep OWNED from reaching a later
  // test.
  hand.tap(scene.btn_tab.children[ALL])
})

it('the text of every card fits the place on its face', () => {
  const { card } = scene.list.cellAt<ItemIll>(0) as ItemIll
  const { height, width } = card.child('txt_des') as DisplayNode
  // One face serves for measuring: each text is set into it and read back before the next one
  // replaces it.
  const overflowing = cardAll().filter(({ baseDes }) => {
    setNewCardDes(card, baseDes)
    const { height: taken, textWidth } = card.tag.htmlText as RichText
    return taken > height || textWidth > width
  })
  expect(overflowing.map(({ name }) => name)).toEqual([])
})
