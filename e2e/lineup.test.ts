/*
 * Has the first request for a match refused and works in the lineup that opens instead: one hero
 * is taken out, another is inspected tab by tab, an idle one joins, and the second try reaches the
 * fight. Changes are checked in the practice account's first deck, not on the screen.
 */
import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

test('a refused match leads to the lineup, where heroes are changed and looked at before the next try', async () => {
  game = await openGame({ stored: KNOWN_PLAYER, practice: { match: quick } })
  const { account, script } = game.practice
  await game.tap('NoticePanel/btn_close')
  script.answer(3001, { opponent: -3 })
  await game.tap('MainScene/btn_fight')

  // Reads the deck anew at each call, so the waits below see the server's changes.
  const lineup = () => account.decks[0].heroes.map(({ heroId }) => heroId)
  const [first, ...others] = lineup()
  await game.tap('MatchScene/c_slot_1/ItemHero/c')
  await game.tap('MatchScene/c_slot_1/btn_remove')
  await game.until(() => !lineup().includes(first), 'the hero to leave')
  // The remaining heroes must also keep their order.
  expect(lineup()).toEqual(others)

  await game.tap('MatchScene/c_slot_2/ItemHero/c')
  await game.tap('MatchScene/c_slot_2/btn_info')
  for (const [tab, list] of [
    [1, 'static_list_rune'],
    [2, 'static_panel'],
    [3, 'skinList'],
  ]) {
    await game.tap(`HeroInfoPanel/btn_tab/${tab}`)
    await game.sees(`HeroInfoPanel/${list}/0`)
  }
  await game.tap('HeroInfoPanel/btn_close')

  await game.tap('MatchScene/idle_c/0/c')
  await game.tap('MatchScene/idle_c/btn_battle')
  // The removal left a place free, so five heroes mean that the idle one has filled it.
  await game.until(() => lineup().length === 5, 'a hero to join')
  await game.tap('MatchScene/rank')
  await game.sees('MatchLoading')
  await game.sees('FightScene')
})
