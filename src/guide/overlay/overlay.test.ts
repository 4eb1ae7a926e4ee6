/*
 * Drives both tutorial overlays with a simulated hand in an opened lobby, and checks what taps
 * cause, what passes through and where things stand. Tests usually open a step through at(), which
 * sets the step, changes its data, shows the panel and lets 100 ms pass. Two records tell the
 * outcome: order lists callbacks, DO_GUIDE events and presses that reach the stage, in sequence,
 * while done holds entries such as '2090 7'.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../../data/Data'
import type { GuideStep } from '../../data/guideSteps'
import { RichText, stage } from '../../engine'
import type { Hand } from '../../engine/headless'
import type { BaseScene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, openLobby, show } from '../../lobby/fixture'
import '..'
import type { CommonGuidePanel } from './CommonGuidePanel'
import type { GuidePanel } from './GuidePanel'

let hand: Hand
let order: string[]

/** A point on the screens beneath, and one in the hole of the overlay. */
type Spot = readonly [x: number, y: number]
const BENEATH: Spot = [100, 100]
/**
 * Tests hand over copies of this, since lay() writes the converted coordinates back into the hole
 * it receives.
 */
const HOLE = { x: 600, y: 1200, w: 200, h: 100 }
const IN_HOLE: Spot = [700, 1250]

beforeEach(() => {
  hand = openLobby()
  const { guide } = Data
  guide.route = guide.PVP
  order = []
  eventUtils.on(EventName.DO_GUIDE, null, () => order.push('shown anew'))
  stage.on('mousedown', () => order.push('beneath'))
})

/** Opens the overlay for a step of the tutorial, with changes to the step. */
function at(id: string, changes: Partial<GuideStep> = {}, hole: object | null = { ...HOLE }) {
  const { guide } = Data
  guide.step = guide.idToStep(id)
  Object.assign(guide.data ?? {}, changes)
  // The label reads guide.step when the callback runs, not when the panel opens, and so reveals
  // whether the step had already advanced.
  const panel = show<GuidePanel>('GuidePanel', hole, () => order.push(`callback at ${guide.step}`))
  hand.run(100)
  forget()
  return panel
}

describe('the overlay of the tutorial', () => {
  it('takes taps on the hole only, saves the next step, and then lets the screens follow', () => {
    const panel = at('n61')
    hand.tap(...BENEATH)
    expect([order, done, panel.onDisplay]).toEqual([[], [], true])
    hand.tap(...IN_HOLE)
    // guideHandler advances before it calls back, hence 7 in the label, and sends DO_GUIDE last.
    // No 'beneath' appears, so the press stayed in the overlay.
    expect([order, done, panel.onDisplay]).toEqual([['callback at 7', 'shown anew'], ['2090 7'], false])
  })

  it('does not take the second half of a double tap for a tap on the next step', () => {
    // The next step appears at once and without a hole, so the whole screen is lit. The tap 100 ms
    // later must still be ignored; the one after another 300 ms counts.
    eventUtils.on(EventName.DO_GUIDE, null, () => show('GuidePanel'))
    at('n61')
    hand.tap(...IN_HOLE)
    hand.run(100)
    hand.tap(...IN_HOLE)
    expect(done).toEqual(['2090 7'])
    hand.run(300)
    hand.tap(...IN_HOLE)
    expect(done).toEqual(['2090 7', '2090 8'])
  })

  it('has its text above the place that has to be touched', () => {
    const lowerEdge = (y: number) => {
      const { assist } = at('n31', {}, { ...HOLE, y })
      return assist.y + assist.height * assist.scaleY
    }
    // makeWay puts the top of an overlapping box at y minus its height, so its lower edge may
    // equal y: a box 200 high goes to 400 for y 600.
    for (const y of [600, 900, 1200]) expect(lowerEdge(y)).toBeLessThanOrEqual(y)
  })

  it('waits until a dialog of the app is closed', () => {
    at('n21')
    const dialog = show<BaseScene>('ShortTips')
    sceneLayer.layerOf('app').c.add(dialog)
    // The overlay looks for dialogs in onUpdate, so time has to pass before the tap, both here and
    // after the layer is cleared.
    hand.run(100)
    hand.tap(...BENEATH)
    expect([done, order]).toEqual([[], ['beneath']])
    sceneLayer.clearLayer('app')
    hand.run(100)
    hand.tap(...BENEATH)
    expect(done).toEqual(['2090 3'])
  })

  it.each<[string, Spot, Spot]>([
    ['leaves the hole', IN_HOLE, BENEATH],
    ['comes into it', BENEATH, IN_HOLE],
  ])('does not count a press as a tap if it %s', (_, from, to) => {
    at('n61')
    hand.press(...from)
    hand.move(...to)
    hand.step()
    hand.release()
    hand.step()
    // A second stroke into the hole follows in both rows. In the first row, a press still
    // remembered from the hole would make this release count.
    hand.press(...BENEATH)
    hand.move(...IN_HOLE)
    hand.step()
    hand.release()
    expect(done).toEqual([])
  })

  // These are the cases of #open: through without auto leaves the hole free of the mask, through
  // with auto switches the mask off, and without through the mask takes everything.
  it.each<[what: string, id: string, reaches: [hole: boolean, beside: boolean]]>([
    ['the hole, where something has to be touched there', 'n31', [true, false]],
    ['everything, where the player is free', 'k1k2k3', [true, true]],
    ['nothing, where a tap leads on', 'n21', [false, false]],
  ])('lets presses through to %s', (_, id, [hole, beside]) => {
    at(id)
    const reached = [IN_HOLE, BENEATH].map(([x, y]) => {
      order = []
      hand.press(x, y)
      hand.cancel()
      return order.includes('beneath')
    })
    expect(reached).toEqual([hole, beside])
  })

  it('marks the steps that only have to be read, where any tap leads on', () => {
    const waits = ['n11', 'n21', 'n31', 'n61'].map(id => {
      // null passes the default parameter by and lights the whole screen, whereas undefined
      // selects the default hole.
      const { visible } = at(id, {}, id === 'n11' ? null : undefined).assist.more
      sceneLayer.remove('GuidePanel')
      return visible
    })
    expect(waits).toEqual([true, true, false, false])
  })

  // The first text has 16 characters and breaks after 7, one from the middle. In the second, the
  // comma at index 6 gives place 7, so it stays on the upper line. The third fits on one line and
  // is left whole.
  it.each([
    ['n21', ['每回合可以获得', '3张手牌及3次补牌']],
    ['n91', ['为了保证公平，', '对方的操作会被战争迷雾遮挡']],
    ['n61', ['点击卡牌可查看卡牌详情']],
  ])('breaks the sentence of %s where it pauses', (id, wanted) => {
    const message = at(id).assist.c.children.find(node => node instanceof RichText)
    const lines = message?._look()?.text?.block.lines
    expect(lines?.map(({ pieces }) => pieces.map(({ text }) => text).join(''))).toEqual(wanted)
  })

  it('shows another step in place of the current one, with pictures in place of words', () => {
    const { assist } = at('n11')
    expect(assist.c.visible).toBe(true)
    sceneLayer.remove('GuidePanel')
    // The third argument names the step to show, while the current one stays as it is. Without a
    // text c is hidden, and repeat brings up the icon. The assist read below is the one from the
    // first opening, so this relies on the panel being reused.
    show('GuidePanel', undefined, undefined, 'k1k2k3', 'guide/tt_tsnl.png')
    expect([assist.c.visible, assist.repeatIcon.visible]).toEqual([false, true])
  })

  it.each<[flag: 'up' | 'down' | 'left' | 'right', hole: object, place: object]>([
    ['down', { x: 600, y: 1200, w: 200, h: 100 }, { x: 20, y: 924 }],
    ['up', { x: 600, y: 1200, w: 200, h: 100 }, { x: 20, y: 1300 }],
    ['left', { x: 0, y: 1200, w: 200, h: 100 }, { x: 200, y: 1112 }],
    ['right', { x: 1060, y: 1200, w: 20, h: 100 }, { x: 20, y: 1112 }],
  ])('puts the text box beside the hole, its notch on the side "%s"', (flag, hole, place) => {
    // The box measures 1040 by 276 after scaling: "down" gives 1200 - 276 = 924, "right" gives
    // 1060 - 1040 = 20, and the sides centre it at 1250 - 138 = 1112.
    const { assist } = at('n21', { text: { text: ['好'], color: [], flag } }, hole)
    expect(assist).toMatchObject(place)
    expect(['up', 'down', 'left', 'right'].filter(side => assist[side as 'up'].visible)).toEqual([flag])
  })

  it('dims the screen around the hole, and points at it', () => {
    const panel = at('n61', { bottomAlpha: 0.5, arrow: true, arrowAni: 2, finger: true, stageDownTrigger: true })
    expect([panel.bottom.alpha, panel.guidelayer.cached, panel.arrowSprite.parent]).toEqual([0.5, true, panel])
    // The finger stands at 600 + 0.75 * 200 = 750, and at 1200 + 0.6 * 100 less half its height of
    // 140, which is 1190.
    expect(panel.fingerSprite).toMatchObject({ x: 750, y: 1190 })
  })

  it('ends a step that is over as soon as it is shown', () => {
    const advance = vi.spyOn(Data.guide, 'advance')
    at('n21', { doNext: 'trigger' })
    // Step 2 becomes 3 while the panel opens. The order stays empty because guideHandler, which
    // calls back and sends DO_GUIDE, never runs.
    expect([advance.mock.calls.length, Data.guide.step, order]).toEqual([1, 3, []])
  })
})

it('a hint is gone with the next press; on its hole it stores a step and lets the tutorial go on', () => {
  const { guide } = Data
  guide.step = 5
  Object.assign(guide.getDataByStep(2) ?? {}, { save: true, screenTigger: false })
  const hint = () => show<CommonGuidePanel>('CommonGuidePanel', 2, { ...HOLE })
  const panel = hint()
  hand.run(100)
  forget()
  hand.tap(...IN_HOLE)
  // The entry holds 5, the tutorial's own step, although the hint showed step 2. 'shown anew'
  // comes first because the overlay handles the press before it reaches the stage, and doesn't
  // stop it.
  expect([panel.onDisplay, done, order]).toEqual([false, ['2090 5'], ['shown anew', 'beneath']])
})
