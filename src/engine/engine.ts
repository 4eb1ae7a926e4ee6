/*
 * Runs one frame step by step and resets the engine's shared state. Starting the clock comes
 * first; files are then delivered, timers and tweens run and players advance before `onUpdate` is
 * called, so an update works with the results of those steps, and scrolls settle last.
 */
import { updates } from './component'
import { loader } from './files/loader'
import { resetStorage } from './files/storage'
import { setLayouts } from './layout'
import { settleScrolls } from './nodes/scroll'
import { resetTexts } from './nodes/textblock'
import { judgeOver, resetPointer } from './pointer'
import { resetPools } from './pool'
import { players } from './roster'
import { resetSound } from './sound'
import { stage } from './stage'
import { beginFrame, clock, resetClock } from './time/clock'
import { frameTime } from './time/frameTime'
import { resetTimers, runFrameEnd, runTimers } from './time/timers'
import { resetTweens, runTweens } from './time/tweens'

/** Runs a frame, up to its drawing. The program may rely on this order. */
export function runFrame() {
  beginFrame()
  // Load callbacks run here, so timers and `onUpdate` of the same frame already find the delivered
  // files.
  loader.deliver()
  runTimers()
  runTweens()
  players.each(player => player.advance(clock.now))
  updates.each(updated => updated.onUpdate?.())
  judgeOver()
  runFrameEnd()
  settleScrolls()
}

/** Puts everything back into its start state, between tests. */
export function resetEngine() {
  stage.reset()
  resetTimers()
  resetTweens()
  players.clear()
  updates.clear()
  resetPointer()
  loader.reset()
  resetPools()
  resetSound()
  resetStorage()
  resetTexts()
  setLayouts({})
  resetClock()
  frameTime.reset()
}
