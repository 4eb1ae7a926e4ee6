import { beforeEach, expect, it, vi } from 'vitest'
import { openRooms } from '../boot/rooms'
import { Data } from '../data/Data'
import { EquipGuideExplainOpenNumber } from '../data/records/EquipGuideExplainOpenNumber'
import { stage, timers } from '../engine'
import { updates } from '../engine/component'
import { players } from '../engine/roster'
import { type Match, OWN, openMatch } from '../fight/equipment/fixture'
import { BaseScene } from '../framework/BaseScene'
import { EventName } from '../framework/EventName'
import { eventUtils } from '../framework/events'
import { sceneLayer } from '../framework/sceneLayer'
import { hasView, registerViews, UnknownView, type ViewClass, viewName, viewNames } from '../framework/views'
import { Control } from './Control'
import { sample } from './fixture'

// The whole program: every screen, and every way to one.

await openRooms()
const views = viewNames()

/** The views on display. */
const names = () =>
  sceneLayer.layers
    .flatMap(({ c }) => c.children.filter(child => child instanceof BaseScene))
    .map(view => viewName(view.constructor as ViewClass))

/** Operations and views that ask the server at once. In these tests no answer comes, so the wait goes on. */
const ASKING = [
  'Mall',
  'MallScene',
  'HeroGroupSuggestPanel',
  'BountyScene',
  'BountyGetReward',
  'News',
  'NewsScene',
  'Rank',
  'RankPanel',
  'AdventureCrossRecord',
  'AdventureCrossRecordPanel',
  'AdventureRookiePanel',
]

let match: Match

/** Between a match and the lobby, with nothing on display. */
beforeEach(() => {
  match = openMatch()
  Object.assign(EquipGuideExplainOpenNumber, { PVP_EXPLAIN: 1, CRAZY_EXPLAIN: 1 })
  Data.login.mainResComplete = true
  Data.temporary.scene = 'season'
  Data.season.sid = 1
  Data.temporary.shareGetArr = [{ id: 1, number: 5 }]
  Data.room.fightResultData = { winner: OWN }
  Data.guide.getDataByStep = () => ({ content: true })
  sceneLayer.removeAll(true)
  match.hand.run(1000)
})

const standIn = (name: string) =>
  registerViews({
    [name]: class extends BaseScene {
      constructor() {
        super({ url: 'script/TipsPanel' })
      }
    },
  })
// the panel opens over the login screen, which is on display before the panel is missed
if (!hasView('AppLogout')) standIn('AppLogout')

/** Operations whose views no layer keeps: the logo lies on the stage, tooltips come from a pool. */
const APART = ['showLogo', 'showEquipTips', 'showFuseEquipTips']
/** Operations that show nothing. */
const EMPTY = ['showFightEquipChoose', 'showNewsChangePanel', 'showNewsFailPanel']
const operations = Object.keys(Control)
const withoutVerb = (operation: string) => operation.replace(/^[a-z]+/, '')

/** Runs an operation, and returns the name of the view that it still misses. */
function attempt(operation: string): string | undefined {
  const warn = vi.spyOn(console, 'warn').mockReturnValue().mockClear()
  try {
    const open = (Control as unknown as Record<string, (...args: unknown[]) => void>)[operation]
    open(...sample(withoutVerb(operation)))
    match.hand.run(100)
  } catch (error) {
    if (error instanceof UnknownView) return error.view
    throw error
  }
  return /no view is registered as "(\w+)"/.exec(warn.mock.calls.join())?.[1]
}

it.each(operations.filter(name => name.startsWith('show') && ![...APART, ...EMPTY].includes(name)))('%s', operation => {
  const missing: string[] = []
  for (let view = attempt(operation); view; view = attempt(operation)) {
    // a screen that is not built is named, and nothing has changed
    expect([hasView(view), names()]).toEqual([false, []])
    missing.push(view)
    standIn(view)
  }
  if (ASKING.includes(withoutVerb(operation))) Control.removeWait()
  const open = names()
  expect(open).toEqual(expect.arrayContaining(missing))
  expect(open).not.toEqual([])
  expect(open).not.toContain('FrameWait')

  const closes = operations.find(
    name => /^(remove|close|hide)/.test(name) && withoutVerb(name) === withoutVerb(operation),
  )
  if (!closes) return
  attempt(closes)
  expect(names()).toHaveLength(open.length - 1)
})

/** Calls `note` at every call of a function, which still does its work. */
function watch<Target extends object>(target: Target, name: keyof Target, note: (...args: unknown[]) => void) {
  const work = target[name] as (...args: unknown[]) => unknown
  const noted = (...args: unknown[]) => {
    note(...args)
    return work(...args)
  }
  vi.spyOn(target, name as never).mockImplementation(noted as never)
}

/** Events that hidden views may still hear: the pause of their closing tap, and the countdown to another phone code. */
const LIFELONG: unknown[] = [EventName.STAGE_CLICK_PAUSE, EventName.TIMER_NUMBER_CHANGE_EVENT]

/** Finds listeners on the bus and repeated timers that were begun and not ended. */
function watchCalls() {
  let calls: unknown[][] = []
  const ended = (...call: unknown[]) => {
    calls = calls.filter(other => call.some((part, i) => part !== other[i]))
  }
  const begun = (...call: unknown[]) => {
    ended(...call)
    calls.push(call)
  }
  watch(eventUtils, 'on', (event, caller, func) => begun(event, caller, func))
  watch(eventUtils, 'off', (event, caller, func) => ended(event, caller, func))
  watch(timers, 'every', (_, owner, fn) => begun('timer', owner, fn))
  watch(timers, 'everyFrames', (_, owner, fn) => begun('timer', owner, fn))
  watch(timers, 'clear', (owner, fn) => ended('timer', owner, fn))
  watch(timers, 'clearAll', owner => ended('timer', owner))
  return () =>
    calls
      // a request that waits for its answer belongs to no view
      .filter(([event, owner]) => owner !== null && !LIFELONG.includes(event))
      .map(([event, owner]) => `${event} of ${owner?.constructor.name}`)
}

const anything = () => true

it.each(views.filter(name => name !== 'Logo'))('%s opens, also over a lost line, and leaves nothing behind', name => {
  // panels at the end of a run open the lobby
  vi.spyOn(Control, 'showMain').mockReturnValue()
  const calls = watchCalls()
  const onStage = stage.children.length
  for (const isLost of [false, true]) {
    sceneLayer.add(name, sample(name))
    match.hand.run(500)
    if (isLost) eventUtils.event(EventName.READ_AGAIN)
    if (isLost || ASKING.includes(name)) Control.removeWait()
    sceneLayer.remove(name)
    match.hand.run(3000)
    expect([names(), stage.children.length, calls()]).toEqual([[], onStage, []])
    expect([players.find(anything), updates.find(anything)]).toEqual([undefined, undefined])
  }
})

it('the logo stands above everything until it is removed', () => {
  Control.showLogo()
  expect(stage.children.at(-1)).toBe(Control.logo)
  Control.removeLogo()
  expect(Control.logo?.onDisplay).toBe(false)
})
