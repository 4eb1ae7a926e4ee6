/*
 * Plays a player's fingers on popups, buttons, questions and toasts, and checks what is on display
 * afterwards. Each test starts from screens that are opened anew, and all input and time go
 * through `hand`: it taps or presses a spot or a node, and lets frames or milliseconds pass. The
 * views registered at the top serve all tests and are looked up through `sceneLayer`. Waiting
 * matters as much as tapping here, since a tap that follows an opening or closing too soon is
 * meant to be ignored.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { type DisplayNode, type Label, loader, Picture, stage, TextInput, timers } from '../../engine'
import type { Hand } from '../../engine/headless'
import { BaseScene } from '../../framework/BaseScene'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { registerViews } from '../../framework/views'
import { Btn_Scale } from '../buttons/Btn_Scale'
import { BtnScript } from '../buttons/BtnScript'
import { box, openScreens } from '../fixture'
import { Hearing } from '../Hearing'
import { ClickStageRemove } from './ClickStageRemove'
import { CloseScript } from './CloseScript'

/**
 * The test of the late picture puts another one here, so the helpers read the variable when they
 * run and keep no copy.
 */
let hand: Hand
beforeEach(() => {
  hand = openScreens()
})

/**
 * A popup with its middle at 540, 960 reaches from 104 to 976 across and from 694 to 1226 down, so
 * this point is outside it. A box at 0, 0 does contain it, which lets one tap hit a button and
 * miss a popup.
 */
const BESIDE = [20, 20] as const
/** Milliseconds that a player needs to see that something has closed. */
const NOTICE = 300

/** A popup of 872 x 532 in the middle of the screen. */
const popup = (layer: string) =>
  class extends BaseScene {
    /**
     * The chained call has to return the component itself, because the tests go on to call
     * `doSelf`, `mousedownAsClick` and `setPause` on it.
     */
    readonly closer = this.attach(ClickStageRemove).pauseEvent()
    constructor() {
      super({ url: 'script/TipsPanel', layer })
    }
  }

/**
 * Each call makes a class of its own. Views are looked up by class, so A and B can be open
 * together although their code is the same.
 */
const A = popup('panel')
const B = popup('panel')
const Upper = popup('panel_top_dark')
registerViews({ A, B, Upper })

const open = (view: typeof A) => {
  const shown = sceneLayer.add(view)
  hand.step()
  return shown
}
/**
 * A view that was never opened counts as not shown.
 */
const shown = (...views: (typeof A)[]) => views.map(view => sceneLayer.get(view)?.onDisplay ?? false)

describe('a popup', () => {
  it('is not closed by the tap that opens it, even a double one, but by the next one beside it', () => {
    // The box lies under the very spot that is beside the popup, so the tap that opens it could
    // also be taken for one that closes it.
    box(0, 0)
      .attach(BtnScript)
      .do(() => sceneLayer.add(A))
    hand.tap(...BESIDE)
    hand.run(150)
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([true])
    hand.run(NOTICE)
    hand.tap(540, 960)
    expect(shown(A)).toEqual([true])
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })

  it('stays when a press beside it closes the description of an item', () => {
    open(A)
    const description = Object.assign(new BaseScene({ url: 'script/TipsPanel', rp: false }), { init() {} })
    // The description goes only at the end of the frame, so it is still there while the popup
    // hears the same press.
    description
      .attach(Hearing)
      .to({ [EventName.STAGE_MOUSE_DOWN]: () => timers.atFrameEnd(description, description.detach) })
    Control.etd = { e: sceneLayer.layerOf('panel').c.add(description), layer: 'panel' }
    hand.tap(...BESIDE)
    // Lets the frame end, and with it the removal of the description.
    hand.step()
    expect([description.onDisplay, ...shown(A)]).toEqual([false, true])
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })

  it('stays when a press beside it ends on it, and when a button takes the tap', () => {
    open(A)
    // The press starts outside and the finger is lifted over the popup, which must not count as a
    // tap beside it.
    hand.press(...BESIDE)
    hand.move(540, 960)
    hand.release()
    // This button has no handler; that it takes the tap is enough to keep the popup open.
    sceneLayer.layerOf('tips').c.add(box(0, 0)).attach(Btn_Scale)
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([true])
  })

  it('stays with what is being typed on it when a tap beside it puts the keyboard away', () => {
    const field = Object.assign(open(A).add(new TextInput()), { width: 200, height: 60 })
    // The first tap puts the cursor into the field, the second only ends the typing, and the third
    // closes the popup.
    hand.tap(field)
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([true])
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })

  it('closes before the one below it', () => {
    open(A)
    open(B)
    hand.tap(...BESIDE)
    expect(shown(A, B)).toEqual([true, false])
    // Without this wait the next tap would pass for the second half of a double tap and be caught.
    hand.run(NOTICE)
    hand.tap(...BESIDE)
    expect(shown(A, B)).toEqual([false, false])
  })

  it('catches the second half of the double tap that closes it, but no tap elsewhere', () => {
    const below = vi.fn()
    // One box lies where the popup is tapped away, the other far from there, to show that only the
    // first spot is shielded.
    for (const x of [0, 900]) box(x, 0).attach(BtnScript).do(below)
    open(A)
    hand.tap(...BESIDE)
    hand.run(100)
    hand.tap(...BESIDE)
    expect(below).not.toHaveBeenCalled()
    hand.tap(950, 20)
    expect(below).toHaveBeenCalledOnce()
    hand.tap(...BESIDE)
    expect(below).toHaveBeenCalledTimes(2)
  })

  it('catches a tap on it that comes just after an answer has closed it', () => {
    const below = vi.fn()
    box(500, 900).attach(BtnScript).do(below)
    const popup = open(A)
    popup.on('click', () => {})
    hand.tap(540, 960)
    hand.run(200)
    sceneLayer.remove(A)
    // The second tap comes 300 ms after the first but only 100 ms after the closing, and it is the
    // closing that counts.
    hand.run(100)
    hand.tap(540, 960)
    // Time passes before the check, so that a click delivered late would be noticed too.
    hand.run(NOTICE)
    expect(below).not.toHaveBeenCalled()
    hand.tap(540, 960)
    expect(below).toHaveBeenCalledOnce()
  })

  it('is not paused when it opens, even if there was a pause while it was hidden', () => {
    open(A)
    sceneLayer.remove(A)
    // Sent while A is off its layer; it must not find A paused when it opens again.
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    open(A)
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })

  it.each([
    ['on the same layer', B],
    ['on a higher one', Upper],
  ])('that is paused by another one %s can be closed again when that one has gone', (_, Above) => {
    open(A)
    // Only A is open to hear this. The popup opened next is not paused and can be tapped away,
    // which has to end the pause of A.
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    const ended = vi.fn()
    open(Above).closer.doSelf(ended)
    hand.tap(...BESIDE)
    expect([shown(A, Above), ended.mock.calls.length]).toEqual([[true, false], 1])
    hand.run(NOTICE)
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })

  it.each([
    ['has closed by itself', () => void sceneLayer.remove(Upper)],
    ['was closed by a press on it', () => hand.press(...BESIDE)],
  ])('that is paused by another one can be closed again when that one %s', (_, end) => {
    open(A)
    eventUtils.event(EventName.STAGE_CLICK_PAUSE)
    // Makes the popup close on the press already, which the second case relies on as its press is
    // not yet released when the popup goes.
    open(Upper).closer.mousedownAsClick()
    end()
    // The finger is lifted when Upper has gone, and this must not count as a tap beside A.
    hand.release()
    expect(shown(A, Upper)).toEqual([true, false])
    hand.run(NOTICE)
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })

  it('stays when the player taps on or beside a popup or question above it', () => {
    open(A)
    open(Upper)
    hand.tap(540, 960)
    expect(shown(A, Upper)).toEqual([true, true])
    hand.tap(...BESIDE)
    expect(shown(A, Upper)).toEqual([true, false])
    Control.tips('question')
    hand.run(400)
    hand.tap(540, 960)
    expect(shown(A)).toEqual([true])
  })

  it('closes with its button, which also ends the pause of the popup below', () => {
    const { closer } = open(A)
    // Pauses A directly, without the event, so that only the closing of B can free it.
    closer.setPause(true)
    const button = open(B).add(new Picture())
    Object.assign(button, { width: 80, height: 80 })
      .attach(CloseScript)
      .initClose(sceneLayer.get(B) as BaseScene)
    hand.tap(button)
    expect(shown(A, B)).toEqual([true, false])
    hand.tap(...BESIDE)
    expect(shown(A)).toEqual([false])
  })
})

// The tooltip covers 100 to 300 across and 100 to 200 down. Its own button begins at 100 + 150 =
// 250, so 280 hits that button, while 650 hits the box that starts at 600.
it.each<[string, [number, number], boolean]>([
  ['beside it', [900, 900], false],
  ['on it', [150, 150], false],
  ['on a button elsewhere', [650, 150], false],
  ['on a button of its own', [280, 150], true],
])('a tooltip hears the next press %s', (_, spot, stays) => {
  box(600, 100).attach(BtnScript)
  const tip = box(100, 100)
  const button = tip.add(Object.assign(new Picture(), { x: 150, width: 50, height: 100 }))
  button.attach(BtnScript)
  tip.attach(ClickStageRemove).mousedownAsClick()
  hand.press(...spot)
  expect(tip.onDisplay).toBe(true) // it has just opened
  hand.release()
  hand.run(NOTICE)
  hand.press(...spot)
  expect(tip.onDisplay).toBe(stays)
})

describe('a button', () => {
  it('shrinks about its middle under the finger, and only there', () => {
    const button = box(100, 100)
    button.attach(Btn_Scale, { scale_coe: 0 })
    const middle = () => button.toStage({ x: 100, y: 50 })
    hand.press(150, 150)
    // The middle of a box of 200 x 100 at 100, 100 is at 200, 150, and has to stay there while the
    // scale changes.
    expect([button.scaleX, middle()]).toEqual([0.97, { x: 200, y: 150 }])
    hand.step()
    hand.move(500, 500)
    hand.step()
    expect(button.scaleX).toBe(1)
    hand.release()
    hand.press(150, 150)
    // Taken away while still pressed: the button must not keep its small scale for the next time
    // it is shown.
    button.detach()
    expect(button.scaleX).toBe(1)
  })

  it('stays where the layout has it when its picture comes late', () => {
    hand = openScreens({ 'late.png': [200, 100] })
    // The picture has no size yet, since its skin leads to a file only after the alias below. If
    // the pivot then went to the new middle without x and y following, the corner would move by
    // half the size.
    const button = stage.add(Object.assign(new Picture(), { x: 100, y: 100, skin: 'common/late.png' }))
    button.attach(Btn_Scale)
    hand.step()
    loader.alias('common/late.png', 'late.png')
    hand.step()
    expect([button.width > 0, button.toStage({ x: 0, y: 0 })]).toEqual([true, { x: 100, y: 100 }])
  })
})

type Shown = BaseScene & Record<string, DisplayNode>
const dialog = (name = 'TipsPanel') => sceneLayer.get(name) as Shown
const says = (view: Shown) => (view.txt_tips as Label).text

describe('a question', () => {
  const ask = (...args: Parameters<typeof Control.tips>) => {
    Control.tips(...args)
    hand.run(400)
  }
  const answer = (name: string) => {
    hand.tap(dialog()[name])
    hand.run(400)
  }

  it('grows for a long text, and is small again for the next short one', () => {
    // The same panel shows all three texts. The last height equals the first only because `#fit`
    // restores the original heights before it measures.
    const heights = ['短', '很长的问题。'.repeat(60), '短'].map(text => {
      ask(text)
      const { btn_sure, txt_tips, height } = dialog()
      const label = txt_tips as Label
      expect(label.textHeight).toBeLessThanOrEqual(label.height)
      expect(btn_sure.y).toBeGreaterThanOrEqual(label.y + label.height)
      answer('btn_sure')
      return height
    })
    expect([heights[1] > heights[0], heights[2]]).toEqual([true, heights[0]])
  })

  it('is answered once, and may lead to another question', () => {
    // Works because `#answer` removes the panel before it calls back. In the other order the
    // second question would be taken away as soon as it was asked.
    const sure = vi.fn(() => Control.tips('second'))
    ask('first', sure)
    answer('btn_sure')
    expect([sure.mock.calls.length, dialog().onDisplay, says(dialog())]).toEqual([1, true, 'second'])
    answer('btn_cancel')
    expect([sure.mock.calls.length, dialog().onDisplay]).toEqual([1, false])
  })

  it('takes the place of an earlier one, whose answers no longer count', () => {
    const [first, second] = [vi.fn(), vi.fn()]
    ask('first', first)
    // Asked while the first is still open, so `addParam` replaces both the text and the answers.
    ask('second', second)
    expect(says(dialog())).toBe('second')
    answer('btn_sure')
    expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1])
  })

  it('lets nothing through to the screen below', () => {
    const below = vi.fn()
    box(0, 0).attach(BtnScript).do(below)
    ask('first')
    hand.tap(...BESIDE)
    expect([below.mock.calls.length, dialog().onDisplay]).toEqual([0, true])
  })
})

describe('a toast', () => {
  const toast = () => dialog('ShortTips')

  it('comes and goes; another one begins anew', () => {
    Control.sTips('one')
    hand.run(1000)
    Control.sTips('two')
    // By the times in `riseAndFade` a toast lasts 100 + 1500 + 100 = 1700 ms. If the first one's
    // end still counted, the second would vanish after 700 ms; so it has to be there after 1500
    // and gone after 1800.
    hand.run(1500)
    expect([toast().onDisplay, says(toast())]).toEqual([true, 'two'])
    hand.run(300)
    expect(toast().onDisplay).toBe(false)
  })

  it.each([
    [400, false],
    [760, true],
    [1200, false],
  ])('over a panel of height %i moves only if it would hide the title: %s', (height, moves) => {
    const edges = () => {
      Control.sTips('one')
      // Long enough for the rise to end, and well before the fade begins.
      hand.run(500)
      const bg = toast().bg as Picture
      const { y } = bg.toStage({ x: 0, y: 0 })
      return { top: y, bottom: y + bg.height }
    }
    const usual = edges()
    // Gets the view before it is opened, so that its height is set when the toast looks for the
    // title.
    const panel = sceneLayer.registe(A)
    panel.height = height
    open(A)
    const now = edges()
    expect(now.top !== usual.top).toBe(moves)
    // The panel stands in the middle, so its title begins after half of the spare height: in a
    // container 1920 high, a panel of 760 has it from 580 to 668.
    const title = (sceneLayer.container.height - height) / 2
    expect(now.bottom < title || now.top > title + 88).toBe(true)
  })

  it('lets taps through', () => {
    const below = vi.fn()
    box(440, 500).attach(BtnScript).do(below)
    Control.sTips('one')
    hand.run(500)
    hand.tap(540, 560)
    expect(below).toHaveBeenCalledOnce()
  })

  it('shows the rewards for sharing one by one, also when a tap closes one early', () => {
    Data.temporary.shareGetArr = [1, 2, 3].map(number => ({ id: 1, number }))
    Control.showShareGetTips()
    const seen: string[] = []
    for (let time = 0; time < 8000; time += 100) {
      hand.run(100)
      if (time === 700) hand.tap(...BESIDE)
      const view = dialog('ShareGetTips')
      const text = view.onDisplay ? (view.txt_num as Label).text : ''
      // Notes only changes. The list therefore starts with the first reward only if that is on
      // display at the first look, after 100 ms.
      if (text !== seen.at(-1)) seen.push(text)
    }
    expect(seen).toEqual(['×1', '', '×2', '', '×3', ''])
  })

  it('shows none of them over the login screen', () => {
    Data.temporary.shareGetArr = [1, 2].map(number => ({ id: 1, number }))
    Control.showShareGetTips()
    hand.run(1000)
    Data.login.reach('login')
    hand.run(3000)
    // A reward leaves the list when it is shown, so the second one is still waiting there.
    expect([dialog('ShareGetTips').onDisplay, Data.temporary.shareGetArr]).toEqual([false, [{ id: 1, number: 2 }]])
  })
})
