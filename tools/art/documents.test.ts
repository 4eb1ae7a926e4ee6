/*
 * Checks the line breaking of `wrap` with Latin and Chinese text.
 */
import { expect, it } from 'vitest'
import { wrap } from './documents'

it('breaks the lines of a document between words, and never before a punctuation mark', () => {
  expect(wrap('By tapping "Agree", signing in or continuing to use the game, you accept all of it.')).toEqual([
    'By tapping "Agree", signing in or continuing to use ',
    'the game, you accept all of it.',
  ])
  const line = '字'.repeat(27)
  expect(wrap(`${line}Lanterns，${line}字。字。`)).toEqual([line, `Lanterns，${'字'.repeat(22)}`, '字字字字字字。字。'])
  // Alone, "字。" would be too short a last line, so "字，" moves down.
  expect(wrap(`${line}字，字。`)).toEqual([line, '字，字。'])
})
