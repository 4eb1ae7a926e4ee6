/*
 * Runs transformUI over a small tree and compares the same object afterwards, since nothing is
 * returned; 'tw/tw/c.png' becomes 'cn/tw/c.png' because only the first match is replaced.
 */
import { expect, test } from 'vitest'
import { transformUI } from './transformUI'

test('points the paths of the layouts at the folder of the language in use', () => {
  const layouts = {
    a: { skin: 'tw/title/a.png', x: 1, visible: true, children: [{ skin: 'common/b.png' }, 'tw/tw/c.png'] },
    b: { frames: [[0, 'tw/d.png']], none: null },
  }
  transformUI(layouts, 'cn/', ['tw/'])
  expect(layouts).toEqual({
    a: { skin: 'cn/title/a.png', x: 1, visible: true, children: [{ skin: 'common/b.png' }, 'cn/tw/c.png'] },
    b: { frames: [[0, 'cn/d.png']], none: null },
  })
})
