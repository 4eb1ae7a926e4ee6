/*
 * Checks how lists size, place and reuse their cells, and how lists and panels scroll under values
 * set by code and under a simulated finger. The tests put nodes on the shared stage, and the
 * headless hand drives pointer and frames, so effects that wait for a frame show up only after a
 * step or run. Expected numbers follow from cells of 90 by 40 with gaps of 10 and 5, which makes a
 * column step of 100 and a line step of 45.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { DisplayNode, Label, List, Panel, Picture, pointer, stage, tweens } from '..'
import { type Hand, startHeadless } from '../headless'
import { frameTime } from '../time/frameTime'

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
})

/**
 * Holds the cells constructed since the last `makeList`, including the one a list makes to measure
 * itself. That one is used as an ordinary cell later, so it adds nothing to the expected counts.
 */
const made: Cell[] = []
class Cell extends DisplayNode {
  shown: unknown[] = []
  constructor() {
    super()
    Object.assign(this, { width: 90, height: 40 })
    made.push(this)
  }
  /**
   * Data that arrives before the cell has a parent is recorded as a marker string, so a list that
   * filled cells before adding them would fail the comparisons.
   */
  override set dataSource(entry: unknown) {
    this.shown.push(this.parent ? entry : 'not on the list')
  }
}

/**
 * `settings` come last and are assigned in their order, each through its setter; the array is set
 * by the tests afterwards. Emptying `made` means that cells of an earlier list are no longer
 * counted.
 */
function makeList(settings: Partial<List>) {
  made.length = 0
  return Object.assign(stage.add(new List()), { cellClass: Cell, spaceX: 10, spaceY: 5 }, settings)
}

test('the size of a list is right as soon as something has changed it', () => {
  const list = makeList({ repeatX: 3 })
  const size = () => [list.width, list.height]
  expect(size()).toEqual([290, 0])
  list.array = [1, 2, 3, 4]
  expect(size()).toEqual([290, 85])
  list.repeatX = 2
  expect(size()).toEqual([190, 85])
  // Zero columns give zero lines without dividing by zero, so both lengths are 0 and no cell stays
  // drawn.
  list.repeatX = 0
  expect([...size(), list.cells.length]).toEqual([0, 0, 0])
  list.repeatX = undefined
  // With only `repeatY` set, lines run rightwards: four columns of one row are 4 * 90 + 3 * 10 =
  // 390 wide.
  list.repeatY = 1
  expect(size()).toEqual([390, 40])
  list.repeatY = undefined
  // floor((295 + 10) / 100) gives three columns, so the fourth cell wraps to y 45.
  list.width = 295
  expect([list.height, list.cells.map(({ x, y }) => [x, y])]).toEqual([
    85,
    [
      [0, 0],
      [100, 0],
      [200, 0],
      [0, 45],
    ],
  ])
})

test('assigning data draws every cell in view, and surplus cells leave the display', () => {
  const list = makeList({ repeatX: 1 })
  const drawn: number[] = []
  list.onRender = (_, index) => drawn.push(index)
  const data = ['a', undefined, 'c']
  delete data[1]
  list.array = data
  const [first, hole, third] = list.cells as Cell[]
  list.add(first)
  list.array = data
  expect([first.shown, hole.shown, drawn]).toEqual([
    ['a', 'a'],
    [undefined, undefined],
    [0, 1, 2, 0, 1, 2],
  ])
  expect(list.cells).toEqual([first, hole, third])

  list.array = ['x']
  expect([first.shown.at(-1), first.onDisplay, hole.onDisplay, third.onDisplay]).toEqual(['x', true, false, false])
  // The two detached cells wait as spares and are taken again, so no fourth one is constructed.
  list.array = ['x', 'y', 'z']
  expect(made).toHaveLength(3)
})

test('a scrolled list reuses its cells without any hook and keeps its position', () => {
  const list = makeList({ repeatX: 2, scrolls: 'vertical', height: 100 })
  const data = Array.from({ length: 101 }, (_, i) => i)
  list.array = data
  const count = made.length
  let hooks = 0
  for (const cell of made) cell.onEnable = cell.onDisable = () => hooks++
  for (let value = 0; value < list.scroll.max; value += 33) list.scroll.value = value
  list.scroll.value = 1e9
  const visible = () => (list.cells as Cell[]).filter(cell => cell.y + cell.height > list.scroll.value)
  expect([list.scroll.max, made.length, hooks]).toEqual([51 * 45 - 5 - 100, count, 0])
  expect(visible().map(cell => cell.shown.at(-1))).toEqual([96, 97, 98, 99, 100])
  expect(list.cellAt(100)?.toStage({ x: 0, y: 40 })).toEqual({ x: 0, y: 100 })

  list.array = data
  expect(list.scroll.value).toBe(list.scroll.max)
  list.array = data.slice(0, 20)
  // The shorter array leaves the value beyond the new maximum; only the frame brings it back and
  // draws the cells there.
  hand.step()
  expect(list.scroll.value).toBe(10 * 45 - 5 - 100)
  expect((list.cellAt(19) as Cell).shown.at(-1)).toBe(19)
})

test('a cell of a list that is scrolled sideways is found where it is seen', () => {
  const list = makeList({ repeatY: 1, scrolls: 'horizontal', width: 200, x: 30 })
  list.array = Array.from({ length: 20 }, (_, i) => i)
  list.scroll.value = 250
  // Cell 3 lies at 300 in the list; less the 250 scrolled and plus the list's own x of 30, that is
  // 80.
  expect(list.cellAt(3)?.toStage({ x: 0, y: 0 })).toEqual({ x: 80, y: 0 })
})

test('a scrolling list keeps room before its first line and after its last one', () => {
  const list = makeList({ repeatX: 1, scrolls: 'vertical', height: 100, head: 30, foot: 70 })
  list.array = Array.from({ length: 20 }, (_, i) => i)
  expect([list.cellAt(0)?.y, list.scroll.max]).toEqual([30, 30 + 20 * 45 - 5 + 70 - 100])
  list.scroll.value = 1e9
  // The last cell ends `foot` above the lower edge: 100 - 70 = 30.
  expect(list.cellAt(19)?.toStage({ x: 0, y: 40 }).y).toBe(30)
})

function makePanel() {
  const panel = Object.assign(stage.add(new Panel()), { width: 200, height: 100 })
  const content = Object.assign(panel.add(new Picture()), { width: 200, height: 400 })
  return { panel, content, scroll: panel.scroll }
}

test('the range of a panel is always up to date, and its position comes back into it when the frame is drawn', () => {
  const { panel, content, scroll } = makePanel()
  scroll.value = 250
  expect([scroll.max, scroll.value]).toEqual([300, 250])
  panel.detachAll()
  expect(scroll.max).toBe(0)
  // The content returns before a frame is drawn, so the position of 250 was never clamped to the
  // empty range.
  panel.add(content)
  hand.step()
  expect(scroll.value).toBe(250)
  content.height = 200
  hand.step()
  expect(scroll.value).toBe(100)
  // A set `end` replaces the measured one: 1000 - 100 leaves a maximum of 900.
  scroll.end = 1000
  scroll.value = 5000
  expect([scroll.value, content.y]).toEqual([900, 0])
  tweens.to(scroll, { value: 0 }, 100)
  hand.run(150)
  expect(scroll.value).toBe(0)
})

test('a finger scrolls, the content glides on, and a pull past the end asks for more', () => {
  const { panel, scroll } = makePanel()
  let pulls = 0
  panel.on('pullend', () => pulls++)
  const drag = (from: number, to: number) => {
    hand.press(100, from)
    for (let i = 1; i <= 5; i++) {
      hand.move(100, from + ((to - from) * i) / 5)
      hand.step()
    }
  }
  drag(90, 82)
  expect(scroll.value).toBe(0)
  hand.release()
  // the first of the five moves only begins the scroll, so that nothing jumps
  drag(90, 10)
  expect(scroll.value).toBe(64)
  hand.release()
  hand.run(100)
  expect(scroll.value).toBeGreaterThan(100)
  scroll.stop()
  const rest = scroll.value
  hand.run(100)
  expect(scroll.value).toBe(rest)

  scroll.elastic = true
  scroll.value = 300
  // Four of the five moves count. A way of 90 pulls 72 past the end, short of the 80 that
  // `pullend` needs; 105 pulls 84 and fires it. The run of 400 ms outlasts the spring.
  for (const [way, expected] of [
    [90, 0],
    [105, 1],
  ]) {
    drag(95, 95 - way)
    expect(scroll.value).toBe(300 + (way * 4) / 5)
    hand.release()
    hand.run(400)
    expect([scroll.value, pulls]).toEqual([300, expected])
  }
})

test('a press that stops a glide is no tap, but one on content that has come to rest is', () => {
  const { content, scroll } = makePanel()
  let taps = 0
  content.on('click', () => taps++)
  hand.press(100, 90)
  for (let y = 80; y > 30; y -= 10) {
    hand.move(100, y)
    hand.step()
  }
  hand.release()
  hand.run(50)
  const { value } = scroll
  // The glide is still fast enough for this press to catch it, which counts as a drag from the
  // start and so yields no click.
  hand.tap(100, 50)
  hand.run(50)
  expect([scroll.value, taps]).toEqual([value, 0])
  hand.tap(100, 50)
  expect(taps).toBe(1)
})

// A kept press skips the panel's listeners but still reaches its scroller. The single move of 80
// loses 30 as slack, which leaves 50.
test.each<['stop' | 'keep', number, string[]]>([
  ['stop', 0, ['content']],
  ['keep', 50, ['content', 'stage']],
])('a child can %s a press, which then scrolls the panel by %i and is heard by %j', (way, expected, hearers) => {
  const { panel, content, scroll } = makePanel()
  const heard: string[] = []
  content.on('mousedown', event => event[way]())
  content.on('mousedown', () => heard.push('content'))
  panel.on('mousedown', () => heard.push('panel'))
  stage.on('mousedown', () => heard.push('stage'))
  hand.press(50, 90)
  hand.move(50, 10)
  expect([scroll.value, heard]).toEqual([expected, hearers])
  expect([content, panel, stage].map(pointer.isKeptIn)).toEqual([way === 'keep', way === 'keep', false])
})

test.each([
  [400, 0],
  [100, 1],
])('a button on content %i high takes %i taps of a finger that moves', (height, expected) => {
  const { content } = makePanel()
  let taps = 0
  content.height = height
  content.on('mousedown', event => event.keep())
  content.on('click', () => taps++)
  hand.press(50, 80)
  hand.move(50, 40)
  hand.release()
  expect(taps).toBe(expected)
})

test.each([
  [20, 60, 0, 30],
  [60, 20, 30, 0],
])('of two scrollers, a finger that moves by %i, %i takes the one along its way', (x, y, across, down) => {
  const { panel, scroll } = makePanel()
  const list = Object.assign(panel.add(new List()), { cellClass: Cell, repeatY: 1, scrolls: 'horizontal', width: 200 })
  list.array = Array.from({ length: 20 }, (_, i) => i)
  hand.press(100, 20)
  hand.move(100 - x, 20 - y)
  expect([list.scroll.value, scroll.value]).toEqual([across, down])
})

test('a panel scrolls to the end of a label whose text has grown', () => {
  const { panel, scroll } = makePanel()
  const label = Object.assign(panel.add(new Label()), { y: 390, text: 'one' })
  const before = scroll.max
  // Doubling the lines doubles the label's height, so the range grows by half of the new height,
  // without a frame in between.
  label.text = 'one\ntwo'
  expect(scroll.max).toBe(before + label.height / 2)
})

test('a frame without time makes one cell and the next frames the others, unless a cell is asked for', () => {
  const clock = vi.spyOn(performance, 'now').mockReturnValue(0)
  frameTime.begin()
  // The time of the frame is used up from here on, yet a draw makes at least one missing cell, so
  // the list still progresses.
  clock.mockReturnValue(1000)
  const list = makeList({ repeatX: 1, height: 130, scrolls: 'vertical' })
  const visited: number[] = []
  const entries = Array.from({ length: 9 }, (_, i) => i)
  const shown = () => made.filter(cell => cell.onDisplay).length

  list.array = entries
  list.eachCell((_, index) => visited.push(index))
  expect([shown(), list.scroll.max]).toEqual([1, 9 * 45 - 5 - 130])
  hand.step()
  expect([shown(), visited]).toEqual([2, [0, 1]])
  // Asking for cell 3 also makes cell 2 at once, and the waiting visitor gets both in order. The
  // next step has nothing left to add.
  expect(list.cellAt<Cell>(3)?.shown).toEqual([3])
  hand.step()
  expect([shown(), visited]).toEqual([4, [0, 1, 2, 3]])

  // a list that doesn't scroll is always whole
  makeList({ repeatX: 1 }).array = entries
  expect(shown()).toBe(9)
  clock.mockRestore()
})
