/*
 * Checks the utility helpers by their results alone, mostly from tables of inputs and expected
 * values. A headless engine is started before each test, and afterwards the mini-game host and the
 * spies are taken away again. The storage tests put a host of their own into miniGame.host, so
 * whether one is set decides where texts are kept.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest'
import { page, storage } from '../../engine'
import { startHeadless } from '../../engine/headless'
import { miniGame } from '../miniGame'
import { angle, changeDataXY, hitTestPolygon } from './geometry'
import { deleRepeat, deleteArrayFromArray, mullArray, randomArr, randomSample } from './lists'
import { getWebParams } from './page'
import { copyObject, getClassName, newA } from './records'
import { getLocal, saveLocal } from './storage'
import { deletePX, identityCode, subStr } from './texts'
import { nowToTime, numberToJsTime, numberToTime, timeToString, viewDateToTimeStamp } from './times'

beforeEach(() => {
  startHeadless()
})

afterEach(() => {
  // A host left behind would answer getLocal in the next test.
  delete miniGame.host
  vi.restoreAllMocks()
})

describe('local storage', () => {
  it('keeps texts', () => {
    expect(getLocal('never written')).toBeNull()
    saveLocal('volume', 0)
    expect(getLocal('volume')).toBe('0')
  })

  // some hosts give an empty text for what was never stored, and any text may be damaged
  it.each(['', 'null', '{'])('reads back what the mini-game host refused, after "%s" as well', before => {
    const kept = new Map([['name', 'old']])
    let full = true
    // Damages the record of refused texts beforehand: empty, JSON that holds no object, and JSON
    // that can't be parsed. None of them may break saving or reading.
    storage.set('refused_by_host', before)
    miniGame.host = {
      loadResError() {},
      getlocal: key => kept.get(key) ?? '',
      setlocal(key, value) {
        if (full) throw new Error('full')
        kept.set(key, value)
      },
    }
    expect([getLocal('name'), getLocal('other')]).toEqual(['old', null])
    // The host throws here, yet saveLocal must not. The refused empty text hides 'old', which the
    // host still has, and reads as null.
    saveLocal('name', '')
    expect(getLocal('name')).toBeNull()
    full = false
    saveLocal('name', 'new')
    expect(getLocal('name')).toBe('new')
    // Once the host has accepted a write, its own value counts again; a remembered refusal would
    // still hide 'newer'.
    kept.set('name', 'newer')
    expect(getLocal('name')).toBe('newer')
    expect(storage.get('name')).toBeNull()
  })

  it('reads nothing where a host gives an empty text for what was never stored', () => {
    vi.stubGlobal('document', {})
    vi.stubGlobal('localStorage', { getItem: () => '', setItem() {} })
    expect(getLocal('never written')).toBeNull()
    miniGame.host = { loadResError() {}, getlocal: () => '', setlocal() {} }
    expect(getLocal('never written')).toBeNull()
    saveLocal('name', 'new')
    // Stubbed globals are no spies, so restoreAllMocks in afterEach is not what brings them back.
    vi.unstubAllGlobals()
  })
})

// The name must match as a whole and in its case: pv and V are not v. A plus sign stays a plus
// sign, a broken percent code leaves the text undecoded, and a missing parameter gives an empty
// text.
it.each([
  ['http://a/?pv=3&v=2', '2'],
  ['http://a/#v=5', '5'],
  ['http://a/?v=%E4%B8%87+1&x=1', '万+1'],
  ['http://a/?v=%E4%B', '%E4%B'],
  ['http://a/?V=1&pv=2', ''],
])('reads the parameter v of %s', (url, value) => {
  page.url = url
  expect(getWebParams('v')).toBe(value)
})

describe('lists and records', () => {
  it('drops repeats in place', () => {
    const list = [1, 1, 1, 2, 1]
    expect(deleRepeat(list)).toBe(list)
    expect(list).toEqual([1, 2])
  })

  it('shuffles without losing anything', () => {
    // With 50 elements, a shuffle that happens to keep the order is practically impossible, so the
    // inequalities below don't fail by chance.
    const list = Array.from({ length: 50 }, (_, i) => i)
    const copy = mullArray(list)
    expect(list[49]).toBe(49)
    expect(copy).not.toEqual(list)
    expect(copy.toSorted((a, b) => a - b)).toEqual(list)
    const own = [...list]
    expect(randomArr(own)).toBe(own)
    expect(own).not.toEqual(list)
    expect(own.toSorted((a, b) => a - b)).toEqual(list)
  })

  // With the weights 1 and 3, a draw of 0.99 gives the first item and 0.5 the second: the upper
  // end of the range belongs to the first. Weights of zero still give an item; an empty list gives
  // undefined.
  it.each([
    [[1, 3], 0.99, 'a'],
    [[1, 3], 0.5, 'b'],
    [[0, 0], 0.5, 'b'],
    [[], 0.5, undefined],
  ])('draws by the weights %j at %d', (weights, drawn, item) => {
    vi.spyOn(Math, 'random').mockReturnValue(drawn)
    expect(randomSample(['a', 'b'].slice(0, weights.length), weights)).toBe(item)
  })

  it('takes out one element for each value, and nothing for a value that the list lacks', () => {
    // The values come first, the list second: 9 is lacking, the first 1 and the 2 go, and the
    // second 1 stays.
    expect(deleteArrayFromArray([9, 1, 2], [1, 2, 1, 3])).toEqual([1, 3])
  })

  it('copies records inside records, too', () => {
    // A null does not survive the copy: it becomes an empty record.
    const source = { id: 1, slots: [{ id: 5 }], none: null }
    const copy = copyObject(source)
    expect(copy).toEqual({ id: 1, slots: [{ id: 5 }], none: {} })
    copy.slots[0].id = 6
    expect(source.slots[0].id).toBe(5)
  })

  it('fills an instance with the fields it knows', () => {
    class Row {
      id = 0
      open = false
    }
    // The text 'true' becomes a boolean, and a field that Row lacks is dropped.
    const row = newA(Row, { id: 4, open: 'true', other: 1 })
    expect(row).toEqual(Object.assign(new Row(), { id: 4, open: true }))
    expect(getClassName(row)).toBe('Row')
  })
})

describe('texts', () => {
  // The cut runs from the first opening brace to the last closing one, so inner braces stay. With
  // drop, the outer pair goes.
  it.each([
    ['a{b}c{d}e', false, '{b}c{d}'],
    ['a{b}c{d}e', true, 'b}c{d'],
    ['a}b{c', false, ''],
    ['abc', false, ''],
  ])('cuts %s between braces', (text, drop, part) => {
    expect(subStr(text, '{', '}', drop)).toBe(part)
  })

  // The last character depends on the digits before it: after the same 17, X passes while 1 and a
  // small x fail.
  it.each([
    ['11010519491231002X', true],
    ['11010519491231002x', false],
    ['110105194912310021', false],
    ['1101051949123100', false],
    ['11010519491231002XX', false],
    ['1101051949123I002X', false],
    [undefined, false],
  ])('tests the identity number %s', (code, valid) => {
    expect(identityCode(code)).toBe(valid)
  })

  // The type changes both ways: a text with px gives a number, a plain number gives a text.
  it.each([
    [undefined, 0],
    ['', 0],
    ['30px', 30],
    [12, '12'],
  ])('reads the size %s', (size, value) => {
    expect(deletePX(size)).toBe(value)
  })
})

describe('times', () => {
  it('writes local dates', () => {
    // Months count from zero, so 10 is November. Both directions use local time, which keeps the
    // test independent of the time zone.
    const time = new Date(2023, 10, 5, 8, 3, 9).getTime()
    expect(timeToString(time)).toBe('2023-11-05 08:03:09')
    expect(new Date(viewDateToTimeStamp('2023.11.05 08:03:09')).getTime()).toBe(time)
  })

  // 3725 seconds are 1 hour, 2 minutes and 5 seconds. For numberToTime the count of parts starts
  // at the seconds, so 2 drops the hour; for numberToJsTime it starts at the hours, so 1 leaves
  // only them. These calls run while the tests are collected, before startHeadless, so they can't
  // rely on the engine.
  it.each([
    [numberToTime(3725, 3, ':', ':'), '01:02:05'],
    [numberToTime(360000, null, ':', ':'), '100:00:00'],
    [numberToTime(3725, 2), '02：05'],
    [numberToTime(3725, 1), '05'],
    [numberToTime(3725, 4), ''],
    [numberToJsTime(3725, 3, '小时', '分钟', '秒'), '1小时2分钟5秒'],
    [numberToJsTime(3600, 3, '小时', '分钟', '秒'), '1小时0秒'],
    [numberToJsTime(0, 3, '小时', '分钟', '秒'), '0秒'],
    [numberToJsTime(125, 2, '小时', '分钟'), '2分钟'],
    [numberToJsTime(125, 1, '小时'), '0小时'],
    [nowToTime(3725), '1小时2分'],
    [nowToTime(125), '2分5秒'],
    [nowToTime(0), 0],
  ])('writes a duration as %s', (text, expected) => {
    expect(text).toBe(expected)
  })
})

describe('geometry', () => {
  it('turns from +y towards +x', () => {
    expect(angle({ x: 0, y: 5 }, { x: 0, y: 0 })).toBe(0)
    expect(angle({ x: 5, y: 0 }, { x: 0, y: 0 })).toBe(90)
  })

  it('changes between sibling containers', () => {
    const from = { x: 100, y: 100, scaleX: 2, scaleY: 2 }
    const to = { x: 50, y: 0, scaleX: 1, scaleY: 1 }
    // x: 10 * 2 + 100 = 120 in the common parent, less 50 gives 70. y: 20 * 2 + 100 = 140, less 0.
    expect(changeDataXY({ x: 10, y: 20 }, from, to)).toEqual({ x: 70, y: 140 })
  })

  const square = [0, 0, 10, 0, 10, 10, 0, 10]
  // Points are flat pairs of x and y. Only outlines count, so a polygon wholly inside doesn't
  // touch. The upright case shares x = 10 from y = 9 to 10 with the square, where a slope would
  // divide by zero. Five numbers make no polygon.
  it.each([
    ['crossing', [5, 5, 15, 5, 15, 15], true],
    ['beside', [11, 0, 20, 0, 20, 10], false],
    ['inside', [4, 4, 6, 4, 6, 6], false],
    ['touching on one upright line', [10, 12, 10, 9, 20, 9], true],
    ['too short', [5, 5, 15], false],
  ])('tests a polygon %s', (_, polygon, touches) => {
    expect(hitTestPolygon(square, polygon)).toBe(touches)
  })
})
