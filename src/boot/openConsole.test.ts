/*
 * Checks that a console is opened just where logging is on and the page runs on a phone, and that
 * a console which fails does not stop the start.
 */
import { expect, test, vi } from 'vitest'
import { page } from '../engine'
import { startHeadless } from '../engine/headless'
import { config } from '../framework/config'
import { openConsole } from './openConsole'

/**
 * The mock's factory reads `init` when `openConsole` first imports `eruda`, long after this line.
 */
const init = vi.fn()
vi.mock('eruda', () => ({ default: { init } }))

test.each([
  ['a phone that logs', true, true, 1],
  ['a phone that does not log', true, false, 0],
  ['a desktop browser, which has its own', false, true, 0],
])('%s: whether a console opens above the game', async (_, isAndroid, log, times) => {
  startHeadless()
  Object.assign(page, { isAndroid, isIOS: false })
  config.log = log
  init.mockReset().mockImplementation(() => {
    throw new Error('a console that fails is no reason not to play')
  })
  await openConsole()
  config.log = false
  expect(init).toHaveBeenCalledTimes(times)
})
