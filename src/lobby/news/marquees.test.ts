/*
 * Checks in a headless lobby that texts cross their bars in order, that a match holds back notices
 * but not announcements, and that switching notices off drops those still waiting. `notices` fills
 * the list and fires the event, `running` reads a bar, and `runs` drives the clock and collects
 * the texts.
 */
import { beforeEach, expect, it } from 'vitest'
import { Data } from '../../data/Data'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { openLobby, show } from '../fixture'
import type { Horn } from './Horn'
import type { News } from './News'

/** Longer than any text of these tests takes to cross its bar. */
const CROSSING = 10_000

let hand: Hand

beforeEach(() => {
  hand = openLobby()
  show('Horn')
  show('News')
  hand.run(100)
})

/**
 * Without arguments it adds nothing and just fires the event, so that the bar looks at its list
 * again.
 */
const notices = (...texts: string[]) => {
  Data.horn.list.push(...texts.map(notice => ({ eId: 1, ebId: 1, notice })))
  eventUtils.event(EventName.NEWS)
}

/** The text on a bar; none while the bar is away. */
const running = (name: string) => {
  const bar = sceneLayer.get<Horn | News>(name)
  return bar?.parent && bar.bg.visible ? bar.txt.text : undefined
}

/** What runs across a bar, in order, until it is empty. */
function runs(name: string) {
  const texts: (string | undefined)[] = []
  for (let text = running(name); text; text = running(name)) {
    texts.push(text)
    for (let ms = 0; running(name) === text && ms < CROSSING; ms += 100) hand.run(100)
  }
  return texts
}

it('runs announcements one after the other, in a match too', () => {
  Data.temporary.scene = 'fight'
  Data.hornArr.push('一', '二')
  eventUtils.event(EventName.HORN)
  // Arrives while '一' runs: `start` takes nothing from the queue then, so '三' waits behind '二'.
  Data.hornArr.push('三')
  eventUtils.event(EventName.HORN)
  expect(runs('Horn')).toEqual(['一', '二', '三'])
})

it('keeps notices back during a match and goes on in the lobby', () => {
  notices('一', '二', '三')
  expect(running('News')).toBe('一')
  Data.temporary.scene = 'fight'
  eventUtils.event(EventName.NEWS_STOP)
  hand.run(100)
  expect(running('News')).toBeUndefined()
  // In a match this event must take nothing from the list, or '二' would be lost for the lobby.
  notices()
  Data.temporary.scene = 'main'
  show('News')
  hand.run(100)
  expect(runs('News')).toEqual(['二', '三'])
})

it('lets the running notice end when the player switches notices off, and shows no other', () => {
  const { btn_horn } = show<Record<string, never>>('HeadIcon')
  notices('一', '二')
  hand.run(300)
  hand.tap(Object.assign(btn_horn, { width: 88, height: 88 }))
  expect([Data.horn.localSet, Data.horn.list]).toEqual([1, []])
  // `next` gives undefined while `localSet` is 1, so '三' stays in the list unseen.
  notices('三')
  expect(runs('News')).toEqual(['一'])
})
