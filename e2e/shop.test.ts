/*
 * Buys in the shops and opens win boxes, with an account whose purse is filled directly. A
 * purchase is a chain of taps that ends when its button is gone, and packs are then unwrapped in a
 * panel of their own. After groups of purchases the client is compared with the practice. Refusals
 * are checked by the message the player reads.
 */
import { afterEach, expect, test } from 'vitest'
import { addWinBox } from '../practice/account/winBoxes'
import { Currency } from '../practice/amounts'
import { type Game, KNOWN_PLAYER, openGame } from './game'

const DAY = 86_400_000

let game: Game

/** Taps goods, buys them and confirms the purchase. */
async function buy(goods: string, button = 'MallGoodsInfoPanel/btn_buy') {
  await game.tap(`${goods}/icon`)
  await game.tap(button)
  await game.tap('TipsPanel/btn_sure')
  await game.misses(button)
}

async function unwrap(panel: string) {
  await game.tap(`${panel}/btn_all`)
  await game.tap(`${panel}/btn_get`)
  await game.misses(panel)
}

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

test('the shops sell for medals, glory and nothing, once, and have other offers the next day', async () => {
  // Added to the real time, so the practice's clock keeps running and can still be moved ahead by
  // a day.
  let ahead = 0
  game = await openGame({ stored: KNOWN_PLAYER, practice: { now: () => Date.now() + ahead } })
  const { account } = game.practice
  // without advertisements, a rewarded video gives its reward at once
  account.adFree.season = true
  account.wallet.set(Currency.medal, 6000)
  await game.tap('NoticePanel/btn_close')
  await game.tap('BottomIcon/btn_mall')

  const [FIRST, RUNES] = [0, 3].map(place => `ItemMallCard/list/${place}`)
  const VIDEO = 'MallGoodsInfoPanel/btn_u_video'
  const takeFree = async () => {
    await game.reads(`${FIRST}/txt_name`, '每日卡包')
    await buy(FIRST, VIDEO)
    await unwrap('OpenBoxAniPanel')
    // the free pack gives way to another one until the next day
    await game.reads(`${FIRST}/txt_name`, '晨雾卡包')
  }
  await takeFree()
  // This holds the old offers only because the new day puts another object in their place; if they
  // were changed in place, both sides would be equal and the expectation below would fail.
  const { limited } = account.offers
  ahead = DAY
  await game.page.evaluate(() => window.testHook?.send(2070))
  await takeFree()
  expect(account.offers.limited).not.toEqual(limited)

  await buy(RUNES)
  await unwrap('OpenRuneAniPanel')
  await buy('ItemMallTime/list/0')
  // The same goods again: the second purchase passes the confirmation like the first, and the
  // refusal comes as a message afterwards.
  await buy('ItemMallTime/list/0')
  await game.says('已拥有')
  await game.agrees()

  await game.drag(RUNES, 'ItemMallTime/refresh')
  await buy('ItemMallRes/list/0')
  await game.drag('ItemMallRes/list/1', 'ResIcon/res_gold')
  await buy('ItemMallFace/list/0')
  await game.tap('ItemMallUs/c')
  await game.tap('MallGoodsInfoPanel/btn_buy')
  await game.tap('TipsPanel/btn_sure')
  await game.misses('MallGoodsInfoPanel')
  await game.agrees()
  // So few medals that the next face is refused, whereas the first one could be paid.
  account.wallet.set(Currency.medal, 10)
  await buy('ItemMallFace/list/1')
  await game.says('勋章不足')

  await game.page.evaluate(() => window.SceneControl.showGloryMall())
  const SILL = 'GloryMallGoodsInfoPanel/btn_buy'
  const frames = account.frames.size
  await buy('ItemGloryMallHeadFrame/list/2', SILL)
  await game.closeBeside('GetProp')
  await buy('ItemGloryMallTower/list/2', SILL)
  await game.says('荣誉点不足')
  // Two purchases were tried, but just the frame went through; the tower failed for lack of glory.
  expect(account.frames.size).toBe(frames + 1)
  await game.agrees()
})

test('win boxes open when they are ready, for a video and for medals', async () => {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { account } = game.practice
  account.adFree.season = true
  addWinBox(account, 4, Date.now())
  await game.tap('NoticePanel/btn_close')

  // The boxes keep their slots while others are opened, so the numbers 0, 1 and 2 hold throughout.
  // Slot 3 is left for the deletion below, after which the list must be empty.
  for (const [slot, button] of [
    [0, 'btn_open'],
    [1, 'btn_u_video'],
    [2, 'btn_cost'],
  ]) {
    await game.tap(`MainScene/boxList/${slot}/c`)
    await game.tap(`WinBoxPanel/${button}`)
    await game.tap('WinBoxOpenAni/btn_sure')
    await game.misses('WinBoxOpenAni')
  }
  await game.agrees()
  await game.tap('MainScene/boxList/3/c')
  await game.tap('WinBoxPanel/btn_delete')
  await game.tap('TipsPanel/btn_sure')
  await game.misses('WinBoxPanel')
  expect(account.winBoxes).toEqual([])
  const { have_list } = await game.page.evaluate(() => window.winData.runeData)
  // Both sides become sorted strings, as their order may differ. They stay arrays and not sets, so
  // a rune that the client holds twice makes the lengths differ.
  expect(have_list.map(String).toSorted()).toEqual([...account.runes].toSorted())
})
