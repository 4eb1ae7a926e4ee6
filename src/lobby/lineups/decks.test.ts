/*
 * Checks buying another deck and renaming one, from the taps on the panels to the answers of the
 * server. Taps go through `hand`, and what they cause is logged in `done` as short texts, such as
 * "wait" or a request with its arguments. `answer` plays a message from the server and returns
 * what that message caused. `forget` empties the log, so that what opening a panel has caused does
 * not count.
 */
import { beforeEach, describe, expect, it } from 'vitest'
import { CurrencyTypes } from '../../data/CurrencyTypes'
import { Data } from '../../data/Data'
import { JsonUtils } from '../../data/JsonUtils'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import { readers } from '..'
import { done, forget, listen, openLobby, show } from '../fixture'
import type { AddHeroGroupPanel } from './AddHeroGroupPanel'
import type { SetHeroGroupNamePanel } from './SetHeroGroupNamePanel'

const answer = listen(readers)

let hand: Hand

beforeEach(() => {
  hand = openLobby()
  Data.user.battleIndex = 2
  // Without a name of its own, this deck is called by its number.
  Data.fightHero[2] = []
})

describe('one more deck', () => {
  let panel: AddHeroGroupPanel
  const prices = () => [panel.t1.txt_price.text, panel.t2.txt_price.text]

  beforeEach(() => {
    JsonUtils.config = { cardGroup_openCol_goldCost: 5000, cardGroup_openCol_ucCost: 200 }
    // Two decks were bought before, so the next costs three times the base price: 3 * 5000 = 15000
    // gold or 3 * 200 = 600 tickets.
    answer(2834, { opened: 2 })
    panel = show<AddHeroGroupPanel>('AddHeroGroupPanel')
    hand.run(400)
    forget()
  })

  it('costs more with every one that was bought, in gold or tickets', () => {
    expect(prices()).toEqual(['15000', '600'])
    hand.tap(panel.t2)
    hand.tap(panel.btn_sure)
    expect([done, panel.t1.chosen.visible, panel.t2.chosen.visible]).toEqual([['wait', '2835 7'], false, true])
    // A refusal ends the waiting and gives the reason, but leaves the panel open for another try.
    expect(answer(2835, { code: -1 })).toEqual(['removeWait', 'sTips 万能券不足'])
    Data.user.us = 1000
    const granted = ['removeWait', 'sTips 操作成功', 'removeAddHeroGroupPanel', '2065']
    expect([answer(2835, { code: 1, cost: `${CurrencyTypes.US}|600` }), Data.user.us]).toEqual([granted, 400])
  })

  it('can be bought right after another, at the next price, but not from before a lost line', () => {
    // Now three were bought, which makes the next price 4 * 5000 = 20000 gold or 4 * 200 = 800
    // tickets.
    answer(2835, { code: 1, cost: `${CurrencyTypes.GOLD}|15000` })
    sceneLayer.remove(panel)
    show('AddHeroGroupPanel')
    // The new panel has to outlast this event, which belongs to the purchase before it.
    eventUtils.event(EventName.UPDATE_FIGHT_GROUP)
    expect([panel.onDisplay, prices()]).toEqual([true, ['20000', '800']])
    eventUtils.event(EventName.READ_AGAIN)
    expect(panel.onDisplay).toBe(false)
  })
})

describe('the name of a deck', () => {
  it('is its number until the player gives it another', () => {
    const panel = show<SetHeroGroupNamePanel>('SetHeroGroupNamePanel')
    hand.run(400)
    forget()
    expect(panel.txt_name.text).toBe('自定义2')
    // the answer to a change of decks comes late
    Data.user.battleIndex = 1
    hand.tap(panel.btn_sure)
    expect(done).toEqual(['wait', '2836 2 自定义2'])
    panel.txt_name.text = ''
    hand.tap(panel.btn_sure)
    // The first two entries come from the earlier tap. An empty name adds a tip, but neither a
    // request nor a wait.
    expect(done.slice(2)).toEqual(['sTips 请输入名称'])
  })

  it.each([
    [-1, '卡组不存在'],
    [-2, '非法字符'],
    [-3, '名字不能为空'],
    [-4, '名字超出长度限制'],
  ])('is refused with its reason: %i', (code, tip) => {
    expect(answer(2836, { code })).toEqual(['removeWait', `sTips ${tip}`])
  })

  it('changes with the answer', () => {
    answer(2836, { code: 1, deck: 2, name: '潮汐' })
    // The player has no deck 9, and the answer must not create one.
    answer(2836, { code: 1, deck: 9, name: '没有' })
    expect([Data.fightHero[2]?.groupName, Data.fightHero[9]]).toEqual(['潮汐', undefined])
  })
})
