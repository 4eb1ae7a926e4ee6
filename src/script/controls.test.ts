/*
 * Handles the shared controls as a finger would and checks what they show and which events they
 * raise. `hand` is made anew before each test; it is the finger as well as the clock, so nothing
 * here waits for real time. Most groups have a helper that builds an owner with `box`, attaches
 * the script to it, and returns functions that read the state afresh, since it changes between the
 * steps.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Data } from '../data/Data'
import { DisplayNode, Label, List, Picture } from '../engine'
import type { Hand } from '../engine/headless'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { UIAdapter } from './bars/UIAdapter'
import { ButtonGroupHeroLevel } from './buttons/ButtonGroup'
import { PhoneHiddenModeScript } from './buttons/PhoneHiddenModeScript'
import { CommonProgress } from './CommonProgress'
import { box, openScreens } from './fixture'
import { CustomCombox } from './lists/CustomCombox'
import type { ComboxOption, CustomComboxItem } from './lists/CustomComboxItem'
import { PagedAlbum } from './lists/PagedAlbum'
import { CustomUnlock } from './locks/CustomUnlock'
import { FightStarUnlock } from './locks/FightStarUnlock'
import { Unlock } from './locks/Unlock'
import { ImageFont } from './texts/ImageFont'

let hand: Hand
beforeEach(() => {
  // The expected sizes below rest on these two: an option is 300 by 60, the frame 330 wide.
  hand = openScreens({ 'common/option.png': [300, 60], 'common/frame.png': [330, 120] })
})

/** Counts how often an event is raised. */
function heard(event: string) {
  const listener = vi.fn()
  eventUtils.on(event, listener, listener)
  return listener
}

describe('a bar', () => {
  const bar = (settings: Partial<CommonProgress> = {}) => {
    // The owner is 200 wide, so a share of the bar is twice its percentage in units. A bar without
    // a clip reads as -1, which can't be mistaken for an empty one.
    const owner = box(100, 100, 200, 20)
    const progress = owner.attach(CommonProgress, settings)
    return { progress, shown: () => Math.round(owner.clip?.width ?? -1), owner }
  }

  it('with a time drains, tells of its end once, and runs on while it is hidden', () => {
    const ended = heard(EventName.COMMON_PROGRESS_SUCCESS)
    const { progress, shown, owner } = bar({ time: 10 })
    expect(shown()).toBe(200)
    hand.run(5000)
    expect(shown()).toBe(100)
    // The bar keeps its place and drains what is left in the new time: from 100 to 0 in two
    // seconds, hence 50 after one. Starting again from full would give 100.
    progress.recount(2)
    hand.run(1000)
    expect(shown()).toBe(50)
    owner.detach()
    // One second was left when the owner was detached, so the end falls into the time off the
    // display.
    hand.run(1500)
    expect(ended).toHaveBeenCalledOnce()
  })

  it('counts the seconds down when it is asked to', () => {
    const { progress, owner } = bar({ time: 3, manual: true })
    progress.start(true)
    // Each round reads before it lets a second pass, so the texts belong to 0, 1, 2 and 3 seconds.
    // The label is looked for beside the owner, not in it; the last, empty text fits an emptied
    // label as well as a removed one.
    const seen = [0, 1, 2, 3].map(() => {
      const texts = owner.parent?.children.filter(node => node instanceof Label).map(({ text }) => text)
      hand.run(1000)
      return texts?.join()
    })
    expect(seen).toEqual(['3s', '2s', '1s', ''])
  })

  it('without a time moves where its screen wants it, and first fills up after a rise in level', () => {
    const progressText = new Label()
    const { progress, shown } = bar({ progressText })
    const full = vi.fn()
    progress.setProgress(0.55)
    hand.step()
    expect([shown(), progressText.text]).toEqual([110, '55%'])
    progress.setProgress(0.25, true, true, full)
    hand.run(250)
    // By now the bar has been full, has told so, and has begun again at 0; the new value, 0.25 of
    // 200, is reached in the second stretch.
    expect([full.mock.calls.length, shown()]).toEqual([1, 0])
    hand.run(160)
    expect(shown()).toBe(50)
  })

  it('ends at the latest value, even if it comes in the middle of a move', () => {
    const { progress, shown } = bar()
    progress.setProgress(0.25, true, true)
    // The first move is still on its way to the full bar here. Its second stretch must not bring
    // back 50 after the later call has asked for 150.
    hand.run(150)
    progress.setProgress(0.75)
    hand.run(1000)
    expect(shown()).toBe(150)
  })
})

describe('a locked feature', () => {
  const feature = (stars: number) => {
    Data.user.star_number = stars
    const owner = box(100, 100)
    return { owner, lock: owner.attach(Unlock).limit(50) }
  }

  it('bursts open when the player has enough stars', () => {
    const dots = heard(EventName.UPDATE_ORIGIN)
    const { owner, lock } = feature(49)
    hand.step()
    // The badge has to be fetched before the lock opens, as it is gone from the owner afterwards.
    const badge = owner.children[0] as Picture
    const text = badge.children[0] as Label
    expect([lock.locked, owner.mouseEnabled, badge.width]).toEqual([true, false, 110 + text.width + 30])
    // The name of the rank is left open, as long as it is in Han characters; `\p{Script=Han}`
    // needs the `u` flag.
    expect(text.text).toMatch(/^对战段位达到\p{Script=Han}+解锁$/u)

    Data.user.star_number = 50
    eventUtils.event(EventName.UPDATE_USER_DATA)
    // The same news twice must not start a second burst or raise the second event that the count
    // below would show.
    eventUtils.event(EventName.UPDATE_USER_DATA)
    hand.run(2000)
    expect([lock.locked, owner.mouseEnabled, owner.children.length, owner.parent?.children.length]).toEqual([
      false,
      true,
      0,
      1,
    ])
    expect(dots).toHaveBeenCalledOnce()
  })

  // The limit itself counts as enough. A feature that was never seen locked gets no badge and no
  // burst, and raises no event.
  it.each([50, 51])('is open from the start with %i stars', stars => {
    const dots = heard(EventName.UPDATE_ORIGIN)
    const { owner, lock } = feature(stars)
    hand.run(1000)
    expect([lock.locked, owner.children.length, dots.mock.calls.length]).toEqual([false, 0, 0])
  })

  it('can still be pressed, so that its screen may say why it is closed', () => {
    Data.user.star_number = 0
    const owner = box(100, 100)
    const lock = owner.attach(FightStarUnlock).limit(50)
    // Unlike Unlock, which turns the mouse off, this lock leaves its owner enabled and marks it
    // with a filter alone.
    expect([lock.locked, owner.mouseEnabled, owner.filters.length]).toEqual([true, true, 1])
  })

  it('stays open when its owner leaves the display in the middle of the burst', () => {
    const { owner, lock } = feature(49)
    Data.user.star_number = 50
    lock.unlock()
    hand.run(100)
    owner.detach()
    hand.step()
    expect([owner.mouseEnabled, owner.filters]).toEqual([true, []])
  })

  it('ends its burst when its owner leaves the display', () => {
    const dots = heard(EventName.UPDATE_ORIGIN)
    const owner = box(100, 100)
    // Kept now, because the owner no longer leads to its parent once it is detached.
    const { parent } = owner
    owner.attach(CustomUnlock).unlock()
    hand.run(300)
    // The owner and the burst, which lies beside it and would therefore stay behind when the owner
    // goes.
    expect(parent?.children).toHaveLength(2)
    owner.detach()
    hand.step()
    expect([parent?.children.length, dots.mock.calls.length]).toEqual([0, 1])
  })
})

describe('a drop-down list', () => {
  const options = (): ComboxOption[] => [1, 2, 3, 4].map(id => ({ id, text: `option ${id}`, skin: 'option.png' }))
  const list = (x: number, y = 100) => {
    const owner = box(x, y, 300, 80)
    const chosen: unknown[] = []
    // Stands in for a screen: it notes each choice and puts its view into the owner.
    const show = (view: CustomComboxItem) => {
      chosen.push(view.value.id)
      owner.add(view)
    }
    const combox = owner
      .attach(CustomCombox)
      .container('frame.png', '30,30,30,30', 15)
      .space(0, 2)
      .init(options(), show)
    // The view of the chosen option lies in the owner, too; it has a `value`, by which it is told
    // from the frame.
    const frame = () => owner.children.find(child => child instanceof Picture && !('value' in child))
    return { owner, combox, chosen, frame }
  }

  it('begins with its first option, opens below its owner, and closes with a pick', () => {
    const { owner, chosen, frame } = list(100)
    hand.step()
    expect([chosen, frame()]).toEqual([[1], undefined])
    hand.tap(owner)
    // Four options of 60, three gaps of 2 and a border of 15 at both ends make 240 + 6 + 30 = 276.
    // The border also puts the frame 15 to the left of its owner, and 80 is the owner's height.
    expect(frame()).toMatchObject({ x: -15, y: 80, width: 330, height: 276 })
    hand.tap(frame()?.children[2] as Picture)
    expect([chosen, frame(), owner.children.length]).toEqual([[1, 3], undefined, 1])
  })

  it('opens above its owner where it would reach below the screen', () => {
    // Below the owner the frame would end at 1700 + 80 + 276 = 2056.
    const { owner, frame } = list(100, 1700)
    hand.tap(owner)
    expect(frame()).toMatchObject({ y: -276, height: 276 })
  })

  it('closes with a press elsewhere, and when another list opens', () => {
    const [first, second] = [list(100), list(600)]
    hand.tap(first.owner)
    hand.tap(second.owner)
    expect([first.frame(), second.frame()?.children.length]).toEqual([undefined, 4])
    hand.press(500, 1500)
    expect(second.frame()).toBeUndefined()
  })

  it('keeps the choice when a pick is refused; the screen may still choose it', () => {
    const { owner, combox, chosen, frame } = list(100)
    // `init` has run already, so the first option may not be chosen before the next frame;
    // otherwise this would come too late and `chosen` would begin with 1.
    combox.autoSelect(false).limit(({ id }) => id !== 2)
    hand.step()
    hand.tap(owner)
    hand.tap(frame()?.children[1] as Picture)
    expect([chosen, frame()]).toEqual([[], undefined])
    // The limit holds for the player's picks, not for the screen's own call. An id is found as a
    // string, too, and an unknown one is passed over.
    combox.select('2')
    combox.select(9)
    expect(chosen).toEqual([2])
  })
})

it('one button of a group is selected, and a change is told once', () => {
  const buttons = [0, 1, 2].map(i => box(i * 220, 100))
  // The group looks for its plate under this name.
  for (const button of buttons) button.add(new Picture()).name = 'bg'
  const selected: number[] = []
  const group = box(0, 0).attach(ButtonGroupHeroLevel)
  // The default 0 is skipped by the base class and selected by ButtonGroupHeroLevel, so it is the
  // first entry in `selected`.
  group.init(buttons, index => selected.push(index), 0)
  hand.tap(buttons[2])
  hand.tap(buttons[2])
  group.selected(2)
  // There is no eighth button: the call neither reports anything nor takes the plate from the
  // third.
  group.selected(7)
  expect(selected).toEqual([0, 2])
  expect(buttons.map(button => button.child<Picture>('bg')?.skin !== '')).toEqual([false, false, true])
})

it('a short press does one thing and a long press another, each once', () => {
  const done: string[] = []
  const button = box(100, 100)
  button
    .attach(PhoneHiddenModeScript)
    .do(() => done.push('short'))
    .downTimeTrigger(5)
    .trigger(() => done.push('long'))
  hand.tap(button)
  // a phone that wakes up takes the tap before its first frame
  hand.pass(60_000)
  hand.press(150, 150)
  hand.step()
  hand.release()
  hand.press(150, 150)
  hand.run(5100)
  // The long action has run while the finger was down and has ended the press, so lifting it does
  // nothing more.
  hand.release()
  // A finger that comes down elsewhere and slides onto the button has begun no press there.
  hand.press(500, 500)
  hand.move(150, 150)
  hand.release()
  // a finger that slides off and is lifted holds nothing any more
  hand.press(150, 150)
  hand.move(500, 500)
  hand.release()
  hand.run(5100)
  hand.press(150, 150)
  // Leaving the display drops the press, so the five seconds that follow must not add another
  // 'long'.
  button.detach()
  hand.run(5100)
  expect(done).toEqual(['short', 'short', 'long'])
})

it('a number in pictures stays on its point, however long it is', () => {
  const number = box(500, 500).add(new ImageFont({ 1: 'option.png', 2: 'option.png' }, 'center', 'bottom', -20))
  const edges = ['1', '212'].map(text => {
    number.text = text
    const { x, y } = number.children[0]
    return [x, y, number.width]
  })
  // One digit is 300 wide, three are 3 × 300 - 2 × 20 = 860. Centred, they begin at minus half of
  // that; resting on their bottom, they begin at -60.
  expect(edges).toEqual([
    [-150, -60, 300],
    [-430, -60, 860],
  ])
  expect(() => {
    number.text = '3'
  }).toThrow('NumText 字符 3 没有对应URL')
})

it.each([
  [3, 5, true, true],
  [3, 3, true, false],
  [3, 0, false, false],
])('with %i tickets, a price of %i shows the line: %s, and the button for more: %s', (held, cost, line, buy) => {
  Data.user.us = held
  const [c_us, btn_buy] = [box(0, 0), box(0, 0)]
  const [txt_explain, txt_us, icon] = [new Label(), new Label(), new Picture()]
  // A gap of 0 is taken as given and not replaced by the default of 20, so a visible button adds
  // exactly its own width to the line.
  UIAdapter.uiUs({ c_us, btn_buy, txt_explain, txt_us, icon }, box(0, 0, 1000), cost, 0)
  expect([c_us.visible, btn_buy.visible, txt_us.text]).toEqual([line, buy, `：${held}`])
  expect(c_us.width).toBe(txt_us.x + txt_us.width + (buy ? btn_buy.width : 0))
  expect(c_us.x).toBe(Math.floor((1000 - c_us.width) / 2))
})

it('a long collection comes page by page, each under the wait mark, when the player has scrolled to the end', () => {
  Data.login.mainResComplete = true
  class Cell extends DisplayNode {
    constructor() {
      super()
      Object.assign(this, { width: 100, height: 50 })
    }
  }
  const list = box(0, 0).add(Object.assign(new List(), { width: 300, height: 500, repeatX: 3, cellClass: Cell }))
  list.scrolls = 'vertical'
  const album = list.attach(PagedAlbum)
  const isWaiting = () => sceneLayer.get('FrameWait')?.onDisplay ?? false
  const scrollTo = (value: number) => {
    list.scroll.value = value
    hand.step()
    return [list.array.length, isWaiting()]
  }
  // Two pages of 60 and one item more. A page fills 20 rows of 50, or 1000, in a list 500 high, so
  // its end is at 500, and 400 brings nothing yet.
  album.open(Array.from({ length: 121 }, (_, i) => i))
  expect([scrollTo(400), scrollTo(500)]).toEqual([
    [60, false],
    [120, true],
  ])
  hand.run(400)
  expect([list.scroll.value, isWaiting()]).toEqual([500, false])
  // The collection now ends with what is shown, so the 121st item must not follow. Forty rows are
  // 2000 high, and the scroll stops at 1500.
  album.update(list.array)
  expect([scrollTo(9999), list.scroll.value]).toEqual([[120, false], 1500])
  album.open([])
  expect(scrollTo(0)).toEqual([0, false])
})
