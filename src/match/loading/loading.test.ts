/*
 * Checks how a match gets loaded, up to message 3140 with the value 100, which tells the server
 * that this client is ready. The tests open the loading screen on a headless engine and let time
 * pass through hand, then compare the percentage on the screen or the entries that the lobby
 * fixture collects in done. Data, config and hand are shared by the tests, so they are set anew
 * before each one.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, it, vi } from 'vitest'
import { openClient } from '../../boot/fixture'
import { fight } from '../../control/fight'
import { Data } from '../../data/Data'
import { loader, Picture, stage, Texture } from '../../engine'
import type { Hand } from '../../engine/headless'
import { config } from '../../framework/config'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { loadUtils } from '../../framework/loadUtils'
import { sceneLayer } from '../../framework/sceneLayer'
import { findFiles } from '../../framework/startGame'
import { done, forget, openLobby, show } from '../../lobby/fixture'
import { AppInterface } from '../../platform/AppInterface'
import { loadMatchAhead } from './loadMatch'
import type { MatchLoading } from './MatchLoading'
import '..'

let hand: Hand

const percentage = (screen: MatchLoading) => (screen.middle.children[0] as unknown as { text: string }).text

beforeEach(() => {
  // The last test changes this address for one of its cases.
  config.headUrl = ''
  hand = openLobby()
  Data.room.model = 7
  Data.room.heroIDArr = [{ id: 110101, position: 1, skinIndex: '0' }]
})

it('shows the files in the first half, then goes on by itself until the server has both players', () => {
  const screen = show<MatchLoading>('MatchLoading')
  // Half of the files fill half of the first 50 points, hence 25%.
  eventUtils.event(loadUtils.onProgress, [0.5])
  expect([percentage(screen), Data.temporary.isMatchLoadingComplete]).toEqual(['25%', false])
  hand.step()
  expect(Data.temporary.isMatchLoadingComplete).toBe(true)
  // parseInt stops at the percent sign, so "50%" becomes 50.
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
  // The first attempt asks for many files in one call. A call with a single entry is therefore a
  // retry of that file.
  const retries = load.mock.calls.filter(([entries]) => entries.length === 1 && entries[0].url.includes('tongyong.sk'))
  expect(retries).toHaveLength(1)
})

it('a player who comes back while the match is loading reports to the server again', () => {
  // The entries of both rounds add up in done, so the second round must find two of them.
  for (const times of [1, 2]) {
    // a question of the scene before can't be answered any more
    show('TipsPanel', '')
    fight.showMatchLoading()
    expect(sceneLayer.shown('TipsPanel')).toBeUndefined()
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

it.each([
  ['the app', ''],
  ['a mini-game', 'http://content/'],
])('in %s a fight has its board at once, though a part of it came late, and fetches nothing twice', (_, content) => {
  config.headUrl = content
  vi.spyOn(AppInterface, 'warn').mockReturnValue()
  const reads: string[] = []
  let refusals = 2
  hand = openClient({
    files(url) {
      const [path] = url.replace(content, '').split('?')
      // The first two requests for this picture get no data and the third is served. A refused
      // request returns before the push, so it doesn't count as a read below.
      if (path.includes('map_02') && refusals--) return
      reads.push(path)
      return readFileSync(`build/public/${path}`)
    },
  })
  findFiles(() => {})
  loadMatchAhead()
  hand.run(500)
  // This picture gets its skin before the match screen opens. It must receive its texture later
  // without being assigned again.
  const early = Object.assign(stage.add(new Picture()), { skin: 'common/fight/img_line.png' })
  forget()
  show('MatchLoading')
  hand.run(3000)
  expect(done).toEqual(['3140 100'])
  expect([1, 2].map(part => loader.has(`common/bigImg/map_0${part}.png`))).toEqual([true, true])
  expect(early.texture).toBeInstanceOf(Texture)
  // Keeps each path that has occurred earlier in the list: a, b, a would leave a.
  expect(reads.filter((path, i) => reads.indexOf(path) < i)).toEqual([])
})
