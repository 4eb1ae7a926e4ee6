/*
 * Plays through decks, finery and the bag as a player would, by taps and drags in the built
 * client. Each test opens its own game through enterLobby, which fills the account on the practice
 * server first. That account lives in the test's own process, so the tests act in the page and
 * then wait on the account itself to learn that the server has carried out a step. The game is
 * shared through one variable, which the hook after each test closes and checks for errors.
 */
import { afterEach, expect, test } from 'vitest'
import { type Practice, quick } from '../practice'
import { gain, gainHero } from '../practice/account/holdings'
import { heroes } from '../practice/world'
import type { Picture } from '../src/engine'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

const GOLD = 1
const [SMALL_PURSE, BLUEPRINT] = [100101, 100702]
const [CORAL_TOWER, ROPE_FRAME, DEW_EMOTE] = [106001, 107001, 200005]

afterEach(async () => {
  // Closing comes first, so that a failed check for errors leaves no browser or server running.
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

/** A player who has everything that can go into a deck, some finery, and three things of two kinds in the bag. */
async function enterLobby(prepare?: (practice: Practice) => void) {
  // Choosing and turns last 600 seconds here, so that no time limit runs out while the test is
  // still tapping.
  game = await openGame({
    stored: KNOWN_PLAYER,
    practice: { match: { ...quick, chooseMs: 600_000, turnMs: 600_000 } },
    prepare: practice => {
      const { account } = practice
      for (const { id, cards } of heroes.values()) {
        gainHero(account, id)
        for (const card of cards) account.cards.add(card)
      }
      // The bag is emptied so that its list holds known things at known places: the purses are
      // tapped at 0 and the blueprints at 1.
      account.bag.clear()
      for (const id of [CORAL_TOWER, ROPE_FRAME, DEW_EMOTE]) gain(account, { id, count: 1 })
      for (const id of [SMALL_PURSE, BLUEPRINT]) gain(account, { id, count: 3 })
      // This comes last, so that a test can take away again what the loops above have given, such
      // as a single card.
      prepare?.(practice)
    },
  })
  await game.tap('NoticePanel/btn_close')
  return game.practice.account
}

/**
 * The function runs in the page and cannot see variables of the test, so the path is handed over
 * as an argument. The result is undefined while the page loads or the node is missing, and a
 * caller that polls simply goes on waiting.
 */
const skinOf = (path: string) =>
  game.page.evaluate(path => (window.testHook?.find(path) as Picture | undefined)?.skin, path)

test('an empty deck gets heroes, cards and a name, and goes into a match with what the player wears', async () => {
  const account = await enterLobby()
  // Decks count from 0 here, as do the tabs, but battleIndex counts from 1: decks[2], tab/2 and
  // battleIndex 3 are the same deck.
  const deck = account.decks[2]
  await game.tap('BottomIcon/btn_bag')
  for (const [door, collection] of [
    ['btn_tower', 'TowerScene'],
    ['btn_head', 'HeadScene'],
  ]) {
    await game.tap(`BagScene/${door}`)
    await game.tap(`${collection}/list/1`)
    await game.tap(`${collection}/list/1/btn_use`)
    await game.sees(`${collection}/list/1/used`)
    await game.tap('SceneBack/btn_close')
  }
  await game.tap('BagScene/btn_face')
  await game.tap('FaceScene/use_list/3')
  await game.tap('FaceScene/use_list/3/btn_off')
  // The place must be free at the server before an emote is chosen for it, or the next wait could
  // be satisfied by the old emote.
  await game.until(() => !account.emoteBar[3], 'a free place on the bar')
  await game.tap('FaceScene/btn_tab/1')
  await game.tap('FaceScene/list/1')
  await game.tap('FaceScene/list/1/btn_use')
  await game.until(() => account.emoteBar[3], 'the emote on the bar')
  expect([account.tower, account.frame, account.emoteBar[3]]).toEqual([CORAL_TOWER, ROPE_FRAME, DEW_EMOTE])
  await game.tap('SceneBack/btn_close')
  await game.tap('BottomIcon/btn_main')
  const frame = await game.page.evaluate(id => window.winData.headUtils.getUrlByNumber(id), ROPE_FRAME)
  await game.until(async () => (await skinOf('HeadIcon/headFrame'))?.endsWith(frame), 'the frame around the head')

  await game.tap('MainScene/btn_crazy')
  await game.tap('MatchScene/tab/2')
  // the answer draws the heroes anew, which would deselect one that is chosen too early
  const isUsed = () => game.page.evaluate(() => window.winData.user.battleIndex === 3)
  await game.until(isUsed, 'the empty deck to be used')
  for (let heroes = 1; heroes <= 5; heroes++) {
    // Each round takes whoever stands in the first idle place, and goes on only when the server's
    // deck has grown by one, from 1 to 5.
    await game.tap('MatchScene/idle_c/0/c')
    await game.tap('MatchScene/idle_c/btn_battle')
    await game.until(() => deck.heroes.length === heroes, `hero ${heroes} to join`)
  }
  await game.drag('MatchScene/c_zz', 'MatchScene/rank')

  const [{ heroId }] = deck.heroes
  // The sixth card of the deck's first hero, read anew at each call. A place that was emptied
  // holds 0, while a hero without an entry gives undefined, so the wait for 0 below cannot succeed
  // by mistake.
  const last = () => deck.cards.get(heroId)?.[5]
  await game.tap('MatchScene/btn_edit')
  await game.tap('HeroCardEditScene/p1/list/5')
  await game.tap('HeroCardEditScene/p1/btn_off')
  await game.until(() => last() === 0, 'a card to be taken out')
  await game.tap('HeroCardEditScene/panel/1/card')
  await game.tap('HeroCardEditScene/panel/1/btn_use')
  await game.until(last, 'another card in its place')
  const card = last()
  await game.tap('HeroCardEditScene/btn_save')

  await game.tap('MatchScene/btn_setName')
  // Typing adds to what the field holds, so only the end of the full name is typed.
  await game.type('SetHeroGroupNamePanel/txt_name', '号舰队')
  await game.tap('SetHeroGroupNamePanel/btn_sure')
  await game.reads('MatchScene/txt_name', '自定义3号舰队')

  // The reload discards what the client holds in memory, so the name read afterwards has to be
  // loaded again.
  await game.page.reload()
  await game.tap('MainScene/btn_crazy')
  await game.reads('MatchScene/txt_name', '自定义3号舰队')
  await game.tap('MatchScene/rank')
  await game.tap('FightCardChoose/btn_sure')
  const fielded = game.practice.running?.own.record.fightHeroVOS.map(({ heroID }) => heroID)
  // The first hero must be among those fielded, in whatever place, and the card chosen before the
  // reload must still be in the deck.
  expect([fielded, last()]).toEqual([expect.arrayContaining([heroId]), card])
  expect(game.requests.some(request => request.url().includes('tower/jfdtdh_skin1.'))).toBe(true)
  await game.tap('FightChat/btn_chat')
  await game.tap('FightChatPanel/list_face/3')
  // The message carries the emote's id as text, and the comparison is strict about types, hence
  // the template string.
  expect(await game.asked(4020)).toMatchObject({ chatId: `${DEW_EMOTE}` })
})

test('the decks of others are looked at, copied and taken over', async () => {
  const account = await enterLobby(({ account, others }) => {
    const [, second] = others.filter(({ deck }) => deck.shared)
    // Takes one card of the second shared deck from the player, which later keeps that deck out of
    // a match. For an unknown hero it deletes 0, which changes nothing.
    account.cards.delete(heroes.get(second.deck.heroes[0].heroId)?.cards[0] ?? 0)
  })
  const [deck] = account.decks
  // The ids are joined in order, so another hero and another order both count as a change.
  const lineup = () => deck.heroes.map(({ heroId }) => heroId).join()
  const before = lineup()
  await game.tap('MainScene/btn_crazy')
  await game.tap('MatchScene/btn_suggest')
  await game.tap('HeroGroupSuggestPanel/list/0/btn_info')
  await game.tap('QueryHeroGroupPanel/btn_copy')
  await game.tap('TipsPanel/btn_cancel')
  await game.misses('QueryHeroGroupPanel')
  await game.tap('MatchScene/btn_paste')
  await game.tap('TipsPanel/btn_sure')
  await game.until(() => lineup() !== before, 'the copy to be pasted')
  const copied = lineup()

  await game.tap('MatchScene/btn_suggest')
  await game.sees('HeroGroupSuggestPanel/list/0')
  const pages = () => game.practice.received.filter(({ id }) => id === 2839).length
  // Counted only once the list is visible, so that the request for the first page is already
  // included.
  const shown = pages()
  // The drag is part of the condition and is repeated until one more page is asked for, as a
  // single drag may not reach the end of the list.
  await game.until(async () => {
    await game.drag('HeroGroupSuggestPanel/list', 'HeroGroupSuggestPanel/txt_author')
    return pages() > shown
  }, 'the next page')

  // one of its cards is missing, so no match can be fought with it yet
  await game.tap('HeroGroupSuggestPanel/btn_reset')
  // Entry 1 is the second shared deck, the one with the card that was taken away at the start.
  await game.tap('HeroGroupSuggestPanel/list/1/btn_use')
  await game.tap('TipsPanel/btn_sure')
  await game.until(() => lineup() !== copied, 'another deck to be taken over')
  await game.tap('HeroGroupSuggestPanel/btn_close')
  await game.tap('MatchScene/rank')
  await game.says('存在尚未获得的卡牌')
})

test('what lies in the bag is used and sold once, also when the line drops', async () => {
  const { bag, wallet } = await enterLobby()
  // The wallet is the practice server's own map, so each call gives the present amount.
  const gold = () => wallet.get(GOLD)
  const before = gold() ?? 0
  await game.tap('BottomIcon/btn_bag')
  await game.tap('BagScene/list/0')
  await game.tap('BagUsePanel/btn_use')
  await game.until(() => gold() === before + 1000, 'the gold')
  await game.reads('BagScene/list/0/txt_num', '×2')

  await game.tap('BagScene/list/0')
  // Set only now, so that the first purse is used on an undisturbed line.
  game.practice.script.dropAt = 2041
  await game.tap('BagUsePanel/btn_use')
  await game.reads('BagScene/list/0/txt_num', '×1')
  await game.tap('BagScene/list/1')
  await game.tap('BagUsePanel/btn_sell')
  await game.tap('BagSellPanel/btn_max')
  await game.tap('BagSellPanel/btn_sure')
  await game.until(() => !bag.has(BLUEPRINT), 'the blueprints to be sold')
  // Two purses of 1000 and three blueprints at 200 make 2600 more gold, and one of the three
  // purses is left. A purse used twice over by the reconnection would show in both the gold and
  // the bag.
  expect([gold(), [...bag]]).toEqual([before + 2000 + 3 * 200, [[SMALL_PURSE, 1]]])
})
