/*
 * Checks in which order the event bus calls its handlers, and what happens when they subscribe or
 * unsubscribe during an event. Subscriptions are shared by the whole module, hence the clearing
 * after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { eventUtils } from './events'

/**
 * The wide type lets the event carry anything; as a literal without an entry in `EventArgs` it
 * could carry nothing.
 */
const tide: string = 'tide'

afterEach(() => eventUtils.clear())

test('handlers run by depth, the latest first, each pair of caller and handler once', () => {
  const calls: string[] = []
  const caller = { name: 'caller' }
  const other = { name: 'other' }
  function hear(this: { name: string }, what: string, more: number) {
    calls.push(`${this.name} ${what} ${more}`)
  }
  eventUtils.on(tide, caller, hear)
  // Subscribing the pair again keeps its age, so `other` still counts as later and runs first.
  eventUtils.on(tide, caller, hear)
  eventUtils.on(tide, other, hear)
  eventUtils.on(tide, null, () => calls.push('deep'), 200)
  eventUtils.on(tide, null, () => calls.push('early'), 0)
  eventUtils.event(tide, ['in', 2])
  expect(calls).toEqual(['early', 'other in 2', 'caller in 2', 'deep'])

  calls.length = 0
  eventUtils.off(tide, caller, hear)
  eventUtils.event(tide, ['out', 1])
  expect(calls).toEqual(['early', 'other out 1', 'deep'])
})

test('a handler removed before its turn is not called, and one added meanwhile waits for the next event', () => {
  const calls: string[] = []
  const last = () => calls.push('last')
  eventUtils.on(tide, null, last)
  eventUtils.on(tide, null, () => calls.push('middle'))
  const first = () => {
    calls.push('first')
    eventUtils.off(tide, null, first)
    eventUtils.off(tide, null, last)
    eventUtils.on(tide, null, () => calls.push('new'))
  }
  eventUtils.on(tide, null, first)
  eventUtils.event(tide)
  expect(calls).toEqual(['first', 'middle'])
  eventUtils.event(tide)
  // `new` is the latest subscriber by now, so it runs before `middle`.
  expect(calls).toEqual(['first', 'middle', 'new', 'middle'])
})
