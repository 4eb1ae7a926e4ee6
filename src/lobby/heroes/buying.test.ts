/*
 * Plays purchases of heroes and skins in a headless lobby, from the tap to the greeting. The hand
 * taps and lets time run, `done` holds the requests that were sent, and `answer` plays the
 * server's reply. Tips are collected as text instead of being shown. Before each test the lobby is
 * opened anew and the purse and two prices are set, so the sums do not hang on the tables.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest'
import { Control } from '../../control/Control'
import '../../control'
import { Data } from '../../data/Data'
import { getNewHero } from '../../data/proxy/marks'
import { getHeroSkinList, type SkinSlot } from '../../data/proxy/skins'
import type { DisplayNode } from '../../engine'
import type { Hand } from '../../engine/headless'
import { EventName } from '../../framework/EventName'
import { eventUtils } from '../../framework/events'
import { sceneLayer } from '../../framework/sceneLayer'
import type { TipsPanel } from '../../script/popups/TipsPanel'
import '../../fight'
import { forgetPlayer } from '../../net/forgetPlayer'
import { readers } from '..'
import { done, forget, listen, openLobby } from '../fixture'
import type { BuyHeroPanel } from './BuyHeroPanel'
import type { NewHeroPanel } from './NewHeroPanel'
import type { NewHerosPanel } from './NewHerosPanel'
import type { UnlockHeroSkinPanel } from './UnlockHeroSkinPanel'

/** A hero for dust or medals, one for gold or dust, and one with a skin for medals. */
const [TWO_PRICES, ONE_PRICE, DRESSED] = [110601, 110201, 120201]

const answer = listen(readers)
const tips: string[] = []
let hand: Hand

const shown = <View>(name: string) => {
  // A view can still be registered after it has left the display, so only one on display counts as
  // shown.
  const view = sceneLayer.get(name)
  return (view?.onDisplay ? view : undefined) as View
}
/** Opens a panel and waits until everything in it has loaded. */
function open<View>(name: string, show: () => void) {
  show()
  hand.run(500)
  // Drops the requests that opening the panel caused, so that `done` holds just what the test's
  // taps send.
  forget()
  return shown<View>(name)
}
/** Taps twice, as an impatient player does. */
function tapTwice(button: DisplayNode) {
  hand.tap(button)
  hand.tap(button)
  hand.run(500)
}

beforeEach(() => {
  hand = openLobby()
  Data.login.mainResComplete = true
  Object.assign(Data.user, { gold: 5000, medal: 2400 })
  // Two prices, so both buttons show; the second is the one in medals that the first test taps.
  Object.assign(Data.heroUtils.heroAll[TWO_PRICES] ?? {}, { heroPrice: '2|5000；3|900' })
  Object.assign(Data.skinArr[DRESSED]?.[1] ?? {}, { cost: '2000' })
  tips.length = 0
  vi.spyOn(Control, 'sTips').mockImplementation(text => tips.push(text))
})

describe('a hero', () => {
  const openPanel = (id: number) => open<BuyHeroPanel>('BuyHeroPanel', () => Control.showBuyHeroPanel(id))

  it('is asked for once, at the price of the button, and costs what the server says', () => {
    const panel = openPanel(TWO_PRICES)
    hand.tap(panel.btn_buy_2)
    hand.run(500)
    tapTwice(shown<TipsPanel>('TipsPanel').btn_sure)
    // One request despite two taps, with the price string just as the table has it.
    expect(done).toEqual([`2845 ${TWO_PRICES} 3|900`])
    answer(2845, { code: -4 })
    // A refusal gives a tip and leaves the panel open, so the player can try again.
    expect([tips, shown('BuyHeroPanel')]).toEqual([['勋章不足'], panel])

    // The server names 250 medals where the button said 900. The purse follows the answer: 2400 -
    // 250 = 2150.
    answer(2845, { code: 1, heroId: TWO_PRICES, price: '3|250' })
    hand.run(500)
    const greeting = shown<NewHeroPanel>('NewHeroPanel')
    const { have, name } = Data.heroUtils.heroAll[TWO_PRICES] ?? {}
    expect([Data.user.medal, have, getNewHero(TWO_PRICES), greeting.txt_name.text]).toEqual([2150, true, 1, name])
    expect(shown('BuyHeroPanel')).toBeUndefined()

    // Replaced by a stub, so the tap on the painting only records which hero would be explained.
    const info = vi.spyOn(Control, 'showHeroInfoPanel').mockReturnValue()
    hand.tap(greeting.roleImg)
    expect([info.mock.calls[0][0].id, shown('NewHeroPanel')]).toEqual([TWO_PRICES, undefined])
  })

  it('who comes with others is greeted after them', () => {
    const ids = [TWO_PRICES, ONE_PRICE]
    const names = ids.map(id => {
      // Both greetings are asked for at once; the second has to wait until the first is tapped
      // away.
      Control.showNewHeroPanel(id)
      return Data.heroUtils.heroByID[id]?.name
    })
    hand.run(500)
    const greeted = ids.map(() => {
      const name = shown<NewHeroPanel>('NewHeroPanel').txt_name.text
      // A tap beside the greeting, which closes it and leads to the next.
      hand.tap(20, 1900)
      hand.run(500)
      return name
    })
    expect([greeted, shown('NewHeroPanel')]).toEqual([names, undefined])
  })

  it('is not greeted over another scene, nor to another player', () => {
    const greets = (id: number) => {
      Control.showNewHeroPanel(id)
      hand.run(500)
      return shown<NewHeroPanel | undefined>('NewHeroPanel')?.txt_name.text
    }
    const name = (id: number) => Data.heroUtils.heroByID[id]?.name
    // The second call still finds the first hero's name, because that greeting is on display and
    // the other hero waits.
    expect([greets(TWO_PRICES), greets(ONE_PRICE)]).toEqual([name(TWO_PRICES), name(TWO_PRICES)])
    // Here the panel is removed without a tap, so the waiting hero must not appear by itself.
    sceneLayer.removeAll()
    hand.run(500)
    expect(shown('NewHeroPanel')).toBeUndefined()
    // Empties the queue too: the next hero is greeted at once, not behind the one that waited for
    // the former player.
    forgetPlayer()
    expect(greets(DRESSED)).toBe(name(DRESSED))
  })

  it('with a single price has no button of the hero before it', () => {
    Object.assign(Data.heroUtils.heroAll[ONE_PRICE] ?? {}, { heroPrice: '1|3000' })
    // Opened first with two prices, so that a second button or an old position left behind would
    // show up below.
    openPanel(TWO_PRICES)
    sceneLayer.remove('BuyHeroPanel')
    const { btn_buy_1, btn_buy_2, width } = openPanel(ONE_PRICE)
    expect([btn_buy_1.child<{ text: string } & DisplayNode>('txt_cost')?.text, btn_buy_1.x, btn_buy_2.visible]).toEqual(
      ['3000', width / 2, false],
    )
  })

  it('that the player had already turns into dust', () => {
    Object.assign(Data.heroUtils.heroAll[ONE_PRICE] ?? {}, { have: true })
    // Five heroes with four columns, so the last one starts a second row, which is what `y > 0`
    // tests. Only the first is owned, and only its cell shows `res_c`.
    const ids = [ONE_PRICE, 110401, 110501, 110701, 110801]
    const panel = open<NewHerosPanel>('NewHerosPanel', () => Control.showNewHerosPanel(ids))
    const cells = panel.list.cells as (DisplayNode & { res_c: DisplayNode })[]
    expect(cells.map(({ res_c, y }) => [res_c.visible, y > 0])).toEqual([
      [true, false],
      [false, false],
      [false, false],
      [false, false],
      [false, true],
    ])
  })
})

describe('a skin', () => {
  // Read afresh at each call, since `lock` is compared again after the purchase.
  const slot = () => getHeroSkinList(DRESSED)[1]
  const openPanel = (entry: SkinSlot = slot()) =>
    open<UnlockHeroSkinPanel>('UnlockHeroSkinPanel', () => Control.showUnlockHeroSkinPanel(entry))
  const offer = ({ btn_buy, txt_channel }: UnlockHeroSkinPanel) => [btn_buy.visible, txt_channel.text]

  it('is asked for once and charged once', () => {
    const panel = openPanel()
    const name = Data.heroUtils.heroAll[DRESSED]?.name
    expect([panel.stage_c.title.label, ...offer(panel)]).toEqual([`${name}-${slot().skinName}`, true, ''])
    tapTwice(panel.btn_buy)
    expect(done).toEqual([`2951 ${DRESSED} 1`])
    answer(2951, { code: -3 })
    // Two refusals in a row, one for lack of medals and one for lack of the hero; neither touches
    // the purse.
    answer(2951, { code: -1 })
    expect([tips, Data.user.medal]).toEqual([['勋章不足', '尚未获得该英雄'], 2400])

    answer(2951, { code: 1, heroId: DRESSED, skin: '1' })
    hand.run(500)
    // 2400 - 2000 leaves 400 medals. The skin is unlocked but not put on: the hero still wears
    // '0'.
    expect([Data.user.medal, slot().lock, Data.usedSkinArr[DRESSED]?.skinIndex]).toEqual([400, false, '0'])
    expect([shown('UnlockHeroSkinPanel'), shown<NewHeroPanel>('UnlockHeroSkinTipsPanel').txt_name.text]).toEqual([
      undefined,
      slot().skinName,
    ])
  })

  it('that was bought when the line was lost is not offered again', () => {
    openPanel()
    // No answer to a purchase arrives here. The list of opened skins alone unlocks the skin, and
    // READ_AGAIN then closes the panel.
    answer(2950, { heroId: DRESSED, deck: 1, skin: '0', openedSkins: ['1'] })
    eventUtils.event(EventName.READ_AGAIN)
    expect([shown('UnlockHeroSkinPanel'), slot().lock]).toEqual([undefined, false])
  })

  it('that is not for sale says where it comes from; one without an item says nothing', () => {
    // The skin's item is found by its use result, hero and skin index joined by a bar, here
    // '120201|1'.
    const item = Object.values(Data.prop).find(({ useResult } = {} as never) => useResult === `${DRESSED}|1`)
    Object.assign(item ?? {}, { allowMoneyBuy: 0, getChannel: '赛季奖励' })
    expect(offer(openPanel())).toEqual([false, '——   赛季奖励   ——'])
    sceneLayer.remove('UnlockHeroSkinPanel')
    // Skin index '3' has no item, so neither the button nor the text appears.
    expect(offer(openPanel({ ...slot(), skinIndex: '3' }))).toEqual([false, ''])
  })
})
