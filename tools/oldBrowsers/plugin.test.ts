/*
 * Gives the search a snippet of calls and compares what it reports, in the order it collects them:
 * methods, statics, free functions, elements.
 */
import { expect, test } from 'vitest'
import { missingFunctions } from './plugin'

// reading the large tables about browsers takes long on a busy machine
test('the build finds functions that old browsers lack and that have no stand-in', () => {
  const code = `
    [1].toSorted().at(-1); Object.hasOwn({}, 'a'); Object.keys({}).map(key => key.slice(1))
    Object.groupBy([], String); new Set().union(new Set()); AbortSignal.timeout(1); structuredClone({})
    own.structuredClone(1); CSS.supports('color', 'red')
    document.createElement("dialog").append(document.createElement("div")); button.checkVisibility()`
  const found = ['groupBy', 'union', 'checkVisibility', 'AbortSignal.timeout', 'structuredClone', '<dialog>']
  expect(missingFunctions(code)).toEqual(found)
}, 120_000)
