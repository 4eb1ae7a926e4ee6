/*
 * Drives the headline views and message readers in a lobby fixture. `receive` feeds a message to
 * its reader, `done` records the calls and messages that follow, and `forget` empties that record.
 * The cases cover closing the rules, paging, headlines without a text, gaps in a notice and the
 * rewards of a challenge.
 */
import { expect, it } from 'vitest'
import { Data } from '../../data/Data'
import { done, forget, listen, openLobby, show } from '../fixture'
import { readers } from '.'
import type { NewsExplainPanel } from './NewsExplainPanel'
import type { NewsScene } from './NewsScene'

const receive = listen(readers)

it('the rules of the headlines close with their button, and with a tap beside them', () => {
  const hand = openLobby()
  for (const close of [(panel: NewsExplainPanel) => hand.tap(panel.frame.btn_close), () => hand.tap(20, 1900)]) {
    const panel = show<NewsExplainPanel>('NewsExplainPanel')
    expect(panel.txt_rules.text.split('\n')).toHaveLength(3)
    hand.run(100)
    close(panel)
    hand.run(100)
    expect(panel.parent).toBeUndefined()
  }
})

/**
 * The tests pass `eType` 4 for an event without a notice, whose title is then empty.
 */
const headline = (eId: number, args: string[] = [], eType = 1) => {
  return { uid: 1, ebId: 2, eType, eId, time: '2026-03-01 08:00:00', ing: 0, args }
}

it('the end of the headlines asks for the next page, until a page is empty', () => {
  const hand = openLobby()
  const board = show<NewsScene>('NewsScene')
  const toTheEnd = () => {
    forget()
    board.panel.scroll.value = board.panel.scroll.max
    hand.run(100)
    return done
  }
  expect(done).toEqual(['5004', 'wait', '5005 1'])
  // Page 1 is still unanswered, so reaching the end asks for nothing.
  expect(toTheEnd()).toEqual([])
  receive(5005, { news: Array.from({ length: 9 }, (_, i) => headline(i)), page: 1 })
  expect([toTheEnd(), toTheEnd()]).toEqual([['wait', '5005 2'], []])
  receive(5005, { news: [], page: 2 })
  // The empty page 2 ended the asking, while the nine rows of page 1 stay.
  expect([toTheEnd(), board.panel.children.length]).toEqual([[], 9])
  board.detach()
  expect(board.panel.children).toHaveLength(0)
})

it('headlines whose text came with a later release are left out, and the next page is asked for', () => {
  openLobby()
  const board = show<NewsScene>('NewsScene')
  // No row was added, so `#append` asks for page 2 without a scroll.
  expect(receive(5005, { news: [headline(1, [], 4)], page: 1 })).toEqual(['removeWait', 'wait', '5005 2'])
  receive(5005, { news: [headline(2, [], 4), headline(3)], page: 2 })
  expect([board.panel.children.length, board.txt_none.text]).toEqual([1, ''])
})

it('names fill the gaps of a headline unchanged; an unknown event keeps its place', () => {
  openLobby()
  // XX marks a gap, and the first headline below also has 'XX' as a name. Filling the gaps one by
  // one from the start would put the 5 in place of that name.
  Data.horn.news[2] = { eventID: 2, title: '势不可挡', content: 'XX今日首次达成XX连胜！' }
  receive(5005, { news: [headline(1, ['XX', '5']), headline(2, ['甲'], 4), headline(3)], page: 1 })
  expect(Data.news.list.map(({ title }) => title)).toEqual([
    '【势不可挡】XX今日首次达成5连胜！',
    '',
    '【势不可挡】XX今日首次达成XX连胜！',
  ])
})

it('the winner of a challenge gets the reward for each supporter', () => {
  openLobby()
  receive(5002, { supporters: 3, result: 0, videoAgain: 1, failEventId: 8 })
  expect([Data.news.videoAgain, Data.news.playFailEId, Data.user.newsLaud]).toEqual([1, 8, -1])
  receive(5007, { code: 1, challengerReward: '2|10', supporterReward: '1|5', supporters: 7 })
  // The 10 in the challenger's reward times 7 supporters makes 70; the supporters' own reward adds
  // nothing here.
  expect(Data.user.dust).toBe(70)
})
