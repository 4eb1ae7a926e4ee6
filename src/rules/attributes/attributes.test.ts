import { expect, test } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { readWords } from '../../../tools/tables'
import { setWords, Words } from '../../data/LanguageUtils'
import { getAttrIcon, getAttributeValue, getAttrNumber, getElementName, percentIncrease } from './attributes'

const IDS = [...Array.from({ length: 19 }, (_, index) => index + 1), 24, 100]

test.each([
  ['simplified', cn],
  ['traditional', readWords('tw') as typeof cn],
])('%s names and ids of attributes lead to each other', (_, words) => {
  setWords(words)
  expect(IDS.map(id => getAttrNumber(getElementName(id)))).toEqual(IDS)
  expect([getElementName('4'), getElementName(20)]).toEqual([Words.TIPUTILS_ATTRIBUTE_GS, ''])
  expect(getAttrNumber('')).toBeUndefined()
})

test('some attributes have pictures, and some bonuses are always percentages', () => {
  expect([24, 14, 20].map(getAttrIcon)).toEqual(['hero_scene/ic_lengquesuojian.png', undefined, undefined])
  expect([percentIncrease('4', 1), percentIncrease(15, 1), percentIncrease(11, 1), percentIncrease(2, 2)]).toEqual([
    2, 2, 1, 2,
  ])
})

test.each([
  [0.8333, 2, 0.1, '0.83'],
  [0.05, 2, 0.1, '0.1'],
  [0, 2, 0.1, '0'],
  [12, undefined, undefined, '12'],
  [1234.567, undefined, undefined, '1234.57'],
  [0.125, 0, 0, '0.13'],
  [3.25, 1, 0.1, '3.3'],
  [1.5, 2, 0.1, '1.5'],
])('an attribute of %d with %s decimals and the lower bound %s reads %s', (value, decimals, min, text) => {
  expect(String(getAttributeValue(value, decimals, min))).toBe(text)
})
