/*
 * Feeds the readers for the end of a run, the rewards of a fight and a new level with server
 * answers, and checks the result object, the cards and the requests that follow. Two Control
 * methods are replaced, so that the result lands in `result` instead of on a panel. The rest works
 * on the shared run and room data, which each test fills before it receives a message.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, listen, open, openLobby, tap } from '../../lobby/fixture'
import { readers } from '..'
import type { FightAdventureUplv } from './levelUp/FightAdventureUplv'
import type { RunResult } from './settlement'

const receive = listen(readers)
let result: RunResult | undefined

beforeEach(() => {
  openLobby()
  result = undefined
  // the real ones load their pictures first
  Control.showAdventureResult = shown => {
    // Keeps the last result shown, which the tests compare with the message sent.
    result = shown as RunResult
  }
  // A run given up passes the showing of its result as a callback to this method, so the
  // replacement has to call it at once.
  Control.showAdventureChallenge = shown => shown?.()
  // haveResultReward other than 0 makes a settlement a success. openSince has to equal the number
  // of logins, here 0, or the reader would ask the server for gold, stars and cups.
  Object.assign(Data.adventureUtils, { haveResultReward: 1, openSince: 0 })
})

const settled = {
  ...{ code: 1, boxGiven: 1, rewardId: 1, cupRate: 2, firstClear: 1, stars: 0, worldFirst: 1, guide: 0 },
  ...{ cups: 30, boxRate: 2, gold: 0, recordId: 'r' },
} satisfies Replies[20011]

it('a settlement shows what the table allows and the server gives', () => {
  expect(receive(20011, settled)).toEqual(['removeWait', '2030 3', '20022', '20054'])
  expect(result).toMatchObject({ success: true, fail: false, firstCross: 1, worldCross: 1, rid: 'r' })
  // 30 cups times cupRate 2 make 60. The gold row stays even at 0, while other rows with an id are
  // dropped at 0. Each row gets the boxRate.
  expect(result?.reward).toEqual([
    { id: 1, number: 0, boxRate: 2 },
    { winBox: 1, number: 1, tn: 1, boxRate: 2 },
    { id: 4, number: 60, multiple: 2, boxRate: 2 },
  ])
  // The table has no rewards for 404, so the 9 stars find no row to appear in and the gold alone
  // is left.
  receive(20011, { ...settled, rewardId: 404, stars: 9 })
  expect(result?.reward).toEqual([{ id: 1, number: 0, boxRate: 2 }])
  // it was settled elsewhere, so the player is led to where he stands
  expect(receive(20011, { code: -2 })).toEqual(expect.arrayContaining(['removeWait', 'sTips 重复结算', '20001']))
})

/**
 * Nothing gained and nothing lost; each case below changes only what it is about.
 */
const givenUp = { code: 1, boxesDue: 0, boxesGiven: 0, guide: 0, cups: 0, starsDue: 0, starsLost: 0, gold: 0 }

// With 3 stars due and 1 lost, the row shows -3 and credits -1 as protected. If both are 3, there
// is no protection and no credited amount. The box row is there in each case, also with 0, but
// gold and cups appear only above 0.
it.each([
  [{}, false, [{ failBox: true, number: 0, tn: 0 }]],
  [
    { starsDue: 3, starsLost: 1, boxesDue: 1 },
    true,
    [
      { failBox: true, number: 1, tn: 0 },
      { id: 5, number: -3, isProtected: true, credited: -1 },
    ],
  ],
  [
    { starsDue: 3, starsLost: 3, gold: 5, cups: 2 },
    false,
    [
      { id: 1, number: 5 },
      { failBox: true, number: 0, tn: 0 },
      { id: 5, number: -3 },
      { id: 4, number: 2 },
    ],
  ],
])('shows what a run given up with %j has brought', (changes, isProtected, reward) => {
  expect(receive(20017, { ...givenUp, ...changes })).toEqual(['removeWait', '20054'])
  // owedSince is the current login, 0, since the line wasn't lost: the client has to credit the
  // amounts itself.
  expect(result).toEqual({ success: false, fail: true, guideOver: 0, isProtected, reward, owedSince: 0 })
})

it('a fight brings cards and silver, and other equipment for tickets', () => {
  const { adventureUtils: run, room } = Data
  run.adventureFightHero = [{ id: 120701, position: 1 }]
  // One list carries both kinds: 20701 is accepted as a card of the hunter, and 150 isn't, so it
  // becomes silver.
  receive(20012, { code: 1, taken: [20701, 150] })
  expect([run.heroTalentList(), run.money]).toEqual([[20701], 150])

  const heard = vi.fn()
  eventUtils.on(EventName.REFRESH_ADVENTURE_RESULT_LIST, heard, heard)
  room.fightResultData = { winner: 1, money: 0, equipId: 10001, runeId: '0' }
  expect(receive(20023, { code: 1, equipId: 10002, cost: 5 })).toEqual(['removeWait', '10001'])
  expect(heard).toHaveBeenCalledWith([{ id: 10002, number: 1 }], 5)
  // The new equipment replaces the old one in the stored result, and the other fields, such as the
  // winner, are kept.
  expect(room.fightResultData).toMatchObject({ winner: 1, equipId: 10002, list: [{ id: 10002 }] })
  expect(run.refresh_time).toBe(1)
})

it('a level exchanges one card for another, or removes one', () => {
  const { adventureUtils: run } = Data
  run.adventureFightHero = [{ id: 120701, position: 1, talentArr: [20701, 20702] }]
  // The gained card goes to the end, and the one given in exchange is removed.
  receive(20059, { code: 1, gainedCardId: 20703, givenCardId: 20701 })
  expect(run.heroTalentList()).toEqual([20702, 20703])
  // A givenCardId of 0 removes nothing, so the hero now holds 20703 twice, and the removal that
  // follows takes just one copy.
  receive(20059, { code: 1, gainedCardId: 20703, givenCardId: 0 })
  expect(receive(20058, { code: 1, cardId: 20703 })).toEqual(['removeWait', 'removeAdventureUplv', 'sTips 移除成功'])
  expect(run.heroTalentList()).toEqual([20702, 20703])
  // No level panel is open, so the refusal has nothing to leave and the cards stay as they are.
  expect(receive(20058, { code: -1 })).toEqual(['removeWait'])
})

// The panel must not wait for a choice that the server won't accept, whichever of the three
// requests was refused.
it.each([20058, 20059, 20060] as const)('a level is over when the server refuses a choice: %i', id => {
  Data.room.fightResultData = { winner: 1, money: 0, equipId: 0, runeId: '0', extraCards: [20703] }
  const panel = open<FightAdventureUplv>('FightAdventureUplv')
  tap(panel.btn_get)
  expect(receive(id, { code: -1 })).toContain('removeAdventureUplv')
  sceneLayer.remove(panel)
  // The level still has to be reported as finished once the panel has gone, even though the choice
  // was refused.
  expect(done).toContain('20030')
})
