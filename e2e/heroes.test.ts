/*
 * Takes an account through the hero collection: one hero is found by filters and bought, and a
 * second gets a rune, a card that is broken down again, and a skin that he wears into a match.
 * `prepare` removes these things from the account beforehand, so that there is something to
 * obtain. The taps go through the page, while the results are mostly awaited in `account`, the
 * practice server's record. The last check reads the unit on the client's board.
 */
import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import { START_CARDS } from '../practice/account/holdings'
import { heroes } from '../practice/world'
import { type Game, KNOWN_PLAYER, openGame } from './game'

/** A spirit fighter whom the player lacks, and a hunter from the first deck with a skin to buy. */
const [STRANGER, HUNTER] = [150101, 120201]

/** A rune and a card of the hunter that the player does not have from the start. */
const card = heroes.get(HUNTER)?.cards[START_CARDS] ?? 0
/**
 * The index is also the row tapped later in `static_list_rune`, as START_CARDS is both the index
 * of the card and its row in `static_panel`. Change them together.
 */
const rune = heroes.get(HUNTER)?.runes[1] ?? ''

let game: Game

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

test('a hero is found, looked at, bought and completed; a hunter fights in a new skin', async () => {
  game = await openGame({
    stored: KNOWN_PLAYER,
    practice: { match: quick },
    prepare: ({ account }) => {
      account.heroes.delete(STRANGER)
      account.skins.delete(HUNTER)
      // With no worn skin left over, the '1' awaited later can come only from the tap on
      // `btn_use`.
      account.wornSkins.delete(HUNTER)
      account.runes.delete(rune)
      account.cards.delete(card)
    },
  })
  const { account } = game.practice
  /** Chooses an option of a drop-down, whose children are the arrow, the chosen option and the list of options. */
  const choose = async (filter: 'c_zz' | 'c_zy', option: number) => {
    await game.tap(`HeroScene/${filter}`)
    await game.tap(`HeroScene/${filter}/2/${option}`)
  }
  const openTab = (tab: number) => game.tap(`HeroInfoPanel/btn_tab/${tab}`)
  const [RUNES, CARDS, SKINS] = [1, 2, 3]

  await game.tap('NoticePanel/btn_close')
  await game.tap('BottomIcon/btn_card')
  await choose('c_zz', 5)
  await choose('c_zy', 1)
  // Both filters together put the wanted hero first in the list; the name read next confirms it.
  await game.tap('HeroScene/c_hero/0/c')

  await game.reads('HeroInfoPanel/txt_name', '跃云')
  // Read before the level changes. The later wait asks just for a different text, so it does not
  // depend on the hero's actual figures.
  const health = await game.text('HeroInfoPanel/txt_hp')
  // A child index within `info_c`, not a level number.
  const thirdLevel = 10
  await game.tap(`HeroInfoPanel/info_c/${thirdLevel}`)
  await game.until(async () => (await game.text('HeroInfoPanel/txt_hp')) !== health, 'the health of another level')
  await game.tap('HeroInfoPanel/btn_race')
  await game.closeBeside('FettersPanel')

  await game.tap('HeroInfoPanel/access/btn_buy')
  await game.tap('BuyHeroPanel/btn_buy_1')
  await game.tap('TipsPanel/btn_sure')
  await game.closeBeside('NewHeroPanel')
  expect(account.heroes.has(STRANGER)).toBe(true)

  await game.tap('HeroInfoPanel/btn_close')

  await choose('c_zz', 2)
  await choose('c_zy', 4)
  await game.reads('HeroScene/c_hero/0/txt_name', '林小满')
  await game.tap('HeroScene/c_hero/0/c')
  await openTab(RUNES)
  await game.tap('HeroInfoPanel/static_list_rune/1/frame')
  await game.tap('RuneInfoPanel/btn_make')
  await game.until(() => account.runes.has(rune), 'a rune to be made')
  await openTab(CARDS)
  await game.tap(`HeroInfoPanel/static_panel/${START_CARDS}/card`)
  await game.tap('LookTalentCardPanel/btn_make')
  await game.until(() => account.cards.has(card), 'a card to be made')
  // The panel has to be gone before the script below opens the next one.
  await game.misses('LookTalentCardPanel')
  // only the scripts of a host open this panel
  await game.page.evaluate(
    ([hero, card]) => {
      // This function runs inside the page, where the constants of the test do not exist, so hero
      // and card are passed in as arguments. The panel gets `breakDown` as a callback, and request
      // 2827 goes out when that is called.
      const { SceneControl, winData } = window
      const breakDown = () => window.testHook?.send(2827, hero, card)
      SceneControl.showTalentMakeDecomPanel(2, winData.cardDataArr[card], breakDown)
    },
    [HUNTER, card],
  )
  await game.tap('TalentMakeDecomPanel/btn_break')
  await game.until(() => !account.cards.has(card), 'the card to be broken down')
  await game.misses('TalentMakeDecomPanel')

  await openTab(SKINS)
  await game.tap('HeroInfoPanel/skinList/1')
  await game.tap('UnlockHeroSkinPanel/btn_buy')
  await game.closeBeside('UnlockHeroSkinTipsPanel')
  // Buying does not put the skin on: it is selected again and then worn with `btn_use`.
  await game.tap('HeroInfoPanel/skinList/1')
  await game.tap('HeroInfoPanel/btn_use')
  await game.until(() => account.wornSkins.get(HUNTER) === '1', 'the skin to be worn')
  await game.tap('HeroInfoPanel/btn_close')

  // The refusal must be scripted before the fight is requested, since it leads to the lineup with
  // its `rank` button.
  game.practice.script.answer(3001, { opponent: -3 })
  await game.tap('BottomIcon/btn_main')
  await game.tap('MainScene/btn_fight')
  await game.tap('MatchScene/rank')
  // Also runs in the page. Until the fight scene and the hero exist it yields undefined, so the
  // wait below goes on instead of failing.
  const skinOnBoard = (hero: number) => {
    const { fightScene } = window.winData.temporary
    return fightScene?.getMapLayer().selfHeroArr[hero]?.skinIndex
  }
  await game.until(async () => (await game.page.evaluate(skinOnBoard, HUNTER)) === 1, 'the hunter in his skin')
})
