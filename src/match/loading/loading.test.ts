import { beforeEach, expect, it, vi } from 'vitest'
import { fight } from '../../control/fight'
import { Data } from '../../data/Data'
import { loader } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { loadUtils } from '../../framework/loadUtils'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, openLobby, show } from '../../lobby/fixture'
import { AppInterface } from '../../platform/AppInterface'
import type { MatchLoading } from './MatchLoading'
import '..'

let hand: Hand

const percentage = (screen: MatchLoading) => (screen.middle.children[0] as unknown as { text: string }).text

beforeEach(() => {
  hand = openLobby()
  Data.room.model = 7
  Data.room.heroIDArr = [{ id: 110101, position: 1, skinIndex: '0' }]
})

it('shows the files in the first half, then goes on by itself until the server has both players', () => {
  const screen = show<MatchLoading>('MatchLoading')
  eventUtils.event(loadUtils.onProgress, [0.5])
  expect([percentage(screen), Data.temporary.isMatchLoadingComplete]).toEqual(['25%', false])
  hand.step()
  expect(Data.temporary.isMatchLoadingComplete).toBe(true)
  const before = Number.parseInt(percentage(screen), 10)
  hand.run(1000)
  expect(Number.parseInt(percentage(screen), 10) - before).toBeGreaterThanOrEqual(9)
  eventUtils.event(EventName.MATCH_RIVAL)
  hand.run(500)
  expect(percentage(screen)).toBe('100%')
})

it('a match whose files are missing is still entered; each of them is reported and tried again once', () => {
  const warn = vi.spyOn(AppInterface, 'warn').mockReturnValue()
  const load = vi.spyOn(loader, 'load')
  show<MatchLoading>('MatchLoading')
  hand.run(3000)
  expect(done.filter(entry => entry === '3140 100')).toHaveLength(1)
  const figure = warn.mock.calls.map(([text]) => text).filter(text => text.includes('tongyong.sk'))
  expect(figure).toHaveLength(1)
  const retries = load.mock.calls.filter(([entries]) => entries.length === 1 && entries[0].url.includes('tongyong.sk'))
  expect(retries).toHaveLength(1)
})

it('a player who comes back while the match is loading reports to the server again', () => {
  for (const times of [1, 2]) {
    fight.showMatchLoading()
    hand.run(3000)
    expect(done.filter(entry => entry === '3140 100')).toHaveLength(times)
  }
})

it('a player who leaves the screen is not reported as ready', () => {
  show<MatchLoading>('MatchLoading')
  sceneLayer.remove('MatchLoading')
  forget()
  hand.run(3000)
  expect(done).toEqual([])
})
