/*
 * Checks how views are stacked, placed, opened, renewed and removed through `sceneLayer`, and how
 * `fitScreen` sizes the stage, all on the headless engine. Before each test `open` sets up the
 * engine, the stage and the layers for a phone of 1080 x 2340, so positions are reckoned on a
 * stage of 887 x 1920. The tests make small view classes with `panel`, read the stacking back with
 * `order`, and let time pass or tap through `hand`.
 */
import { beforeEach, expect, test } from 'vitest'
import { page, setLayouts, stage, storage, TextInput } from '../engine'
import { startHeadless } from '../engine/headless'
import { BaseScene, ROW, type SceneSettings, safeArea, scene } from './BaseScene'
import { EventName } from './EventName'
import { eventUtils } from './events'
import { game } from './game'
import { sceneLayer } from './sceneLayer'
import { fitScreen } from './startGame'
import { registerViews } from './views'

/**
 * A view that records what happens to it: `opened` counts finished open animations, `got` holds
 * the arguments of its latest enabling.
 */
const panel = (name: string, settings: Partial<SceneSettings> = {}) => {
  class Panel extends scene('panel/Sample', { layer: 'panel_dark', ...settings }) {
    opened = 0
    got: unknown[] = []
    override addParam(...args: unknown[]) {
      this.got = args
    }
    override onAniComplete() {
      this.opened++
    }
  }
  registerViews({ [name]: Panel })
  return Panel
}

/**
 * Lowest child first; whatever is not a view counts as the mask.
 */
const order = (layer: string) =>
  sceneLayer.layerOf(layer).c.children.map(child => (child instanceof BaseScene ? child.constructor : 'mask'))

let hand: ReturnType<typeof startHeadless>

/**
 * The order matters: `fitScreen` measures the page, and `init` gives the container and the masks
 * the size found there. Listeners are cleared because each `init` registers `renew` again.
 */
function open(width: number, height: number, isAndroid = true) {
  hand = startHeadless({ width, height })
  page.isAndroid = isAndroid
  eventUtils.clear()
  setLayouts({ 'panel/Sample': { kind: 'view', width: 1080, height: 200 } })
  fitScreen()
  sceneLayer.init()
}

beforeEach(() => {
  safeArea.height = 0
  open(1080, 2340)
})

test('when everything has been read again, popups are drawn anew in their place, unless they say otherwise', () => {
  const views = {
    drawn: panel('Drawn', { ani: 2 }),
    kept: panel('Kept', { readAgain: 'stays' }),
    closed: panel('Closed', { readAgain: 'closes' }),
    question: panel('Question', { layer: 'panel_np' }),
    screen: panel('Screen', { layer: 'bottom' }),
    shelf: panel('Shelf', { layer: 'bottom', readAgain: 'draws' }),
    top: panel('Top'),
  }
  const open = Object.entries(views).map(([name, view]) => [name, sceneLayer.add(view, [7])] as const)
  // Names the views whose `addParam` ran again with the 7 they were opened with; emptying `got`
  // first rules out the earlier call.
  const drawn = () => {
    for (const [, view] of open) view.got = []
    eventUtils.event(EventName.READ_AGAIN)
    return open.flatMap(([name, { got }]) => (got[0] === 7 ? name : []))
  }
  // Without a `readAgain` of its own, a view in `panel_dark` is drawn anew, while `panel_np` stops
  // taps and `bottom` has no mask, so Question and Screen stay.
  expect(drawn()).toEqual(['drawn', 'shelf', 'top'])
  expect(order('panel_dark')).toEqual([views.drawn, views.kept, 'mask', views.top])
  // Drawn opens with an animation, which `drawAnew` stops at once; it has its final scale although
  // no time has run.
  const [[, { params, scaleX }]] = open
  expect(scaleX).toBe(params.scaleX)
  // Screen stayed only by default. A view on `bottom` that says 'stays' itself ends `renew` before
  // any view is touched.
  sceneLayer.add(panel('Match', { layer: 'bottom', readAgain: 'stays' }))
  expect(drawn()).toEqual([])
})

test('an answer finds the open view that it belongs to', () => {
  const Box = panel('Box')
  const box = sceneLayer.add(Box, [7, 'rest'])
  // Only the arguments asked for are compared, so 7 matches [7, 'rest'] and no argument matches
  // any showing.
  expect([sceneLayer.shown(Box), sceneLayer.shown('Box', 7), sceneLayer.shown(Box, 8)]).toEqual([box, box, undefined])
  sceneLayer.remove(Box)
  expect(sceneLayer.shown(Box, 7)).toBeUndefined()
})

test('a masked layer keeps its mask just below the topmost view', () => {
  const [A, B, C] = [panel('A'), panel('B'), panel('C')]
  sceneLayer.add(A)
  sceneLayer.add(B)
  expect(order('panel_dark')).toEqual([A, 'mask', B])
  sceneLayer.add(C)
  sceneLayer.remove(B)
  expect(order('panel_dark')).toEqual([A, 'mask', C])
  // Taking the mask out leaves A and C, and it goes back at index 2 - 2 = 0, so A is no longer
  // dimmed.
  sceneLayer.demoteOrclearMark('panel_dark')
  expect(order('panel_dark')).toEqual(['mask', A, C])
  sceneLayer.remove(C)
  expect(order('panel_dark')).toEqual(['mask', A])
  sceneLayer.remove(A)
  expect(order('panel_dark')).toEqual([])
})

test('a row keeps the scale that the layout around it has given it', () => {
  const badge = new BaseScene({ url: 'panel/Sample', ...ROW })
  badge.scaleX = badge.scaleY = 0.5
  // `sceneLayer` has no part in this; neither the first showing nor the second may replace the 0.5
  // set from outside.
  for (let match = 0; match < 2; match++) {
    stage.add(badge)
    badge.detach()
    expect([badge.scaleX, badge.scaleY]).toEqual([0.5, 0.5])
  }
})

test('a view that is alone on its layer is not taken for the mask', () => {
  const [A, B] = [panel('A'), panel('B')]
  sceneLayer.add(B)
  sceneLayer.remove(B)
  sceneLayer.add(A)
  // With the mask taken out only A is left, so the mask is not put back. Removing B, which is kept
  // but not shown, then leaves the layer alone because the mask is not in it.
  sceneLayer.demoteOrclearMark('panel_dark')
  sceneLayer.remove(B)
  expect(order('panel_dark')).toEqual([A])
})

test('a change of the full screen spares the layers that stay', () => {
  const layers = ['bottom', 'panel_dark', 'app', 'guide', 'tips']
  for (const layer of layers) sceneLayer.add(panel(`on ${layer}`, { layer }))
  const shown = () => layers.filter(layer => sceneLayer.layerOf(layer).c.children.length)
  sceneLayer.removeAll()
  expect(shown()).toEqual(['app', 'guide', 'tips'])
  sceneLayer.removeAll(true)
  expect(shown()).toEqual([])
})

test('a mask passes taps to the stage, but that of the guide to nothing and that of the common layer to all', () => {
  const taps: string[] = []
  stage.on('click', () => taps.push('stage'))
  const view = sceneLayer.add(panel('Below', { layer: 'bottom' }))
  view.on('click', () => taps.push('view'))
  const tapOver = (layer: string) => {
    taps.length = 0
    // The cover lies at the top edge, so the tap in the middle of the stage meets its mask, with
    // the centred view beneath.
    const cover = sceneLayer.add(panel(`over ${layer}`, { layer, top: true }))
    hand.run(350)
    hand.tap(443, 960)
    sceneLayer.remove(cover)
    return taps.join(' ')
  }
  expect(tapOver('panel_dark')).toBe('stage')
  expect(tapOver('guide')).toBe('')
  expect(tapOver('common')).toBe('view stage')
})

// Worked on the stage of 887 x 1920 with a view of 1080 x 200: centred x is (887 - 1080) / 2 =
// -96.5, and at half scale the right edge gives 887 - 540 = 347.
test.each([
  ['centred, full scale', { scaleX: 1, scaleY: 1 }, { x: -96.5, y: 860 }],
  ['top with the safe area', { scaleX: 1, scaleY: 1, top: true, safeArea: true }, { x: -96.5, y: 44 }],
  [
    'bottom wins over top, right over left',
    { top: true, bottom: true, left: true, right: true, scaleX: 0.5, scaleY: 0.5 },
    { x: 347, y: 1820 },
  ],
  ['no edge and no centre', { centerx: false, centery: false, offx: 30, offy: 40 }, { x: 30, y: 40 }],
] as [string, Partial<SceneSettings>, { x: number; y: number }][])('a view is placed: %s', (name, settings, place) => {
  safeArea.height = 44
  expect(sceneLayer.add(panel(name, settings))).toMatchObject(place)
})

test('a view gets the arguments of its latest showing when it is enabled', () => {
  const Panel = panel('Told')
  const view = sceneLayer.add(Panel, ['a', 2])
  // This only raises the view, so 'b' is never delivered; the later showing without arguments
  // replaces it.
  sceneLayer.add(Panel, ['b'])
  expect(view.got).toEqual(['a', 2])
  sceneLayer.remove(Panel)
  expect(sceneLayer.add('Told')).toBe(view)
  expect(view.got).toEqual([])
})

test('an open animation ends with the view at its place, at once when it is stopped', () => {
  for (const ani of [2, 'top', 'left'] as const) {
    const view = sceneLayer.add(panel(`opens ${ani}`, { ani }))
    // The view's own corner in stage units, so the check covers scale and position together.
    const placed = () => view.toStage({ x: 0, y: 0 })
    hand.run(400)
    const end = placed()
    expect(end.y).toBeCloseTo((1920 - 200 * view.params.scaleY) / 2)
    expect(view.opened).toBe(1)
    view.relocation()
    expect(placed()).toEqual(end)
    sceneLayer.remove(view)
    sceneLayer.add(view)
    expect(placed()).not.toEqual(end)
    // Stopping puts the view at its place but does not count as a finished opening, so `opened`
    // stays 1.
    view.stopAni()
    expect(placed().x).toBeCloseTo(end.x)
    hand.run(400)
    expect(view.opened).toBe(1)
    sceneLayer.remove(view)
  }
})

// A phone keeps the design size along the side with the smaller ratio: 1536 / 1080 is more than
// 2048 / 1920, so the width is fixed and the height becomes 2048 / 1.422 = 1440.
test.each([
  [1080, 2340, true, 887, 1920, 887 / 1080],
  [1536, 2048, true, 1080, 1440, 0.75],
  [1080, 1920, true, 1080, 1920, 1],
  [1600, 900, false, 1080, 1920, 1],
])('the stage fits a window of %i x %i (a phone: %s)', (width, height, isAndroid, stageWidth, stageHeight, scale) => {
  open(width, height, isAndroid)
  expect([game.width, game.height]).toEqual([stageWidth, stageHeight])
  expect(game.scale).toBeCloseTo(scale)
})

test('a game that another window shows too small begins anew, once nothing is lost by it', () => {
  // The sizes follow each other faster than the 1000 ms that `beginAnew` waits for; the last run
  // lets that time pass. `splice` empties the list, so each call reports only its own reloads.
  const turn = (...sizes: [width: number, height: number][]) => {
    for (const [width, height] of sizes) {
      Object.assign(page, { width, height })
      stage.refit()
      hand.run(300)
    }
    hand.run(1000)
    return hand.pageCalls.splice(0).join()
  }
  open(844, 390)
  // The sides are swapped for a phone held sideways: 390 / (844 / 1920) is about 887.2, which
  // gives 888.
  expect([stage.width, stage.height]).toEqual([888, 1920])
  expect([turn([820, 390]), turn([390, 660])]).toEqual(['', 'reload'])

  // a phone that was opened upright, is turned, and closes its keyboard in steps
  open(390, 660)
  expect([turn([844, 340]), turn([390, 660]), turn([390, 300], [390, 400], [390, 660])]).toEqual(['', '', ''])
  // it is unfolded while a text is typed, or while the player waits
  const field = stage.add(new TextInput())
  hand.type(field, '138')
  // The window is upright and the game fills less than `LEAST_FILL` of it, but the typed text
  // makes `beginAnew` set its timer again. The open FrameWait does the same below, until it is
  // removed.
  expect(turn([600, 690], [720, 780])).toBe('')
  hand.type(field, '')
  sceneLayer.add(panel('FrameWait'))
  expect(turn()).toBe('')
  sceneLayer.remove('FrameWait')
  expect(turn()).toBe('reload')
  // a browser that stores nothing would not know the player again
  storage.set('player', 1)
  expect(turn([720, 780])).toBe('')
})
