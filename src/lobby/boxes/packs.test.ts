/*
 * Drives the pack panels, the single-card panel and the button that opens boxes through simulated
 * taps and time. Most tests put things into Data.temporary, show a panel, let the burst and the
 * spreading run out, then tap and compare what is visible with what Data has been credited. The
 * waits follow the durations in PackPanel and ItemOpen, so changing one of those can break tests
 * whose logic is untouched.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { part } from '../../data/faces/face'
import type { DrawnThing } from '../../data/player'
import { DisplayNode } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { Img_Origin } from '../../script/badges/Img_Origin'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { BottomIcon } from '../main/BottomIcon'
import { OpenBoxScript } from './OpenBoxScript'
import type { ItemOpen } from './packs/ItemOpen'
import type { PackPanel } from './packs/PackPanel'
import { EIGHT, FOUR, placesOf, THREE } from './packs/places'

const HERO = 110601
const CARD = 10305
const [RUNE, BLESSING] = [106011, 71001]

/** Milliseconds until the pack has burst, and until everything in it has found its place. */
const BURST = 1400
/**
 * Things leave the pack 100 ms apart and travel for 100 ms, so the last of three lands 300 ms
 * after the burst: 1400 + 300 + 50 = 1750, with 50 ms to spare.
 */
const spread = (count: number) => BURST + count * 100 + 50

const fresh = (id: number): DrawnThing => ({ id, num: 1, c_id: 0, c_num: 0 })
/**
 * Currency 2 is credited as dust. Each test starts with 100, so taking one such thing with the
 * default amount gives 160.
 */
const owned = (id: number, c_num = 60): DrawnThing => ({ id, num: 1, c_id: 2, c_num })

let hand: Hand
let panel: PackPanel

function open(view: string, ...things: DrawnThing[]) {
  // Must be set before the panel is shown, because addParam reads it then.
  Data.temporary.openBoxData = things
  panel = show<PackPanel>(view)
  hand.run(spread(things.length))
  forget()
}
/**
 * The panel inserts each thing at index 0, so the children stand in reverse. Turning a copy round
 * gives the order of the pack again.
 */
const things = () => panel.items.children.toReversed() as ItemOpen[]
const isOpen = () => panel.parent !== undefined

let tabs: BottomIcon

beforeEach(() => {
  hand = openLobby()
  // New things fly to these tabs when they are taken, and the mark for a new card appears on one
  // of them.
  tabs = show<BottomIcon>('BottomIcon', 3)
  Data.user.dust = 100
  Data.temporary.openBoxID = 100302
})

it('a card drawn alone marks the tab of the cards at once', () => {
  hand.run(50)
  show('NewBlessOrCardPanel', 1, CARD)
  expect(tabs.btn_card.components(Img_Origin)).toHaveLength(1)
})

describe('the things of a pack', () => {
  it('lie in fixed places, or in a ring if their number has none', () => {
    const round = (count: number, fixed = {}) =>
      placesOf(count, fixed).map(({ x, y }) => [x, y].map(value => Math.round(value * 10) / 10))
    // A ring has its centre at (540, 960) and a radius of 320. It starts at the top and goes
    // clockwise: at 120° x is 540 + 320 · sin 120° = 817.1 and y is 960 + 160 = 1120.
    expect(round(3)).toEqual([
      [540, 640],
      [817.1, 1120],
      [262.9, 1120],
    ])
    expect(round(5)).toEqual([
      [540, 640],
      [844.3, 861.1],
      [728.1, 1218.9],
      [351.9, 1218.9],
      [235.7, 861.1],
    ])
    open('OpenBoxAniPanel', ...Array.from({ length: 8 }, (_, i) => fresh(CARD + i)))
    expect(things().map(({ x, y }) => ({ x, y }))).toEqual(EIGHT)
    open('OpenRuneAniPanel', fresh(RUNE), fresh(RUNE), fresh(RUNE))
    expect(things().map(({ x, y }) => ({ x, y }))).toEqual(THREE)
    expect(FOUR).toHaveLength(4)
  })

  it.each([2, 3, 4, 5, 6, 7, 8, 9])('leave each other free when there are %i', count => {
    // Converted things are used because their plates count towards the area: it reaches from a
    // thing's upper left corner to the lower right corner of its plate.
    open('OpenBoxAniPanel', ...Array.from({ length: count }, (_, i) => owned(CARD + i)))
    hand.tap(panel.btn_all)
    hand.run(400)
    const areas = things().map(thing => {
      const { x, y } = thing.toStage({ x: 0, y: 0 })
      const end = thing.conversion.toStage({ x: thing.conversion.width, y: thing.conversion.height })
      return { x, y, right: end.x, bottom: end.y }
    })
    // The comparisons are strict, so areas that merely touch do not count as covered.
    const covered = areas.filter((a, i) =>
      areas.some((b, j) => i !== j && a.x < b.right && b.x < a.right && a.y < b.bottom && b.y < a.bottom),
    )
    expect(covered).toEqual([])
  })

  it('cannot be touched before they have their places', () => {
    Data.temporary.openBoxData = [fresh(CARD), fresh(HERO)]
    panel = show<PackPanel>('OpenBoxAniPanel')
    // The first thing has landed by now, but the second is still on its way. The cover goes only
    // when the last one arrives, so the tap must not get through.
    hand.run(BURST + 120)
    hand.tap(things()[0])
    expect(things()[0].isTurned).toBe(false)
    hand.run(200)
    hand.tap(things()[0])
    expect(things()[0].isTurned).toBe(true)
  })

  it('are turned over one by one and taken in the end', () => {
    open('OpenBoxAniPanel', fresh(CARD), fresh(HERO), owned(CARD + 1))
    const [card, hero, known] = things()
    expect([panel.btn_all.visible, panel.btn_get.visible]).toEqual([true, false])
    hand.tap(card)
    expect(panel.btn_c.visible).toBe(false)
    // The mark appears only after the wrapping has turned and the face has unfolded for another
    // 180 ms.
    hand.run(400)
    expect([card.newImg.visible, Data.illUsedArr]).toEqual([true, [CARD]])
    const [face] = card.face.children as unknown as [{ card: DisplayNode }]
    const text = part<DisplayNode>(face.card, 'txt_des')
    expect(card.newImg.y, 'the mark leaves the text free').toBeGreaterThanOrEqual(text.y + text.height)
    // A thing that is turned already does not turn again; this tap reaches the card's face and
    // opens its details.
    hand.tap(card)
    expect(done).toEqual(['showTalentInfoPanel'])
    hand.tap(hero)
    hand.tap(known)
    expect([panel.btn_c.visible, panel.btn_all.visible, panel.btn_get.visible]).toEqual([true, false, true])
    hand.run(400)
    expect([known.newImg.visible, known.conversion.visible]).toEqual([false, true])
    // The hero is owned as soon as its face appears, whereas the dust waits until the things are
    // taken.
    expect([Data.newHeroArr, Data.user.dust]).toEqual([[HERO], 100])

    hand.tap(panel.btn_get)
    expect(Data.user.dust).toBe(160)
    // A new thing flies for 300 ms and the panel closes after that: still open at 250, gone at
    // 350.
    hand.run(250)
    expect(isOpen()).toBe(true)
    hand.run(100)
    expect(isOpen()).toBe(false)
  })

  it('are credited once, whatever is pressed', () => {
    const gains: unknown[][] = []
    eventUtils.on(EventName.UPDATE_DUST_RES, gains, (...gain) => gains.push(gain.slice(0, 2)))
    open('OpenBoxAniPanel', fresh(CARD), owned(CARD + 1), owned(CARD + 2, 40))
    hand.tap(panel.btn_all)
    hand.run(400)
    // Before the taking, a right click turns everything over once more, so each face is revealed
    // twice. Afterwards it does nothing, since the things are no longer spread.
    hand.rightTap(panel)
    hand.run(400)
    hand.tap(panel.btn_get)
    hand.rightTap(panel)
    hand.run(50)
    hand.tap(panel.btn_get)
    hand.run(1000)
    expect(gains).toEqual([
      [100, 160],
      [160, 200],
    ])
    expect([isOpen(), Data.user.dust, Data.illUsedArr]).toEqual([false, 200, [CARD]])
  })

  it('let the panel close at once when none of them is new, or when there are none', () => {
    open('OpenBoxAniPanel', owned(CARD))
    hand.tap(panel.btn_all)
    // the second half of a double tap
    hand.tap(panel.btn_get)
    // Turning the last thing swaps the buttons and calls doubleTap.changed, so a tap that follows
    // immediately does not take anything.
    expect([isOpen(), Data.user.dust]).toEqual([true, 100])
    hand.run(400)
    hand.tap(panel.btn_get)
    // No time has to pass here: a converted thing does not fly, so the panel closes within the
    // tap.
    expect([isOpen(), Data.user.dust]).toEqual([false, 160])
    open('OpenBoxAniPanel')
    expect(isOpen()).toBe(false)
  })

  it('are credited even if something else ends the opening', () => {
    open('OpenBoxAniPanel', fresh(CARD), owned(CARD + 1))
    // Nothing has been turned over. Removing the panel runs onDisable, which takes every thing,
    // and taking also adds the card to the collection.
    sceneLayer.removeAll()
    expect([Data.user.dust, Data.illUsedArr]).toEqual([160, [CARD]])
  })

  it('are counted when they are taken, even if the server has told the new amounts before', () => {
    const sync = () => listen([])(10001, { gold: '7', dust: '160', medals: '0', tickets: '0', glory: '0' })
    open('OpenBoxAniPanel', owned(CARD))
    sync()
    // The server's 160 already contains the 60 of the unopened thing. Gold changes at once but
    // dust stays at 100; otherwise taking the thing would lead to 220.
    expect([Data.user.gold, Data.user.dust]).toEqual([7, 100])
    hand.tap(panel.btn_all)
    hand.run(400)
    hand.tap(panel.btn_get)
    expect(Data.user.dust).toBe(160)
    sync()
    expect(Data.user.dust).toBe(160)
  })
})

it('a new rune is owned and marked as new; a converted one is neither', () => {
  open('OpenRuneAniPanel', fresh(RUNE), owned(RUNE + 10))
  hand.tap(panel.btn_all)
  hand.run(400)
  expect([Data.runeData.new_list, Data.runeData.have_list]).toEqual([[RUNE], [RUNE]])
  const { conversion, face } = things()[1]
  const effect = part(part(face.children[0], 'rune'), 'txt_explain')
  // The text and the plate have different parents, so they are compared in stage coordinates.
  const bottom = effect.toStage({ x: 0, y: effect.height }).y
  expect(bottom, 'the plate lies over what the rune does').toBeLessThanOrEqual(conversion.toStage({ x: 0, y: 0 }).y)
})

it('a blessing tells what it does until the next press', () => {
  open('OpenBlessAniPanel', fresh(BLESSING), fresh(BLESSING + 1))
  hand.tap(panel.btn_all)
  hand.run(400)
  const [first, second] = things().map(
    thing => thing.face.children[0] as unknown as Record<'bless' | 'bless_des', ItemOpen>,
  )
  const shown = () => [first.bless_des.visible, second.bless_des.visible]
  hand.tap(first.bless)
  expect(shown()).toEqual([true, false])
  // One press does both: it closes the first description and opens the second.
  hand.tap(second.bless)
  expect(shown()).toEqual([false, true])
  hand.tap(540, 100)
  expect(shown()).toEqual([false, false])
})

it('a pack flies in from the button that opened it, straight up first', () => {
  Data.temporary.openViewBindRect = { x: 100, y: 1700, w: 120, h: 120 }
  Data.temporary.openBoxData = [fresh(CARD)]
  panel = show<PackPanel>('OpenBoxAniPanel')
  hand.run(50)
  const flying = panel.children.at(-1) as DisplayNode
  // The start lies below the pack, so the path bends at (start.x, pack_c.y). Early on the picture
  // has risen by more than 200 while moving less than 100 sideways.
  expect([panel.pack_c.visible, flying.x < 200, flying.y < 1500]).toEqual([false, true, true])
  hand.run(400)
  // The flight and its pause of 200 ms are over. The burst clears the rectangle, so a later pack
  // does not fly in from an old place.
  expect([panel.pack_c.visible, Data.temporary.openViewBindRect]).toEqual([true, undefined])
  hand.run(spread(1))
  expect(things()).toHaveLength(1)
})

it.each([
  ['the first box of the bag', 0, { 100301: 2, 100101: 1 }, ['wait', '2040 100301'], 100301],
  ['a pack for gold', 500, { 100101: 1 }, ['wait', '2043'], 0],
  ['nothing without gold', 499, {}, ['sTips 金币不足'], 9],
])('the button that opens boxes opens %s', (_, gold, bag, expected, openBoxID) => {
  for (const [id, num] of Object.entries(bag)) Data.bag[id] = { id: Number(id), num }
  Object.assign(Data.user, { gold, openGold: 500 })
  // A value that no case sets itself, so the refusal at 499 gold, one short of the price, can
  // prove that it was left alone.
  Data.temporary.openBoxID = 9
  const button = Object.assign(new DisplayNode(), { x: 10, y: 20, width: 100, height: 50, mouseThrough: false })
  sceneLayer.layerOf('panel').c.add(button).attach(OpenBoxScript).bind(button)
  forget()
  hand.tap(button)
  expect([done, Data.temporary.openBoxID]).toEqual([expected, openBoxID])
  // Holds in all three cases, as the script stores the rectangle before it chooses what to open.
  expect(Data.temporary.openViewBindRect).toEqual({ x: 10, y: 20, w: 100, h: 50 })
})
