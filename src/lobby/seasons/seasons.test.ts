/*
 * Feeds season messages to the readers and checks the panels and records that follow. Every test
 * starts in a fresh lobby with 60 stars in ranked play and none in the other two modes.
 */
import { beforeEach, expect, it } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { Data } from '../../data/Data'
import { starTransformRank } from '../../data/proxy/ranks'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { listen, open, openLobby, tap } from '../fixture'
import { readers } from '.'
import type { LastSeasonPanel } from './LastSeasonPanel'
import type { NewSeasonExtendsPanel } from './NewSeasonExtendsPanel'
import type { ItemSeasonFile, SeasonScene } from './SeasonScene'

const receive = listen(readers)

/**
 * Gives all three modes the same number of stars; looked is 0 for a result that the player has not
 * seen.
 */
const season = (sid: number, stars: number, looked: number): Replies[2345]['seasons'][number] => ({
  ...{ sid, crazyRank: 1, crazyLevel: stars, adventureRank: 1, adventureLevel: stars, starRank: 1, starLevel: stars },
  looked,
})

beforeEach(() => {
  openLobby()
  Object.assign(Data.user, { star_number: 60, adventure_number: 0, crazy_number: 0 })
})

it('the result of a season is shown until the player has seen what he takes into the next one', () => {
  // Both seasons are unseen, so the later one, with 250 stars, becomes the result.
  expect(receive(2345, { seasons: [season(1, 400, 0), season(2, 250, 0)], seasonEnd: 0 })).toEqual(['seasonResult'])
  const result = open<LastSeasonPanel>('LastSeasonPanel')
  expect(Data.season.lastSeason).toMatchObject({ sid: 2, star_number: 250 })
  expect(tap(result.levels.btn_sure)).toEqual(['showNewSeasonExtendsPanel'])
  // The first panel is gone but the result remains, until the second panel is confirmed.
  expect([result.onDisplay, Data.season.lastSeason?.sid]).toEqual([false, 2])
  tap(open<NewSeasonExtendsPanel>('NewSeasonExtendsPanel').levels.btn_sure)
  expect(Data.season.lastSeason).toBeNull()
})

it('the records show the present level beside the best of all seasons', () => {
  Data.user.crazy_number = 450
  receive(2345, { seasons: [season(1, 400, 1), season(2, 250, 1)], seasonEnd: 0 })
  const rows = open<SeasonScene>('SeasonScene').list.cells as ItemSeasonFile[]
  const stars = rows.map(({ best, current }) => [current, best].map(badge => badge.tag.rank.currentStar))
  // The best past level is 400, which beats the present 60 and 0. In the third mode the present
  // 450 beats it and fills both badges.
  const [now, none, then, high] = [60, 0, 400, 450].map(count => starTransformRank(count).currentStar)
  expect(stars).toEqual([
    [now, then],
    [none, then],
    [high, high],
  ])
})

it('stars that land after the player has left the lobby count in the open records', () => {
  const [row] = open<SeasonScene>('SeasonScene').list.cells as ItemSeasonFile[]
  // Changing the data alone redraws nothing; the event does.
  Data.user.star_number = 450
  eventUtils.event(EventName.UPDATE_USER_DATA)
  expect(row.current.tag.rank.currentStar).toBe(starTransformRank(450).currentStar)
})
