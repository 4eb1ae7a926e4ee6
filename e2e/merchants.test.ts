/*
 * Walks through the events of one adventure run in the client, and then through its lists of
 * cleared runs. For most events `meet` puts the event on the practice board and opens its panel in
 * the page, `use` taps through it, and `holdings` before and after show what the run gained or
 * paid. The whole test shares one run, so silver, cards and open panels carry over from one event
 * to the next, and each panel must be gone before the next is opened.
 */
import { afterEach, expect, test } from 'vitest'
import type { KindName } from '../src/adventure/events/kinds'
import type { Control } from '../src/control/Control'
import { type Game, KNOWN_PLAYER, openGame } from './game'

/** The first offer of a box. */
const OFFER = 'AdventureEventBoxPanel/list/0'

let game: Game

afterEach(async () => {
  await game.close()
  expect([...game.errors, ...game.practice.faults]).toEqual([])
})

type Operation = keyof typeof Control

/** Puts an event of this kind on the board and opens its panel as the board does. Gives the event's data. */
async function meet(kind: KindName, operation: Operation) {
  const { adventure } = game.practice
  adventure.next(kind)
  // Takes the last event of the kind, because an earlier one may still lie on the board. If there
  // is none, the destructuring throws and the test ends here.
  const [{ id, info }] = [...adventure.run.board.values()].filter(event => event.kind === kind).slice(-1)
  // Runs inside the page, so it can use only its arguments and the globals there. While the client
  // does not know the event yet it gives false and `waitForFunction` calls it again. The call that
  // finds the event opens the panel and gives true, which ends the wait, so the panel opens once.
  const open = ([id, operation]: readonly [string, Operation]) => {
    const event = window.winData.adventureUtils.eventArr.find(event => event?.id === id)
    if (event) (window.SceneControl[operation] as (event: object) => void)(event)
    return event !== undefined
  }
  await game.page.waitForFunction(open, [id, operation] as const)
  return info
}

/** Silver of the run, and its numbers of cards, runes, items, trainings, blessings and pacts. */
function holdings() {
  const { blessings, cards, gear, pacts, runes, silver, trainings } = game.practice.adventure.run
  // Counts only the filled places of the bag, as a place may be there without an item.
  const items = [...gear.bag.values()].filter(Boolean).length
  return [silver, cards.length, runes.size, items, trainings.length, blessings.length, pacts.length]
}

/** Adds cleared runs that the player has won with the current heroes and has shared. */
function winOften(count: number) {
  const { account, adventure } = game.practice
  // The records hold the lineup and the cards of the run themselves, not copies, so a later change
  // of those arrays in place would show in each record.
  const { cards, lineup } = adventure.run
  for (let number = 0; number < count; number++) {
    // A count of 6 gives `clear 0` to `clear 5`. The numbers begin at 0 on each call, so a second
    // call would repeat the ids.
    const recordId = `clear ${number}`
    const won = { uid: account.uid, author: account.nickName, heroes: lineup, cards, blessings: [71001], demons: [] }
    account.adventure.clears.push({
      ...won,
      recordId,
      time: number,
      equips: [],
      runes: [],
      hot: 0,
      sign: 1,
      levelId: 5,
    })
    account.adventure.shared.add(recordId)
  }
}

test('every event of a run can be used, also after a refusal or a lost line', async () => {
  game = await openGame({ stored: KNOWN_PLAYER, prepare: ({ adventure }) => adventure.start() })
  const { adventure, script } = game.practice
  const { run } = adventure
  run.silver = 1000
  await game.tap('NoticePanel/btn_close')
  await game.tap('MainScene/btn_adventure')
  await game.sees('AdventureChallengeScene')

  /** Taps through an event and gives the change of each holding. */
  async function use(kind: KindName, operation: Operation, ...taps: string[]) {
    const before = holdings()
    // A card that is exchanged for another leaves all the counts as they were, so the cards
    // themselves are compared too.
    const cards = run.cards.join()
    await meet(kind, operation)
    for (const path of taps) {
      await game.tap(path)
      // the box must have exchanged its offer before it can be emptied
      if (path === `${OFFER}/btn_refresh`) await game.misses(path)
    }
    await game.until(() => holdings().join() !== before.join() || run.cards.join() !== cards, `${kind} to be used`)
    // Follows the order of `holdings`: a purchase that takes silver from 1000 to 960 and adds an
    // item gives -40 first and 1 in the fourth place.
    return holdings().map((count, i) => count - before[i])
  }

  // For panels that stay open after use. Waiting until the view is gone keeps it from covering the
  // next one.
  const stall = async (view: string) => {
    await game.tap(`${view}/btn_close`)
    await game.misses(view)
  }
  expect(await use('equipment', 'showAdventureEquipMall', 'AdventureEquipMall/list/0/btn_buy')).toEqual([
    -40, 0, 0, 1, 0, 0, 0,
  ])
  await game.misses('AdventureEquipMall/list/5')
  // right after the goods have moved, a tap buys nothing
  await game.page.waitForTimeout(2000)

  // nothing is sold without silver, and a purchase whose answer is lost is made only once
  run.silver = 0
  await game.tap('AdventureEquipMall/list/0/btn_buy')
  await game.says('银币不足')
  run.silver = 1000
  // The line drops at the request to buy, so the client has to come back without knowing whether
  // it has paid.
  script.dropAt = 20008
  await game.tap('AdventureEquipMall/list/0/btn_buy')
  // One purchase leaves 1000 - 40 = 960, and a repeated one would leave 920.
  await game.until(() => run.silver === 960, 'the purchase')
  await game.until(
    () => game.page.evaluate(() => window.winData.adventureUtils.money === 960),
    'the client to hear of it',
  )
  await game.misses('AdventureEquipMall/list/4')
  await stall('AdventureEquipMall')

  await use(
    'wiseShop',
    'showAdventureWiseMall',
    'AdventureWiseMallPanel/btn_refresh',
    'AdventureWiseMallPanel/list/0/btn_buy',
  )
  await stall('AdventureWiseMallPanel')
  await use('warriorShop', 'showAdventureWarriorMall', 'AdventureWarriorMallPanel/list/0/btn_buy')
  await stall('AdventureWarriorMallPanel')
  await use('train', 'showAdventureTrain', 'AdventureTrainPanel/list/0/btn_buy')
  await stall('AdventureTrainPanel')

  await use('boxMid', 'showAdventureEventBox', `${OFFER}/btn_refresh`, `${OFFER}/btn`)
  await game.misses('AdventureEventBoxPanel')
  await use('boxLuck', 'showAdventureEventLuckBox', 'AdventureEventLuckBoxPanel/list/0/btn')
  await game.misses('AdventureEventLuckBoxPanel')
  await use('trade', 'showAdventureExchange', 'AdventureExchangePanel/list/0', `${OFFER}/btn`)
  // `use` has returned as soon as the cards changed, but the box with the offers still waits to be
  // confirmed.
  await game.tap(`${OFFER}/btn_sure`)
  await stall('AdventureExchangePanel')
  await use('forgetWater', 'showAdventureDiscardPanel', 'AdventureDiscardPanel/list/1', `${OFFER}/btn`)
  await stall('AdventureDiscardPanel')

  for (const [kind, operation, view] of [
    ['bless', 'showAdventureChoiceBless', 'AdventureChoiceBlessPanel'],
    ['demon', 'showAdventureChoiceDemonBless', 'AdventureChoiceDemonBlessPanel'],
  ] as const) {
    const { itemList = [] } = await meet(kind, operation)
    // Looks for an offer that costs no cards and brings no choice of talents, since either would
    // ask for more than the single tap below.
    const simple = itemList.findIndex(offer => !offer.deleteCardNum && !offer.talentCardArray?.length)
    // An index of 2 taps the third offer. With 0, or -1 if no offer is simple, nothing is tapped
    // and the panel's own selection is taken.
    if (simple > 0) await game.tap(`${view}/list/${simple}`)
    await game.tap(`${view}/btn_choice`)
    await game.misses(view)
  }
  expect([run.blessings.length, run.pacts.length]).toEqual([1, 1])

  // the cleared runs of the player, and those of others that can be followed
  winOften(6)
  const show = (operation: Operation) =>
    game.page.evaluate(operation => (window.SceneControl[operation] as () => void)(), operation)
  await show('showAdventureCrossRecord')
  await game.tap('AdventureCrossRecordPanel/list/0/blessList/0')
  await game.sees('BlessBubble')
  await game.tap('AdventureCrossRecordPanel/list/0/btn_info')
  await game.tap('AdventureCrossRecordInfoPanel/btn_close')
  await stall('AdventureCrossRecordPanel')

  await show('showAdventureRookiePanel')
  await game.drag('AdventureRookiePanel/list/2', 'AdventureRookiePanel/title')
  // Dragging the third entry up to the title scrolls the list, and the request for page 1 shows
  // that the client has asked for more.
  await game.until(() => game.practice.received.some(({ id, fields }) => id === 20051 && fields.page === 1), 'a page')
  await game.tap('AdventureRookiePanel/btn_reset')
  await game.tap('AdventureRookiePanel/list/1/btn_use')
  await game.until(() => run.strategyId, 'a strategy to be followed')
  await game.tap('AdventureRookiePanel/list/1/btn_cancel')
  await game.until(() => !run.strategyId, 'it to be left')
})
