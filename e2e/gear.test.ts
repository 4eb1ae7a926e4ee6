/*
 * Plays one match in the browser client against the practice server and reads the outcome of the
 * gestures from that server's own record. `enterMatch` opens the game, gets into a match and puts
 * chosen supplies on offer; `loseAnswer` wraps a gesture whose reply is dropped and waits for the
 * client to recover. Both work on the shared `game`, so `enterMatch` has to run before `match()`,
 * `own()` or `loseAnswer`.
 */
import { afterEach, expect, test } from 'vitest'
import { quick } from '../practice'
import type { Offer } from '../practice/match/Match'
import type { RequestId } from '../practice/wire/catalogue'
import { type Game, KNOWN_PLAYER, openGame } from './game'

let game: Game

afterEach(async () => {
  // Closing comes first, so the game is shut down even when the check below fails.
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

/** The first of the player's heroes. The opponent's five and the fog come before it among the board's children. */
const HERO = 'FightMap/0/6'
const [KNIFE, FEATHER, LAMP, BOW, BADGE] = [10001, 10002, 10003, 90002, 31201]

const match = () => game.practice.running ?? expect.fail('no match is running')
const own = () => match().own

/** Enters a match with the player's lineup, up to the first cards, with these supplies on offer. */
async function enterMatch(...offers: [id: string | number, type: Offer['type']][]) {
  game = await openGame({ stored: KNOWN_PLAYER })
  const { practice } = game
  // Ten minutes for the choice and for the turn, so that neither runs out in the middle of the
  // gestures.
  practice.match = { ...quick, chooseMs: 600_000, turnMs: 600_000 }
  await game.tap('NoticePanel/btn_close')
  // Has to be set before the tap: the refusal opens the lineup, where `rank` then starts the
  // match.
  practice.script.answer(3001, { opponent: -3 })
  await game.tap('MainScene/btn_fight')
  await game.tap('MatchScene/rank')
  await game.sees('FightCardChoose')
  // The position here is the index in `FightSupply/list`. Six offers at 10 cost 60, well within
  // the 200 silver set next.
  own().offers = offers.map(([id, type]) => ({ id: `${id}`, type, price: 10, bought: false }))
  own().silver = 200
  await game.tap('FightCardChoose/btn_sure')
  await game.misses('FightCardChoose')
}

/** Carries out an action whose answer is lost with the line; the client comes back by itself. */
async function loseAnswer(id: RequestId, action: () => Promise<void>) {
  const { practice } = game
  // Counted before the action, so that a 7311 from an earlier recovery is not taken for this one.
  const from = practice.received.length
  practice.script.dropAt = id
  await action()
  // the last request of a client that comes back into a match
  await game.asked(7311, from)
  await game.until(() => !practice.unacknowledged.length, 'the match to be restored')
}

test('supplies and equipment reach the right hero, also when answers are refused or lost', async () => {
  await enterMatch(
    [KNIFE, 'equip'],
    [FEATHER, 'equip'],
    ['prop_changeExp', 'prop'],
    ['prop_uplvRune', 'prop'],
    [LAMP, 'equip'],
    [BADGE, 'fetter'],
  )
  const { script } = game.practice
  const [first, second] = own().record.fightHeroVOS.map(({ heroID }) => heroID)
  // Joins slot and item of the entries: the feather in slot 0 gives "0,10002". Comparing the whole
  // string also proves that nothing else is in the bag.
  const bag = () => [...own().gear.bag].join(' ')
  // Without an item this waits for an empty list. A hero with no entry in `worn` gives undefined,
  // which does not pass.
  const wears = (item?: number) =>
    game.until(() => own().gear.worn.get(first)?.join() === (item ? `${item}` : ''), `${item} to be worn`)
  own().record.expArray[first] = 40

  await game.tap('FightChat/btn_supply')
  // The refused purchase leaves the knife on offer, so the same drag can be repeated with its
  // answer lost.
  script.answer(4309, { mode: match().mode, code: -8 })
  await game.drag('FightSupply/list/0/icon', HERO)
  await game.says('装备已满')
  await loseAnswer(4309, () => game.drag('FightSupply/list/0/icon', HERO))
  await wears(KNIFE)
  await game.drag('FightSupply/list/1/icon', 'FightIcon/buyView')
  await game.until(() => bag() === `0,${FEATHER}`, 'the feather to lie in the bag')
  await game.drag('FightSupply/list/2/icon', HERO)
  await game.tap('ExchangeMenu/list/0/c')
  await game.until(() => own().record.expArray[second] === 40, 'the experience')
  await game.drag('FightSupply/list/3/icon', HERO)
  await game.tap('SelectRuneMenu/list/0/c')
  await game.until(() => own().runes.has(first), 'the rune')
  await game.tap('FightSupply/btn_hide')

  await game.tap('FightIcon/btn_bag')
  script.answer(7308, { code: -2 })
  await game.drag('FightBag/list/0', HERO)
  await loseAnswer(7308, () => game.drag('FightBag/list/0', HERO))
  // The feather joins the knife already worn, and the hero ends up with "90002" alone, not
  // "10001,10002".
  await wears(BOW)
  await game.tap(HERO)
  await game.drag('FightHeroInfoPanel/list/0', 'FightBag/list/7')
  await wears()
  expect(bag()).toBe(`7,${BOW}`)
  await game.tap('FightBag/btn_hide')

  // The lamp and the badge are still unsold here; the four offers before them went one by one.
  await game.tap('FightChat/btn_onekey')
  await game.until(() => own().offers.every(({ bought }) => bought), 'everything to be sold')
})
