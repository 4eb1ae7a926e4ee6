/*
 * Tests the checker of layouts, the writer of their types and the filling in of nine-slice
 * margins, all on small layouts in memory. One sound set serves as the base. The table of faults
 * adds a single faulty layout to it, so whatever is then reported must come from that addition.
 */
import { expect, test } from 'vitest'
import type { LayoutMap, NodeSpec } from '../../src/engine/layout'
import { withMargins } from '.'
import { checkLayouts } from './check'
import { writeTypes } from './types'

const sound: LayoutMap = {
  'prefab/Button': { kind: 'button', width: 240, children: [{ kind: 'label', name: 'txt' }] },
  'item/Row': { kind: 'view', children: [{ kind: 'picture', name: 'icon' }] },
  'panel/Notice': {
    kind: 'view',
    children: [
      { kind: 'list', name: 'list', cell: 'item/Row', repeatX: 1 },
      { use: 'prefab/Button', name: 'btn', label: 'OK', scripts: [{ use: 'script/Any', tail: '@icon' }] },
      { kind: 'node', children: [{ use: 'item/Row', name: 'icon' }] },
    ],
    timelines: { open: { frames: 1, tracks: [{ node: 'btn', set: 'x', keys: [[0, 1]] }] } },
  },
}

test('layouts without faults pass, and screens get the types of their members', () => {
  expect(checkLayouts(sound)).toEqual([])
  // Indentation and order matter here: nodes come level by level, so "btn" stands before the
  // nested "icon", and timelines follow at the end.
  expect(writeTypes(sound)).toContain(`
    "panel/Notice": {
      "list": List
      "btn": Button
      "icon": View & Layouts["item/Row"]
      "open": Timeline
    }`)
})

test('a picture gets the nine-slice margins of its drawing, unless it has some of its own', () => {
  // Three cases in one: the root has no grid and gets one, the first child keeps its empty grid,
  // and the drawing of the second has none, so JSON drops the undefined value.
  const layout = { skin: 'panel.png', children: [{ skin: 'panel.png', grid: '' }, { skin: 'sign.png' }] }
  const built = JSON.stringify(layout, withMargins({ 'panel.png': { grid: '4,4,4,4' }, 'sign.png': {} }))
  expect(JSON.parse(built)).toEqual({ ...layout, grid: '4,4,4,4' })
})

test.each<[fault: string, root: NodeSpec]>([
  ['a label has no "skin"', { kind: 'view', children: [{ kind: 'label', skin: 'a.png' }] }],
  ['a button has no "cell"', { kind: 'view', children: [{ use: 'prefab/Button', cell: 'item/Row' }] }],
  ['"x" of a node must be a number', { kind: 'view', children: [{ kind: 'node', x: '5' }] }],
  ['uses "item/None"', { kind: 'view', children: [{ use: 'item/None' }] }],
  ['cells "item/None"', { kind: 'view', children: [{ kind: 'list', cell: 'item/None' }] }],
  ['refers to "@none"', { kind: 'view', scripts: [{ use: 'script/Any', tail: '@none' }] }],
  [
    'moves "none"',
    { kind: 'view', timelines: { open: { frames: 1, tracks: [{ node: 'none', set: 'x', keys: [] }] } } },
  ],
  ['"parent" would hide', { kind: 'view', children: [{ kind: 'node', name: 'parent' }] }],
  ['"open" is a view', { kind: 'view', children: [{ kind: 'view', name: 'open' }] }],
  ['no kind: "blob"', { kind: 'view', children: [{ kind: 'blob' as 'node' }] }],
])('the build refuses a layout in which %s', (fault, root) => {
  const faults = checkLayouts({ ...sound, 'panel/Faulty': root })
  // Exactly one fault may come back. A new check that also fires on one of these layouts makes its
  // row fail.
  expect(faults).toEqual([expect.stringContaining(fault)])
  expect(faults[0]).toMatch(/^panel\/Faulty: /)
})
