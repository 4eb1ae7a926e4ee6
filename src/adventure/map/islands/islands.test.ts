/*
 * Drives the map and the box panel as a player would, with a simulated hand and with server
 * answers fed in by answer(). The shared list done records requests and panel calls, so the tests
 * set progress, open a scene, act and compare. hand.step() and hand.run() let the frames and time
 * pass that layout and fades need.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../../data/Data'
import { EquipGuideExplainOpenNumber } from '../../../data/records/EquipGuideExplainOpenNumber'
import type { DisplayNode } from '../../../engine'
import type { Hand } from '../../../engine/headless'
import { EventName } from '../../../framework/EventName'
import { eventUtils } from '../../../framework/events'
import { sceneLayer } from '../../../framework/sceneLayer'
import { saveLocal } from '../../../framework/utils/storage'
import { done, forget, listen, openLobby, show } from '../../../lobby/fixture'
import { readers } from '../..'
import type { AdventureMapCrossBoxRewardPanel } from './AdventureMapCrossBoxRewardPanel'
import type { AdventureMapScene } from './AdventureMapScene'
import type { ItemAdventureMap } from './ItemAdventureMap'
import type { ItemAdventureMapPoint } from './ItemAdventureMapPoint'

const answer = listen(readers)
let hand: Hand

/** Clears the map up to a stage; the boxes of these islands are taken. */
function clear(stage: number, ...boxes: number[]) {
  // Both messages carry type 1, the easy map. Islands go out as their last stages: clear(14, 1)
  // sends 14 cleared and the box of stage 10.
  answer(20032, { stage, type: 1 })
  answer(20036, { stages: boxes.map(island => island * 10), type: 1 })
}

beforeEach(() => {
  hand = openLobby()
  Object.assign(Data.user, { uid: 1234, gold: 1000, dust: 0 })
  Data.adventureMapData.loopReward = ['1|500', '2|200', '100301|2']
  EquipGuideExplainOpenNumber.ADVENTURE_EXPLAIN = 1
})

describe('the map', () => {
  let map: AdventureMapScene['map']
  // The list runs from the farthest island down to the first, so a cell is found by islandIndex,
  // not by its place.
  const island = (number: number) =>
    map.cellAt<ItemAdventureMap>(map.array.findIndex(({ islandIndex }) => islandIndex === number)) as ItemAdventureMap
  // Stage 15 is point5 on island 2; stage 10 gives remainder 0 and so is point10 on island 1.
  const stage = (number: number) =>
    island(Math.ceil(number / 10)).container_easy.child(`point${number % 10 || 10}`) as ItemAdventureMapPoint
  const middle = (node: DisplayNode) => node.toStage({ x: node.width / 2, y: node.height / 2 })

  function open() {
    map = show<AdventureMapScene>('AdventureMapScene').map
    hand.step()
    forget()
  }

  it('explains itself once', () => {
    EquipGuideExplainOpenNumber.ADVENTURE_EXPLAIN = 0
    show('AdventureMapScene')
    expect(done).toEqual(['7905', 'showModelExplainPanel 6'])
    sceneLayer.remove('AdventureMapScene')
    open()
    expect(done).toEqual([])
  })

  it('brings the player to his next stage; he can enter it and those before it, but none after it', () => {
    clear(14, 1)
    open()
    expect(middle(stage(15)).y).toBeCloseTo(960)
    for (const number of [15, 13, 16]) hand.tap(stage(number).icon)
    expect(done).toEqual(['wait', '20034 15 1 1', 'wait', '20034 13 1 1'])
    expect([14, 15, 16].map(number => [stage(number).fire.visible, stage(number).fight.visible])).toEqual([
      [true, false],
      [false, true],
      [false, false],
    ])
  })

  it('is scrolled by a drag that begins on a stage, and a button leads back to the next stage', () => {
    clear(14, 1)
    open()
    const { x, y } = middle(stage(15).icon)
    hand.press(x, y)
    // Ten moves of 40 carry stage 15 some 400 down from 960, past the 1200 checked below, and the
    // press no longer counts as a tap.
    for (let step = 1; step <= 10; step++) {
      hand.move(x, y + step * 40)
      hand.step()
    }
    hand.release()
    hand.run(1000)
    expect([done, middle(stage(15)).y > 1200]).toEqual([[], true])
    // a new login tells what is known already
    clear(14, 1)
    // The repeated 20036 brings no more islands than are known, so it raises no update event and
    // the scroll position is kept.
    hand.run(1000)
    expect(middle(stage(15)).y).toBeGreaterThan(1200)
    eventUtils.event(EventName.ADVENTURE_TO_MAX_CHALLENGE)
    hand.step()
    expect(middle(stage(15)).y).toBeCloseTo(960)
  })

  it('keeps the next island behind clouds until the box before it is taken', () => {
    clear(10)
    open()
    const { cloud } = island(1)
    // With its box untaken, stage 10 remains the next one, and it shows fire instead of the fight
    // sign since it is cleared.
    expect([cloud.txt_limit.text, stage(10).fire.visible, stage(11).fight.visible]).toEqual(['点击领取', true, false])
    expect(cloud.btn_box.skin).toContain('bt_bx2')
    hand.tap(cloud.btn_box)
    expect(done).toEqual(['wait', '20035 1 10'])
    answer(20035, { code: 1, type: 1, stage: 10 })
    // 100 ms into a fade of 300, the map update has already come, yet the fading cloud ignores it
    // and keeps its text. 300 more end the fade.
    hand.run(100)
    expect(cloud.txt_limit.text).toBe('点击领取')
    hand.run(300)
    expect([cloud.onDisplay, stage(11).fight.visible]).toEqual([false, true])
    expect(middle(stage(11)).y).toBeCloseTo(960)
  })

  it.each([
    ['while the map is open', true, ['wait', '20035 1 10']],
    ['not in the lobby, where nobody knows whether it is taken', false, []],
  ])('asks for the box again after a lost line: %s', (_, isOpen, expected) => {
    clear(10)
    open()
    hand.tap(island(1).cloud.btn_box)
    if (!isOpen) sceneLayer.remove('AdventureMapScene')
    forget()
    // The request repeats only while the cloud is on display and its box untaken; with the scene
    // removed, isOwed is false.
    eventUtils.event(EventName.READ_AGAIN)
    expect(done).toEqual(expected)
  })

  it('shows what waits in a box that cannot be taken yet', () => {
    clear(3)
    open()
    // Scroll 0 shows the far end of the list, island 2, whose cloud belongs to stage 20; 3 cleared
    // is too few.
    map.scroll.value = 0
    hand.step()
    const { cloud } = island(2)
    hand.tap(cloud.btn_box)
    expect([cloud.txt_limit.text, cloud.tips.onDisplay, cloud.tips_list.array.length, done]).toEqual([
      ...['通过第20关领取', true, 3],
      [],
    ])
    expect(cloud.btn_box.skin).toContain('bt_bx1')
    hand.run(300)
    // another tap on the box takes nothing away
    const box = middle(cloud.btn_box)
    hand.press(box.x, box.y)
    expect(cloud.tips.onDisplay).toBe(true)
    hand.release()
    hand.run(300)
    // a press on another button is enough
    const { x, y } = middle(stage(3).icon)
    hand.press(x, y)
    expect(cloud.tips.onDisplay).toBe(false)
  })

  it('has stages on the hard map, too', () => {
    clear(5)
    // The choice is stored under the player's uid, and five easy stages are needed for it to
    // count.
    saveLocal(`1234${Data.adventureMapData.LOCAL_MODEL}`, Data.adventureMapData.HARDMODEL)
    open()
    hand.tap(stage(1).icon)
    expect(done).toEqual(['wait', '20034 1 2 1'])
  })
})

describe('the box of an island', () => {
  const held = () => [Data.user.gold, Data.user.dust, Data.bag[100301]?.num ?? 0]
  let panel: AdventureMapCrossBoxRewardPanel

  beforeEach(() => {
    panel = show('AdventureMapCrossBoxRewardPanel')
    hand.step()
  })

  it('gives all that it holds once, even at a double tap', () => {
    hand.tap(panel.btn_sure)
    hand.tap(panel.btn_sure)
    // Credited at the first tap, before the panel has closed, and not again by its closing.
    expect(held()).toEqual([1500, 200, 2])
    hand.run(400)
    expect([panel.onDisplay, held()]).toEqual([false, [1500, 200, 2]])
  })

  it('also gives it when another scene comes, but not when the amounts of a new login include it', () => {
    sceneLayer.remove(panel)
    expect(held()).toEqual([1500, 200, 2])
    // the line is lost while the box opens
    const isOwed = Data.delayUtils.sameLogin()
    // isOwed was taken under the old login, so clearing makes it false. A second credit would give
    // 2000, 400 and 4.
    Data.delayUtils.clearEvent()
    show('AdventureMapCrossBoxRewardPanel', isOwed)
    hand.tap(panel.btn_sure)
    expect(held()).toEqual([1500, 200, 2])
  })
})
