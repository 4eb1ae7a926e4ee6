/*
 * Checks how a layout map becomes a tree of nodes, timelines and scripts. Before each test the
 * engine starts anew without a browser and gets the sample layouts and two script classes, which
 * note at waking what they can see. The tests then build views from layout names and compare
 * members, sizes and noted values, which shows the order in which settings are applied. The class
 * registered for cells comes in only halfway through its test, since the first half needs it
 * absent.
 */
import { beforeEach, expect, test } from 'vitest'
import {
  Button,
  Component,
  type DisplayNode,
  type Label,
  type List,
  register,
  setLayouts,
  stage,
  type Timeline,
  View,
  withLayout,
} from '.'
import { type Hand, startHeadless } from './headless'
import type { LayoutMap } from './layout'

const layouts: LayoutMap = {
  'panel/Sample': {
    ...{ kind: 'view', width: 800, height: 600, mouseThrough: true },
    children: [
      { kind: 'picture', name: 'bg', width: 800, height: 600, grid: '30,30,30,30' },
      {
        ...{ kind: 'picture', name: 'bar', x: 100, width: 600, height: 18 },
        scripts: [{ use: 'script/CommonProgress.ts', time: 0, tail: '@spark' }],
        children: [{ kind: 'node', name: 'spark' }],
      },
      { kind: 'picture', name: 'spark', x: 100, anchorX: 0.5 },
      {
        kind: 'list',
        name: 'list',
        y: 140,
        height: 320,
        cell: 'item/ItemSample',
        repeatX: 3,
        spaceX: 15,
        scrolls: 'vertical',
      },
      { use: 'prefab/Button', name: 'btn_sure', x: 280, width: 300 },
    ],
    timelines: {
      openAni: {
        frames: 70,
        tracks: [
          {
            node: 'btn_sure',
            set: 'alpha',
            keys: [
              [0, 0],
              [70, 1],
            ],
          },
        ],
        marks: { 60: ['lit'] },
      },
    },
  },
  'item/ItemSample': {
    ...{ kind: 'view', width: 190, height: 150 },
    children: [{ kind: 'label', name: 'txt_name', y: 115, width: 190, fontSize: 26, align: 'center' }],
  },
  'prefab/Button': {
    ...{ kind: 'button', width: 240, height: 90 },
    scripts: [{ use: 'script/Btn_Scale' }],
    children: [{ kind: 'label', name: 'txt', text: 'OK' }],
  },
}

/**
 * Its default `time` of 1 differs from the 0 in the layout, so the noted value tells whether
 * settings arrive before waking.
 */
class CommonProgress extends Component {
  tail!: DisplayNode
  time = 1
  woken: unknown
  override onAwake() {
    this.woken = [this.time, this.tail, this.owner.parent?.width]
  }
}

class ButtonScale extends Component {
  width = 0
  override onAwake() {
    this.width = this.owner.width
  }
}

/**
 * The height is set after `super`, which has already applied the layout's 150, so 160 stands.
 */
class ItemSample extends View {
  /**
   * `declare` emits no field; a real one would be initialised after `super` and wipe the label
   * that building had put there.
   */
  declare txt_name: Label
  constructor() {
    super('item/ItemSample')
    this.height = 160
  }
  override set dataSource(text: string) {
    this.txt_name.text = text
  }
}

let hand: Hand
beforeEach(() => {
  hand = startHeadless()
  setLayouts(layouts)
  register('script/CommonProgress', CommonProgress)
  register('script/Btn_Scale', ButtonScale)
})

class Sample extends View {
  declare bar: DisplayNode
  declare spark: DisplayNode
  declare list: List
  declare btn_sure: Button
  declare openAni: Timeline
}

test('a view has its named nodes and timelines as members, and scripts find the finished tree', () => {
  // Building must leave the shared layouts as they are; this copy is compared at the end.
  const before = structuredClone(layouts)
  const view = stage.add(new Sample('panel/Sample'))
  // The layout gives the list no width: three cells of 190 and two gaps of 15 make 600.
  expect([view.width, view.mouseThrough, view.list.width]).toEqual([800, true, 600])
  // of two nodes with the same name, the one nearer the root becomes the member
  expect(view.spark.parent).toBe(view)
  expect(view.bar.component(CommonProgress)?.woken).toEqual([0, view.spark, 800])

  expect(view.btn_sure).toBeInstanceOf(Button)
  // Names inside an embedded layout stay with its root, so `txt` doesn't become a member of the
  // view.
  expect([view.btn_sure.name, view.btn_sure.child<Label>('txt')?.text, 'txt' in view]).toEqual([
    'btn_sure',
    'OK',
    false,
  ])
  // The button's own layout says 240; its root script wakes only after the embedding node has set
  // 300.
  expect(view.btn_sure.component(ButtonScale)?.width).toBe(300)

  // Alpha runs from 0 to 1 over 70 frames, so frame 35 gives 0.5.
  view.openAni.play(35)
  expect(view.btn_sure.alpha).toBe(0.5)
  view.destroy()
  // A timeline that outlived its view would raise alpha during this time.
  hand.run(500)
  expect(view.btn_sure.alpha).toBe(0.5)
  expect(layouts).toEqual(before)
})

test('cells are plain views, or of the class registered for their layout', () => {
  const first = new Sample('panel/Sample')
  first.list.array = ['a']
  expect(first.list.cellAt(0)).toBeInstanceOf(View)
  expect(first.list.cellAt(0)).not.toBeInstanceOf(ItemSample)

  register('ui.item.ItemSampleUI', ItemSample)
  const second = new Sample('panel/Sample')
  second.list.array = ['a', 'b']
  const [, cell] = second.list.cells as ItemSample[]
  // The second column starts at 190 + 15 = 205.
  expect([cell.txt_name.text, cell.x, cell.height]).toEqual(['b', 205, 160])

  // properties of the embedding node win over those that the class sets
  setLayouts({
    ...layouts,
    'panel/Outer': { kind: 'view', children: [{ use: 'item/ItemSample', name: 'item', height: 99 }] },
  })
  // The height goes from 150 (layout) to 160 (class) to 99 (embedding node); nothing overrides the
  // layout's width.
  const outer = new View('panel/Outer') as View & { item: ItemSample }
  expect([outer.item instanceof ItemSample, outer.item.height, outer.item.width]).toEqual([true, 99, 190])
})

test.each<[string, LayoutMap[string]]>([
  ['no layout "panel/None"', { kind: 'view', children: [{ use: 'panel/None' }] }],
  ['"faulty".*"blob"', { kind: 'view', children: [{ kind: 'blob' as 'node' }] }],
  ['"faulty".*"script/None"', { kind: 'view', scripts: [{ use: 'script/None' }] }],
])('an unknown layout, kind or script is named: %s', (text, layout) => {
  setLayouts({ faulty: layout })
  expect(() => new View('faulty')).toThrow(new RegExp(text))
})

test('a class bound to its layout builds it, and hands other arguments on to its base', () => {
  class Screen extends View {
    constructor(
      layout: string,
      readonly level = 0,
    ) {
      super(layout)
    }
  }
  // The bound class takes the arguments after the layout name, so 3 lands in `level`, whose
  // default is 0.
  class Popup extends withLayout(Screen, 'panel/Sample') {
    constructor() {
      super(3)
    }
  }
  const popup = new Popup()
  expect([popup.level, popup.btn_sure instanceof Button]).toEqual([3, true])
})
