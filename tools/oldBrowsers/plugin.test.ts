import data from '@mdn/browser-compat-data' with { type: 'json' }
import { expect, test } from 'vitest'
import { missingFunctions } from './plugin'

test('the build knows what browsers lack and has no stand-in', () => {
  const code = `
    [1].toSorted().at(-1); Object.hasOwn({}, 'a'); Object.keys({}).map(key => key.slice(1))
    Object.groupBy([], String); new Set().union(new Set()); AbortSignal.timeout(1); structuredClone({})
    own.structuredClone(1)`
  expect(missingFunctions(code, data as never)).toEqual(['groupBy', 'union', 'AbortSignal.timeout', 'structuredClone'])
})
