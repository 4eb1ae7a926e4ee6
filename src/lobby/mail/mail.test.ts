/*
 * Plays server answers into the mailbox and checks what the player sees, what is sent back and
 * what is credited. Calls of receive and tap give the requests and Control calls they caused, as
 * short texts such as '2710 0', so a test can compare them in order. Many cases concern timing:
 * answers that come twice, late, after a lost line or after the panel was closed. The state lives
 * in the shared Data and Control objects, so the lobby is opened anew before each test and
 * replaced functions are taken off again.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import type { Replies } from '../../../practice/messages'
import { Control } from '../../control/Control'
import { Data } from '../../data/Data'
import { emailOrigin } from '../../data/proxy/records'
import type { Picture } from '../../engine'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { done, forget, listen, open, openLobby, tap } from '../fixture'
import { readers } from '.'
import type { EmailInfoPanel } from './EmailInfoPanel'
import type { EmailPanel } from './EmailPanel'
import type { ItemEmail } from './ItemEmail'
import type { ItemEmailReward } from './ItemEmailReward'

const receive = listen(readers)

beforeEach(() => {
  openLobby()
  // A spare hero from this item turns into 300 of currency 2, which the tests read as dust.
  Object.assign(Data.prop[104105] ?? {}, { sellPrice: '2|300' })
})

type Mails = Replies[2710]['mails']
/**
 * A mail is unread, untaken and without attachments unless the arguments say otherwise; state is
 * spread last and so wins.
 */
const letter = (id: number, content = '', state = {}): Mails[number] => ({
  ...{ mailId: String(id), title: `信${id}`, des: '', content, time: '2026-03-01T08:00:00.000Z', isGet: 0, isRead: 0 },
  ...state,
})
const letters = (first: number, count: number) => Array.from({ length: count }, (_, i) => letter(first + i))

const shown = ({ list }: EmailPanel) => list.array.map(({ eid }) => Number(eid))

// The first 2711 cuts 13 mails down to the 10 of page 0 and asks for that page although it is
// full, because nothing was asked since opening. The second finds it fresh and full, and asks for
// nothing.
it('every opening asks for the newest mails and drops the pages that the server no longer has', () => {
  receive(2710, { page: 0, mails: letters(1, 10) })
  receive(2710, { page: 1, mails: letters(11, 3) })
  const panel = open<EmailPanel>('EmailPanel')
  expect(receive(2711, { pages: 1 })).toEqual(['wait', '2710 0'])
  expect(Data.email.sortlist).toHaveLength(10)
  expect(receive(2711, { pages: 1 })).toEqual([])
  expect(panel.txt_page.text).toBe('1/1')
})

// Turning to page 1 early leaves #isFresh false, so going back asks for page 0 even though its ten
// mails are already there.
it('a player who turns the page before the number of pages has come still gets the first page later', () => {
  receive(2710, { page: 0, mails: letters(1, 10) })
  receive(2711, { pages: 2 })
  const panel = open<EmailPanel>('EmailPanel')
  expect(tap(panel.btn_right)).toEqual(['wait', '2710 1'])
  receive(2711, { pages: 2 })
  receive(2710, { page: 1, mails: letters(11, 10) })
  expect(tap(panel.btn_left)).toEqual(['wait', '2710 0'])
})

// Signing in clears #isFresh and asks for the number of pages; its answer then brings the request
// for page 0 again.
it('requests that were lost with the line are repeated after the next login', () => {
  open<EmailPanel>('EmailPanel')
  receive(2711, { pages: 1 })
  forget()
  eventUtils.event(EventName.SIGNED_IN)
  expect(done).toEqual(['2711'])
  expect(receive(2711, { pages: 1 })).toEqual(['wait', '2710 0'])
})

it('an open mail shows after a new login that it was taken, and closes if it was deleted', () => {
  const read = (mails: Mails) => {
    receive(2710, { page: 0, mails })
    eventUtils.event(EventName.READ_AGAIN)
  }
  read([letter(1, '1|100')])
  const panel = open<EmailInfoPanel>('EmailInfoPanel', '1')
  forget()
  // The server still reports the mail as unread, so #renew marks it once more. The panel keeps its
  // place and only its button changes.
  read([letter(1, '1|100', { isGet: 1 })])
  // the server has not heard that the mail was opened
  expect([done.at(-1), Data.email.sortlist[0].isRead]).toEqual(['2720 1', 1])
  expect([panel.onDisplay, panel.btn_get.label, tap(panel.btn_get)]).toEqual([true, '已领取', []])
  read([])
  expect(panel.onDisplay).toBe(false)
})

// Without mail 2, mail 11 fills the first page, so the new page count needs no request. Page 1
// then has 19 of the 20 mails it needs to count as known, and is asked for.
it('mails behind a removed one move up and none is lost', () => {
  receive(2710, { page: 0, mails: letters(1, 10) })
  receive(2710, { page: 1, mails: letters(11, 10) })
  const panel = open<EmailPanel>('EmailPanel')
  receive(2711, { pages: 3 })
  expect(receive(2741, { code: 1, mailId: '2' })).toEqual(['removeWait', '2711', '2740'])
  expect(shown(panel)).toEqual([1, 3, 4, 5, 6, 7, 8, 9, 10, 11])
  expect(receive(2711, { pages: 2 })).toEqual([])
  expect(tap(panel.btn_right)).toEqual(['wait', '2710 1'])
  receive(2710, { page: 1, mails: letters(12, 9) })
  expect(Data.email.sortlist).toHaveLength(19)
})

// The new page 0 ends with mail 9 and page 1 still begins with 11, so mail 10 is on neither. After
// the removal nine rows are left, fewer than a full page of ten, and page 0 is requested.
it('no mail is missing when one is removed after new mail has moved the others on', () => {
  receive(2710, { page: 0, mails: letters(1, 10) })
  receive(2710, { page: 1, mails: letters(11, 10) })
  const panel = open<EmailPanel>('EmailPanel')
  receive(2711, { pages: 2 })
  receive(2710, { page: 0, mails: letters(0, 10) })
  receive(2741, { code: 1, mailId: '2' })
  // the tenth mail has to be asked for
  expect(shown(panel)).toEqual([0, 1, 3, 4, 5, 6, 7, 8, 9])
  expect(receive(2711, { pages: 2 })).toEqual(['wait', '2710 0'])
})

// The event has to come after the page is stored, as the listener reads the state at that moment,
// and it may come just once.
it.each([0, 1])('a mail that comes with a page marks the mail button unless it is read: %d', isRead => {
  const marks: boolean[] = []
  eventUtils.on(EventName.UPDATE_ORIGIN, marks, () => marks.push(emailOrigin()))
  receive(2710, { page: 0, mails: [letter(1, '', { isRead })] })
  expect(marks).toEqual([!isRead])
})

it('an empty mailbox has one page, and nothing to take or to delete', () => {
  const panel = open<EmailPanel>('EmailPanel')
  receive(2711, { pages: 0 })
  // Page 0 has not arrived yet, so the mailbox does not claim to be empty.
  expect(panel.txt_none.text).toBe('')
  receive(2710, { page: 0, mails: [] })
  expect([panel.txt_page.text, panel.txt_none.text]).toEqual(['1/1', '暂无邮件'])
  // With no pages the last index is still 0, so page 1 is clamped to 0. Zero mails do not fill a
  // page, hence the request.
  expect(tap(panel.btn_right)).toEqual(['wait', '2710 0'])
  expect([...tap(panel.btn_onekey_get), ...tap(panel.btn_delete_readed)]).toEqual([])
})

it('buttons are lit while there is something to take or to delete', () => {
  const panel = open<EmailPanel>('EmailPanel')
  const lit = () => [panel.btn_onekey_get, panel.btn_delete_readed].map(({ mouseEnabled }) => mouseEnabled)
  const states = [[letter(1)], [letter(1, '1|100')], [letter(1, '1|100', { isGet: 1, isRead: 1 })]].map(mails => {
    receive(2710, { page: 0, mails })
    return lit()
  })
  expect(states).toEqual([
    [false, false],
    [true, false],
    [false, true],
  ])
  // A mail that is unread and has no attachments darkens both buttons; opening it marks it as read
  // and lights the one for deleting.
  receive(2710, { page: 0, mails: [letter(1)] })
  tap((panel.list.cellAt(0) as ItemEmail).bg)
  expect(lit()).toEqual([false, true])
})

// Mail 2 holds an untaken reward in each case but is unread, so it must not affect the question.
it.each([
  ['1|100', 0, '有奖励未领取，确认删除全部已读邮件？'],
  ['1|100', 1, '是否删除全部已读邮件？'],
  ['', 0, '是否删除全部已读邮件？'],
])(
  'before read mails are deleted, the question names rewards that are still in them: %j, %d',
  (content, isGet, text) => {
    const panel = open<EmailPanel>('EmailPanel')
    receive(2710, { page: 0, mails: [letter(1, content, { isGet, isRead: 1 }), letter(2, '1|100')] })
    expect(tap(panel.btn_delete_readed)).toEqual([`tips ${text}`])
  },
)

// The id 999999 stands for an item that the local data does not know.
it('an attachment that came with a later release has a picture, too', () => {
  receive(2710, { page: 0, mails: [letter(1, '999999|2')] })
  const [cell] = open<EmailInfoPanel>('EmailInfoPanel', '1').list.cells as ItemEmailReward[]
  expect([(cell.p.child('prop') as Picture).skin, cell.txt_num.text]).toEqual([expect.stringMatching(/unknown/), '×2'])
})

// Mails 1 and 2 give 100 + 100 of id 1 and 5 of id 2; mail 3 was taken before and is left out. The
// repeated answer finds no asked mails, so it shows no second sum but still asks for the page
// again.
it('the attachments of several mails are shown in one sum, once', () => {
  receive(2710, { page: 0, mails: [letter(1, '1|100,2|5'), letter(2, '1|100'), letter(3, '3|9', { isGet: 1 })] })
  const panel = open<EmailPanel>('EmailPanel')
  expect(tap(panel.btn_onekey_get)).toEqual(['wait', '2742'])
  const told = vi.fn()
  Control.showGetPropList = told
  for (let i = 0; i < 2; i++) {
    expect(receive(2742, { code: 1, mails: ['1', '2'] })).toEqual(['removeWait', 'wait', '2710 0', '2740'])
  }
  expect(told.mock.calls).toEqual([
    [
      [
        { id: 1, number: 200 },
        { id: 2, number: 5 },
      ],
    ],
  ])
  // Takes the replacement off, so that later tests do not report to this one.
  Reflect.deleteProperty(Control, 'showGetPropList')
})

// The second page 0 no longer holds mail 1. Its attachments are still found because takeAll goes
// through the asked records, not through the list.
it('a mail that new mail has pushed off its page before the answer brings its attachments, too', () => {
  receive(2710, { page: 0, mails: letters(2, 9).concat(letter(1, '1|100')) })
  tap(open<EmailPanel>('EmailPanel').btn_onekey_get)
  receive(2710, { page: 0, mails: letters(2, 10) })
  const told = vi.fn()
  Control.showGetPropList = told
  receive(2742, { code: 1, mails: ['1'] })
  expect(told).toHaveBeenCalledWith([{ id: 1, number: 100 }])
  Reflect.deleteProperty(Control, 'showGetPropList')
})

// Mail 1 lies on both pages, but read_2710 reuses the known record for its eid. The sum must be
// 100, not 200.
it('a mail that new mail has moved to the next page is counted once', () => {
  receive(2710, { page: 0, mails: letters(2, 9).concat(letter(1, '1|100')) })
  receive(2710, { page: 1, mails: [letter(1, '1|100')] })
  tap(open<EmailPanel>('EmailPanel').btn_onekey_get)
  const told = vi.fn()
  Control.showGetPropList = told
  receive(2742, { code: 1, mails: ['1'] })
  expect(told).toHaveBeenCalledWith([{ id: 1, number: 100 }])
  Reflect.deleteProperty(Control, 'showGetPropList')
})

// With the panel gone, take() still finds the mail in Data.email.asked and merely has no place to
// let the attachment fly from. A new hero gives no dust, a known one 300.
it.each([
  ['new', false, ['showNewHeroPanel 150601'], 0],
  ['known', true, ['showGetProp  104105 1'], 300],
])('a mail brings a %s hero, even if it was closed before the answer', (_, isKnown, expected, dust) => {
  Object.assign(Data.heroUtils.heroAll[150601] ?? {}, { have: isKnown })
  receive(2710, { page: 0, mails: [letter(1, '104105|1')] })
  const panel = open<EmailInfoPanel>('EmailInfoPanel', '1')
  tap(panel.btn_get)
  sceneLayer.remove(panel)
  expect(receive(2730, { code: 1, number: 1 })).toEqual(['removeWait', ...expected, '2740'])
  expect(Data.user.dust).toBe(dust)
})

// Both heroes are spare, so 2 × 300 makes 600. The dust is there before the list closes, and
// isCredited records that it was already added.
it('a hero whom the player has is shown with what he turns into, among all attachments', () => {
  Object.assign(Data.heroUtils.heroAll[150601] ?? {}, { have: true })
  receive(2710, { page: 0, mails: [letter(1, '104105|1'), letter(2, '104105|1')] })
  tap(open<EmailPanel>('EmailPanel').btn_onekey_get)
  const told = vi.fn()
  Control.showGetPropList = told
  receive(2742, { code: 1, mails: ['1', '2'] })
  expect(told).toHaveBeenCalledWith([{ id: 104105, number: 2, toId: 2, toNumber: 600, isCredited: true }])
  expect(Data.user.dust).toBe(600)
  Reflect.deleteProperty(Control, 'showGetPropList')
})

// New mail makes the open panel start over: page count first, then page 0. Removal works on
// Data.email, so it needs no open panel.
it('mail that comes while the mailbox is open appears there, and what is deleted is gone from a closed one', () => {
  const panel = open<EmailPanel>('EmailPanel')
  receive(2711, { pages: 1 })
  receive(2710, { page: 0, mails: letters(1, 2) })
  expect(receive(2700, {})).toEqual(['2711'])
  expect(receive(2711, { pages: 1 })).toEqual(['wait', '2710 0'])
  sceneLayer.remove(panel)
  receive(2741, { code: 1, mailId: '1' })
  expect(Data.email.sortlist.map(({ eid }) => eid)).toEqual(['2'])
})

it('everything attached to a mail is credited once, also what the list does not show', () => {
  const flown: unknown[] = []
  eventUtils.on(EventName.GET_PROP_TO_BAG_EFFECT, flown, (_view, _from, aim) => flown.push(aim))
  // Six attachments are more than the 4.45 that fit the list. The first five are currencies, gold
  // rising from 5 to 105, and the last goes into the bag; it alone flies.
  const content = '1|100,2|5,3|7,7|2,8|3,100301|1'
  receive(2710, { page: 0, mails: [letter(1, content)] })
  Data.user.gold = 5
  const panel = open<EmailInfoPanel>('EmailInfoPanel', '1')
  expect(tap(panel.btn_get)).toEqual(['wait', '2730 1'])
  receive(2730, { code: 1, number: 1 })
  // The answer comes twice on purpose: the first empties the asked list, so the amounts below must
  // not double.
  receive(2730, { code: 1, number: 1 })
  const { bag, user } = Data
  expect([user.gold, user.dust, user.medal, user.us, user.glory, bag[100301]?.num]).toEqual([105, 5, 7, 2, 3, 1])
  expect(flown).toEqual(['bag'])
  expect(tap(panel.btn_get)).toEqual([])
  receive(2741, { code: 1, mailId: '1' })
  expect(panel.parent).toBeUndefined()
})
