import { beginFrame, clock, resetClock } from './clock'
import { updates } from './component'
import { setLayouts } from './layout'
import { loader } from './loader'
import { judgeOver, resetPointer } from './pointer'
import { resetPools } from './pool'
import { players } from './roster'
import { settleScrolls } from './scroll'
import { resetSound } from './sound'
import { stage } from './stage'
import { resetStorage } from './storage'
import { resetTexts } from './textblock'
import { resetTimers, runFrameEnd, runTimers } from './timers'
import { resetTweens, runTweens } from './tweens'

/** Everything between two pictures, in the order that the program may rely on. */
export function runFrame() {
  beginFrame()
  loader.deliver()
  runTimers()
  runTweens()
  players.each(player => player.advance(clock.now))
  updates.each(updated => updated.onUpdate?.())
  judgeOver()
  runFrameEnd()
  settleScrolls()
}

/** Back to the start state, between tests. */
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
}
