/*
 * Checks the smaller records: accounts, notices, emotes, tasks, collections, stories and towers.
 * Each test fills the fields of a fresh store by hand and calls the record directly. The Chinese
 * word table is loaded first because task texts are compared literally.
 */
import { beforeEach, expect, it } from 'vitest'
import cn from '../../../assets/i18n/cn.json'
import { createStore } from '../../boot/store'
import { CompareUtils } from '../CompareUtils'
import { Data } from '../Data'
import { setWords } from '../LanguageUtils'
import type { CardRow, RuneRow } from '../rows'
import type { TaskEntry } from './Task'

beforeEach(() => {
  setWords(cn)
  createStore()
})

// The fields openGroup and cup are not in the list that clear() goes through, so they survive,
// while star_number falls back to its default.
it('forgets an opponent, but not whether the lineup was public', () => {
  const { enemy } = Data
  Object.assign(enemy, { uid: 5, nickName: '乙', star_number: 70, towerObject: [1], openGroup: 1, cup: 3 })
  enemy.clear()
  expect(enemy).toMatchObject({ uid: 0, nickName: '', star_number: 0, towerObject: [], openGroup: 1, cup: 3 })
})

it.each(['fightWhiteFlag', 'isShowHero'] as const)('forgets at a new login what was asked for before: %s', wish => {
  const { temporary } = Data
  temporary[wish] = true
  temporary.reset()
  expect(temporary[wish]).toBe(false)
})

// A plain string replacement would expand "$&" to the matched text. A value that is itself "XX"
// must not be taken for the next placeholder either, so the surplus third value goes unused.
it('fills notices with the texts of players as they are', () => {
  const { horn } = Data
  expect(horn.replaceNotice('XX今日第一个达成XX连胜', '$&', 'XX', '多')).toBe('$&今日第一个达成XX连胜')
  expect(horn.replaceNotice('XX与XX', '甲')).toBe('甲与XX')
  expect(horn.replaceNotice(undefined, '甲')).toBe('')
})

// Type 1 puts the emote into the first free place, marked by 0. Type 0 frees its place without
// moving the others, and changes nothing when the emote is not on the bar.
it.each([
  [1, 9, [5, 9, 7, 0]],
  [0, 7, [5, 0, 0, 0]],
  [0, 9, [5, 0, 7, 0]],
])('changes the emote bar: type %s, emote %s', (type, id, ids) => {
  const { fcdUtils } = Data
  fcdUtils.useList = [5, 0, 7, 0].map(face => ({ id: face, icon: '' }))
  expect(fcdUtils.createUseList(type, id)).toEqual(ids)
})

it('shows the lowest open task, and how many have finished it', () => {
  const { task } = Data
  const entry = (lv: number, task_state: number, comPlayer: number) => ({ tid: lv * 100, lv, task_state, comPlayer })
  // The counts 998 and 999 lie on both sides of the limit from which the text stops giving the
  // exact number.
  task.task_data = [entry(1, 2, 0), entry(2, 1, 998), entry(4, 0, 999)] as TaskEntry[]
  expect(task.doTask()?.lv).toBe(2)
  expect([100, 200, 400, 5].map(tid => task.getComPlayer(tid))).toEqual([
    '今日暂无人完成',
    '已有998人完成',
    '已有999+人完成',
    undefined,
  ])
  // The index is the level, so the levels 0 and 3, which have no task today, are filled with 0.
  expect(task.getComPlayers()).toEqual([0, 0, 998, 0, 999])
  expect([task.taskIsCom(400, 0), task.taskIsCom(0, 0), task.lastComplete()]).toEqual([false, true, 2])
  for (const today of task.task_data) today.task_state = 2
  expect(task.doTask()?.lv).toBe(4)
})

it('knows what the player owns, whether ids are numbers or texts', () => {
  Data.cardBaseData = { 10101: {} as CardRow, 10102: {} as CardRow }
  Data.illUsedArr = [10101]
  Data.runeData.excal_data = { 11: { runeAdv: '' } as RuneRow, 12: { runeAdv: '11' } as RuneRow }
  Data.runeData.have_list = [11]
  // The id 777 has no row in cardBaseData and does not spoil the result, whereas 10102 below is
  // known but not owned.
  expect(CompareUtils.card(['10101', { id: 10101 }, 777])).toBe(true)
  expect(CompareUtils.card([10101, 10102])).toBe(false)
  // Rune 12 names 11 in runeAdv, so owning 11 is enough. Without an argument there is nothing to
  // miss, and the answer is true.
  expect([CompareUtils.rune([12]), CompareUtils.rune(), CompareUtils.card()]).toEqual([true, true, true])
  Data.runeData.have_list = []
  expect(CompareUtils.rune([12])).toBe(false)
})

it('keeps the stories: each chapter once, clues up to the first gap', () => {
  const { story } = Data
  story.unlockChapter(2, '3')
  story.unlockChapter('2', 3)
  // Progress is 0 of 0 while the story is missing from the list, even though a chapter is already
  // unlocked.
  expect(story.getChapterProgress(2)).toEqual({ cur: 0, all: 0 })
  story.list = [
    { storyID: 2, chapterID: '1|2|3' },
    { storyID: 4, chapterID: 1 },
  ]
  story.details[2] = { storyID: 2, writer: '渡口的歌', clue1: 'a', clue2: 'b', clue3: '', clue4: 'd' }
  expect([story.getChapterProgress(2), story.getChapterProgress()]).toEqual([
    { cur: 1, all: 3 },
    { cur: 1, all: 4 },
  ])
  // The empty clue3 ends the search, so clue4 is not reached.
  expect(story.getClue(2).map(({ index }) => index)).toEqual([1, 2])
  expect(story.getCollectList(true).map(({ storyID }) => storyID)).toEqual([2, -1])
})

it('names the towers of both sides, and takes the default skin for an unknown one', () => {
  const { towerUtils } = Data
  Data.tower = [106002, 106003].map(id => ({ id, icon: '', name: '', des: '', quality: 1, price: '' }))
  expect(towerUtils.getList(106003, 0).map(({ url }) => url)).toEqual([
    ...['jfdtdh', 'jfxtdh', 'dfdtdh', 'dfxtdh'].map(file => `tower/${file}_skin3`),
    ...['jfdtdh', 'jfxtdh', 'dfdtdh', 'dfxtdh'].map(file => `tower/${file}_skin0`),
  ])
  // Both sides fall back to skin 0, and equal skins are listed once: 4 files instead of 8.
  expect(towerUtils.getList(undefined, 106004)).toHaveLength(4)
  expect(towerUtils.getUrlByNumber(106002, 4)).toBe('tower/dfxtdh_skin2.sk')
  expect(towerUtils.getUrlByNumber(106002, 5)).toBe('')
})
