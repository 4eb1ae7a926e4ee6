/*
 * Tests the temple through a headless engine: the course of the path, unlocking a blessing, where
 * the scene opens, and an unknown price. open() sets the prices, the crystals and the unlocked
 * count before it shows the scene anew. The tests then tap icons and buttons, feed in server
 * answers and look at the recorded calls in done and at the nodes themselves.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import constants from '../../../assets/constants.json'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import type { Hand } from '../../engine/headless'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, listen, openLobby, show } from '../../lobby/fixture'
import { readers } from '..'
import type { AdventureTemple } from './AdventureTemple'
import { placeOf } from './blessings'
import { ItemAdventureTemple } from './ItemAdventureTemple'

const answer = listen(readers)
let hand: Hand
let temple: AdventureTemple

const nodes = () => temple.panel.children.filter(node => node instanceof ItemAdventureTemple)
const node = (index: number) => nodes().find(node => node.getIndex() === index) as ItemAdventureTemple
const crystals = () => temple.res_crystal.child<{ text: string } & typeof temple.res_crystal>('txt_res')?.text

function open(unlocked: number, settings: object = {}) {
  const costs = { adv_temple_buffScCost: { a1: 3 }, adv_temple_buffAttriAdd: { a1: 20, a2: 2, a3: 2 } }
  // Later spreads win, so a test's settings replace the usual costs.
  JsonUtils.config = { ...constants, ...costs, ...settings }
  Data.user.crystal = 100
  Data.adventureUtils.templeUnlockNumber = unlocked
  // Removed first, so that showing it runs onEnable again with the new data.
  sceneLayer.remove('AdventureTemple')
  temple = show('AdventureTemple')
  hand.step()
}

beforeEach(() => {
  hand = openLobby()
})

it('the path climbs from left to right and back, with a number at each turn', () => {
  expect([0, 1, 2, 3, 4, 5, 6].map(placeOf)).toEqual([
    { layer: 1, isFirst: true, place: 0, sign: 3 },
    { layer: 1, isFirst: false, place: 1, sign: 3 },
    { layer: 1, isFirst: false, place: 2, sign: 3 },
    { layer: 2, isFirst: true, place: 3, sign: 0 },
    { layer: 2, isFirst: false, place: 2, sign: 0 },
    { layer: 2, isFirst: false, place: 1, sign: 0 },
    { layer: 3, isFirst: true, place: 0, sign: 3 },
  ])
})

describe('the temple', () => {
  it('unlocks the next blessing for crystals', () => {
    open(4)
    // 100 crystals less four blessings at 3 each leave 88.
    expect([done, crystals()]).toEqual([['8001'], '88'])
    forget()
    hand.tap(node(5).icon)
    // Index 5 is the third kind, whose amount a3 is 2. It is not the next one, so there is no
    // button.
    expect([temple.tip.txt_gain.text, temple.tip.btn_unlock.visible]).toEqual(['己方英雄初始法强+2', false])
    hand.step()
    hand.tap(node(4).icon)
    hand.tap(temple.tip.btn_unlock)
    expect(done).toEqual(['wait', '8003'])

    answer(8003, { code: -1 })
    // A refusal leaves the bubble open and the blessing locked.
    expect([done, temple.tip.onDisplay, node(4).getLockState()]).toEqual([
      ['removeWait', 'sTips 源晶不足'],
      ...[true, true],
    ])
    answer(8003, { code: 1 })
    // Long enough for the light on the path, which takes 300 ms.
    hand.run(500)
    // Five blessings are now paid for: 100 - 15 = 85.
    expect([crystals(), temple.tip.onDisplay, node(4).getLockState()]).toEqual(['85', false, false])
    hand.tap(node(5).icon)
    expect(temple.tip.btn_unlock.visible).toBe(true)
  })

  it('opens where the player goes on, or at the end of the path', () => {
    open(0)
    const { scroll } = temple.panel
    // The next blessing is the lowest row, so the path is scrolled all the way down.
    expect(scroll.value).toBe(scroll.max)
    const count = nodes().length
    open(count)
    // With all unlocked there is no next row, so the scroll goes to the top row, which lies at
    // 150.
    expect(scroll.value).toBeLessThan(200)
  })

  // A missing price and a price of 0 both count as 0. No rows are built then, rather than dividing
  // by zero, and no crystals are taken off.
  it.each([{}, { a1: 0 }])('is empty while the price is unknown: %o', price => {
    open(0, { adv_temple_buffScCost: price })
    expect([nodes().length, crystals()]).toEqual([0, '100'])
  })
})
