/*
 * Checks star ranks, the tiers of the video privilege and the claims of the glory road on small
 * hand-made tables. The store, the words and three star levels of 10 stars each are set anew
 * before each test.
 */
import { beforeEach, expect, it } from 'vitest'
import words from '../../../assets/i18n/cn.json'
import { createStore } from '../../boot/store'
import { Data } from '../Data'
import { setWords } from '../LanguageUtils'
import type { GloryRoadRow } from '../rows'

beforeEach(() => {
  createStore()
  setWords(words)
  Data.rankStar.star = ['赤陶I', '赤陶II', '黑铁I'].map((rankName, i) => ({
    id: i + 1,
    rankName,
    nextNeedStar: 10,
    url: `${i < 2 ? 'clay' : 'iron'}_1`,
  }))
})

it.each([
  [-1, 1, '赤陶'],
  [9, 1, '赤陶'],
  [10, 2, '赤陶'],
  [20, 3, '黑铁'],
  [999, 3, '黑铁'],
])('%s stars fall on level %s of the tier %s', (stars, level, tier) => {
  const { rankStar } = Data
  expect(rankStar.getTruthLevelID(stars)).toBe(level)
  // This passes only while name is no own enumerable property, since toEqual would otherwise count
  // it as a difference.
  expect(rankStar.getLower(stars)).toEqual({ id: 0 })
  expect(rankStar.adventureMapLevelList.map(({ star }) => star)).toEqual([0, 20])
  expect(rankStar.getLower(stars).name).toBe(tier)
})

it('steps through the tiers of the privilege of skipping videos', () => {
  const { adv } = Data
  const names = ['赤陶I', '赤陶II', '黑铁I', '黄铜I', '黄铜II', 'Top 1']
  names.forEach((levelName, i) => {
    adv.saveExcal({ levelID: i + 1, levelName, maxStars: 10, useIcon: '', freeAdNum: 1, needRewardNum: 1 })
  })
  expect(adv.excal_ad.at(-1)?.advName).toBe('特权')
  // Going back leads to the last level of the tier before (5 to 3), going on to the first of the
  // next (4 to 6). Both ends stay put, and the unknown 99 is answered like level 1.
  expect([1, 3, 5, 99].map(id => adv.getPreLevelID(id))).toEqual([1, 2, 3, 1])
  expect([1, 3, 4, 6, 99].map(id => adv.getNextLevelID(id))).toEqual([3, 4, 6, 6, 3])
})

it('pays the glory road at the end of each level, and repeatable rows again and again', () => {
  const row = (id: number, repeat: boolean): GloryRoadRow => ({
    id,
    cupCost: 100,
    totalCup: (id - 1) * 100,
    repeat,
    pid: 100301,
    num: 2,
    get_time: 0,
    get_extra_time: 0,
    state: 0,
    extra_state: 0,
  })
  const { gloryRoad, user } = Data
  gloryRoad.gloryRoadRewardList = [row(1, false), row(2, true)]

  user.maxCup = 99
  expect(gloryRoad.getRankOrigin()).toBeNull()
  // Row 1 ends at 100 cups and row 2 at 200, so both are due and the earlier one comes first.
  user.maxCup = 200
  expect(gloryRoad.getRankOrigin()).toEqual({ id: 1, index: 0 })
  gloryRoad.setRankRewardState(1, 0, true)
  gloryRoad.setRankRewardState(2, 1)
  expect([gloryRoad.getRankOrigin(), gloryRoad.getRankIncompleteReward()]).toEqual([null, false])
  // Another 100 cups complete the repeatable row once more, although it was claimed at 200.
  user.maxCup = 300
  expect(gloryRoad.getRankOrigin()).toEqual({ id: 2, index: 1 })
  expect(gloryRoad.doGloryRoad()?.id).toBe(2)

  gloryRoad.setRankReward(2)
  gloryRoad.setRankReward(2, true)
  expect(Data.bag[100301]?.num).toBe(2)
})
