/*
 * Tests the collections through the screens themselves. Head frames and towers share one set of
 * tests, run once for each with its own ids and request, and emotes have their own. Server answers
 * fill the data before a scene is opened, a step lets the lists build their cells, and `forget`
 * clears the record `done`, so that it holds only what the test itself causes.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { resManager } from '../../control/resManager'
import { Data } from '../../data/Data'
import { pool } from '../../engine'
import type { Hand } from '../../engine/headless'
import { type GameServer, game } from '../../framework/game'
import { FaceFactory } from '../../script/FaceFactory'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { FaceScene } from './FaceScene'
import type { HeadScene, ItemHeadFrame } from './HeadScene'
import type { ItemCollectFace } from './ItemCollectFace'
import type { TowerScene } from './TowerScene'

const answer = listen(readers)

let hand: Hand

beforeEach(() => {
  hand = openLobby()
})

describe.each([
  ['HeadScene', 107000, [107001, 107002], 6002],
  ['TowerScene', 106000, [106001, 106002], 6202],
] as const)('%s', (name, standard, [worn, owned], request) => {
  let scene: HeadScene | TowerScene
  // Finds the cell through the item's index in the list. It is looked up at each call, because a
  // change of tab gives the items other cells.
  const place = (id: number) =>
    scene.list.cells[scene.list.array.findIndex((item: { id: number }) => item.id === id)] as ItemHeadFrame
  const isOffered = (id: number) => place(id).btn_use.onDisplay

  beforeEach(() => {
    // Both kinds are answered in either run, though only one scene is opened. The default is left
    // out of the owned ids.
    answer(6001, { inUse: worn, frames: [worn, owned] })
    answer(6201, { inUse: worn, skins: [worn, owned] })
    scene = show<HeadScene>(name)
    hand.step()
    forget()
  })

  it('offers one of those that the player owns, and asks for it once', () => {
    hand.tap(place(owned))
    expect([isOffered(owned), isOffered(worn)]).toEqual([true, false])
    hand.tap(place(worn))
    // Tapping the one in use takes the button off the other cell and offers nothing itself: it is
    // owned, so no hint, and already used, so no button.
    expect([isOffered(owned), isOffered(worn), place(worn).tips.onDisplay]).toEqual([false, false, false])
    // the default has no id of its own at the server
    hand.tap(place(standard))
    hand.tap(place(standard).btn_use)
    expect(done).toEqual(['wait', `${request} 0`])
    // Asking alone changes nothing; the mark stays where it was until the answer arrives.
    expect(place(worn).used.visible).toBe(true)
    answer(request, { code: 1, inUse: 0 })
    // The answer's id 0 is turned back into the default's own id, so the mark lands on that cell.
    expect([place(worn).used.visible, place(standard).used.visible, isOffered(standard)]).toEqual([false, true, false])
    // A refusal ends the waiting and leaves the choice as it was.
    expect(answer(request, { code: -1 })).toEqual(['removeWait'])
    expect(place(standard).used.visible).toBe(true)
  })

  it('tells where the others can be had, until the next press', () => {
    const [missing, unknown] = scene.list.array.filter(({ id }) => ![standard, worn, owned].includes(id))
    // Emptied so that the hint has to fall back to its text for an unknown source.
    unknown.getChannel = ''
    for (const [item, source] of [
      [missing, missing.getChannel],
      [unknown, '未知'],
    ]) {
      hand.tap(place(item.id))
      hand.run(50)
      expect([place(item.id).tips.onDisplay, place(item.id).tips.txt.text]).toEqual([true, source])
    }
    hand.press(5, 5)
    expect(place(unknown.id).tips.onDisplay).toBe(false)
  })

  it('sorts by what the player owns', () => {
    const ids = (tab: number) => {
      hand.tap(scene.btn_tab.children[tab])
      return scene.list.array.map(({ id }: { id: number }) => id)
    }
    const all = ids(0)
    // The default counts as owned although the server never named it.
    expect(ids(1)).toEqual([standard, worn, owned])
    expect(ids(2)).toEqual(all.filter((id: number) => ![standard, worn, owned].some(known => known === id)))
  })
})

describe('emotes', () => {
  // Gives the ids 200001 to 200005, which `open` makes the owned ones, and 200009, which stays
  // missing.
  const [FIRST, SECOND, THIRD, FOURTH, FIFTH, MISSING] = [1, 2, 3, 4, 5, 9].map(n => 200000 + n)
  let scene: FaceScene
  let bars: number[][]
  const used = (slot: number) => scene.use_list.cells[slot] as ItemCollectFace
  const other = (id: number) =>
    scene.list.cells[scene.list.array.findIndex(({ face }) => face.id === id)] as ItemCollectFace
  const listed = () => scene.list.array.map(({ face }) => face.id)

  function open(...emotes: number[]) {
    answer(7004, { emotes, owned: [FIRST, SECOND, THIRD, FOURTH, FIFTH] })
    scene = show<FaceScene>('FaceScene')
    hand.step()
    forget()
  }

  beforeEach(() => {
    bars = []
    // Replaces the server that the outer `beforeEach` set up, so requests no longer appear in
    // `done`. Only the bars sent with 7005 are kept.
    game.server = {
      send: (id: number, bar: number[]) => {
        if (id === 7005) bars.push(bar)
      },
    } as unknown as GameServer
  })

  it('are taken off the bar and put into its first free place, each with one request', () => {
    open(FIRST, SECOND, 0, 0)
    const all = Data.fcdUtils.faceList.length
    expect([scene.count.txt_owned.text + scene.count.txt_all.text, listed().includes(SECOND)]).toEqual([
      `5/${all}`,
      false,
    ])
    hand.tap(used(1))
    expect([used(1).btn_off.visible, used(1).btn_use.visible]).toEqual([true, false])
    hand.tap(used(1).btn_off)
    // The answer is needed before the next step: it empties the second place and returns SECOND to
    // the list below.
    answer(7005, { code: 1, emotes: [FIRST, 0, 0, 0] })
    expect(listed()).toContain(SECOND)
    hand.tap(other(FIFTH))
    hand.tap(other(FIFTH).btn_use)
    // One tap, one bar. Taking off SECOND leaves a 0 in its place instead of closing the gap, and
    // FIFTH fills that first 0.
    expect(bars).toEqual([
      [FIRST, 0, 0, 0],
      [FIRST, FIFTH, 0, 0],
    ])
    // The third place is empty, so a tap there shows neither button nor hint.
    hand.tap(used(2))
    expect([used(2).btn_off.visible, used(2).tips.visible]).toEqual([false, false])
  })

  it('find no room on a full bar', () => {
    open(FIRST, SECOND, THIRD, FOURTH)
    hand.tap(other(FIFTH))
    hand.tap(other(FIFTH).btn_use)
    // No bar is sent when all four places are taken; the player gets a tip instead.
    expect([bars, done]).toEqual([[], ['sTips 表情栏已满']])
    hand.tap(other(MISSING))
    expect(other(MISSING).tips.txt.text).toBe(Data.fcdUtils.faceList.find(({ id }) => id === MISSING)?.getChannel)
  })

  it('are released when the screen closes, and loaded anew by the next one', () => {
    const freed = vi.spyOn(resManager, 'trashFaceRes').mockReturnValue()
    open(FIRST, 0, 0, 0)
    scene.detach()
    const { icon } = Data.fcdUtils.getFaceData(FIRST)
    // The resources are freed once, and the pool keeps no animation that was built on them.
    expect([freed.mock.calls.length, pool.drain(`face_dragon_${icon}`)]).toEqual([1, []])
    const face = FaceFactory.getDragon(FIRST)
    expect(face?.destroyed).toBe(false)
    Object.assign(face ?? {}, { x: 50, y: 80 })
    FaceFactory.recover(face)
    // An animation that was moved to 50, 80 comes back at 0, 0, so a cell does not inherit the
    // position from its last use.
    expect(FaceFactory.getDragon(FIRST)).toMatchObject({ x: 0, y: 0 })
  })
})
