/*
 * Checks the display helpers on an engine started without a screen: nodes, short picture names,
 * texts, shapes, toasts and frame sequences. Before every test the engine is started again and the
 * layers are set up on it. Tests that depend on loading or time move the engine on through `hand`,
 * then read nodes, draw commands or spies. State that the helpers keep in their own modules is not
 * reset in between.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Component, DisplayNode, Label, loader, Picture, pool, RichText, type Sprite, stage } from '../../engine'
import { type Hand, startHeadless } from '../../engine/headless'
import { config, version } from '../config'
import { miniGame } from '../miniGame'
import { sceneLayer } from '../sceneLayer'
import { Clip } from './clip'
import { clearContainer, clearScript, remove, viewGray } from './nodes'
import { cacheAtlasAndImage, clearCache } from './resources'
import { htmlCustomTxt } from './richText'
import { autoFontSize, explainRoundRect, labelClear, RoundRect, tips } from './shapes'

let hand: Hand

beforeEach(() => {
  // An address with "missing" in it has no file; any other is answered with an empty JSON record.
  hand = startHeadless({ files: url => (url.includes('missing') ? undefined : '{}') })
  sceneLayer.init()
})

describe('nodes', () => {
  it('are detached, and given back to a pool with their tweens stopped', () => {
    // Only `a` gets a parent, so the calls below also cover a node that is already detached.
    const [a, b] = [stage.add(new DisplayNode()), new DisplayNode()]
    expect(remove(a)).toBe(a)
    expect(a.parent).toBeUndefined()
    expect(remove(a, undefined, b)).toEqual([a, undefined, b])
    expect(() => remove(...([] as DisplayNode[]))).toThrow('remove can not nothing！')

    const container = new DisplayNode()
    for (const child of [a, b]) container.add(child)
    clearContainer(container, 'rows')
    expect(container.children).toEqual([])
    expect(pool.drain('rows')).toEqual([a, b])
  })

  it('lose the components of one class', () => {
    class Pulse extends Component {}
    class Other extends Component {}
    const node = new DisplayNode()
    for (const Class of [Pulse, Other, Pulse]) node.attach(Class)
    // The list mixes in a number and null, which must be passed over without an error.
    clearScript([5, node, null], Pulse)
    expect(node.components()).toEqual([node.component(Other)])
  })

  it.each([
    [true, undefined, 1, false],
    [true, true, 1, true],
    [false, undefined, 0, true],
    [false, false, 0, false],
  ])('grey %s with mouse %s', (gray, mouse, filters, mouseEnabled) => {
    const node = new DisplayNode()
    viewGray(node, gray, mouse)
    expect([node.filters.length, node.mouseEnabled]).toEqual([filters, mouseEnabled])
  })
})

describe('pictures of a list', () => {
  it('get short names until they are freed', () => {
    const picture = `res/common/a/x.png${version.cacheRes}`
    const sound = 'sound/a.mp3'
    const list = [picture, 'json/a.json', sound].map(url => ({ url, type: 'text' as const }))
    loader.load(list)
    hand.step()
    cacheAtlasAndImage(list)
    expect(loader.has('common/a/x.png')).toBe(true)
    clearCache(list)
    // The sound stays loaded because `clearCache` skips data files; the picture loses its full
    // address and its short name.
    expect([picture, 'common/a/x.png', sound].map(url => loader.has(url))).toEqual([false, false, true])
  })

  it('report an atlas that has not arrived, once', () => {
    const loadResError = vi.fn()
    miniGame.host = { loadResError, setlocal() {}, getlocal: () => null }
    const list = [{ url: `${config.headUrl}res/atlas/missing.png`, type: 'atlas' as const }]
    for (const _ of [1, 2]) cacheAtlasAndImage(list)
    // Two reports come from one call, for the .atlas and the .png. The second call adds none, as
    // the address is remembered for the rest of the run.
    expect(loadResError).toHaveBeenCalledTimes(2)
    // `miniGame` is shared, so a host left here would reach later tests.
    delete miniGame.host
  })
})

describe('texts', () => {
  it('of several colours take markup for text', () => {
    const element = new RichText()
    const setRuns = vi.spyOn(element, 'setRuns')
    const look = { bold: false, stroke: 0, strokeColor: '#000000', link: undefined }
    htmlCustomTxt(element, { fontSize: 30, width: 400, height: 'auto', color: '#2f303b' }, '<b>a</b>', {})
    expect(setRuns).toHaveBeenLastCalledWith([{ ...look, text: '<b>a</b>', color: '#2f303b' }])

    const style = { stroke: '3', strokeColor: '#ffffff', color: '#f30000', underline: 'privacy' }
    htmlCustomTxt(element, { align: 'center' }, 'a/brb/br', {}, 5, style)
    // This call's style has no colour, so the first segment falls back to white, not to the colour
    // set on the element before.
    expect(setRuns).toHaveBeenLastCalledWith([
      { ...look, text: 'a\nb\n', color: '#ffffff' },
      { text: '5', color: '#f30000', bold: false, stroke: 3, strokeColor: '#ffffff', link: 'privacy' },
    ])
  })

  it('shrink until they fit', () => {
    const label = Object.assign(new Label(), { width: 200, height: 50 })
    autoFontSize(label, '短', 40)
    expect(label.fontSize).toBe(40)
    autoFontSize(label, '一二三四五六七八九十', 40)
    // Ten full-width characters in 200 units leave 20 for each.
    expect(label.fontSize).toBeLessThanOrEqual(20)
    expect(label.textWidth).toBeLessThanOrEqual(200)
    // Nothing fits a width of 0, so the size stops at its lower bound of 1.
    label.width = 0
    autoFontSize(label, '短', 40)
    expect(label.fontSize).toBe(1)
    expect(() => autoFontSize(new Picture() as never, '')).toThrow('text 类型错误.')
  })

  // 2000 / 400 = 5 is capped at 4, 2000 / 800 = 2.5 is rounded down to 2, and 2000 / 2500 gives 0,
  // raised to 1.
  it.each([
    [400, 4],
    [800, 2],
    [2500, 1],
  ])('of %d units are laid out %d times as large', (width, factor) => {
    const label = Object.assign(new Label(), { width, height: 60, fontSize: 20, leading: 5, stroke: 2 })
    labelClear(label)
    expect(label).toMatchObject({
      width: width * factor,
      height: 60 * factor,
      fontSize: 20 * factor,
      leading: 5 * factor,
      stroke: 2 * factor,
      scaleX: 1 / factor,
    })
  })
})

describe('shapes', () => {
  it('are rounded by their size', () => {
    // Without a radius the corner is (300 + 60) / 30 = 12.
    const [path] = RoundRect(300, 60).draw.commands
    expect(path).toMatchObject({
      fill: { color: '#00ffff' },
      steps: expect.arrayContaining([{ arc: [300, 0, 300, 12, 12] }]),
    })
  })

  // The pointer is a tenth of the height, kept within 15 and 40: 100 gives 15, 500 gives 40, 200
  // gives 20.
  it.each([
    ['up', 100, [50, -15]],
    ['down', 500, [50, 540]],
    ['left', 200, [-20, 100]],
    ['right', 200, [120, 100]],
  ] as const)('point %s', (side, height, tip) => {
    const bubble = explainRoundRect({ width: 100, height }, side, { x: 5, fontSize: 30 })
    const [path] = (bubble.children[0] as Sprite).draw.commands
    expect(path).toMatchObject({ steps: expect.arrayContaining([{ line: tip }]) })
    // The label's x is computed after the given settings are applied, so floor((100 - 95) / 2) = 2
    // replaces the 5.
    expect(bubble.child('txt')).toMatchObject({ x: 2, width: 95, fontSize: 30 })
  })
})

it('shows toasts in one place, each for its own time', () => {
  const { children } = sceneLayer.layerOf('tips').c
  tips('first')
  hand.run(1000)
  tips('second')
  const [first, second] = children
  expect([first.x, first.y]).toEqual([second.x, second.y])
  // A toast lasts 1500 + 300 = 1800 ms. At 1850 the first is gone, while the second has stood for
  // 850.
  hand.run(850)
  expect(children).toEqual([second])
  tips('third')
  // The third toast reuses the first one's node from the pool, so its height, alpha and text must
  // be set anew.
  expect(children).toEqual([second, first])
  expect([first.y, first.alpha, first.child<Label>('tips_txt')?.text]).toEqual([second.y, 1, 'third'])
})

it('runs a picture through its frames', () => {
  // these pictures do not exist, of which the loader warns
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  const done = vi.fn()
  const clip = Clip(undefined, ['a', 'b', 'c'], 100, false, done)
  const shown = () => {
    hand.run(100)
    return clip.skin
  }
  clip.play()
  // The elements are evaluated in order, so the 0 is read while "c" has just appeared; `done`
  // follows one delay later.
  expect([clip.skin, shown(), shown(), done.mock.calls.length, shown(), shown()]).toEqual(['a', 'b', 'c', 0, 'c', 'c'])
  expect(done.mock.calls).toEqual([[clip]])
})
